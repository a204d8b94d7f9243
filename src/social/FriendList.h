// The player's friends.
#pragma once

namespace game {

struct FriendList {
  static void GetFriendsBaseInfo();
  static inline bool IsMaintain = false;  // closed for maintenance
};

}  // namespace game
