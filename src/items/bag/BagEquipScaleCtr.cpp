/*
 * Sets the action of its base so that it calls chosen() on the skin first, then on the effect.
 */
#include "items/bag/BagEquipScaleCtr.h"

#include "engine/widgets.h"
#include "items/equipment/card/GearChoice.h"

namespace game {

REGISTER(BagEquipScaleCtr, SkinScaleCtr)

void BagEquipScaleCtr::OnStarted() {
  m_Act = {this, [this] {
             for (const Ref<GearChoice>& look : {MSkinUI, MEffectUI}) look->chosen();
           }};
}

}  // namespace game
