// What follows when the server has let the player put something on. It holds with or without the page that asked.
#pragma once

#include <string_view>

namespace game {

struct ResEquipItem;

struct Wearing {
  static constexpr int Failed = 0, LookIsOver = -1;  // states of the first kind of answer
  static void PutOn(const ResEquipItem& reply);      // a rod, reel, lure or line
  static void Tried(const ResEquipItem& reply);      // a rod or reel with the level of a trial, or its own again

 private:
  static void Follow(std::string_view id);
};

}  // namespace game
