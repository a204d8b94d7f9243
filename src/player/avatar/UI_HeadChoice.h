// The choice of a head picture: a built-in one, or the player's own from the camera or album.
#pragma once

#include <string>

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class UI_HeadChoice : public IView_Tiny {
 public:
  static constexpr int HEAD_ICON_COUNT = 25;

  void Out() override;

 protected:
  void OnCreated() override;

 private:
  void AddHead(int number);
  void Select(const Ref<Node>& cell, const std::string& id);
  void Deselect();  // also when the player takes a photo, which counts from then on
  void ChangeAvatarIdx();

  Ref<Grid> m_Grid;
  Ref<ClickDad> m_goHeadIcon, m_btnSure, m_btnClose, m_btnxiangji, m_btnxiangce;
  Ref<ScrollView> m_ScrollView;
  Ref<Node> m_goSelect;
  std::string m_selected;  // empty until the player picks one
  FIELDS(UI_HeadChoice, m_Grid, m_goHeadIcon, m_btnSure, m_btnClose, m_btnxiangji, m_btnxiangce, m_ScrollView)
};

}  // namespace game
