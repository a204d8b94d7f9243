// A cell of the bar of what the player wears. A tap brings its kind to the top of the list; the button in it opens
// its page too.
#pragma once

#include "items/bag/BagCell.h"

namespace game {

class BagEquipItem : public BagCell {
 public:
  // `opened` runs once the item's page has opened, `chosen` at the first tap.
  void Initialize(BagViewItemType kind, const Ptr<StoreItem>& data, ActionDefault opened, ActionDefault chosen);
  void OnClickBack();  // shows parts or count, in turn
  static int GetSpeed(float speed);

 protected:
  void LateTick() override;

 private:
  void Tapped();
  void ShowDetails();
  bool isXianshi = true;
  ActionDefault m_chosen;
  Ref<ClickDad> m_BtnUI;
  Ref<Label> lbl_TrialTime;
  FIELDS(BagEquipItem, m_BtnUI, lbl_TrialTime)
  OPERATIONS(BagEquipItem, OnClickBack)
};

}  // namespace game
