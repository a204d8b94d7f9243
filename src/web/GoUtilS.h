// What the game tells the data-collection service.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"

namespace game {

// A change in the number of an item.
struct DBEvent {
  std::string ID;
  int UpdLv = 0, Nowdb = 0, Changedb = 0;
  std::string Why;
};

struct GoUtilS {
  static int UID();  // the account's number; 0 without data collection
  static void Login();
  static void Gold(int change, std::string_view reason);
  static void Cash(int change, std::string_view reason);
  static void Exp(int change, std::string_view reason);
  static void Energy(int change, std::string_view reason);
  static void DebrisEvent(const DBEvent& event);
  static std::string Str_Joint_Why(std::string_view reason, std::string_view commonuse);

  static void Evt(std::string_view key, std::string_view value);
  // A step on the way to a purchase.
  static void RewardEvt(std::string_view key, std::string_view value, std::string_view value2 = "");
  // The server's time as text, empty when it could not be had.
  static void TryServerTime(ActionGeneric<std::string> callback);
  static bool IsSkipTut();  // the player has skipped the first lessons

  // An exception or another fault, with its text.
  static void ExEvent(std::string_view text);
  // Faults are gathered and sent together.
  static void ExData(std::string_view text);
  static void CheckSaveExData();
};

}  // namespace game
