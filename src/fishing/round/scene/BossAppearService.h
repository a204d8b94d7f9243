// A boss has bitten: a look at it below the water, framed by a banner with its name. Both go by themselves.
#pragma once

#include <string_view>

#include "engine/fwd.h"
#include "engine/life.h"

namespace game {
using namespace engine;

struct BossAppearService {
  static void Show(std::string_view bossID);
  static void Close();

  static constexpr float Length = 1.7F;  // in seconds
  static inline Ref<Node> m_objBossAppearPrefab;
};

}  // namespace game
