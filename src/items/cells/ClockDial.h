// A dial that says that time matters: it fills and empties again and again.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class ClockDial : public Component {
 public:
  bool rests = false;  // for a frame between two steps of 121
  static void Step(Sprite& dial);

 protected:
  void OnShown() override;
  void Tick() override;

 private:
  int m_left = 0;
  FIELDS(ClockDial, rests)
};

}  // namespace game
