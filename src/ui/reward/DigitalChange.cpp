/*
 * Counts a label up in a routine run by PreStart, which checks after each wait whether the label
 * still exists.
 */
#include "ui/reward/DigitalChange.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "engine/widgets.h"

namespace game {

namespace {

constexpr float kStep = 0.1F;

Routine Roll(Ref<Label> label, int from, int to, int steps) {
  const double rise = static_cast<double>(to) - from;
  for (int step = 1; step < steps && rise > 0; ++step) {
    co_await Seconds(kStep);
    if (!label) co_return;
    // From 100 to 250 in 10 steps, the first shows 115. The final value is set after the loop.
    label->text(std::to_string(static_cast<int>(from + rise * step / steps)));
  }
  if (rise > 0) co_await Seconds(kStep);
  if (label) label->text(std::to_string(to));
}

}  // namespace

void DigitalChange::DigitalChanger(int pre_Num, int cur_Num, Ref<Label> lbl, float time) {
  // Rounded to whole steps, and at least one.
  PreStart::GoCoroutine(Roll(lbl, pre_Num, cur_Num, std::max(static_cast<int>(time / kStep + 0.5F), 1)));
}

}  // namespace game
