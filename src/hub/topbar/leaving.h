#pragma once

#include "core/Callbacks.h"

namespace game::ZqUtil {

// Closes a window that fills the screen, and goes on to another place as soon as its buttons work again: in the harbour
// when the bar has come home, at the water at once.
//
//   ZqUtil::LeaveFor("ViewTiny_SeasonTheory", [] { UI_HouseMenu::Instance->GoBag(); });
void LeaveFor(const char* window, ActionDefault go);

}  // namespace game::ZqUtil
