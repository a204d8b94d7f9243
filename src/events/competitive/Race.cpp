#include "events/competitive/Race.h"

#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "engine/device.h"
#include "engine/log.h"
#include "events/competitive/Contests.h"
#include "net/session/Ask.h"
#include "net/session/Netres.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"

namespace game {

void Race::GetRaceInfo() { NOT_BUILT(); }
Ptr<RaceInfos> Race::RaceInfos() { return NOT_BUILT(); }
void Race::GetRaceResult(int, ActionGeneric<const ResRaceResult&>) { NOT_BUILT(); }
void Race::UpdateTheRaceRank(int, ActionGeneric<int>) { NOT_BUILT(); }
void Race::JoinTheRace() { NOT_BUILT(); }
Race::GUIDESTATE Race::GuideState() { return NOT_BUILT(); }
const std::vector<std::string>& Race::GuideRewards() {
  static const std::vector<std::string> none;
  NOT_BUILT();
  return none;
}
std::vector<Ptr<UserRace>> Race::GetGuideRacer() { return NOT_BUILT(); }
void Race::TutRace() { NOT_BUILT(); }
void Race::ResultGuideRace() { NOT_BUILT(); }

// The lesson's race ends with the step that takes its reward.
void Race::ID(int id) {
  _id = id;
  SID = std::to_string(id);
  if (!IsGuide() || Tut_Switch::sm_bTutRaceOpen || !zq_UserInfo::BoolAorBTutRace()) return;
  constexpr int reward = 4;
  Tut_Switch::sm_bTutRaceOpen = true;
  Tut_Switch::tutIndex = reward;
}

// When the player's own time ends, the ranks tell where he has one, and the lesson's start.
void Race::Begin(const RaceInfoDetail& race) {
  Contests::Begin(race.Place + 1, [race] {
    const bool isLesson = race.RaceID == 1;
    const bool isKnown = isLesson ? !zq_UserInfo::UserData()->m_nTutRace.empty() : zq_UserInfo::m_MainTen->RT <= 0;
    Type = race.Type;
    Fish = race.FishID;
    ID(race.RaceID);
    DateTimeRaceEnd = race.TimeEnd;
    DateTimeMyEnd = isKnown ? race.TimeEnd : DateTime();
    IsMyTimeOut = IsRaceTimeOut = false;
    ResRaceRank = {};
  });
  JoinTheRace();
}

void Race::UpRaceWeight(ActionGeneric<const ::game::ResRaceRank&> callback) {
  if (!IsOpen) return;
  if (IsGuide()) {
    ::game::ResRaceRank counted;
    counted.State = 1;
    return callback(counted);
  }
  const int level = Preferences::Int("joinrace" + SID + "lv", zq_UserInfo::UserData()->m_nLevel());
  Ask<proto::ReqUpRaceWeight, ::game::ResRaceRank>(
      {{"raceid", SID}, {"fid", std::to_string(zq_UserInfo::m_latestFishRes->FID)}, {"lv", std::to_string(level)}},
      [callback = std::move(callback)](const ::game::ResRaceRank& reply) {
        if (reply.State == 1) callback(reply);
      });
}

void Race::GetMyRankAround(ActionGeneric<const ::game::ResRaceRank&> callback) {
  if (!IsOpen || IsGuide()) return;
  if (_id <= 0) return Debugger::LogError("ID not assignment !!!");
  Ask<proto::ReqMyRankAround, ::game::ResRaceRank>(
      _id, [callback = std::move(callback)](const ::game::ResRaceRank& reply) {
        const bool hasOwnTime = zq_UserInfo::m_MainTen && zq_UserInfo::m_MainTen->RT > 0;
        if (hasOwnTime && !reply.EndTime.empty()) DateTimeMyEnd = ToolTime::StringToDate(reply.EndTime);
        callback(reply);
      });
}

}  // namespace game
