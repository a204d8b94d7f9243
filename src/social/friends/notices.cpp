/*
 * Shows a passing notice at a chosen height, and turns the state that answers a gift of energy
 * into the key of its text; a state without its own case counts as failed.
 */
#include "social/friends/notices.h"

#include "social/records.h"
#include "ui/toast/CommUIRem.h"

namespace game {

void FriendNotices::Show(std::string_view key, float y) { CommUIRem::ShowCommonMark2(key, {0, y, 0}); }

const char* FriendNotices::OfGiving(int state) {
  switch (state) {
    case FriendState::Done:
      return "_RecvEnergyPSuc";
    case FriendState::NoFriend:
      return "_NotFriendAnyMore";
    case FriendState::GaveAllToday:
      return "_SendEnergyMax";
    case FriendState::HadOneToday:
      return "_SendEnergyOneTime";
    default:
      return "_SendEnergyFailed";
  }
}

}  // namespace game
