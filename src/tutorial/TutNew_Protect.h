// Explains to a beginner why the fish would have been lost, and lets the fight go on.
#pragma once

#include "core/Singletons.h"
#include "fishing/round/TargetFishing.h"

namespace game {

class TutNew_Protect : public Component {
 public:
  // The fight is paused until the player has read it.
  void Explain(TargetFishing::LineBreak why);
};

}  // namespace game
