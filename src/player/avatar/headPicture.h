// What a player may show as his own picture. The devices of all who meet him decode it, so the server takes nothing
// else, and the game shows nothing else.
#pragma once

#include "engine/system/picture_size.h"

namespace game {
using namespace engine;

inline bool IsHeadPicture(const Bytes& bytes) {
  constexpr std::size_t mostBytes = 1 << 20;
  constexpr int longestSide = 1024;
  const auto size = bytes.size() <= mostBytes ? PictureSize::Of(bytes) : std::nullopt;
  return size && size->IsWithin(longestSide);
}

}  // namespace game
