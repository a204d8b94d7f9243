#include "fishing/fight/SubCtrl_HpSDamage.h"

#include "engine/log.h"

namespace game {

REGISTER(SubCtrl_HpSDamage, Component)

void SubCtrl_HpSDamage::In() { NOT_BUILT(); }
void SubCtrl_HpSDamage::Out() { NOT_BUILT(); }
void SubCtrl_HpSDamage::SetFishingInfoState(FISHINFO_STATE) { NOT_BUILT(); }
void SubCtrl_HpSDamage::HPValueTo() { NOT_BUILT(); }
void SubCtrl_HpSDamage::Recore_HpUpdate() { NOT_BUILT(); }
void SubCtrl_HpSDamage::HpProgressAnimCtrl() { NOT_BUILT(); }
void SubCtrl_HpSDamage::RestoreRateDmgAndTime() { NOT_BUILT(); }
void SubCtrl_HpSDamage::ChangeRateDmgAndTime(float, float) { NOT_BUILT(); }
void SubCtrl_HpSDamage::PersionHPValueTo() { NOT_BUILT(); }
void SubCtrl_HpSDamage::SprhpLigntCtrl(bool) { NOT_BUILT(); }
void SubCtrl_HpSDamage::UpdateInfo_Down() { NOT_BUILT(); }
void SubCtrl_HpSDamage::Created() { NOT_BUILT(); }
void SubCtrl_HpSDamage::Tick() { NOT_BUILT(); }

}  // namespace game
