#include "social/FriendList.h"

#include <algorithm>

#include "engine/log.h"

namespace game {

void FriendList::GetFriendsBaseInfo() { NOT_BUILT(); }

bool FriendList::HasNew() {
  const auto isNew = [](const Ptr<FriendInfo>& one) { return one->IsRead == 0; };
  return std::ranges::any_of(ListFriendsInfo, isNew) || std::ranges::any_of(ListFriendsEnergy, isNew) ||
         std::ranges::any_of(ListWaitAgreeInfo, isNew);
}

}  // namespace game
