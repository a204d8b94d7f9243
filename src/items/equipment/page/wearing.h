// What follows when the server has let the player put something on. It holds with or without the page that asked.
#pragma once

#include <string_view>

#include "core/Callbacks.h"
#include "engine/values.h"

namespace game {

struct ResEquipItem;
struct Trial;

struct Wearing {
  static constexpr int Failed = 0, LookIsOver = -1;  // states of the first kind of answer
  static void PutOn(const ResEquipItem& reply);      // a rod, reel, lure or line
  static void Tried(const ResEquipItem& reply);      // a rod or reel with the level of a trial, or its own again
  // Asks for that, with the trial or none. `answered` is for the page.
  static void Try(const std::string& id, const Ptr<Trial>& trial, const ActionGeneric<const ResEquipItem&>& answered);
  static void Follow(std::string_view id);  // the item has changed, and what is worn with it
};

}  // namespace game
