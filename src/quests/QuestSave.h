// Quests, achievements and activity points in the player's save.
#pragma once

#include <string>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

// A fresh record starts at zero progress with empty texts, so an empty ID means that nothing has
// been filled in yet.
struct QuestInfo {
  std::string ID;
  float Progress = 0;
  bool Quest = false;
  int IsChange = 0;
  std::string Date;
  float Sec = 0;
  FIELDS(QuestInfo, ID, Progress, Quest, IsChange, Date, Sec)
};

struct DailyItem {
  std::string ID;
  int MapIdx = 0;
  float Prog = 0;  // -1: done
  std::string Date;
  float Sec = 0;
  FIELDS(DailyItem, ID, MapIdx, Prog, Date, Sec)
};

struct DailyInfo {
  std::string ResetDate;
  int RefreshTime = 0;
  // The member bears the name of its type and hides it inside this struct, so the type has to be
  // written with its full scope.
  std::vector<Ptr<::game::DailyItem>> DailyItem;
  FIELDS(DailyInfo, ResetDate, RefreshTime, DailyItem)
};

struct AchvInfo {
  std::string ID;
  float Prog = 0;
  std::string Date;
  FIELDS(AchvInfo, ID, Prog, Date)
};

// LiveNum stands beside separate numbers for the activities; a fresh record has them all at zero
// and Reward empty.
struct Liveness {
  std::string Date;
  int LiveNum = 0, Load = 0, ActHero = 0, Race = 0, Eqpcha = 0, Kun = 0, Daily = 0, Box = 0, Aqua = 0, BuyGold = 0,
      BuyEnergy = 0;
  Map<std::string, int> Reward;
  FIELDS(Liveness, Date, LiveNum, Load, ActHero, Race, Eqpcha, Kun, Daily, Box, Aqua, BuyGold, BuyEnergy, Reward)
};

// Keeps the total without the separate numbers of Liveness, so what it was made of can't be told
// from here.
struct LivenessWeek {
  std::string Date;
  int LiveNum = 0;
  Map<std::string, int> Reward;
  FIELDS(LivenessWeek, Date, LiveNum, Reward)
};

}  // namespace game
