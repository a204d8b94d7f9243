/*
 * Shows the tiers of a total of purchases, with an extra panel that two buttons open and close.
 * Draw splits the rows in two: a tier is either still to be reached and leads to the store, or its
 * reward waits or is done with.
 */
#include "events/season/recharge/CumulRechargeSP.h"

#include <algorithm>

#include "engine/widgets.h"
#include "events/season/recharge/RechargeData.h"
#include "events/season/recharge/RewardActData.h"
#include "items/cells/ItemSmallPrefab.h"  // what the row's base lists
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(CumulativeRechargeSPIconCtr, RechargeTab)
REGISTER(CumulRechargeSP, RechargePage)
REGISTER(AccReSPChargeItem, RechargeRow)

void CumulRechargeSP::Show(const Ptr<RechargeData>& event) {
  RechargePage::Show(event);
  Btn_GetBingJing->onClick = {this, [this] { m_goGetBing->active(true); }};
  Btn_CloseGetBingJing->onClick = {this, [this] { m_goGetBing->active(false); }};
}

void AccReSPChargeItem::Draw(int state) {
  // The base's States runs for this page and turns Unreached into Open, so each unreached tier
  // offers the store, not just the next.
  const bool isMissing = state == RechargeData::Open || state == RechargeData::Unreached;
  const bool waits = state == RechargeData::Reached;
  m_btnReward->node()->active(isMissing || waits);
  if (isMissing) LeadsToStore(m_btnReward);
  if (waits) TakesReward(m_btnReward);
  goHaved->active(!isMissing);
  needMoney->node()->active(isMissing);
  // With a threshold of 100 and a count of 120 the difference is -20, and 0 is written.
  needMoney->text(ZqUtil::InMoney("_CurLbl_05", std::max(0, Tier()->Recharge() - Event()->CurRechCnt())));
  ShowEnd(m_lblIsReward, state);
}

}  // namespace game
