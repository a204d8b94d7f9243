// A closed chest in the look of its type. From View/VTiny/chests/Chest.
#pragma once

#include <vector>

#include "engine/object.h"
#include "shop/chests/ChestType.h"

namespace game {
using namespace engine;

class ChestModel : public Component {
 public:
  // False for a type that has no look; it is hidden then.
  bool Show(ChestType type);

 private:
  Ref<Renderer> body, lid;
  FIELDS(ChestModel, body, lid)
};

}  // namespace game
