#include "ui/icon/IconItem.h"

#include "engine/log.h"

namespace game {

REGISTER(IconItem, Component)

void IconItem::spriteName(std::string name) {
  _strTextureName = std::move(name);
  NOT_BUILT();  // its texture
}

}  // namespace game
