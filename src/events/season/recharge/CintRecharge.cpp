/*
 * Three things are drawn from the event's tiers and states: a line of points for the days paid,
 * the grand prize and the row of today. RefreshItem sets them all afresh at each call, and hands
 * today's state to the row, which shows the button that fits it. A tap on the prize goes to
 * ShowPrize, whose window takes the prize through a callback.
 */
#include "events/season/recharge/CintRecharge.h"

#include <algorithm>

#include "engine/widgets.h"
#include "events/season/recharge/RechargeData.h"
#include "events/season/recharge/RewardActData.h"
#include "events/season/recharge/ViewTiny_ProbabilityReward.h"
#include "items/cells/ItemSmallPrefab.h"  // what the row's base lists
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(CintinuousRechargeIconCtr, RechargeTab)
REGISTER(ContinueRechargeItem, RechargeRow)
REGISTER(CintRecharge, RechargePage)

namespace {

constexpr int kWeek = 7;  // the `recharge` of the grand prize; those of the days count from 0

// Null if no tier has that number, so both the prize and today's row are tested before use.
Ptr<RewardActData> TierOf(const std::vector<Ptr<RewardActData>>& tiers, int recharge) {
  const auto found = std::ranges::find(tiers, recharge, [](const Ptr<RewardActData>& tier) { return tier->recharge; });
  return found == tiers.end() ? nullptr : *found;
}

}  // namespace

void ContinueRechargeItem::Draw(int state) {
  m_btnReCharge->node()->active(state == RechargeData::Open);
  LeadsToStore(m_btnReCharge);
  m_btnReward->node()->active(state == RechargeData::Reached);
  TakesReward(m_btnReward);
  _btnHaveGet->node()->active(state == RechargeData::Taken);
  _btnHaveGet->onClick = [] { CommUIRem::ShowCommonMark("_IsGetRewarded"); };
  ShowEnd(m_lblIsReward, state);
  // Has to follow ShowEnd, which works on the same label.
  if (state == RechargeData::Taken) m_lblIsReward->node()->active(false);  // the button says it
}

// The points fill from the left, whatever days were paid.
void CintRecharge::RefreshItem() {
  constexpr float step = 74;
  constexpr Color onLight{88 / 255.0F, 38 / 255.0F, 3 / 255.0F, 1};
  const std::vector<Ptr<RewardActData>> tiers = Event()->Tiers();
  const Ptr<RewardActData> prize = TierOf(tiers, kWeek), today = TierOf(tiers, Event()->CurRechCnt());
  // Reached and taken days both count as paid. The prize is a tier with a state of its own, and
  // would make one day too many.
  const auto isPaid = [&prize](const SqlDataActivity& day) {
    return day.Status != RechargeData::Open && !(prize && day.Actid == prize->ID);
  };
  const auto paid = static_cast<std::size_t>(std::ranges::count_if(Event()->States_v2(), isPaid));
  for (std::size_t i = 0; i < list_Points.size(); ++i) {
    const bool isLit = i < paid;
    const Ref<Label> number = list_Points[i]->node()->Below<Label>(Node::Inactive);
    list_Points[i]->sprite = isLit ? "Icon_light" : "round_grey";
    number->color(isLit ? onLight : White);
    number->text(std::to_string(i + 1));
  }
  // The bar covers the gaps between lit points: 3 days paid leave 2 gaps, so 148. Zero needs its
  // own case, because paid is unsigned and 0 - 1 would wrap to a huge width.
  spr_Process->width(paid == 0 ? 0 : step * static_cast<float>(paid - 1));

  const bool hasAll = paid >= kWeek;
  _btnGetBigReward->node()->active(static_cast<bool>(prize));
  // Being paid up isn't enough: once the prize is taken its state is no longer Reached, and the
  // effect goes out.
  _particalBtn->active(prize && hasAll && Event()->StateOf(*prize).Status == RechargeData::Reached);
  // Today can still be paid, so only earlier days count: with CurRechCnt at 3, an open day 2 is
  // missed, an open day 3 is not.
  const bool isMissed = std::ranges::any_of(tiers, [this](const Ptr<RewardActData>& day) {
    return day->recharge < Event()->CurRechCnt() && Event()->StateOf(*day).Status == RechargeData::Open;
  });
  // The end of the event outweighs a missed day.
  _btnGetBigReward->SetText(Event()->IsOver() ? "_ActOld" : isMissed ? "_IsMissed" : "_GrandPrize");
  // Cleared first, as a handler from an earlier draw would otherwise still answer after the event
  // is over.
  _btnGetBigReward->onClick = nullptr;
  if (prize && !Event()->IsOver()) {
    _btnGetBigReward->onClick = {this, [this, prize, hasAll] { ShowPrize(prize, hasAll); }};
  }

  // Days count from 0, so the first shows as 1.
  m_lblDay->text(LocalizationFishS::Get("_PaidDay", {Event()->CurRechCnt() + 1}));
  _item->node()->active(static_cast<bool>(today));
  if (today) _item->Init(this, today, Event()->StateOf(*today).Status);
}

void CintRecharge::ShowPrize(const Ptr<RewardActData>& prize, bool canTake) {
  GoUtilS::Evt("40Lianchong");
  // Only the first item is shown, and front() on an empty list would be undefined.
  if (prize->GetItems().empty()) return;
  if (canTake) _particalBtn->active(false);
  // The callback carries the event and the prize with it instead of this page, so it doesn't rely
  // on the page when it runs.
  SingleView<ViewTiny_ProbabilityReward>::Instance()->Open(*prize->GetItems().front(), canTake,
                                                           [event = Event(), prize] { event->Take(*prize); });
}

}  // namespace game
