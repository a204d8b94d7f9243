// The large timed events.
#pragma once

namespace game {

struct ActivityBase {
  static void InitActInfo();  // asks the server for them
};

}  // namespace game
