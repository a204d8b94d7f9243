#include "tutorial/TutNew_Protect.h"

#include "engine/log.h"

namespace game {

REGISTER(TutNew_Protect, Component)

void TutNew_Protect::Explain(TargetFishing::LineBreak) { NOT_BUILT(); }

}  // namespace game
