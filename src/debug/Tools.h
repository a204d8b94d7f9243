// What testers get from `./run --tools`: the panel at the water, the console and the two scenes of their own. Without
// it nothing of that is made.
#pragma once

namespace game {

struct Tools {
  // Before the first scene is loaded.
  static void Open();
};

}  // namespace game
