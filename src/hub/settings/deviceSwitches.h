// Two choices that stay on this device: how many frames a second, and which drag on the reel lets the anger out.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

ENUM(zq_VSyncCountSetting, DontSync, EveryVBlank, EverSecondVBlank)

// Stands on the start-up object and applies the choice of frames.
class SetMaxFPS : public Component {
 public:
  static zq_VSyncCountSetting VSyncCount();
  static void VSyncCount(zq_VSyncCountSetting count);

 protected:
  void OnCreated() override { VSyncCount(VSyncCount()); }
};

// Beside a toggle: all frames, or every second one.
class SetFPS : public Component {
 protected:
  void OnCreated() override;
};

// Beside a toggle: the second way to drag.
class SetDragAnger : public Component {
 protected:
  void OnCreated() override;
};

}  // namespace game
