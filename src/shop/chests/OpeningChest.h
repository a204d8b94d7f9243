// The chest that comes down, shakes and bursts open, with its light and its noise. From View/VTiny/chests/OpeningChest.
#pragma once

#include "engine/object.h"
#include "engine/routine.h"
#include "shop/chests/ChestType.h"

namespace game {
using namespace engine;

class ChestModel;

class OpeningChest : public Component {
 public:
  // Its light takes this type's colour, before it has to be quick.
  void Prepare(ChestType type);
  // The seconds until it is open; 0 for a type that has no look. A chest that gives more than one item opens once, and
  // then only throws out the next one.
  float Open(ChestType type, bool isFirst = true);
  void Dim();  // something else shines now

 private:
  Routine Noise();
  Ref<ChestModel> chest;
  Ref<ClipPlayer> clips;
  std::vector<Ref<Sprite>> lights;  // in the colour of the chest; the first are its rays
  FIELDS(OpeningChest, chest, clips, lights)
};

}  // namespace game
