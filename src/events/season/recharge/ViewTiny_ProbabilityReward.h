// What is in the grand prize, and the way to take it.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class ItemPrefab;
struct zq_QuestItem;

class ViewTiny_ProbabilityReward : public IView_Tiny {
 public:
  using IView_Tiny::Open;
  // `take` runs when the player takes it.
  void Open(const zq_QuestItem& item, bool canTake, ActionDefault take);

 private:
  Ref<Label> lbl_Title, m_lblDes;
  Ref<ItemPrefab> m_item;
  Ref<ClickDad> btn_GetReward, btn_Know;
  FIELDS(ViewTiny_ProbabilityReward, lbl_Title, m_lblDes, m_item, btn_GetReward, btn_Know)
};

}  // namespace game
