// The player's friends.
#pragma once

namespace game {

struct FriendList {
  static void GetFriendsBaseInfo();
};

}  // namespace game
