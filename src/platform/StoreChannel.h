// The store for which the package is made, as the game's windows see it: its accounts, its till, and its farewell. How
// it is spoken to tells its row in platform/stores; some packages have none.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/values.h"

namespace game {

enum class RoleEvent;
struct zq_PayAttr;

struct StoreChannel {
  // False when nobody logs in at this package's store; the action then never runs.
  static bool HasLogin();
  // The action hears on a later frame whether the player is logged in. After a failure PreStart::UserLoginCancel tells
  // why.
  static void Login(ActionGeneric<bool> act);
  // The same with the SDK's choice of another account, where it has one.
  static void SwitchAccount(ActionGeneric<bool> act);
  // Of the last successful login; the last one is how the channel itself calls the account.
  static inline std::string Account, Nickname, ChannelAccount;

  // Hands the order to the package's store, or else to the player's carrier. `paid` runs at most once, with (state,
  // order id), when the server is to be asked for it. Only state 0 means paid: some stores also report what was
  // cancelled.
  static void Pay(const Ptr<zq_PayAttr>& order, ActionGeneric<int, std::string> paid);

  // Some stores want to know who plays, and how far.
  static void Tell(RoleEvent event);

  // The player wants to leave the game: the store asks him whether he does, or the game itself.
  static void Exit();
};

}  // namespace game
