// The event of the spring festival that pays for all purchases together: its tab in the hub, its page and the rows
// there.
#pragma once

#include "events/season/recharge/RechargePage.h"

namespace game {

class CumulativeRechargeSPIconCtr : public RechargeTab {};

class CumulRechargeSP : public RechargePage {
 public:
  void Show(const Ptr<RechargeData>& event) override;

 private:
  Ref<Panel> Panel_Rule;
  Ref<Node> m_goGetBing;  // tells more
  Ref<ClickDad> Btn_GetBingJing, Btn_CloseGetBingJing;
  FIELDS(CumulRechargeSP, Panel_Rule, m_goGetBing, Btn_GetBingJing, Btn_CloseGetBingJing)
};

class AccReSPChargeItem : public RechargeRow {
  void Draw(int state) override;

  Ref<ClickDad> m_btnReward;
  Ref<Label> m_lblIsReward, needMoney;
  Ref<Node> goHaved;  // its money is there
  FIELDS(AccReSPChargeItem, m_btnReward, m_lblIsReward, needMoney, goHaved)
};

}  // namespace game
