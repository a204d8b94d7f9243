// The fishing screen.
#pragma once

#include "ui/window/IView.h"

namespace game {

struct zq_PropData_Reel;
struct zq_PropData_Rod;

class UI_InGame : public IView_UI {
 public:
  // Shows or hides the barrage and its button.
  static void BulletCtrl(bool isShow);
  // What the player could upgrade to now.
  static inline Ptr<zq_PropData_Rod> changeEquip_Rod;
  static inline Ptr<zq_PropData_Reel> changeEquip_Reel;
};

}  // namespace game
