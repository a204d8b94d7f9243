// Prompts about connections that failed before the game had begun.
#pragma once

#include <atomic>

namespace game {

struct ManageNetUI {
  // The stage at which the connection failed, 0 for none. The transport's threads write it.
  static inline std::atomic<int> ErrorPos{0};
};

}  // namespace game
