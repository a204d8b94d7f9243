// The event that pays for single purchases: its tab in the hub, its page, and the rows there, which sell what they ask
// for.
#pragma once

#include "events/season/recharge/RechargePage.h"

namespace game {

struct PayMallItemRes;

class SingleChargeIconCtr : public RechargeTab {};

class SingleChargeS : public RechargePage {
 public:
  void Show(const Ptr<RechargeData>& event) override;
  // The pack of jewels that stands at the tier's place, or none.
  Ptr<PayMallItemRes> PackFor(const RewardActData& tier) const;

 private:
  std::vector<Ptr<PayMallItemRes>> listPay;
};

class SigReChargeItem : public RechargeRow {
  void Draw(int state) override;
  void Buy();

  Ref<Label> m_lblTitle, m_lblNum, m_lblIsReward;
  Ref<ClickDad> m_btnReward, m_btnReCharge;
  FIELDS(SigReChargeItem, m_lblTitle, m_lblNum, m_lblIsReward, m_btnReward, m_btnReCharge)
};

}  // namespace game
