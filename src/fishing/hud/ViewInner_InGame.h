// The panel of buttons and worn equipment on the fishing screen.
#pragma once

#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

class IconFreeGift;

class ViewInner_InGame : public Component {
 public:
  static Ref<ViewInner_InGame> Instance;
  Ref<IconFreeGift> icon_FreeGift;
  void PlayAnimForEquipTip();
  // The marks on the cells of the worn rod and reel; their hint may play again.
  void RefreshUpgradeMarks(std::string_view rod, std::string_view reel);
};

}  // namespace game
