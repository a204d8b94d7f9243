// The steps by which both kinds of reports follow a new player through the first fish.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace game {

struct Funnel {
  struct Step {
    std::string name;  // "fish3Hook"
    int number = 0;
  };

  // The catch that the player is working on; none after the first 20, or before there is a player.
  static std::optional<int> Fish();
  // "fish" with its number and `what`; `code` counts from the fish before.
  static std::optional<Step> Next(std::string_view what, int code);
  // `stage` with the number of the fish, or of the one that has just been counted.
  static std::optional<Step> Of(std::string_view stage, int code, bool isCounted);
};

}  // namespace game
