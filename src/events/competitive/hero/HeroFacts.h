// What the windows of the hero challenge know of the heroes beside the tables.
#pragma once

#include <string>
#include <vector>

#include "engine/math.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct zq_ActHeroData;

struct HeroFacts {
  int SceneID;  // its place, from 1
  const char *SceneName, *model;
  Vec3 turn;                               // in which the model shows itself best
  std::vector<const char*> MonsterSkills;  // their pictures; "AHSkill_Monster2_4" is the second hero's fourth

  static const HeroFacts& Of(int hero);  // from 1
  std::string WaterKey() const;          // of its place in the table: "Map_0103_02"

  // Its name, description or skills: Key(1, "name"), Key(1, "skilldes_02").
  static std::string Key(int hero, const std::string& what);
  static const char* LevelKey(int level);  // from 1
  // Who comes on a day, Sunday 0, with a row for each level. Beginners meet the first one only.
  static const std::vector<Ptr<zq_ActHeroData>>& Rows(int day, bool isBeginner = false);
  static bool IsBeginner();
  static int OpenLevel();  // of the present hero; 5 when the last one has been won too
};

}  // namespace game
