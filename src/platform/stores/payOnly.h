// What the stores that only sell have beside their rows.
#pragma once

#include <string>

namespace game {

struct AndroidPLenovo {
  // The product's code in the store's trial catalogue, by its place; empty past the end.
  static std::string WhatFuck1(int index);
};

}  // namespace game
