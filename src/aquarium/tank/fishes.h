// What all tanks share about the models of their fish.
#pragma once

#include <string_view>

#include "aquarium/tank/SwimmingFish.h"

namespace game {

struct zq_Data_AquaFish;

// How a fish of some length swims.
struct AquaKind {
  static constexpr float Escape = 2.5F, Quickest = 4;
  FISH_SWIM type;
  float animSpeed, slowest;
  float speed;  // short ones are quicker
  static AquaKind Of(const zq_Data_AquaFish& row);
};

// How it swims, by the table; one that it doesn't know swims like the first.
Ptr<zq_Data_AquaFish> AquaRowOf(std::string_view fish);

// A loaded model at rest below its new parent: it swims on the spot and can be touched.
void PutIntoTank(const Ref<Node>& fish, const Ref<Node>& parent);

}  // namespace game
