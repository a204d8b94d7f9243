// The player's friends.
#pragma once

#include <vector>

#include "engine/values.h"
#include "social/records.h"

namespace game {

struct FriendList {
  static inline std::vector<Ptr<FriendInfo>> ListFriendsInfo, ListWaitAgreeInfo, ListFriendsEnergy;
  static inline std::vector<Ptr<FriendInfo>> ListApplyInfo;  // whom the player has asked
  static void GetFriendsBaseInfo();
  static bool HasNew();                   // something in the lists that the player has not seen yet
  static inline bool IsMaintain = false;  // closed for maintenance
};

}  // namespace game
