// All tanks: the player's own, and those that he can buy.
#pragma once

#include "aquarium/screens/AquaListUI.h"

namespace game {

class AquariuListUI : public AquaListUI {
 public:
  // IAquaUI::Of finds the window by this constant, so it has to be the kind whose window name
  // belongs to this class.
  static constexpr AquaUIInterface Kind = AquaUIInterface::AquariuListUI;
  AquaUIInterface AquaUiType() const override { return Kind; }
  void UpdateUi() override;

 private:
  Ref<Label> LabelAquaCount;
  FIELDS(AquariuListUI, LabelAquaCount)
};

// One cell of the list. Init has to run before a press, since the button handlers read _AquaData
// without a check.
class AquaItem : public Component {
 public:
  void Init(const Ptr<struct FishAquarium>& data);

 protected:
  void OnCreated() override;

 private:
  void PressClick();
  void _SetMainAqua();
  void Expand();

  Ptr<FishAquarium> _AquaData;
  // Taken in Init, so it is as old as the last UpdateUi.
  bool _bHaveAQUA = false;
  Ref<Sprite> m_sIcon;
  Ref<Label> m_lblAquaName, m_lblCapacity;
  Ref<Node> m_objChoose, m_objNomal, m_objLock;
  Ref<ClickDad> m_btnSetNomal, m_btnExpand, m_btnMain;
  FIELDS(AquaItem, m_sIcon, m_lblAquaName, m_lblCapacity, m_objChoose, m_objNomal, m_objLock, m_btnSetNomal,
         m_btnExpand, m_btnMain)
};

}  // namespace game
