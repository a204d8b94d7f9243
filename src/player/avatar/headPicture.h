// What a player may show as his own picture. The devices of all who meet him decode it, so the server takes nothing
// else, and the game shows nothing else.
#pragma once

#include "engine/fwd.h"
#include "engine/system/picture_size.h"

namespace game {
using namespace engine;

inline bool IsHeadPicture(const Bytes& bytes) {
  constexpr std::size_t mostBytes = 1 << 20;
  constexpr int longestSide = 1024;
  const auto size = bytes.size() <= mostBytes ? PictureSize::Of(bytes) : std::nullopt;
  return size && size->IsWithin(longestSide);
}

// The middle of a picture, no larger than others need it; the picture itself when it is so already.
Ptr<Texture> HeadPicture(const Ptr<Texture>& picture);

}  // namespace game
