// Records of friends, chat and rankings.
#pragma once

#include "engine/fields.h"

namespace game {
using namespace engine;

// What a player has said to all.
struct zq_ChatPushData {
  int UID = 0, Avatar = 0;
  std::string Name, Word;
  int Lv = 0;
  FIELDS(zq_ChatPushData, UID, Avatar, Name, Word, Lv)
};
struct zq_SysPushData {
  std::string SysString;
  FIELDS(zq_SysPushData, SysString)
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

// One whom the player may want to know.
struct FriendRec {
  int UID = 0, Head = 0, Lv = 0;
  std::string Name;
  FIELDS(FriendRec, UID, Head, Lv, Name)
};

// The lists of friends, as requests number them; the third holds their gifts.
ENUM(FriendType, Friend, WaitAgree, Receive, Delete, Apply, CancelApply)
// What the player has seen: new friends, those who ask him, gifts.
ENUM(ReadNtype, AddFriendSuc = 100, FriendWait, GetFriendEnergy)

struct FriendRules {
  static constexpr int MostFriends = 20, GiftsADay = 10;
};

// What the replies about friends say.
struct FriendState {
  static constexpr int Done = 1, Nobody = -21, IsFriend = -30, IsFull = -31, OtherIsFull = -32, HadOneToday = -33,
                       GaveAllToday = -34, NoFriend = -36, TookSome = -37, NoGift = -40, Maintenance = -991;
};

}  // namespace game
