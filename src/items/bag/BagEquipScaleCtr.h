// A card with a skin and an effect of a piece of gear, in a carousel: in the middle both are chosen.
#pragma once

#include "ui/widgets/SkinScaleCtr.h"

namespace game {

class GearChoice;

class BagEquipScaleCtr : public SkinScaleCtr {
 public:
  Ref<GearChoice> MSkinUI, MEffectUI;

 protected:
  void OnStarted() override;

 private:
  FIELDS(BagEquipScaleCtr, MSkinUI, MEffectUI)
};

}  // namespace game
