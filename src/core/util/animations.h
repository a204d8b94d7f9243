// Animations of windows and models.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/fwd.h"
#include "engine/routine.h"

namespace game {
using namespace engine;

namespace ZqUtil {

Routine ShowAnim(Ref<Panel> panel);  // pops in
// Plays a clip to its end, in real time if wanted: then also while the game stands still.
Routine PlayDragAnim(Ref<ClipPlayer> animation, std::string clipName, bool ignoreTimeScale, ActionDefault act = {});

}  // namespace ZqUtil

}  // namespace game
