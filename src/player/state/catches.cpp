// Catch records, places and the score of races.
#include <algorithm>

#include "core/Debugger.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "events/EventSave.h"
#include "events/competitive/Race.h"
#include "handbook/HandBookSInfo.h"
#include "hub/notices/GoNot.h"
#include "player/zq_UserInfo.h"
#include "ui/marks/MarkSMgr.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

namespace {

// The places of the first three waters, in the order in which they open.
constexpr const char* StartingPlaces[] = {"Map_0001_01", "Map_0001_02", "Map_0001_03", "Map_0002_01", "Map_0002_02",
                                          "Map_0002_03", "Map_0003_01", "Map_0003_02", "Map_0003_03"};

// Grade and weight rise each for itself, and the length follows the catch that raised either. A
// record of grade 2 and weight 5 that meets a catch of grade 3 and weight 4 becomes grade 3,
// weight 5, with the new length.
void Merge(FishingRec& record, const FishingRec& caught) {
  const bool isGrade = caught.Grade > record.Grade;
  if (isGrade) record.Grade = caught.Grade;
  const bool isWeight = caught.Weight > record.Weight;
  if (isWeight) record.Weight = caught.Weight;
  if (isGrade || isWeight) record.Length = caught.Length;
  ++record.Catches;
}

}  // namespace

void zq_UserInfo::AppendFish(const Ptr<FishingRec>& newRecord) {
  const Ptr<zq_FishData> fish = zq_GameData::GetFish(newRecord->ID);
  const bool isInBook = fish && newRecord->ID.starts_with("Fish_");
  // Skips the five characters of "Fish_" and takes the next five, so "Fish_ABCDEFG" would give
  // "ABCDE".
  const std::string place = isInBook ? newRecord->ID.substr(5, 5) : "";
  HandBookSInfo& book = HandBookSInfo::Instance();
  // Has to be read before the record is changed, since the announcements come from the difference
  // between this grade and the one afterwards.
  const int before = isInBook ? book.GetCurGrade(place) : 0;

  const Ptr<FishingRec> record = GetFishRecord(newRecord->ID);
  if (record) {
    Merge(*record, *newRecord);
  } else {
    // The first record is the caught object itself, so its Catches stay as they came and aren't
    // raised here.
    _FishingUserInfo->m_listRecord.push_back(newRecord);
  }
  if (!isInBook) return;
  book.UpdateAchvHandbook(newRecord->ID);
  PlayAnnouncementFishGrade(fish->m_strHabitat, before, book.GetCurGrade(place));
  // The mark is only for a fish without a record until now; a better catch of a known one doesn't
  // bring it.
  if (!record && MarkSMgr::Instance && ZqUtil::PopBookNew() > 0) {
    MarkSMgr::Instance->ShowMarkNew_Yes(NumMarkType::HandBook);
  }
}

void zq_UserInfo::PlayAnnouncementFishGrade(std::string_view placeName, int grade1, int grade2) {
  // Each grade that was passed is told by itself: from 1 to 3 it sends "_Play_Bulletin12" and
  // "_Play_Bulletin13". An unchanged grade sends nothing.
  for (int grade = grade1 + 1; grade <= grade2; ++grade) {
    GoNot::SendAllEvent("_Play_Bulletin1" + std::to_string(grade), LocalizationFishS::Get(placeName), 6);
  }
}

// The id has to match in case too, unlike in IsCatchBossFish. The pointer leads to the profile's
// own record, which AppendFish relies on when it merges.
Ptr<FishingRec> zq_UserInfo::GetFishRecord(std::string_view fish_id) {
  for (const Ptr<FishingRec>& record : UserData()->m_listRecord) {
    if (record->ID == fish_id) return record;
  }
  return nullptr;
}

float zq_UserInfo::GetMyBestFish(std::string_view strFishID) const {
  const Ptr<FishingRec> record = GetFishRecord(strFishID);
  return record ? record->Weight : 0;
}

int zq_UserInfo::GetMyBestFishGrade(std::string_view strFishID) const {
  const Ptr<FishingRec> record = GetFishRecord(strFishID);
  return record ? record->Grade : 0;
}

bool zq_UserInfo::IsCatchBossFish(std::string_view strFishID) const {
  const std::vector<Ptr<FishingRec>>& records = _FishingUserInfo->m_listRecord;
  return std::any_of(records.begin(), records.end(),
                     [&](const Ptr<FishingRec>& record) { return Text::SameWithoutCase(record->ID, strFishID); });
}

bool zq_UserInfo::BookHaveNew() {
  for (const Ptr<FishingRec>& record : UserData()->m_listRecord) {
    const Ptr<zq_FishData> fish = zq_GameData::GetFish(record->ID);
    // A reward is still open while RewardGrade is not above Grade: with Grade 3, a RewardGrade of
    // 3 counts as new and 4 does not.
    if (!fish || fish->m_iTypeGroup != 1 || record->RewardGrade > record->Grade) continue;
    if (fish->m_strHabitat.find(LEVEL_HERO_TRIAL) == std::string::npos) return true;
  }
  return false;
}

void zq_UserInfo::BookCollectReward(const Ptr<::game::BookCollectReward>& newReward) {
  for (const auto& stored : _FishingUserInfo->m_listCollectReward) {
    if (stored->m_strMapID != newReward->m_strMapID) continue;
    // The number for a place may only go up by one: after 2 only 3 is taken, and anything else is
    // logged and dropped. The first entry of a place is taken with whatever number it has.
    if (newReward->m_iCollectionNum != stored->m_iCollectionNum + 1) return Debugger::LogError("不可逆");
    stored->m_iCollectionNum = newReward->m_iCollectionNum;
    return;
  }
  _FishingUserInfo->m_listCollectReward.push_back(newReward);
}

void zq_UserInfo::SetRaceInfo(float score) {
  // The reference leads into the map, which makes an empty entry for a race not seen before. That
  // entry needs its object before the score can be written.
  Ptr<RaceInfo>& info = _FishingUserInfo->DicRaceRecord[Race::SID];
  if (!info) info = Ptr<RaceInfo>::New(RaceInfo{0, 0});  // not ranked yet
  info->Score = score;
}

bool zq_UserInfo::IsAllowStage(const Ptr<zq_MapData>& mapData) {
  if (!mapData || !UserData()) return false;
  // Either is enough, the level that the map requires or a yes for its id.
  return UserData()->m_nLevel() >= mapData->m_iRequireLv || IsAllowStage(mapData->m_strID);
}

// Goes up the list until the next place is closed, so an open place behind a closed one doesn't
// count. With the first three open and the fourth closed it gives 2. The first place is never
// checked, and 0 is the least.
int zq_UserInfo::MaxStageIdx() {
  int index = 0;
  while (index + 1 < static_cast<int>(std::size(StartingPlaces)) && IsAllowStage(StartingPlaces[index + 1])) ++index;
  return index;
}

std::string zq_UserInfo::MaxStageId() { return StartingPlaces[MaxStageIdx()]; }

}  // namespace game
