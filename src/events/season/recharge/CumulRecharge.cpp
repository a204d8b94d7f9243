/*
 * Fills the page for one running total of purchases, and its rows. RefreshItem writes the present
 * total each time before the base draws the rows, and the base asks States what each row shall
 * show. Draw then turns that state into a label, a button or the mark of an end.
 */
#include "events/season/recharge/CumulRecharge.h"

#include "engine/widgets.h"
#include "events/season/recharge/RechargeData.h"
#include "events/season/recharge/RewardActData.h"
#include "items/cells/ItemSmallPrefab.h"  // what the row's base lists
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(CumulativeRechargeIconCtr, RechargeTab)
REGISTER(CumulRecharge, RechargePage)
REGISTER(AccReChargeItem, RechargeRow)

void CumulRecharge::Show(const Ptr<RechargeData>& event) {
  RechargePage::Show(event);
  m_btnReCharge->onClick = {this, &CumulRecharge::GoToStore};
}

void CumulRecharge::RefreshItem() {
  lbl_accRecharge->text(ZqUtil::InMoney("_CurLbl_01", Event()->CurRechCnt()));
  RechargePage::RefreshItem();
}

// Thresholds 10, 20 and 30 with the first one reached give Reached, Open, Unreached. The flag
// falls at the first unreached tier, so later ones stay Unreached, whereas the base turns all of
// them into Open.
std::vector<int> CumulRecharge::States(const std::vector<Ptr<RewardActData>>& tiers) const {
  if (!opensOnlyNext) return RechargePage::States(tiers);
  std::vector<int> states;
  bool isNext = true;
  for (const Ptr<RewardActData>& tier : tiers) {
    const int state = Event()->StateOf(*tier).Status;
    const bool isUnreached = state == RechargeData::Unreached;
    states.push_back(isUnreached && isNext ? +RechargeData::Open : state);
    if (isUnreached) isNext = false;
  }
  return states;
}

void AccReChargeItem::Draw(int state) {
  constexpr float x = 196, above = 36, below = -14;
  const bool isNext = state == RechargeData::Open, waits = state == RechargeData::Reached;
  const int missing = Tier()->Recharge() - Event()->CurRechCnt();
  m_lblTitle->node()->active(isNext || state == RechargeData::Unreached);
  // The next tier shows label and button together, 36 up and 14 down; a row with just one of them
  // has it at 0.
  m_lblTitle->node()->localPosition({x, isNext ? above : 0, 0});
  m_lblTitle->text(missing > 0 ? ZqUtil::InMoney("_CurLbl_05", missing) : "");
  m_btnReward->node()->active(isNext || waits);
  m_btnReward->node()->localPosition({x, isNext ? below : 0, 0});
  if (waits) TakesReward(m_btnReward);
  if (isNext) LeadsToStore(m_btnReward);
  ShowEnd(m_lblIsReward, state);
}

}  // namespace game
