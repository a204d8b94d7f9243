#include "events/competitive/Race.h"

#include "core/Debugger.h"
#include "engine/device.h"
#include "engine/log.h"
#include "net/session/Ask.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "player/zq_UserInfo.h"

namespace game {

void Race::GetRaceInfo() { NOT_BUILT(); }
void Race::ResultGuideRace() { NOT_BUILT(); }

void Race::UpRaceWeight(ActionGeneric<const ResRaceRank&> callback) {
  if (!IsOpen) return;
  if (IsGuide()) {
    ResRaceRank counted;
    counted.State = 1;
    return callback(counted);
  }
  const std::string id = std::to_string(RaceID);
  Ask<proto::ReqUpRaceWeight, ResRaceRank>({{"raceid", id},
                                            {"fid", std::to_string(zq_UserInfo::m_latestFishRes->FID)},
                                            {"lv", std::to_string(Preferences::Int("joinrace" + id + "lv"))}},
                                           [callback = std::move(callback)](const ResRaceRank& reply) {
                                             if (reply.State == 1) callback(reply);
                                           });
}

void Race::GetMyRankAround(ActionGeneric<const ResRaceRank&> callback) {
  if (!IsOpen || IsGuide()) return;
  if (RaceID <= 0) return Debugger::LogError("ID not assignment !!!");
  Ask<proto::ReqMyRankAround, ResRaceRank>(RaceID, std::move(callback));
}

void Race::AddMyWeight(float) { NOT_BUILT(); }
void Race::CalcRobotsWeight() { NOT_BUILT(); }
void Race::GuideRobotsSort() { NOT_BUILT(); }
std::vector<JsonText> Race::Select5Robot() { return NOT_BUILT(); }

}  // namespace game
