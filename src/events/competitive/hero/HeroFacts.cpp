/*
 * Holds the fixed facts of the two heroes and turns days, levels and the player's saved numbers
 * into rows, text keys and the highest level open. The windows ask here, so the rules for
 * beginners and for the packed lock number stand in one place.
 */
#include "events/competitive/hero/HeroFacts.h"

#include <algorithm>

#include "core/Debugger.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"

namespace game {

const HeroFacts& HeroFacts::Of(int hero) {
  static const HeroFacts heroes[] = {
      {8, "ActHero_01", "HaiLong", {0, -90, 0}, {"AHSkill_Monster1_1", "AHSkill_Monster1_2", "AHSkill_Monster1_3"}},
      {9,
       "ActHero_02",
       "JiJuXie",
       {0, 180, 0},
       {"AHSkill_Monster2_1", "AHSkill_Monster2_2", "AHSkill_Monster2_3", "AHSkill_Monster2_4"}}};
  // A number other than 2 gives the first hero, so the index stays in range.
  return heroes[hero == 2 ? 1 : 0];
}

std::string HeroFacts::WaterKey() const {
  constexpr int row = 3;
  // Scene 8 gives place 7, so 7 / 3 + 1 = 3 and 7 % 3 + 1 = 2: "Map_0103_02".
  const int place = SceneID - 1;
  return Text::Format("Map_01{0:00}_{1:00}", {place / row + 1, place % row + 1});
}

std::string HeroFacts::Key(int hero, const std::string& what) {
  return "Fish_10_0" + std::to_string(hero) + "_" + what;
}

const char* HeroFacts::LevelKey(int level) {
  constexpr const char* keys[] = {"Lv_Primer", "Lv_Simple", "Lv_Middle", "Lv_Hard"};
  // Numbers out of range take the nearest name: 0 reads as the first, 5 as the last.
  return keys[std::clamp(level, 1, 4) - 1];
}

const std::vector<Ptr<zq_ActHeroData>>& HeroFacts::Rows(int day, bool isBeginner) {
  constexpr const char *first = "Monday", *second = "Tuesday";
  constexpr const char* heroes[] = {first, first, second, first, second, first, second};
  // For a beginner the day isn't looked at; otherwise it must be 0 to 6.
  return zq_GameData::GetActHeroDataByWeek(isBeginner ? first : heroes[day]);
}

bool HeroFacts::IsBeginner() {
  constexpr int both = 12;  // the level from which there is more than one
  return zq_UserInfo::UserData()->m_nLevel() < both;
}

// Each hero has a digit, the first one the last. A number of one digit is that of all.
int HeroFacts::OpenLevel() {
  const SaveData_User& player = *zq_UserInfo::UserData();
  const std::string digits = std::to_string(player.m_nAHLockLevel);
  // With "35", hero 1 has place 2 - 1 = 1 and level 5, hero 2 has place 0 and level 3.
  const int place = static_cast<int>(digits.size()) - player.m_nActHeroType;
  const bool isThere = digits.size() == 1 || (place >= 0 && place < std::ssize(digits));
  if (!isThere) Debugger::LogError("no level of hero " + std::to_string(player.m_nActHeroType) + " in " + digits);
  const char digit = !isThere || digits.size() == 1 ? digits.front() : digits[static_cast<std::size_t>(place)];
  // A 0 counts as 1, so the first level is open.
  return std::max(digit - '0', 1);
}

}  // namespace game
