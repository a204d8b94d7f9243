// The daily sign-in that pays jewels.
#pragma once

namespace game {

struct JewelSignActivity {
  static void AllowRedSign();  // asks whether today's is open, for its badge
};

}  // namespace game
