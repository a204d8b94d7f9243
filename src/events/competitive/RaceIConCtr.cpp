/*
 * Leads to the window of races and shows how near the next one is. Tick looks through today's
 * races and hands Init a state: a countdown in the last five minutes, a blink while the race runs,
 * or closed. m_race remembers which race is followed and _raceState what is shown, so a steady
 * state isn't set up again on each tick. While the lesson is open the scan rests, and the icon
 * just sees to it that it is visible.
 */
#include "events/competitive/RaceIConCtr.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "engine/animator.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/competitive/ViewTiny_RaceInfos.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "net/transport/records/RaceRecords.h"
#include "quests/quests.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(RaceIConCtr, IBaseIcon)

namespace {

constexpr const char* kBlink = "blink";

void OpenRaces() {
  const bool isLesson = Tut_Switch::sm_bTutRaceOpen, isAtWater = UISceneManager::IsInGame();
  // Maintenance shuts the way from outside the water only; the lesson and a player who is fishing
  // still get in.
  if (Race::IsMaintain && !isLesson && !isAtWater) return CommUIRem::ShowCommonMark("_RaceMainten");
  if (isLesson) PreStart::Instance->CommonMarkDestroy(false);
  SingleView<ViewTiny_RaceInfos>::Instance()->Show();
  if (isAtWater) ViewInner_InGame::Instance->m_tmBarContainerTopInfo->active(false);
  GoUtilS::Evt(isAtWater ? "Race_Game" : "Race_Main");
  ZqUtil::MainQuestCloseCtr();
}

}  // namespace

void RaceIConCtr::OnStarted() {
  // Init may have come first, and what it has set up must not be undone here.
  if (_raceState == RaceSituation::Nill) Reset();
  Get<ClickDad>()->onClick = &OpenRaces;
}

void RaceIConCtr::Reset() {
  CancelCalls(kBlink);
  m_TimeSprObj->active(false);
  m_EffectObj->active(false);
  const bool stays = IsInMain && zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENRACE);
  stays ? Show() : Hide();
}

void RaceIConCtr::TutShow() { Tut_Switch::sm_bTutRaceOpen ? Show() : Reset(); }

void RaceIConCtr::Tick() {
  if (Tut_Switch::sm_bTutRaceOpen) {
    if (!IsShow && zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENRACE)) Show();
    return;
  }
  const bool isHidden = !IsShow && UISceneManager::IsInMain();
  if (isHidden && zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENRACE)) Reset();
  if (!Race::isBulletin) RefreshRollingBulletin();
}

void RaceIConCtr::RefreshRollingBulletin() {
  const Ptr<RaceInfos> list = Race::IsOpen ? Race::RaceInfos() : nullptr;
  if (!list) return;
  constexpr double soon = 300;
  const auto isToday = [](const RaceInfoA& race) { return race.DateTimeStart.date() == Race::DateTimeCur.date(); };
  const auto isFollowed = [&](const Ptr<RaceInfoA>& race) { return race->ID == m_race && isToday(*race); };
  // The loop below skips other days, so it would not meet the followed race again, and its blink
  // would go on.
  if (m_race > 0 && std::ranges::none_of(list->Races, isFollowed)) {  // the game has slept past midnight
    m_race = -1;
    Init(RaceSituation::Close, {});
  }
  for (const Ptr<RaceInfoA>& race : list->Races) {
    if (!isToday(*race)) continue;
    const TimeSpan start = race->DateTimeStart - Race::DateTimeCur;
    const bool isAhead = start >= TimeSpan(), isOver = race->DateTimeEnd < Race::DateTimeCur;
    if (isAhead && start.totalSeconds() <= soon) {
      m_race = race->ID;
      // A countdown takes the icon from whatever was followed before: with 90 seconds left it
      // shows 01:30.
      Init(RaceSituation::WillStart, start);
    } else if (!isAhead && !isOver) {
      // -1 means free to follow. After 0 a race that already runs is passed over, and the next
      // countdown takes the icon.
      if (m_race != race->ID && m_race != -1) continue;
      m_race = race->ID;
      Init(RaceSituation::AlreadyStart, start);
    } else if (m_race == race->ID) {
      m_race = 0;
      Init(RaceSituation::Close, start);
    }
  }
}

void RaceIConCtr::Init(RaceSituation raceState, TimeSpan span) {
  if (!zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENRACE)) return Hide();
  const bool isSoon = raceState == RaceSituation::WillStart;
  // The countdown needs new text each time; the other states are set up once, or the blink would
  // start afresh on every tick.
  if (!isSoon && raceState == _raceState) return;
  _raceState = raceState;
  CancelCalls(kBlink);
  if (!isSoon && raceState != RaceSituation::AlreadyStart) return Reset();
  Show();
  act();
  m_TimeSprObj->active(isSoon);
  if (!isSoon) return Every(t, {this, &RaceIConCtr::PlayPlayAni1}, kBlink, 0);
  m_lblTime->text(Text::Format("{0:00}:{1:00}", {span.minutes(), span.seconds()}));
  m_EffectObj->active(true);
}

void RaceIConCtr::PlayPlayAni1() {
  m_EffectObj->active(true);
  Get<ClipPlayer>()->Rewind();
  Get<ClipPlayer>()->Start();
}

}  // namespace game
