// A small cell for one reward of a main quest.
#pragma once

#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

class IconItem;

class MainQuestItem : public Component {
 public:
  void Init(std::string_view id, int num);

 private:
  Ref<IconItem> Icon;
  Ref<Label> Num;
  Ref<Sprite> ColorIcon;  // its frame
  FIELDS(MainQuestItem, Icon, Num, ColorIcon)
};

}  // namespace game
