#include "social/FriendList.h"

#include "engine/log.h"

namespace game {

void FriendList::GetFriendsBaseInfo() { NOT_BUILT(); }

}  // namespace game
