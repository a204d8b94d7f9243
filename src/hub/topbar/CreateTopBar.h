// Puts a top bar into a scene that has none.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class CreateTopBar : public Component {
 protected:
  void OnCreated() override;

 private:
  Ref<Node> objTop;  // the template
  FIELDS(CreateTopBar, objTop)
};

}  // namespace game
