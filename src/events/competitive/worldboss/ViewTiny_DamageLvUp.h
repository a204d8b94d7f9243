// Asks before the player pays for more damage.
#pragma once

#include "events/competitive/worldboss/WorldBossActivity.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

class ClickDad;

class ViewTiny_DamageLvUp : public IView_Tiny {
 public:
  void Show(WBossUpDamabeType type);

 private:
  Ref<ClickDad> True;
  Ref<Toggle> Mtog;  // he needn't be asked again in this appearance
  Ref<Label> Num;
  FIELDS(ViewTiny_DamageLvUp, True, Mtog, Num)
};

}  // namespace game
