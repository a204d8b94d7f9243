// Named pictures in folders under assets/Atlas.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/values.h"

namespace engine {

class Texture;

class Atlas {
 public:
  // The picture of this name: of the given atlas ("common" when empty), else of the ones that all share, "common" and
  // "icon". Names that have no picture of their own can stand for another one in assets/Atlas/names.txt. "icon/gold"
  // names the atlas itself.
  static Ptr<Texture> Find(std::string_view atlas, std::string_view name);
  // What a name stands for by that file, "item/line F4EBDD C98B4E"; empty when it has no line.
  static std::string StandIn(std::string_view name);
  // The names in an atlas, in alphabetical order.
  static std::vector<std::string> Names(std::string_view atlas);
};

}  // namespace engine
