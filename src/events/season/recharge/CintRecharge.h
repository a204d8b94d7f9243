// The event that pays for days with a purchase: its tab in the hub and its page, with the present day's reward and the
// grand prize for all seven.
#pragma once

#include "events/season/recharge/RechargePage.h"

namespace game {

class CintinuousRechargeIconCtr : public RechargeTab {};

class ContinueRechargeItem : public RechargeRow {
  void Draw(int state) override;

  Ref<ClickDad> m_btnReward, _btnHaveGet, m_btnReCharge;
  Ref<Label> m_lblIsReward;
  FIELDS(ContinueRechargeItem, m_btnReward, _btnHaveGet, m_btnReCharge, m_lblIsReward)
};

class CintRecharge : public RechargePage {
 protected:
  void RefreshItem() override;

 private:
  void ShowPrize(const Ptr<RewardActData>& prize, bool canTake);

  Ref<ContinueRechargeItem> _item;
  Ref<Label> m_lblDay;
  Ref<ClickDad> _btnGetBigReward;
  Ref<Node> _particalBtn;  // lets it glow
  Ref<Widget> spr_Process;
  std::vector<Ref<Sprite>> list_Points;
  FIELDS(CintRecharge, _item, m_lblDay, _btnGetBigReward, _particalBtn, spr_Process, list_Points)
};

}  // namespace game
