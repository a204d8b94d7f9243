// The rankings of fish sizes: in the whole world, and in the player's nation, province and city.
#pragma once

#include "engine/fields.h"

namespace game {
using namespace engine;

ENUM(RankIn, World, Nation, Provice, City)

struct Rank {
  static bool RankCanGet() { return false; }  // no server keeps them
};

// What the latest catch has brought the player: a place in a ranking in which he was not, or a better one.
struct FishRankData {
  bool PromotedWorld = false, PromotedNation = false, PromotedProvince = false, PromotedCity = false;
  bool RankUpWorld = false, RankUpNation = false, RankUpProvince = false, RankUpCity = false;
};

}  // namespace game
