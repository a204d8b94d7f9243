// A number that rolls up to its new value, also while its label is hidden.
//
//   DigitalChange::DigitalChanger(100, 250, m_lblPower);
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

struct DigitalChange {
  // In steps of 0.1 s. What does not rise is shown at once.
  static void DigitalChanger(int pre_Num, int cur_Num, Ref<Label> lbl, float time = 1);
};

}  // namespace game
