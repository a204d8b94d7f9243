// Friends and the regional ranking in the player's save.
#pragma once

#include <string>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct FriendShip {
  int UID = 0;
  std::string FriendTime;
  int IsRead = 0;
  FIELDS(FriendShip, UID, FriendTime, IsRead)
};

struct FriendWA {
  int UID = 0;
  std::string Time;
  int IsRead = 0;
  FIELDS(FriendWA, UID, Time, IsRead)
};

struct FriendEnergy {
  int UID = 0, Say = 0, IsRead = 0;
  std::string StartTime, EndTime;
  FIELDS(FriendEnergy, UID, Say, IsRead, StartTime, EndTime)
};

// The last entry in the regional ranking of fish: the fish, nation, province, city and by how much it rose.
struct LastRankData {
  std::string t1;
  int t2 = 0, t3 = 0, t4 = 0, t5 = 0;
  std::string t6;
  int t7 = 0;
  FIELDS(LastRankData, t1, t2, t3, t4, t5, t6, t7)
};

}  // namespace game
