// Records of friends, chat and rankings.
#pragma once

#include "engine/fields.h"

namespace game {
using namespace engine;

struct zq_ChatPushData {
  std::string Name, Word;
  FIELDS(zq_ChatPushData, Name, Word)
};

// The player's places in the rankings of fish sizes.
struct FishRankData {};

}  // namespace game
