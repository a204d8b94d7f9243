/*
 * Runs the race board beside the fishing: it shows the racers, counts the score up and watches the
 * time. Ranks asked for here pass through ShowAround, which settles the score at once; after a
 * round RefreshRacers leaves the new score in _newWeight and the kind of change in eAddWeight, and
 * CountUp, started by BoardAction, picks them up. The place is kept in the device's preferences,
 * so marks and tips compare with the last one seen. Tick writes the remaining time and holds back
 * the news of its end until the player is free for it.
 */
#include "events/competitive/ViewInner_InGameRaces.h"

#include <cmath>

#include "core/Debugger.h"
#include "core/MessageCenter.h"
#include "core/ToolTime.h"
#include "core/util/dates.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "engine/device.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/competitive/RaceRankItem.h"
#include "events/competitive/ViewTiny_RaceTime.h"
#include "events/framework/invitations.h"
#include "fishing/reel/pressToCast.h"
#include "fishing/round/FSMManager.h"
#include "hub/notices/GoNot.h"
#include "hub/settings/zq_SettingData.h"
#include "net/transport/records/RaceRecords.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/MayOpen.h"
#include "ui/popup/ViewQueue.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewInner_InGameRaces, IViewInner)

namespace {

constexpr float kSlide = 0.5F;

// Where a part rests, and where it waits off the screen.
struct Way {
  float in, out;
  float To(bool comesIn) const { return comesIn ? in : out; }
};
constexpr Way kList{0, -336}, kScore{-187, -520}, kButton{-262, -400};
constexpr Way kTime{412, 516};  // below the bar at the top, and in its place

// The race's number is part of the name, so places of different races aren't compared.
std::string RankKey() { return Race::Mark("raceRank" + Race::SID); }

// Gives none when the list doesn't hold the player; score and place then stay as they were.
Ptr<UserRace> Mine(const std::vector<Ptr<UserRace>>& players) {
  for (const Ptr<UserRace>& one : players) {
    if (one->UID == zq_UserInfo::SetData->IPlayerID()) return one;
  }
  return nullptr;
}

}  // namespace

Ref<ViewInner_InGameRaces> ViewInner_InGameRaces::Instance() { return SingleView<ViewInner_InGameRaces>::Instance(); }

void ViewInner_InGameRaces::SetParent(Ref<Node> parent) {
  IViewInner::SetParent(parent);
  mGo->parent(parent);
}

void ViewInner_InGameRaces::OnCreated() {
  IViewInner::OnCreated();
  m_btnOpen->onClick = {this, [this] { _DoBoardAction(true); }};
  m_btnClose->onClick = m_collider->onClick = {this, [this] { _DoBoardAction(false); }};
  MessageCenter::AddMsgListener(MsgType::SaveAgain, {this, &ViewInner_InGameRaces::AskForRanks});
  Show();
}

// What counts, and how the player stands at the start.
void ViewInner_InGameRaces::Show() {
  const bool isAny = Race::Type == RaceType::AllWeight || Race::Type == RaceType::INTEGRATION;
  m_FishTex->sprite = isAny ? "icon/trophy" : Race::Fish;
  m_FishName->key(!isAny ? Race::Fish : Race::Type == RaceType::AllWeight ? "_RaceAllWeight" : "_RaceFishNum5");
  m_lblMaxCur->text(RaceRankItem::ScoreText(0));
  if (Race::IsGuide()) {
    Race::_CreateGuideRobot();
    // Robots stand in for the server's answer: state 1, the end of the player's time and the
    // racers around him, shown by the same path.
    return ShowAround({1, ZqUtil::DateToStr(Race::DateTimeMyEnd), Race::Select5Robot()});
  }
  AskForRanks();
}

void ViewInner_InGameRaces::AskForRanks() { Race::GetMyRankAround({this, &ViewInner_InGameRaces::ShowAround}); }

// As he stands already: nothing has changed by it.
void ViewInner_InGameRaces::ShowAround(const ResRaceRank& ranks) {
  if (ranks.State != 1 && ranks.State != +RaceResultState::NoJoin) {
    return Debugger::LogError("GetMyRankAround State : " + std::to_string(ranks.State));
  }
  Race::ResRaceRank = Ptr<ResRaceRank>::New(ranks);
  const Ptr<UserRace> me = Mine(ranks.Players);
  if (me) _lastWeight = me->Weight;
  RefreshRacers(ranks.Players, false);
  if (!me) return;
  m_lblMaxCur->text(RaceRankItem::ScoreText(_lastWeight));
  // RefreshRacers has just marked a change. It is taken back here, so that CountUp doesn't grow a
  // score that is already shown.
  eAddWeight = EAddWeight::None;
  isRaceBulletin = false;
  for (const Ref<Node>& mark : {m_goRankUp, m_goRankDown}) mark->active(false);
}

void ViewInner_InGameRaces::RefreshRacers(const std::vector<Ptr<UserRace>>& players, bool addWeight) {
  for (std::size_t i = 0; i < m_arrRacers.size(); ++i) {
    // Init turns a row on again, so rows beyond the end of the list stay hidden.
    m_arrRacers[i]->node()->active(false);
    if (i < players.size()) m_arrRacers[i]->Init(*players[i]);
  }
  const Ptr<UserRace> me = Mine(players);
  if (!me) return;
  _newWeight = me->Weight;
  eAddWeight = addWeight ? EAddWeight::Add : EAddWeight::Minus;
  // 0 means that no place is known yet. From 5 to 2 gives the rising mark, a tip and, within the
  // first three, a bulletin; from 0 to 2 gives the same without the tip. With a score of 0 there
  // is no mark and no bulletin.
  const int before = Preferences::Int(RankKey()), now = me->Rank + 1;
  const bool isBetter = now < before || before == 0;
  m_goRankUp->active(isBetter && _newWeight > 0);
  m_goRankDown->active(!isBetter && now > before && _newWeight > 0);
  constexpr int first = 3;
  isRaceBulletin = m_goRankUp->active() && now <= first;
  if (before > 0) ShowRankChangeAnim(before, now);
  Preferences::Set(RankKey(), now);
}

void ViewInner_InGameRaces::ShowRankChangeAnim(int oldRank, int newRank) {
  if (oldRank == newRank) return;
  // The entry ends itself at once, so the queue isn't held for as long as the tip flies.
  ViewQueue::Begin_Add(QueueType::RankChangeTip, [oldRank, newRank] {
    CommUIRem::ShowRankChange(oldRank, newRank);
    ViewQueue::End_ChangeExecute();
  });
}

// --- In and out

void ViewInner_InGameRaces::BoardAction(bool open) {
  m_collider->node()->active(false);
  for (const auto& [part, way] : {std::pair(m_ScoreBg, kScore), std::pair(m_btnOpen->node(), kButton)}) {
    // A slide still under way would pull against the new one when the bars turn round quickly.
    Tween::KillAll(part);
    Tween::MoveX(part, way.To(open), kSlide);
  }
  if (open) {
    start(CountUp());
  } else {
    Tween::MoveX(m_tmBoard, kList.out, kSlide);
  }
}

void ViewInner_InGameRaces::_DoBoardAction(bool open) {
  m_goRankUp->active(false);
  m_goRankDown->active(false);
  // Its being active is also how CloseList knows that the list is open.
  m_collider->node()->active(open);
  ZqUtil::PressToCastCtrl(!open);
  Tween::MoveX(m_tmBoard, kList.To(open), kSlide);
  Tween::MoveX(m_btnOpen->node(), kButton.To(!open), kSlide);
  const bool isEmpty = !m_arrRacers.front()->node()->active();  // the first answer got lost
  if (open && isEmpty) AskForRanks();
}

bool ViewInner_InGameRaces::CloseList() {
  if (!m_collider->node()->active()) return false;
  _DoBoardAction(false);
  return true;
}

// Shown means the upper place, 516; otherwise the time goes back to 412, under the bar.
void ViewInner_InGameRaces::ActiveTimerTRNew(bool show) { Tween::MoveY(m_tmTime, kTime.To(!show), 0.2F); }

// --- The score

Routine ViewInner_InGameRaces::CountUp() {
  constexpr float patience = 8, pop = 0.2F;
  // The routine may start before the round's answer is in. After eight seconds it gives up and
  // leaves the old score standing.
  for (float waited = 0; eAddWeight == EAddWeight::None; waited += Time::delta()) {
    if (waited > patience) co_return;
    co_await NextFrame();
  }
  // Taking the value resets it, so one answer is counted up once.
  const bool isGain = std::exchange(eAddWeight, EAddWeight::None) == EAddWeight::Add;
  const float last = std::exchange(_lastWeight, _newWeight);
  // From 3 to 3 without a gain ends here; a higher score is counted up even if it wasn't marked as
  // a gain.
  if (!isGain && last >= _lastWeight) co_return;
  const Ref<Node> score = m_lblMaxCur->node();
  co_await Tween::Scale(score, 1.3F, pop).ending();
  // Twenty steps of 0.05 seconds take about a second: from 2 to 4 the fifth one writes 2.5.
  constexpr int steps = 20;
  for (int step = 1; step <= steps; ++step) {
    co_await Seconds(0.05F);
    // He may have been told anew meanwhile: after a broken line the first ranks don't know of the catch yet.
    m_lblMaxCur->text(RaceRankItem::ScoreText(std::lerp(last, _lastWeight, static_cast<float>(step) / steps)));
  }
  if (std::exchange(isRaceBulletin, false)) Announce();
  // The second label is a copy that swells and fades over the first.
  m_lblMaxCur2->text(m_lblMaxCur->text());
  m_lblMaxCur2->alpha(1);
  m_lblMaxCur2->node()->localScale(1.3F);
  Tween::Alpha(m_lblMaxCur2, 0, pop);
  co_await Tween::Scale(m_lblMaxCur2->node(), 1.6F, pop).ending();
  Tween::Scale(score, 1, pop);
}

// To the other players.
void ViewInner_InGameRaces::Announce() const {
  constexpr int kind = 7;
  GoNot::SendAllEvent("_Play_RaceBulletin", zq_AllPlaceSubData::GetRaceName(), kind, 0, Preferences::Int(RankKey()));
}

// --- The time

void ViewInner_InGameRaces::Tick() {
  if (Race::DateTimeMyEnd == DateTime()) return ShowTime(TimeSpan::FromSeconds(5 * 60));  // it has not begun
  const TimeSpan mine = Race::DateTimeMyEnd - ToolTime::SerTimeNewest;
  const TimeSpan race = Race::DateTimeRaceEnd - ToolTime::SerTimeNewest;
  // Under a second the clock would read zero, so that already counts as over.
  const bool isMineOver = mine.totalSeconds() < 1, isOver = isMineOver && race.totalSeconds() < 1;
  ShowTime(isMineOver ? TimeSpan() : mine);
  constexpr double soon = 30;
  if (race.totalSeconds() < soon && !std::exchange(_bRemaind, true)) {
    Tween::Colored(m_lblTimer, {1, 0.45F, 0.35F}, 0.5F).Loops(-1, Loop::Yoyo);
  }
  // True just in the tick that crosses the end, as the flag still holds the former answer. If the
  // end moves to a later time, the next line arms it again.
  const bool hasEnded = isMineOver && !std::exchange(Race::IsMyTimeOut, isMineOver);
  if (!isMineOver) Race::IsMyTimeOut = false;
  // Once set it stays so over the ticks, until TellTheEnd gets through.
  m_isToTell |= (isOver && !std::exchange(Race::IsRaceTimeOut, true)) || hasEnded;
  if (m_isToTell) TellTheEnd();
}

void ViewInner_InGameRaces::ShowTime(TimeSpan left) {
  // Days go into the hours: one day and two hours read 26.
  m_lblTimer->text(
      Text::Format("{0:00}:{1:00}:{2:00}", {left.days() * 24 + left.hours(), left.minutes(), left.seconds()}));
}

// It leads home: whoever fishes or looks at something hears of it afterwards.
void ViewInner_InGameRaces::TellTheEnd() {
  const bool isTold = SingleView<ViewTiny_RaceTime>::IsLifeOn(true);  // with the round's end, or a cast
  const bool isFree = FSMManager::Instance && FSMManager::Instance->IsReadyState() && ZqUtil::MayOpenByItself();
  if (!isTold && !isFree) return;
  m_isToTell = false;
  if (!isTold) ZqUtil::RaceClose(false);
}

}  // namespace game
