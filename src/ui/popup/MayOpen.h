// May something open by itself now? All that opens without a tap and outside the popup queue asks this when it is
// planned, and once more in the moment of opening: advice after a lost fish, offers, the bag after a refused cast.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class IView_Tiny;

namespace ZqUtil {

// Not over a popup, unless it belongs to the uppermost one, nor over a choice, a lesson, a way to another screen or a
// fight.
bool MayOpenByItself(const Ref<IView_Tiny>& below = nullptr);

bool IsCasting();  // from the flick on

}  // namespace ZqUtil

}  // namespace game
