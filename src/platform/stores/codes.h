// How some SDKs call the game's products, by their place in an order. None past the end.
#pragma once

#include <optional>
#include <string>

namespace game {

// Purchases there name the product itself.
struct AndroidMiPlugin {
  static std::optional<std::string> Test(int index);
  static std::optional<std::string> WhatFuck(int index);
};

// In the store's trial catalogue.
struct AndroidPLenovo {
  static std::optional<std::string> WhatFuck1(int index);
};

struct AndroidSamsung {
  static std::optional<std::string> GetPayCode(int index);
  static std::optional<std::string> GetPayCodeTest(int index);
};

}  // namespace game
