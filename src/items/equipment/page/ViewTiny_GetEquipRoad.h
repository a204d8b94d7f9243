// Where a rod or reel is to be had: a button for each way there.
#pragma once

#include <string_view>

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_GetEquipRoad : public IView_Tiny {
 public:
  static Ref<ViewTiny_GetEquipRoad> Instance();
  ActionDefault actOut;  // when it closes

  void Show(std::string_view equipID);
  void BoxEffect();  // light behind the first chest
  void Out() override;

 protected:
  void OnCreated() override;

 private:
  void ShowAndBtnCtrl(int type);
  // A way through a popup is offered once that popup is there.
  void AddWay(int type, const char* picture, ActionDefault go);
  void AddFishing(int type, const char* picture, int place);
  void OutAllBag();
  void GoStore(bool toChests);

  int GoFishingScene = 0;  // the place for its water, from 1; 0: none yet

  Ref<Grid> m_gridListBtn;
  Ref<Node> m_goBtnRoad, m_boxEffect, m_boxEffect2;
  Ref<ClickDad> Btn_Box, m_BtnGoStore;
  FIELDS(ViewTiny_GetEquipRoad, m_gridListBtn, m_goBtnRoad, m_boxEffect, m_boxEffect2, Btn_Box, m_BtnGoStore)
};

}  // namespace game
