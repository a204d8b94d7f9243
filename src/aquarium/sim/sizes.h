// Tanks are widened step by step: "Aqua_02_03" is the third size of the second tank. One rule for game and server.
#pragma once

#include <string>
#include <string_view>

namespace game {

struct TankSizes {
  static std::string Following(std::string_view tank);  // the row that tells the price of widening it
  static std::string Next(std::string_view tank);       // what it becomes; perhaps there is none
};

}  // namespace game
