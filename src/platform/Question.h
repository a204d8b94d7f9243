// What the player is asked in a store's name. Whatever still holds up his touches ends with it: a purchase, a login or
// the start itself waits for him now. There is one answer, however the window closes.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

struct Question {
  std::string title = "_Tips", text = "";
  LocalizationFishS::Args places = {};  // in the text
  std::string yes = "";

  static void Ask(const Question& question, ActionGeneric<bool> then);
  // For windows of another kind.
  static void MakeWay();
};

}  // namespace game
