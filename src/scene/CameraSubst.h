// The camera that shows the scene behind windows.
#pragma once

namespace game {

struct CameraSubst {
  // Blurs the scene behind popups and results.
  static void SetFailedBlur(bool showBlur);
};

}  // namespace game
