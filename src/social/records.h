// Records of friends, chat and rankings.
#pragma once

#include "engine/fields.h"

namespace game {
using namespace engine;

struct zq_ChatPushData {
  std::string Name, Word;
  FIELDS(zq_ChatPushData, Name, Word)
};

// A player in one of the lists of friends.
struct FriendInfo {
  int UID = 0, Lv = 0, Head = 0;
  std::string Name;
  int EnergyDate = 0;   // yyyyMMdd: when energy was sent to him last
  std::string EndTime;  // when they became friends, or until when his energy can be taken
  int Say = 0;          // the greeting that came with it
  int IsRead = 0;       // 0: the player hasn't seen him yet
  FIELDS(FriendInfo, UID, Lv, Head, Name, EnergyDate, EndTime, Say, IsRead)
};

}  // namespace game
