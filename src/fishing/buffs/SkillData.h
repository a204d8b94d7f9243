// The skills that the player's level, his gear and the fish bring into a fight.
#pragma once

#include <span>
#include <string>
#include <string_view>

#include "fishing/buffs/SkillManager.h"

namespace game {

struct tempSkill {
  std::string_view Id;
  std::string_view BuffId;
  ESkillManager BuffA1;  // when it begins, and while it goes on
  int timer_All = 1;     // frames of its countdown
  int timer_Begin = 1;   // it waits until so many are left
  int timer_End = 0;     // and is over when so many are; -1: as long as its condition holds
  int TriggerCount = 1;  // how often in a fight; -1: without limit
  int BuffOdds = 100;    // per cent
};

struct SkillData {
  static const tempSkill* Find(std::string_view id);  // null when there is none

  // --- For testers: the names that they choose from, and what a skill does
  static const std::span<const std::string_view> FishAllSkill, UserAllSkill;
  static std::string ChineseToEnglish(std::string_view name);  // the id; empty for an unknown one
  static std::string EnglishToChinese(std::string_view id);
};

}  // namespace game
