// A cell of the bag's list.
#pragma once

#include "items/bag/BagCell.h"

namespace game {

class BagBaseItem : public BagCell {
 public:
  // `opened` runs once the item's page has opened.
  void Initialize(BagViewItemType kind, const Ptr<StoreItem>& data, ActionDefault opened);

 protected:
  void Tick() override { SweepLight(); }

 private:
  void Tapped();
  Ref<Widget> isOnEqup;
  Ref<Sprite> m_Lock;
  FIELDS(BagBaseItem, isOnEqup, m_Lock)
};

}  // namespace game
