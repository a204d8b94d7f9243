/*
 * Follows up a catch beyond its result screen: it tells other players of notable fish, counts
 * catches and asks for a rating. Count and question are kept in Preferences under keys that end in
 * the map's index, so each place has its own. A catch must be counted before AskForRating if it is
 * to be included.
 */
#include "fishing/results/after.h"

#include "boot/BuildManagerS.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "engine/device.h"
#include "events/competitive/Race.h"
#include "fishing/round/TargetFishing.h"
#include "hub/notices/GoNot.h"
#include "net/session/Netres.h"
#include "net/transport/records/FishingRecords.h"
#include "platform/ViewInner_GoodPing.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

// Catches at the place, and whether the question has been asked there.
std::string Caught() { return "FishSceneFishNum" + std::to_string(zq_UserInfo::Instance().m_iMapIdx); }
std::string Asked() { return "isFeedback" + std::to_string(zq_UserInfo::Instance().m_iMapIdx); }

}  // namespace

void TellOthers(const ResFishing& fish) {
  const Ptr<zq_MapData> next = MapSInfo::NextOpenPlace();
  // Who could already move on to the next place announces nothing here. Without a next place this
  // limit falls away.
  if (next && zq_UserInfo::UserData()->m_nLevel() >= next->m_iRequireLv) return;
  constexpr int large = 3, kind = 4, rarest = 5;
  const int rarity = TargetFishing::CurFishData()->m_iRareRate, grade = fish.Grade;
  // Rarity 5 with grade 3 sends 04 and with grade 4 sends 06; rarity 4 needs grade 4 and sends 05.
  if (grade >= large && rarity >= rarest) {
    GoNot::SendAllEvent(grade > large ? "_Play_Bulletin06" : "_Play_Bulletin04", fish.ID, kind, 0, rarity);
  } else if (grade > large && fish.ID != "Fish_01_01_02") {  // a fixed one of the first catches
    GoNot::SendAllEvent("_Play_Bulletin05", fish.ID, kind, 0, grade);
  }
}

void CountCatchHere() {
  if (Race::Type == RaceType::Null) Preferences::Set(Caught(), Preferences::Int(Caught()) + 1);
}

void AskForRating() {
  constexpr int enough = 5, firstPlace = 2;
  const bool isWanted = BuildManagerS::OnPlatform() != PlayPlatform::Android && zq_UserInfo::m_MainTen &&
                        zq_UserInfo::m_MainTen->MemoryNum == 1;
  if (!isWanted || Preferences::Int(Asked()) != 0 || Preferences::Int(Caught()) < enough ||
      zq_UserInfo::Instance().m_iMapIdx < firstPlace) {
    return;
  }
  ViewQueue::Begin_Add(QueueType::GoodPing, [] {
    // Marked when the question appears, not when it is queued, so one that never comes up can be
    // queued again.
    Preferences::Set(Asked(), 1);
    const Ref<ViewInner_GoodPing> question = SingleView<ViewInner_GoodPing>::Instance();
    question->In();
    ViewQueue::EndsWith(question);
  });
}

}  // namespace game
