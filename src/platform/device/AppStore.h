// Stands where the IOS package has its store: it asks the player where that would take his money, and takes nothing.
// What is paid stays open until the game says that the goods are there, also over the end of the game, and until then
// the same product isn't sold anew.
#pragma once

#include <string>
#include <vector>

namespace game {

struct AppStore {
  static void Take(const std::string& operation, const std::vector<std::string>& values);
};

}  // namespace game
