// What the market makes for the player: one order at a time, paid in fish coins and taken when its time has come. The
// server decides; the player's state follows its answers, also when the window that asked has gone.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"

namespace game {

struct MarketData;

struct MarketOrder {
  enum State { None, Making, Made };                      // of the order in the player's save
  static Ptr<MarketData> RowOf(std::string_view itemId);  // the last one for an item, or none
  static bool IsOpen();                                   // being made, or not taken yet
  static bool IsOf(std::string_view marketId);            // and it is this
  // `marketId` is an EquipID of the market's table. `placed` runs once the server has the order; a refusal is told
  // here.
  static void Place(const std::string& marketId, int count, ActionDefault placed);
  // `answered` hears whether the player has it now.
  static void Take(ActionGeneric<bool> answered);
  // At once, for jewels.
  static void TakeNow();
  // Lets the player take what has been made meanwhile, if it has: when the market opens, or he wants the next thing.
  static void OfferWhatIsMade();
};

}  // namespace game
