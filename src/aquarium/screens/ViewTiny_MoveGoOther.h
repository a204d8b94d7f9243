// Moves a fish to another tank of the player's.
#pragma once

#include <vector>

#include "ui/window/IView.h"

namespace game {

class ClickDad;
struct FishAquarium;

class MoveToItem : public Component {
 public:
  void Init(int idx, const FishAquarium& tank);
  void Choose(bool isChosen);

 protected:
  void OnCreated() override;

 private:
  int _iItemIndex = -1;
  Ref<Sprite> m_sBg;
  Ref<Label> m_lblAquaName, m_lblCount;
  Ref<Node> m_objChoose, Spr_Defult;
  FIELDS(MoveToItem, m_sBg, m_lblAquaName, m_lblCount, m_objChoose, Spr_Defult)
};

class ViewTiny_MoveGoOther : public IView_Tiny {
 public:
  // A position, not a pointer: it holds only while the tank's list keeps its order, so it must be
  // taken from the fish just before.
  void Init(int fish);  // its place in the shown tank
  void Show();
  void Out() override;
  void _SetClick(int index);
  // The opener sets this before Show. It has to bring back the list that was made invisible for
  // this window, which would otherwise stay hidden.
  ActionDefault m_outAct;

 protected:
  void OnCreated() override;

 private:
  void _SetFishInfo();
  void _SureClick();
  void OnAnswered(const std::string& reply, const std::string& target);

  // -1 lies outside m_tfAquaList, so it can't be mistaken for the first tank, whose index is 0.
  int _ChooseIndex = -1;
  std::vector<Ref<MoveToItem>> m_tfAquaList;
  std::vector<Ref<Sprite>> m_listStar;
  Ref<Label> m_lblFishName;
  Ref<Sprite> m_sGrade;
  Ref<ClickDad> m_btnSure;
  FIELDS(ViewTiny_MoveGoOther, m_tfAquaList, m_listStar, m_lblFishName, m_sGrade, m_btnSure)
};

}  // namespace game
