// The shark that snaps a player's fourteenth fish away.
#pragma once

#include "core/Callbacks.h"
#include "core/Singletons.h"

namespace game {

class ShakeCtrl : public Component {
 public:
  static bool isShakeShow();
  static Ref<ShakeCtrl> ShowShark();
  // Reports the catch and ends the round, on an object that outlives the shark.
  static Routine ShakeFishingResult();

  Ref<Node> m_fish, m_YachiTF;  // what it takes, and its jaw
  float speed = 0;              // of the fish toward the jaw, in a frame
  static inline Ref<Node> obj;  // the shark that shows now
  static inline bool isPay = false;
  static inline ActionDefault Camerapos;  // shakes the camera each frame

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  Routine Rise();
  void Chase();
  void Pull();

  ActionDefault mATC, ontrigg;
  FIELDS(ShakeCtrl, m_YachiTF, speed)
};

}  // namespace game
