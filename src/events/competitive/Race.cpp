/*
 * Holds the race list, the state of the race the player is in, and the requests about both.
 * GetRaceInfo fetches the list under a daily limit, and RaceInfos hands it out or starts the
 * fetch. Begin sets the race's type, number and end times through Contests::Begin and then joins;
 * weights and ranks are asked for with that number afterwards. The lesson's race is the exception:
 * it gets robots, and its weights are answered locally.
 */
#include "events/competitive/Race.h"

#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "engine/device.h"
#include "engine/time.h"
#include "events/competitive/Contests.h"
#include "events/framework/invitations.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/AskSurely.h"
#include "net/session/Inquiry.h"
#include "net/session/Netres.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "player/zq_UserInfo.h"
#include "quests/liveness.h"
#include "quests/quests.h"
#include "social/ranks/Rank.h"
#include "tutorial/Tut_Switch.h"

namespace game {

namespace {

constexpr int kMaintenance = -990;

// The list, and how it was asked for. Another player begins anew.
struct RaceList {
  int player = 0;
  Ptr<RaceInfos> races;
  int asked = 0;    // times today
  double last = 0;  // when, in real seconds
  bool isComing = false;
} list;

RaceList& ListOfPlayer() {
  // Before the player's data is there, 0 stands for nobody, so the list is begun anew once the
  // real number appears.
  const int player = zq_UserInfo::SetData ? zq_UserInfo::SetData->IPlayerID() : 0;
  if (list.player != player) list = {player, {}, 0, 0, false};
  return list;
}

void TakeList(const RaceInfos& reply) {
  // Both pointers share one record, so the races erased below vanish from the kept list too.
  const auto races = list.races = Ptr<RaceInfos>::New(reply);
  Race::DateTimeCur = ToolTime::StringToDate(reply.Time);
  Race::IsMaintain = reply.State == kMaintenance;
  std::erase_if(races->Races, [](const Ptr<RaceInfoA>& race) {
    const auto start = race ? DateTime::Parse(race->Start) : std::nullopt;
    // The end is parsed just when the start was, so one test of it catches a null race, a bad
    // start and a bad end.
    const auto end = start ? DateTime::Parse(race->End) : std::nullopt;
    if (!end) {
      Debugger::LogError("a race without dates");
      return true;
    }
    race->DateTimeStart = *start;
    race->DateTimeEnd = *end;
    return false;
  });
}

}  // namespace

// Keeps settings of players on one device apart: "joinrace7" becomes "joinrace7_42" for player 42.
// The player's data must be loaded.
std::string Race::Mark(const std::string& name) {
  return name + "_" + std::to_string(zq_UserInfo::SetData->IPlayerID());
}

// --- Before a race

void Race::GetRaceInfo() {
  constexpr int most = 10;
  constexpr double pause = 0.5, patience = 10;
  RaceList& mine = ListOfPlayer();
  if (!IsOpen || !zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENRACE) || mine.asked >= most) return;
  // The day's first request goes out at once. Later ones wait half a second after the last was
  // sent, or 10 seconds while its answer is still due.
  if (mine.asked > 0 && Time::real() - mine.last < (mine.isComing ? patience : pause)) return;
  // A retry for a lost answer isn't counted, so bad connections don't use up the 10 requests of
  // the day.
  if (!mine.isComing) ++mine.asked;  // however often its answer gets lost
  mine.last = Time::real();
  mine.isComing = true;
  const Inquiry inquiry;
  Ask<proto::ReqGetRaceInfo, ::game::RaceInfos>(
      Any(),
      [](const ::game::RaceInfos& reply) {
        list.isComing = false;
        TakeList(reply);
      },
      [](int state) {
        // With NONE the request still counts as under way, so the next try waits the 10 seconds
        // and isn't counted.
        if (state != +StateUnit::NONE) list.isComing = false;  // refused
      });
}

// Returns null while there is no list yet, but sets the request going, so a caller that looks
// again later can find it.
Ptr<RaceInfos> Race::RaceInfos() {
  const Ptr<::game::RaceInfos> races = ListOfPlayer().races;
  if (!races) GetRaceInfo();
  return races;
}

bool Race::HasList() { return static_cast<bool>(ListOfPlayer().races); }

void Race::BeginDay() {
  RaceID = -1;
  list.races = {};  // so that it is asked for again when this answer gets lost
  // With no requests counted, the pause is skipped and the call below can ask straight away.
  list.asked = 0;
  list.isComing = false;
  GetRaceInfo();
}

void Race::JoinTheRace() {
  if (!IsOpen) return;
  if (Type == RaceType::Null) return Debugger::LogError("JoinTheRace error ");
  if (IsGuide()) {
    _CreateGuideRobot();
    CalcRobotsWeight();
  }
  // Both keys are built now and copied into the reply's handler, as SID may belong to another race
  // when the answer comes.
  const std::string joined = Mark("joinrace" + SID), level = Mark("joinrace" + SID + "lv");
  // Set once the server has confirmed, so a failed join is asked for again the next time.
  if (Preferences::Int(joined) == 1) return;
  Ask<proto::ReqJoinRace, ::game::JoinRace>({{"raceid", SID}}, [joined, level](const ::game::JoinRace& reply) {
    ZqUtil::ChangeUserLive(reply.Live, reply.LiveWeek);
    if (reply.State == 1) {
      Preferences::Set(joined, 1);
      Preferences::Set(level, zq_UserInfo::UserData()->m_nLevel());
    }
    ZqUtil::RefreshADMCtrl(reply.ResADM, true);
  });
}

int Race::GetJoinRaceLv() {
  // The level stored on joining is used even if the player has risen since; without one, the
  // present level stands in.
  return Preferences::Int(Mark("joinrace" + SID + "lv"), zq_UserInfo::UserData()->m_nLevel());
}

// --- After it

void Race::GetRaceResult(int raceID, ActionGeneric<const ResRaceResult&> callback) {
  if (!IsOpen) return;
  AskSurely<proto::ReqRaceResult, ResRaceResult>(
      Any(raceID), [callback = std::move(callback)](const ResRaceResult& result) {
        // The result is copied into the inner action, because the reply's reference may be gone
        // when the heads have arrived.
        Rank::GetOtherHead2(result, [callback, result] { callback(result); });
      });
}

void Race::UpdateTheRaceRank(int raceID, ActionGeneric<int> callback) {
  if (!IsOpen) return;
  Ask<proto::ReqTheRaceRank, TheRaceRank>(
      {{"id", std::to_string(raceID)}},
      [callback = std::move(callback)](const TheRaceRank& reply) { callback(reply.Rank); });
}

// --- In a race

// The lesson's race ends with the step that takes its reward.
void Race::ID(int id) {
  _id = id;
  SID = std::to_string(id);
  // Goes on just for a lesson that isn't open yet and that the player is due; otherwise the
  // tutorial's step stays as it is.
  if (!IsGuide() || Tut_Switch::sm_bTutRaceOpen || !zq_UserInfo::BoolAorBTutRace()) return;
  constexpr int reward = 4;
  Tut_Switch::sm_bTutRaceOpen = true;
  Tut_Switch::tutIndex = reward;
}

// When the player's own time ends, the ranks tell where he has one, and the lesson's start. The lesson's words start
// it; who comes to its race without them starts it himself.
void Race::Begin(const RaceInfoDetail& race) {
  constexpr int words = 3;
  // Read before Contests::Begin, which can end an older race in the tutorial and sets its step
  // through ID.
  const bool isOnItsWay = Tut_Switch::sm_bTutRaceOpen && Tut_Switch::tutIndex == words;
  // Races count places from 0 and contests from 1, so place 0 goes to 1.
  Contests::Begin(race.Place + 1, [race] {
    const bool isLesson = race.RaceID == RaceRules::Lesson;
    const bool isKnown = isLesson ? !zq_UserInfo::UserData()->m_nTutRace.empty() : zq_UserInfo::m_MainTen->RT <= 0;
    Type = race.Type;
    Fish = race.FishID;
    ID(race.RaceID);
    DateTimeRaceEnd = race.TimeEnd;
    // An empty date means that the player's own end isn't known yet; GetMyRankAround fills it from
    // the reply.
    DateTimeMyEnd = isKnown ? race.TimeEnd : DateTime();
    IsMyTimeOut = IsRaceTimeOut = ZqUtil::isShowTutRace = false;
    ResRaceRank = {};
  });
  // Joining needs the type and SID, which the marks have set by now.
  JoinTheRace();
  if (IsGuide() && zq_UserInfo::UserData()->m_nTutRace.empty() && !isOnItsWay) TutRace();
}

void Race::UpRaceWeight(ActionGeneric<const ::game::ResRaceRank&> callback) {
  if (!IsOpen) return;
  // The lesson's catch isn't sent: the caller gets a success at once, with the other fields at
  // their defaults.
  if (IsGuide()) {
    ::game::ResRaceRank counted;
    counted.State = 1;
    return callback(counted);
  }
  Ask<proto::ReqUpRaceWeight, ::game::ResRaceRank>({{"raceid", SID},
                                                    {"fid", std::to_string(zq_UserInfo::m_latestFishRes->FID)},
                                                    {"lv", std::to_string(GetJoinRaceLv())}},
                                                   [callback = std::move(callback)](const ::game::ResRaceRank& reply) {
                                                     // Any other state is dropped, so the callback may
                                                     // not run at all.
                                                     if (reply.State == 1) callback(reply);
                                                   });
}

void Race::GetMyRankAround(ActionGeneric<const ::game::ResRaceRank&> callback) {
  if (!IsOpen || IsGuide()) return;
  if (_id <= 0) return Debugger::LogError("ID not assignment !!!");
  Ask<proto::ReqMyRankAround, ::game::ResRaceRank>(
      _id, [callback = std::move(callback), id = _id](const ::game::ResRaceRank& reply) {
        // The number is remembered from when the question was sent; a late answer would otherwise
        // set the end time of a different race.
        if (id != _id) return;  // he is in another race by now
        const bool hasOwnTime = zq_UserInfo::m_MainTen && zq_UserInfo::m_MainTen->RT > 0;
        if (hasOwnTime && !reply.EndTime.empty()) DateTimeMyEnd = ToolTime::StringToDate(reply.EndTime);
        callback(reply);
      });
}

}  // namespace game
