// The picture of an item.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

class IconItem : public Component {
 public:
  const std::string& spriteName() const { return _strTextureName; }
  void spriteName(std::string name);

 private:
  std::string _strTextureName;
};

}  // namespace game
