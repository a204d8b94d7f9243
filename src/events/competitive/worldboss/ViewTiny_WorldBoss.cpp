/*
 * Shows the world boss's state, the ranking and the player's boosts, and leads into the fight.
 * UpdateUi chooses which appearance to show and asks for its data, and UpdateActivityInfo then
 * paints what is known and starts the countdowns. When a countdown or the regular watch runs out,
 * it calls UpdateUi again, so the window keeps itself up to date in a circle. The routines share
 * one name, so that a single Stop ends them when the window goes, loses focus or is painted anew.
 */
#include "events/competitive/worldboss/ViewTiny_WorldBoss.h"

#include <algorithm>
#include <cmath>

#include "core/ToolTime.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/Contests.h"
#include "events/competitive/worldboss/BossPrice.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventHub.h"
#include "events/framework/invitations.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/OpenWindows.h"

namespace game {

REGISTER(ViewTiny_WorldBoss, IView_Tiny)
REGISTER(WorldBossRankItem, Component)

using Boss = WorldBossActivity;

namespace {

constexpr const char* kCounting = "counting";

std::string Local(std::string_view key) { return LocalizationFishS::Get(key); }

// The handler keeps the bare pointer, so the name has to outlive it, as a string literal does.
ActionDefault Opens(const char* window) {
  return [window] { OpenWindows::Visit(window); };
}

// Hours are taken from the whole span and don't turn into days: 26 hours, 5 minutes and 9 seconds
// give "26:05:09".
std::string Clock(TimeSpan left) {
  return Text::Format("{0:00}:{1:00}:{2:00}", {static_cast<int>(left.totalHours()), left.minutes(), left.seconds()});
}

}  // namespace

// --- In and out

void ViewTiny_WorldBoss::OnCreated() {
  IView_Tiny::OnCreated();
  Go->onClick = {this, &ViewTiny_WorldBoss::GoFishing};
  BtnGetDamageUp->onClick = [] { Boss::GetDamageUpLv(WBossUpDamabeType::Once); };
  BtnGetDamageUpMax->onClick = [] { Boss::GetDamageUpLv(WBossUpDamabeType::All); };
  BtnAward->onClick = Opens("ViewTiny_WorldBossAward");
  BtnStore->onClick = Opens("ViewTiny_WorldBossStore");
  BtnExplain->onClick = Opens("ViewTiny_WorldBossExplain");
  // Until the server has said how it stands.
  for (const Ref<ClickDad>& button : {Go, BtnGetDamageUp, BtnGetDamageUpMax}) button->isEnabled(false);
}

void ViewTiny_WorldBoss::In() {
  IView_Tiny::In();
  ZqUtil::HasSeenWBUI();
  // Lifts the list's own panel above that of the window.
  UIScrollView_Ranks->panel()->depth(mPanel->depth() + 2);
  UIScrollView_Ranks->Reset();
  UpdateUi();
}

void ViewTiny_WorldBoss::Out() {
  // Stopped before the window goes, so no countdown asks for data on its behalf afterwards.
  Stop(kCounting);
  IView_Tiny::Out();
}

void ViewTiny_WorldBoss::OnTinyEscape() { ViewInner_CommTops::TryExit(); }

void ViewTiny_WorldBoss::OnFocusChanged(bool hasFocus) {
  // Stopped on gaining focus as well as on losing it. UpdateUi then leads to fresh countdowns.
  Stop(kCounting);
  if (hasFocus && Running()) UpdateUi();
}

// --- How it stands

void ViewTiny_WorldBoss::UpdateUi() {
  _activities = Boss::All();
  if (_activities.empty()) return;
  const auto current = std::ranges::find(_activities, Boss::GetCurrWoldBoss());
  // Remembered as an index, because UpdateActivityInfo needs the same choice later. -1 means that
  // none is current, and the last in the list is shown instead.
  CurrActivitiyIndexes = current == _activities.end() ? -1 : static_cast<int>(current - _activities.begin());
  Boss::UpdateActivityInfo(CurrActivitiyIndexes < 0 ? _activities.back() : *current);
}

void ViewTiny_WorldBoss::UpdateActivityInfo() {
  if (_activities.empty() || !mGo->active()) return;  // closed since it asked: it asks again when it comes back
  // The earlier countdowns have to end first, or every refresh would add another set writing to
  // the same labels.
  Stop(kCounting);
  const Ptr<Boss> shown =
      CurrActivitiyIndexes < 0 ? _activities.back() : _activities.at(static_cast<std::size_t>(CurrActivitiyIndexes));
  Boss::CurrActivity = shown;
  const bool isOn = shown->MActiveState == ActivityState::Activiting;
  // The server talks of it for a while, and the game goes on to the next one.
  if (isOn && Boss::IsDead) {
    // Called for its effect, as its result isn't used. The return keeps the old state from being
    // painted.
    shown->IsDrivenOff();
    return UpdateUi();
  }
  m_lblWorldBossKun->text(Local("live_WorldBoss_Kun") + " Lv" + std::to_string(Boss::WBLv));
  UpdateRank(Boss::RankInfos, Boss::MRankInfo);
  // A boss that is dead during its event has already led to the return above, so this mark appears
  // only outside a running event.
  IsDead->alpha(Boss::IsDead ? 1 : 0);
  for (const Ref<ClickDad>& button : {Go, BtnGetDamageUp, BtnGetDamageUpMax}) button->isEnabled(isOn);
  UpdateUIGO(shown->MActiveState);
  AccountsGo->active(isOn);
  // Shown again here, because an earlier pass may have hidden it when the boss was nearly beaten.
  Go->node()->active(true);
  UIWidget_AddRward->alpha(isOn && Boss::IsAddAward ? 1 : 0);

  const DateTime begins = shown->MActivityDate.StatrTime;
  const auto day = [](DateTime time) { return ToolTime::DoTime2LocalZone(time).date(); };
  const bool isToday = day(begins) == day(ToolTime::SerTimeNewest);
  // The first case that fits wins, so on the day of the start its text goes before the one for a
  // dead boss.
  UILabel_ActivityState->text(Local(isOn           ? "Kun_Explain_3"
                                    : isToday      ? "Kun_Explain_2"
                                    : Boss::IsDead ? "_KunRunning"
                                                   : "Kun_Explain_4"));
  // Without a known total the bar is empty, which avoids a division by zero.
  const float share =
      shown->BossTotalHP > 0 ? static_cast<float>(shown->HPBoss) / static_cast<float>(shown->BossTotalHP) : 0;
  _bossHpSlider->value(share);
  // Cut off and not rounded: a share of 0.999 reads "99%".
  BossHp->text(std::to_string(static_cast<int>(share * 100)) + "%");
  ShowBoost(shown->DamageUpLv);
  // Set before the countdowns start, since the one for the rest writes over this label.
  Time_Activiting->text(Local("_GoToChallenge"));
  if (isOn) {
    constexpr float flees = 0.05F;
    // The way in closes before the boss is at zero: at 6% the button is there, at 4% it is gone
    // though the event still runs.
    Go->node()->active(share > flees);
    start(TimeUpdate(shown->MActivityDate.EndTime, EndTime, false), kCounting);
    start(Watch(), kCounting);
    // The third countdown under the same name runs beside the other two, and only while the player
    // has to rest.
    if (HasToWait()) start(TimeUpdate(shown->nextGoToFishingTime, Time_Activiting, true), kCounting);
  } else if (shown->MActiveState != ActivityState::CloseActivity) {
    // A closed event has no countdown. The others wait for its beginning.
    start(TimeUpdate(begins, Time_Wait, false), kCounting);
  }
}

void ViewTiny_WorldBoss::UpdateUIGO(ActivityState state) {
  // Default leaves the groups as they were.
  if (state == ActivityState::Default) return;
  ActivitingGo->active(true);
  WaitActivityGo->active(state == ActivityState::WaitActivityOpen);
  OpeningActivity->active(state == ActivityState::Activiting);
  CloseActivityGo->active(state == ActivityState::CloseActivity);
}

void ViewTiny_WorldBoss::ShowBoost(int level) {
  constexpr int each = 20;  // per cent
  CurrDamageUpLv->text("+" + std::to_string(level * each) + "%");
  const bool hasAll = level >= BossPrice::Levels;
  m_FireMaxObj->active(hasAll);
  m_AddFireObj->active(!hasAll);
  // At level 3 this gives "+60%", 30 for one level and 80 for the rest. At the highest level both
  // prices are 0, and the other group is shown.
  m_lblDamageUpJewel->text(std::to_string(BossPrice::OfBoost(level, 1)));
  m_lblDamageUpMaxJewel->text(std::to_string(BossPrice::OfAllBoosts(level)));
}

// It asks again a second after its time, as often as the server is behind.
Routine ViewTiny_WorldBoss::TimeUpdate(DateTime end, Ref<Label> time, bool isRest) {
  for (bool isOver = false; !isOver;) {
    // Rounded up, so 0.2 seconds still read as 1 and zero appears only when the time has come. A
    // moment already past counts as 0.
    const double seconds = std::ceil(std::max((end - ToolTime::SerTimeNewest).totalSeconds(), 0.0));
    isOver = seconds == 0;
    time->text(isRest ? std::to_string(std::lround(seconds)) + Local("_SecondTime")
                      : Clock(TimeSpan::FromSeconds(seconds)));
    co_await RealSeconds(1);
  }
  // Reached one second after zero was shown, as the loop waits once more before it ends.
  UpdateUi();
}

// The others go on fighting it. The answer begins this anew.
Routine ViewTiny_WorldBoss::Watch() {
  constexpr float pause = 10;
  // Waits once and doesn't loop, because a repaint starts a new watch.
  co_await RealSeconds(pause);
  UpdateUi();
}

// --- Who has done how much

void WorldBossRankItem::Init(const RankInfo& fighter) {
  constexpr int medals = 3;
  // Places count from 1 here, and 0 stands for a player who isn't ranked.
  Num->text(fighter.Num > 0 ? std::to_string(fighter.Num) : "-");
  const bool hasMedal = fighter.Num >= 1 && fighter.Num <= medals;
  Sp_Num->alpha(hasMedal ? 1 : 0);
  if (hasMedal) Sp_Num->sprite = "icon/medal_" + std::to_string(fighter.Num);
  Name->text(fighter.Name);
  Damage->text(std::to_string(fighter.Damage));
  // Rows without this notice are done. In the others, the notice and the damage take each other's
  // place.
  if (!m_NotJionObj) return;
  m_NotJionObj->active(fighter.Num == 0);
  Damage->node()->active(fighter.Num != 0);
}

void ViewTiny_WorldBoss::UpdateRank(const std::vector<RankInfo>& rankArr, const RankInfo& mInfo) {
  m_myRank->Init(mInfo);
  // The pattern row stays hidden, so the copies have to be switched on one by one below.
  MRankItem->node()->active(false);
  const Ref<Node> list = MGrid->node();
  const std::size_t before = list->childCount();
  while (list->childCount() < rankArr.size()) MRankItem->node()->CopyInto(list);
  // Rows are kept and filled again: after 12 fighters, a list of 9 hides the last 3 instead of
  // destroying them.
  for (std::size_t i = 0; i < list->childCount(); ++i) {
    const Ref<Node> row = list->Child(i);
    row->active(i < rankArr.size());
    if (i < rankArr.size()) row->Get<WorldBossRankItem>()->Init(rankArr[i]);
  }
  MGrid->Reposition();
  // Back to the top only when rows were added, so a regular refresh doesn't move the list under
  // the player's finger.
  if (list->childCount() != before) UIScrollView_Ranks->Reset();
}

// --- To the fight, and to the wheel

bool ViewTiny_WorldBoss::HasToWait() { return ToolTime::SerTimeNewest <= Boss::CurrActivity->nextGoToFishingTime; }

void ViewTiny_WorldBoss::GoFishing() {
  // One button with two uses: during the rest it turns to ending the wait, otherwise to the fight
  // once a race has been left. HasToWait needs CurrActivity, which is set before
  // UpdateActivityInfo enables the button.
  HasToWait() ? Boss::ClearNextGoToFishingTime() : Contests::LeaveRaceFor(&Boss::EnterScene);
}

// As long as that event runs.
void ViewTiny_WorldBoss::BtnKunWheelCtrl() {
  constexpr auto wheel = WelfareRewardUIType::FORTUNE_WHEEL_KUN;
  // Needs both the event's data and its tab, or the button would lead nowhere.
  BtnKunWheel->node()->active(ActivityDataManager::Of(wheel) && ActivityDataManager::HasTab(wheel));
  BtnKunWheel->onClick = {this, [this] {
                            // This window, and the list of challenges if it is open, make way
                            // before the wheel opens.
                            Out();
                            if (OpenWindows::IsListChallenge()) OpenWindows::Close("ViewTiny_ListChallenge");
                            EventHub::Open(wheel, "WorldBossKun");
                          }};
}

}  // namespace game
