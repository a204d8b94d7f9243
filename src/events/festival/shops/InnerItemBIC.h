// What an offer costs or brings, as a cell in the frame of festivals. The coins of event 134 need none: theirs tells
// how many there are, and how many it takes.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class ItemSmallPrefab;
struct zq_QuestItem;

class InnerItemBIC : public Component {
 public:
  void Initialize(const zq_QuestItem& item, int coinCount);
  void LableItemExchangeCtrl(int coinCount);
  // The first ones show these, and the others nothing.
  static void Fill(const std::vector<Ref<InnerItemBIC>>& cells, const std::vector<zq_QuestItem>& items, int coinCount);

 private:
  int iCount = 0;
  Ref<ItemSmallPrefab> m_item;
  Ref<Sprite> iconItemShadow;
  Ref<Label> labelMoneyCount;
  FIELDS(InnerItemBIC, m_item, iconItemShadow, labelMoneyCount)
};

}  // namespace game
