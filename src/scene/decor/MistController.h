// Mist around the player, the thicker the damper the wind.
#pragma once

#include "scene/water/Wind.h"

namespace game {

class MistController : public Component {
 public:
  Ref<Node> mist, mistLow;
  float lasts = 8;  // seconds until a cloud has gone

 protected:
  void OnShown() override;

 private:
  Routine AddMist();
  Ref<Wind> wind;
  Ref<Node> player;
  FIELDS(MistController, mist, mistLow, lasts)
};

}  // namespace game
