// The store's own SDK in the package: its login, who has logged in there, and its till.
//
// On this platform a stand-in answers in its place. `host` can script it:
//
//   StoreChannel::host = [](const StoreChannel::Answer& answer) { answer(0, "account&nickname"); };
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/values.h"

namespace game {

struct zq_PayAttr;

struct StoreChannel {
  // A state, 0 for success, and "account&nickname&name" or the SDK's words.
  using Answer = ActionGeneric<int, std::string>;

  // False when this package's channel has no login; the action then never runs.
  static bool HasLogin();
  // The action hears on a later frame whether the player is logged in. After a failure PreStart::UserLoginCancel tells
  // why.
  static void Login(ActionGeneric<bool> act);

  // The same with the SDK's choice of another account.
  static void SwitchAccount(ActionGeneric<bool> act) { Login(std::move(act)); }

  // Hands the order to the package's store. `paid` runs at most once, with (state, order id), when the server is to be
  // asked for it. Only state 0 means paid: some stores also report what was cancelled.
  static void Pay(const Ptr<zq_PayAttr>& order, ActionGeneric<int, std::string> paid);

  // The player wants to leave the game. Some stores have a dialog for that, here none does.
  static void Exit() { exitDialog(); }
  static inline ActionDefault exitDialog;

  // Of the last successful login; the last one is how the channel itself calls the account.
  static inline std::string Account, Nickname, ChannelAccount;

  // What the SDK does when it is asked to log in. It answers from any thread, at once or later.
  static ActionGeneric<Answer> host;
};

}  // namespace game
