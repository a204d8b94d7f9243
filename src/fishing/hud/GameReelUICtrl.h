// The reel and its input.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class GameReelUICtrl : public Component {
 public:
  static Ref<GameReelUICtrl> Instance;

  bool canCast = true;

 protected:
  void OnCreated() override { Instance = this; }
};

}  // namespace game
