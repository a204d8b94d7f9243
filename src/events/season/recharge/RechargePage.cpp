/*
 * Draws the tiers of an event as rows and keeps them up to date. The tab hands its event to Show;
 * Follow subscribes RefreshItem to the event's DataChange and draws for the first time.
 * RefreshItem gets the states, settles the order and passes each row its tier through Init, which
 * ends in the row's own Draw. Tick moves the countdown, changes over to a newer event object and
 * redraws once when the time is up. Rows come back to the page to reach the event and the store.
 */
#include "events/season/recharge/RechargePage.h"

#include <algorithm>
#include <numeric>

#include "core/ToolTime.h"
#include "engine/log.h"
#include "engine/widgets.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"
#include "events/framework/EventHub.h"
#include "events/framework/EventKinds.h"
#include "events/season/recharge/RechargeData.h"
#include "events/season/recharge/RewardActData.h"
#include "items/cells/ItemSmallPrefab.h"
#include "platform/SinglPay.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(RechargeRow, Component)
REGISTER(RechargePage, Component)
REGISTER(RechargeTab, WelfareRewardIconBase)

namespace {

std::string Moment(DateTime time) {
  return ToolTime::DoTime2LocalZone(time).Text(IsChinese() ? "MM月dd日HH:mm" : "dd/MM HH:mm");
}

bool IsDone(int state) { return state == RechargeData::Taken || state == RechargeData::Over; }

void Colour(const Ref<ClickDad>& button, const char* sprite) {
  button->m_strDefault = sprite;
  button->GetSprite()->sprite = sprite;
}

}  // namespace

// --- A tier

void RechargeRow::Init(const Ref<RechargePage>& page, const Ptr<RewardActData>& tier, int state) {
  m_page = page;
  m_tier = tier;
  for (const Ref<ItemSmallPrefab>& cell : m_cells) cell->festival = festival;
  ZqUtil::ShowRewards(m_cells, tier->GetItems());
  Draw(state);
}

const Ptr<RechargeData>& RechargeRow::Event() const { return m_page->Event(); }

void RechargeRow::TakesReward(const Ref<ClickDad>& button) {
  const bool isHere = SinglPay::OnlinePayType == PayType_Online::m4399;  // this store has a word of its own
  button->SetText(isHere ? "_Menu_Charge" : "Daily_Get");
  Colour(button, "button_green");
  button->onClick = {this, [this, button] {
                       // A second tap before the answer shall not send a second request; the next
                       // Draw that finds the reward waiting sets the handler again.
                       button->onClick = nullptr;
                       // Before Take, so that the redraw its answer causes already finds the order
                       // fixed.
                       m_page->KeepPlaces();
                       Event()->Take(*m_tier);
                     }};
}

void RechargeRow::LeadsToStore(const Ref<ClickDad>& button) {
  button->SetText("_CurLbl_03");
  Colour(button, "button_blue");
  button->onClick = {m_page, &RechargePage::GoToStore};
}

void RechargeRow::ShowEnd(const Ref<Label>& label, int state) {
  label->node()->active(IsDone(state));
  // Any state but Taken gets the words for an ended event, which is right for Over; in other
  // states the label is hidden.
  label->text(LocalizationFishS::Get(state == RechargeData::Taken ? "Btn_Got" : "_GameEntry_GameOver"));
}

// --- The page

void RechargePage::Show(const Ptr<RechargeData>& event) { Follow(event); }

void RechargePage::OnShown() {
  // Coming back to the page ends the fixed order, and the rows taken last time now move below the
  // others. Only a tap in a row sets the flag, so there is an event to draw by then.
  if (std::exchange(m_keepsPlaces, false)) RefreshItem();
}

void RechargePage::OnDestroyed() {
  // The event can outlive the page, and its next DataChange would call into a page that is gone.
  if (m_event) m_event->DataChange -= {this, &RechargePage::RefreshItem};
}

void RechargePage::Follow(const Ptr<RechargeData>& event) {
  // Tick comes here again with a newer event. Left subscribed, the old one would go on redrawing
  // this page.
  if (m_event) m_event->DataChange -= {this, &RechargePage::RefreshItem};
  m_event = event;
  m_event->DataChange += {this, &RechargePage::RefreshItem};
  // An event that is over from the start is drawn so below, and Tick needn't redraw it for that.
  m_isOver = m_event->IsOver();
  if (m_look) m_look->Show(m_event->data->isShow);
  if (m_lblLimitTime)
    m_lblLimitTime->text(LocalizationFishS::Get("_ActTime") + ": " + Moment(m_event->data->starttime) + " - " +
                         Moment(m_event->data->overtime));
  ShowTimes();
  RefreshItem();
}

void RechargePage::Tick() {
  if (!m_event) return;
  const auto running = ActivityDataManager::Of<RechargeData>(m_event->kind.code);
  // A new object for the same code takes the place of the one shown. If there is none, the page
  // stays with what it has.
  if (running && running != m_event) return Follow(running);
  if (m_isOver) return;
  ShowTimes();
  if (!m_event->IsOver()) return;
  // Set first, so the redraw at the end happens once. It is needed because no answer from the
  // server announces that moment: StateOf goes by the clock.
  m_isOver = true;
  RefreshItem();
}

void RechargePage::ShowTimes() {
  if (!m_lblCountDownTime) return;
  const TimeSpan left = m_event->Left();
  m_lblCountDownTime->text(
      LocalizationFishS::Get("_EnergyTimeRemainText", {left.days(), left.hours(), left.minutes(), left.seconds()}));
}

// By default each unreached tier is Open and so can lead to the store; a page overrides this to
// hold some back.
std::vector<int> RechargePage::States(const std::vector<Ptr<RewardActData>>& tiers) const {
  std::vector<int> states;
  for (const Ptr<RewardActData>& tier : tiers) {
    const int state = m_event->StateOf(*tier).Status;
    states.push_back(state == RechargeData::Unreached ? +RechargeData::Open : state);
  }
  return states;
}

// What is done stands below the others. What the player has just taken stays: his next tap would meet another row.
void RechargePage::RefreshItem() {
  const std::vector<Ptr<RewardActData>> tiers = m_event->Tiers();
  const std::vector<int> states = States(tiers);
  // States of Taken, Reached, Open give the order 1, 2, 0. If tier 1 is then taken with the places
  // kept, the order stays 1, 2, 0 instead of becoming 2, 0, 1. Another number of tiers forces a
  // new order, as the old indices wouldn't fit.
  if (!m_keepsPlaces || m_order.size() != tiers.size()) {
    m_order.resize(tiers.size());
    std::iota(m_order.begin(), m_order.end(), 0);
    // Stable, so within both groups the tiers keep the order of the event.
    std::ranges::stable_partition(m_order, [&states](std::size_t i) { return !IsDone(states[i]); });
  }
  while (listItem.size() < tiers.size()) listItem.push_back(m_Item->root->Copy(m_Grid->node())->Get<RechargeRow>());
  for (std::size_t i = 0; i < listItem.size(); ++i) {
    // Rows are reused and never removed: when a later event has fewer tiers, the surplus ones are
    // hidden.
    listItem[i]->node()->active(i < tiers.size());
    if (i >= tiers.size()) continue;
    Log::Guard("a tier", [&] { listItem[i]->Init(this, tiers[m_order[i]], states[m_order[i]]); });
  }
  m_Grid->Reposition();
}

void RechargePage::GoToStore() {
  // Copied, so the callback needs neither the page nor the event when it runs.
  const std::string name = m_event->ReportName();
  ZqUtil::Zarn_JewelMark(true, [name] { GoUtilS::RewardEvt(name, "20-PayGo", ""); }, {}, name);
}

// --- Its tab

void RechargeTab::ShowCtr() {
  WelfareRewardIconBase::ShowCtr();
  if (isFestive) Hub()->IsShowActivityBg(true);
}

void RechargeTab::CreateUI() { UIObj->Get<RechargePage>()->Show(data.As<RechargeData>()); }

}  // namespace game
