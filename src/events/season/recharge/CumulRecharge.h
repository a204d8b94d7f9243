// The event that pays for all purchases together: its tab in the hub, its page and the rows there.
#pragma once

#include "events/season/recharge/RechargePage.h"

namespace game {

class CumulativeRechargeIconCtr : public RechargeTab {};

class CumulRecharge : public RechargePage {
 public:
  void Show(const Ptr<RechargeData>& event) override;

 protected:
  void RefreshItem() override;
  std::vector<int> States(const std::vector<Ptr<RewardActData>>& tiers) const override;

 private:
  bool opensOnlyNext = true;  // of what isn't reached
  Ref<Label> lbl_accRecharge;
  Ref<ClickDad> m_btnReCharge;
  FIELDS(CumulRecharge, opensOnlyNext, lbl_accRecharge, m_btnReCharge)
};

class AccReChargeItem : public RechargeRow {
  void Draw(int state) override;

  Ref<Label> m_lblTitle, m_lblIsReward;
  Ref<ClickDad> m_btnReward;
  FIELDS(AccReChargeItem, m_lblTitle, m_lblIsReward, m_btnReward)
};

}  // namespace game
