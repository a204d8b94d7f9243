// The time left of an offer that lasts some minutes from a moment on.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/fwd.h"

namespace game {

struct CountBackWardsTimer {
  // Shows it in days, hours, minutes and seconds without those in front that are 0. Gives the part in minutes, or -1
  // once it is over: then the label keeps its text.
  static int CountBackWards(int Minutes, const Ref<Label>& timeLabel, std::string_view beginData);
  // Without the first word; a single word stays.
  static std::string GetArrayEndString(std::string_view strContent);
};

}  // namespace game
