// Guards the change from one window to another: nothing can be touched until the second step.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class splashEffect : public Component {
 public:
  static Ref<splashEffect> Instance;
  Ref<Sprite> mSprWrite;  // white, over the whole screen

  // The first action runs at once, the second one a frame later, whatever the time.
  void PlayAnima(ActionDefault actOver, float timer, ActionDefault actNextOver = {});
  void PlayAnima(float startAlpha, float endAlpha, float timer);  // sets the first alpha only
  void Block(bool isBlocked);                                     // touches, at once

 protected:
  void OnStarted() override;

 private:
  Routine EndNextFrame(ActionDefault actNextOver);
  FIELDS(splashEffect, mSprWrite)
};

}  // namespace game
