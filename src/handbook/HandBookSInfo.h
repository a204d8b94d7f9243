// What the player's catches are worth in the handbook of fish: for each place, how many of its fish he has caught at
// each grade or better. Its pages call a place by its key, "01_02".
#pragma once

#include <array>
#include <string_view>

#include "engine/values.h"

namespace game {
using namespace engine;

struct zq_BookReward;
struct zq_HandBookMainData;
struct zq_HandBookSubData;

struct HandBookSInfo {
  static constexpr int FISH_GRADE_MAX = 5;  // grades of a fish, and stars of a chapter

  // Found by the last GetLevelFishGrade: the chapter's next star, and how many of its fish are ready for it.
  static inline int CompleteNum = 0, TotalNum = 0, StarCurrent = 0;

  static HandBookSInfo& Instance();
  void Init() { Count(); }
  void UpdateAchvHandbook(std::string_view) { Count(); }  // after a catch

  // How many grades, from the lowest, every fish of the place has reached; by the size of the selected place's chapter.
  int GetCurGrade(std::string_view placeId);
  // Whether the next star of a chapter, 1 to 9, can be taken.
  bool GetLevelFishGrade(int level);
  int GetPlaceDGradeComplete(std::string_view chapterId);  // kinds caught there
  int GetPlacesTotalCompleteNum();                         // and everywhere
  // The grades of what the player has caught of the present place's fish; anew when a place has loaded.
  void SetCurrMapFishLengthInfo();
  Map<std::string, int> m_dicCurrMapFishGradeInfo;
  int GetNewCompleteCount() { return 0; }  // no page is marked as new

  // --- Single entries
  static Ptr<zq_HandBookMainData> GetHandBookMainData(std::string_view chapterId);
  static int GetFishGradeInSub(const zq_HandBookSubData& entry);  // the best; -1 before the first catch
  // How many of a place's fish have reached the first grade that not all have; `grade` counts from 1. 0 when all have.
  int GetPlaceCurGradeComplete(std::string_view chapterId, int& grade);
  // What the n-th catch at a better grade pays, from 1; nothing beyond the last.
  static zq_BookReward GetRewardItemInfo(std::string_view fishId, int rewardGrade);

 private:
  using Grades = std::array<int, FISH_GRADE_MAX>;
  void Count();
  Map<std::string, Grades> m_dicPlacesGradeInfo;
};

namespace ZqUtil {

int PopBookNew();  // kinds of fish that the player has caught

}  // namespace ZqUtil

}  // namespace game
