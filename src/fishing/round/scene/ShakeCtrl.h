// The shark that snaps a player's fourteenth fish away.
#pragma once

#include "core/Callbacks.h"
#include "core/Singletons.h"

namespace game {

class ShakeCtrl : public Component {
 public:
  static bool isShakeShow();
  static Ref<ShakeCtrl> ShowShark();
  static Routine ShakeFishingResult();

  Ref<Node> m_fish, m_YachiTF;  // what it takes, and its jaw
  float speed = 0;
  static inline Ref<Node> obj;  // the shark that shows now
  static inline bool isPay = false;
  static inline ActionDefault Camerapos;  // shakes the camera each frame

 protected:
  void Tick() override;

 private:
  ActionDefault mATC, ontrigg;
  FIELDS(ShakeCtrl, m_YachiTF, speed)
};

}  // namespace game
