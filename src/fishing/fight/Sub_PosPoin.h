// The pointer under the fish's hit points, which follows the fish.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class Sub_PosPoin : public Component {
 public:
  Ref<Node> tran_TipContent;  // the text of a lesson, which it keeps on the screen
};

}  // namespace game
