/*
 * Shows a level button as locked or chosen, comparing the number given with the digit that ends
 * its node's name.
 */
#include "events/competitive/hero/BaseActHeroLevel.h"

#include "engine/widgets.h"

namespace game {

REGISTER(BaseActHeroLevel, Component)

void BaseActHeroLevel::Init(int locklevel) {
  if (Icon_Lock) Icon_Lock->active(locklevel < i());
}

void BaseActHeroLevel::ShowChosen(int levelIndex) {
  Get<Sprite>()->sprite = levelIndex == i() ? "LevelBg_Chooesd" : "LevelBg";
}

}  // namespace game
