#include "tutorial/TutDragCtrl.h"

#include "engine/log.h"

namespace game {

void TutDragCtrl::Finish() { NOT_BUILT(); }

}  // namespace game
