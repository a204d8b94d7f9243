/*
 * Sorts the races into finished ones and the rest, fills a list for each and shows one at a time.
 * FillBoth also works out the next moment at which a race begins or ends, and Tick fills anew once
 * that has passed or another list has arrived. The lesson takes part as a race built here and put
 * in front. ShowTab counts rows to decide on the note for an empty list, so it comes after the
 * filling; Out brings back the fishing bars and lets waiting popups go on.
 */
#include "events/competitive/ViewTiny_RaceInfos.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "core/util/dates.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/competitive/race/RaceInfoItem.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "net/transport/records/RaceRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewTiny_RaceInfos, IView_Tiny)

namespace {

using Races = std::vector<Ptr<RaceInfoA>>;

// The lesson's race as the server would tell it.
Ptr<RaceInfoA> Lesson(bool isRunning) {
  constexpr int beginners = 5;  // levels
  const SaveData_User& player = *zq_UserInfo::UserData();
  const auto race = Ptr<RaceInfoA>::New();
  race->ID = RaceRules::Lesson;
  race->IsGuide = isRunning;
  // Without a stored start the lesson is taken to begin now; its end follows five minutes later.
  race->DateTimeStart = player.m_nTutRace.empty() ? Race::DateTimeCur : ToolTime::StringToDate(player.m_nTutRace);
  race->DateTimeEnd = race->DateTimeStart.AddMinutes(RaceRules::Minutes);
  race->Start = ZqUtil::DateToStr(race->DateTimeStart);
  race->End = ZqUtil::DateToStr(race->DateTimeEnd);
  race->Place = 1;
  race->Type = +RaceType::INTEGRATION;
  race->Reward = Race::GuideRewards();
  race->LvStart = zq_GameData::RaceOpenLv;
  race->LvEnd = isRunning ? player.m_nLevelMax : race->LvStart + beginners;
  return race;
}

}  // namespace

void ViewTiny_RaceInfos::OnCreated() {
  IView_Tiny::OnCreated();
  m_raceItem->active(false);
  m_btnRaceOff->onClick = {this, [this] { ShowTab(false); }};
  m_btnResultOff->onClick = {this, &ViewTiny_RaceInfos::ShowResults};
}

void ViewTiny_RaceInfos::Show() {
  Open();
  FillBoth();
  ShowTab(false);
  GoOnWithLesson();
}

// Races begin and end while the player looks, and the list may come late. The lesson points at a row.
void ViewTiny_RaceInfos::Tick() {
  // Strictly later, because a race counts as over only when its end lies before now; filling at
  // the very moment of the end would not move it.
  const bool isOld = Race::HasList() && (Race::RaceInfos() != m_list || Race::DateTimeCur > m_change);
  if (!isOld || Tut_Switch::sm_bTutRaceOpen) return;
  // ShowTab resets the scrolling, so the place is carried across it.
  const float place = m_scrollView->value();
  FillBoth();
  ShowTab(m_gridResult->node()->activeSelf());
  m_scrollView->value(place);
}

void ViewTiny_RaceInfos::FillBoth() {
  const DateTime now = Race::DateTimeCur;
  Races running, over;
  m_list = Race::RaceInfos();
  // At noon, races from 11:00 to 12:30 and from 13:00 to 14:00 give 12:30. With nothing ahead it
  // stays a day from now.
  m_change = now.AddDays(1);
  if (m_list) {
    for (const Ptr<RaceInfoA>& race : m_list->Races) {
      (race->DateTimeEnd < now ? over : running).push_back(race);
      for (const DateTime moment : {race->DateTimeStart, race->DateTimeEnd}) {
        if (moment >= now) m_change = std::min(m_change, moment);
      }
    }
  }
  Log::Guard("the lesson's race", [&] {
    const Race::GUIDESTATE lesson = Race::GuideState();
    if (lesson == Race::GUIDESTATE::ING) {
      running.insert(running.begin(), Lesson(true));
      // The lesson was put first, so the front is its race, and its end counts as a change too.
      m_change = std::min(m_change, running.front()->DateTimeEnd);
    }
    if (lesson == Race::GUIDESTATE::RESULT) over.insert(over.begin(), Lesson(false));
  });
  Fill(m_gridResult, over);
  Fill(m_grid, running);
}

void ViewTiny_RaceInfos::Fill(const Ref<Grid>& grid, const Races& races) {
  while (grid->node()->childCount() > 0) Destroy(grid->node()->Child(0));
  for (const Ptr<RaceInfoA>& race : races) {
    const Ref<Node> row = m_raceItem->CopyInto(grid->node());
    row->active(true);
    // A row that can't be filled goes, and the others are still shown.
    if (!Log::Guard("a race", [&] { row->Get<RaceInfoItem>()->Init(race); })) Destroy(row);
  }
  grid->Reposition();
}

void ViewTiny_RaceInfos::ShowTab(bool isResult) {
  m_btnRaceOn->node()->active(!isResult);
  m_btnRaceOff->node()->active(isResult);
  m_btnResultOn->node()->active(isResult);
  m_btnResultOff->node()->active(!isResult);
  m_grid->node()->active(!isResult);
  m_gridResult->node()->active(isResult);
  const Ref<Grid>& shown = isResult ? m_gridResult : m_grid;
  m_lblNone->key(isResult ? "_Races_NoResult" : "_Races_None");
  // It counts the rows and not the races, so the note also comes when no row could be filled.
  m_lblNone->node()->active(shown->node()->childCount() == 0);
  m_scrollView->Reset();
}

void ViewTiny_RaceInfos::ShowResults() {
  if (Tut_Switch::sm_bTutRaceOpen) PreStart::Instance->CommonMarkDestroy(false);
  ShowTab(true);
  GoOnWithLesson();
}

void ViewTiny_RaceInfos::GoOnWithLesson() {
  if (Tut_Switch::sm_bTutRaceOpen) PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutOpenRace, 0.4F));
}

void ViewTiny_RaceInfos::Out() {
  // The lesson has led to its result, and other popups have waited.
  if (std::exchange(Race::IsShowResult, false)) ViewQueue::End_ChangeExecute();
  ZqUtil::MainQuestCtr();
  const Ref<ViewInner_InGame>& bars = ViewInner_InGame::Instance;
  // While a race is being fished the type isn't Null, and the bars are left as they are.
  if (UISceneManager::IsInGame() && Race::Type == RaceType::Null && bars) {
    bars->m_giftPa->active(true);
    bars->m_tmBarContainerTopInfo->active(true);
  }
  // Emptied before it is called, so that it runs once even if the call leads back here.
  std::exchange(actQueueEnd, {})();
  IView_Tiny::Out();
}

}  // namespace game
