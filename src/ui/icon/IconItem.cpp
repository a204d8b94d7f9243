#include "ui/icon/IconItem.h"

#include "engine/log.h"
#include "engine/widgets.h"

namespace game {

REGISTER(IconItem, Component)

void IconItem::spriteName(std::string name) {
  _strTextureName = std::move(name);
  if (const Ref<Sprite> picture = Get<Sprite>()) {
    picture->sprite = _strTextureName;
  } else {
    NOT_BUILT();  // its texture
  }
}

}  // namespace game
