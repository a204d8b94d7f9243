/*
 * Turns the saved catches into counts for each place and grade, and answers the handbook from
 * them. Count rebuilds the table, so the queries by place are as fresh as its last run. The fish
 * counts of the chapters in zq_GameData tell when a grade is full. GetLevelFishGrade also leaves
 * its numbers in static fields, which hold until its next call.
 */
#include "handbook/HandBookSInfo.h"

#include <algorithm>

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "player/save/ProfileSave.h"
#include "player/save/records.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"

namespace game {

namespace {

// The order matters: GetLevelFishGrade takes chapter 1 to be the first key, chapter 9 the last.
constexpr std::array kPlaces{"01_01", "01_02", "01_03", "02_01", "02_02", "02_03", "03_01", "03_02", "03_03"};

// "Fish_01_02_03" cut from 5 gives "01_02". The length is checked first because substr throws when
// it starts past the end.
std::string PlaceOf(std::string_view id, std::size_t from) {
  return id.size() < from + 5 ? "" : std::string(id.substr(from, 5));
}

int FishOf(int chapter) {  // from 0
  const auto& chapters = zq_GameData::ListHandBook;
  const auto at = static_cast<std::size_t>(chapter);
  return chapter >= 0 && at < chapters.size() ? chapters[at]->m_iFishCount : 0;
}

}  // namespace

HandBookSInfo& HandBookSInfo::Instance() {
  // Never deleted, so it stays usable while other statics are destroyed at exit.
  static HandBookSInfo* const instance = new HandBookSInfo;
  return *instance;
}

void HandBookSInfo::Count() {
  m_dicPlacesGradeInfo = {};
  // Every known place starts with zeros, so a place without catches is still found; records of
  // other places are skipped below.
  for (const char* place : kPlaces) m_dicPlacesGradeInfo.Set(place, Grades{});
  std::vector<std::string_view> seen;
  for (const Ptr<FishingRec>& record : zq_UserInfo::UserData()->m_listRecord) {
    // Only the first record of an id counts; a repeated one would raise the counts twice.
    if (std::ranges::find(seen, record->ID) != seen.end()) continue;
    seen.push_back(record->ID);
    Grades* grades = m_dicPlacesGradeInfo.get(PlaceOf(record->ID, 5));
    if (!grades) continue;
    // A catch of grade 2 raises the counts 0, 1 and 2, so a count is never larger than the one
    // before it. The cap keeps a higher grade inside the array.
    for (int grade = 0; grade <= std::min(record->Grade, FISH_GRADE_MAX - 1); ++grade) {
      ++grades->at(static_cast<std::size_t>(grade));
    }
  }
}

int HandBookSInfo::GetCurGrade(std::string_view placeId) {
  const int fish = FishOf(ScenePlace::Index());
  const Grades* grades = m_dicPlacesGradeInfo.get(placeId);
  if (!grades) return 0;
  // With 8 fish and counts 8, 8, 5, 2, 0 the first lacking one is at 2, so two grades are full. If
  // none lacks, the end gives 5.
  const auto lacking = std::ranges::find_if(*grades, [fish](int caught) { return caught < fish; });
  return static_cast<int>(lacking - grades->begin());
}

bool HandBookSInfo::GetLevelFishGrade(int level) {
  const Ptr<HandbookInfo> info = zq_UserInfo::m_dicHandbookInfo.value(std::to_string(level));
  StarCurrent = (info ? info->Star : 0) + 1;
  TotalNum = FishOf(level - 1);
  // Stands when all five stars are taken: StarCurrent is then 6, progress reads as full, and the
  // return below comes before 6 could index past the grades.
  CompleteNum = TotalNum;
  if (StarCurrent > FISH_GRADE_MAX) return false;
  const auto place = static_cast<std::size_t>(std::clamp(level, 1, 9) - 1);
  // The star sought is one above its grade's index: with 2 stars taken, StarCurrent is 3 and index
  // 2 is read.
  CompleteNum = m_dicPlacesGradeInfo.value(kPlaces[place])[static_cast<std::size_t>(std::max(StarCurrent - 1, 0))];
  return CompleteNum >= TotalNum;
}

int HandBookSInfo::GetPlaceDGradeComplete(std::string_view chapterId) {
  return m_dicPlacesGradeInfo.value(PlaceOf(chapterId, 8))[0];
}

int HandBookSInfo::GetPlacesTotalCompleteNum() {
  int sum = 0;
  for (const auto& [place, grades] : m_dicPlacesGradeInfo) sum += grades[0];
  return sum;
}

void HandBookSInfo::SetCurrMapFishLengthInfo() {
  m_dicCurrMapFishGradeInfo.clear();
  for (const Ptr<FishingRec>& record : zq_UserInfo::UserData()->m_listRecord) {
    for (const Ptr<zq_MapFishData>& fish : MapSInfo::CurPlace()->m_fishes) {
      // Case is ignored in the comparison, but the key keeps the spelling of the place's fish
      // list.
      if (Text::Lower(fish->m_strFishID) == Text::Lower(record->ID))
        m_dicCurrMapFishGradeInfo.Set(fish->m_strFishID, record->Grade);
    }
  }
}

// --- Single entries

Ptr<zq_HandBookMainData> HandBookSInfo::GetHandBookMainData(std::string_view chapterId) {
  const auto& chapters = zq_GameData::ListHandBook;
  const auto chapter = std::ranges::find_if(
      chapters, [chapterId](const auto& one) { return Text::SameWithoutCase(one->m_strHandBookID, chapterId); });
  return chapter == chapters.end() ? nullptr : *chapter;
}

int HandBookSInfo::GetFishGradeInSub(const zq_HandBookSubData& entry) {
  for (const Ptr<FishingRec>& record : zq_UserInfo::UserData()->m_listRecord) {
    if (Text::SameWithoutCase(record->ID, entry.m_strSubBookFishID)) return record->Grade;
  }
  return -1;
}

int HandBookSInfo::GetPlaceCurGradeComplete(std::string_view chapterId, int& grade) {
  const Ptr<zq_HandBookMainData> chapter = GetHandBookMainData(chapterId);
  const Grades* grades = m_dicPlacesGradeInfo.get(PlaceOf(chapterId, 8));
  // Set before the first return, so the caller never reads an old value.
  grade = 0;
  if (!chapter || !grades) return 0;
  const auto lacking =
      std::ranges::find_if(*grades, [fish = chapter->m_iFishCount](int caught) { return caught < fish; });
  if (lacking == grades->end()) return 0;
  // With 8 fish and counts 8, 8, 5 this gives grade 3, and 5 is returned.
  grade = static_cast<int>(lacking - grades->begin()) + 1;
  return *lacking;
}

zq_BookReward HandBookSInfo::GetRewardItemInfo(std::string_view fishId, int rewardGrade) {
  const Ptr<zq_HandBookSubData> entry = zq_GameData::GetHandBook(fishId);
  if (!entry || rewardGrade < 1 || rewardGrade > std::ssize(entry->rewards)) return {};
  return entry->rewards[static_cast<std::size_t>(rewardGrade - 1)];
}

int ZqUtil::PopBookNew() {
  const auto isFish = [](const Ptr<FishingRec>& record) { return record->ID.starts_with("Fish"); };
  const auto count = std::ranges::count_if(zq_UserInfo::UserData()->m_listRecord, isFish);
  if (zq_DebugSwitch::HandBookLog) Debugger::Log("iPopNew : " + std::to_string(count));
  return static_cast<int>(count);
}

}  // namespace game
