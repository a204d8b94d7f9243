// What the market makes for fish coins, and how long that still takes.
#pragma once

#include "items/market/MarketPanel.h"

namespace game {

class ClickDad;
class MarketItem;
struct MarketData;

class DecompositionEquip_BuyPanel : public MarketPanel {
 protected:
  void OnCreated() override;
  void FixedTick() override;
  bool Lists(const StoreItem& item) const override;

 private:
  bool isOpenActivity = false;  // the event runs, with gear of its own
  FIELDS(DecompositionEquip_BuyPanel)
};

class DecompositionEquipItem_Buy : public MarketCell {
 public:
  void Initialize(const Ptr<StoreItem>& item) override;
  void JudgeMaking();  // shows whether it is being made

 protected:
  void Tick() override;

 private:
  void GetRewardNow();

  Ptr<MarketData> _marketData;
  bool isMaking = false;
  Ref<MarketItem> item;
  Ref<Widget> widget_Buy, widget_Making, widget_Activity;
  Ref<Label> lbl_Price, lbl_CoolingTime, lbl_GetRewardPrice, lbl_ActivityTime;
  Ref<ClickDad> btn_Buy, btn_GetRewardNow;
  FIELDS(DecompositionEquipItem_Buy, item, widget_Buy, widget_Making, widget_Activity, lbl_Price, lbl_CoolingTime,
         lbl_GetRewardPrice, lbl_ActivityTime, btn_Buy, btn_GetRewardNow)
};

}  // namespace game
