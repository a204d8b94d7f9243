/*
 * Fills one entry of the race list and leads from it to the race's details, its result or an
 * explanation of its kind. Init copies the record into _raceDetail, lets _JudgeRaceState turn the
 * times into a state, and passes that state to _RaceStateUI, which picks the background and the
 * button that fit. Later clicks hand on _raceDetail, so it has to be filled before the entry is
 * pressed. An ordinary race's result is asked for by ID and sorted by OnResult, while the lesson's
 * is put together here.
 */
#include "events/competitive/race/RaceInfoItem.h"

#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/race/ViewTiny_RaceDetail.h"
#include "events/competitive/race/ViewTiny_RaceIntro.h"
#include "events/competitive/race/ViewTiny_RaceResult.h"
#include "events/festival/period.h"
#include "net/transport/records/RaceRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(RaceInfoItem, Component)

namespace {

std::string Words(std::string_view key, const LocalizationFishS::Args& args = {}) {
  return LocalizationFishS::Get(key, args);
}

// The player's own, where another may have begun than at the server.
std::string DayOf(DateTime start) {
  // Both moments are turned into local dates before they are subtracted, so the difference counts
  // calendar days and not spans of 24 hours: a start at 00:30 seen at 23:30 the evening before
  // gives 1.
  const auto day = [](DateTime moment) { return ToolTime::DoTime2LocalZone(moment).date(); };
  switch ((day(start) - day(Race::DateTimeCur)).days()) {
    case -1:
      return Words("_RaceTimeRange1");
    case 0:
      return Words("_RaceTimeRange2");
    case 1:
      return Words("_RaceTimeRange3");
    default:
      return ZqUtil::DayOf(start);
  }
}

// Ends the lesson if it is still open, then shows a result built on the spot: state InTop10 with
// the guide's racers and nobody after them, so the window shows the first list alone.
void ShowLessonResult() {
  if (Tut_Switch::sm_bTutRaceOpen) {
    Tut_Switch::sm_bTutRaceOpen = false;
    Tut_Switch::tutIndex = 0;
    PreStart::Instance->CommonMarkDestroy(false);
  }
  // Who has left it early hasn't asked for his reward yet.
  if (!zq_UserInfo::UserData()->DicRaceRecord.contains(std::to_string(RaceRules::Lesson))) Race::ResultGuideRace();
  ResRaceResult result{+RaceResultState::InTop10, +RaceType::INTEGRATION, Race::GetGuideRacer(), {}};
  SingleView<ViewTiny_RaceResult>::Instance()->Show(result, 1);
}

// The four states that open the window are the same four that ViewTiny_RaceResult::Show accepts,
// so a new one has to be added in both places. A state outside this switch does nothing.
void OnResult(const ResRaceResult& result, int place) {
  switch (static_cast<RaceResultState>(result.State)) {
    case RaceResultState::Ok:
    case RaceResultState::InTop10:
    case RaceResultState::InTop25:
    case RaceResultState::NoJoin:
      return SingleView<ViewTiny_RaceResult>::Instance()->Show(result, place);
    case RaceResultState::NoResult:
      ViewTiny_CommonPrompt::InstantiateSimple("_GetRaceResult1");
      return;
    case RaceResultState::Resulting:
      ViewTiny_CommonPrompt::InstantiateSimple("_GetRaceResult2");
      return;
  }
}

}  // namespace

// The names stand in the order of the enum's values, so a new kind needs its key at the matching
// index. A value past the end gives "", and so does a negative one, because the cast makes it a
// huge index.
const char* RaceInfoItem::NameOf(RaceType type) {
  constexpr const char* names[] = {
      "", "_RaceTypeDetail1", "_RaceTypeDetail2", "_RaceAllWeight", "_RaceFishNum4", "_RaceFishNum5"};
  const auto index = static_cast<std::size_t>(+type);
  return index < std::size(names) ? names[index] : "";
}

void RaceInfoItem::OnCreated() {
  // Hides the button until _RaceStateUI shows the right one. The click handler copies open and
  // event, since these parameters are gone by the time of the click.
  const auto bind = [this](const Ref<ClickDad>& button, void (RaceInfoItem::*open)(), const char* event) {
    button->node()->active(false);
    button->onClick = {this, [this, open, event] {
                         (this->*open)();
                         GoUtilS::Evt(event);
                       }};
  };
  bind(m_btnGo, &RaceInfoItem::ShowDetails, "Race_UI");
  bind(m_btnDetail, &RaceInfoItem::ShowDetails, "Race_Details");
  bind(m_btnResult, &RaceInfoItem::ShowResult, "Race_Result");
  // The kind is read at the click and not here, because Init fills _raceDetail later.
  m_btnQuestion->onClick = {this, [this] { SingleView<ViewTiny_RaceIntro>::Instance()->Show(_raceDetail.Type); }};
}

void RaceInfoItem::Init(const Ptr<RaceInfoA>& race) {
  _race = race;
  _raceDetail.RaceID = race->ID;
  _raceDetail.FishID = race->Fish;
  _raceDetail.Place = race->Place;
  _raceDetail.Type = static_cast<RaceType>(race->Type);
  _raceDetail.Reward = race->Reward;
  _raceDetail.StartLv = race->LvStart;
  _raceDetail.EndLv = race->LvEnd;
  _raceDetail.IsGuide = race->IsGuide;
  _raceDetail.TimeStart = race->DateTimeStart;
  _raceDetail.TimeEnd = race->DateTimeEnd;
  ShowAim();
  const int level = zq_UserInfo::UserData()->m_nLevel();
  // Both ends count: with limits 10 and 20, a player of level 20 may race and one of level 21 may
  // not.
  _raceDetail.CanRace = race->LvStart <= level && level <= race->LvEnd;
  // The judging has to come first, since it also writes the TimeRange that _RaceStateUI puts on
  // the label.
  _RaceStateUI(_JudgeRaceState());
}

// What counts, and where.
void RaceInfoItem::ShowAim() {
  // These two kinds have no single fish as their aim, so they get the trophy and a general goal in
  // place of the fish's picture and name.
  const bool isAny = _raceDetail.Type == RaceType::AllWeight || _raceDetail.Type == RaceType::INTEGRATION;
  const std::string kind = Words(NameOf(_raceDetail.Type));
  m_sprFish->sprite = isAny ? "icon/trophy" : _race->Fish;
  m_lblFishID->text(Words(isAny ? "_RaceAllGoal" : _race->Fish));
  m_lblRaceTitle->text(Words(zq_AllPlaceSubData::GetRaceName(_race->Place)));
  m_lblRaceTitle2->text("[" + kind + "]");
  const Ptr<zq_MapData> place = zq_GameData::GetPlace(zq_AllPlaceSubData::GetMapName(_race->Place));
  m_sprWater->sprite = place->m_strWaterType + "Corner";
  m_lblWater->text(Words("_" + place->m_strWaterType));
}

// By the day, and only today by the hour: what began yesterday is over.
RaceInfoItem::RaceState RaceInfoItem::_JudgeRaceState() {
  const DateTime now = Race::DateTimeCur, start = _race->DateTimeStart, end = _race->DateTimeEnd;
  // These dates are compared as they come, without the change to the player's zone that DayOf
  // makes, so the state doesn't depend on where the player is.
  const bool isPast = now.date() > start.date(), isAhead = now.date() < start.date();
  const auto clock = [](DateTime time) { return ToolTime::DoTime2LocalZone(time).Text("HH:mm"); };
  if (!_race->IsGuide) {
    _raceDetail.TimeRange = DayOf(start) + " " + clock(start) + "~" + clock(end);
  }
  // The end itself still counts as racing: for a race from 10:00 to 12:00 today, 12:00 gives
  // Racing and a moment later gives RaceOver.
  if (isPast || (!isAhead && now > end)) return RaceState::RaceOver;
  return isAhead || now < start ? RaceState::WaitRace : RaceState::Racing;
}

void RaceInfoItem::_RaceStateUI(RaceState state) {
  // Both arrays follow the order of RaceState: RaceOver, Racing, WaitRace. Reordering the enum
  // without them would show the wrong button.
  constexpr const char* backgrounds[] = {"inset", "card_gold", "card"};
  const Ref<ClickDad>* const buttons[] = {&m_btnResult, &m_btnGo, &m_btnDetail};
  const auto index = static_cast<std::size_t>(state);
  m_spBg->sprite = backgrounds[index];
  (*buttons[index])->node()->active(true);
  m_spRaceState->active(state == RaceState::Racing);
  m_lblTime->text(_raceDetail.TimeRange);
  m_lblLvLimit->text(Text::Format("{0}{1}-{2}", {Words("_RaceLvLimit"), _race->LvStart, _race->LvEnd}));
  m_lblLvLimit->node()->active(!_race->IsGuide);
}

void RaceInfoItem::ShowDetails() {
  PreStart::Instance->CommonMarkDestroy(false);
  SingleView<ViewTiny_RaceDetail>::Instance()->ShowNew(_raceDetail);
}

void RaceInfoItem::ShowResult() {
  if (_race->ID == RaceRules::Lesson) return ShowLessonResult();
  // The callback keeps a copy of the place and not the entry itself, so the answer may come after
  // the list has been closed.
  Race::GetRaceResult(_race->ID, [place = _race->Place](const ResRaceResult& result) { OnResult(result, place); });
}

}  // namespace game
