// The player's switches.
#pragma once

namespace game {

struct zq_SettingData {
  // Whether barrage lines show.
  static void SetBullet(bool show);
};

}  // namespace game
