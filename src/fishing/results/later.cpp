// Results that come with their features.
#include "engine/log.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/ViewInGame_FailV2.h"

namespace game {

void IViewInGame_Success::LoadActHeroResult() { NOT_BUILT(); }
void IViewInGame_Success::LoadEqpChaResult() { NOT_BUILT(); }
void IViewInGame_Success::_SendFishingRaceResult() { NOT_BUILT(); }
void IViewInGame_Success::_playNewFishAnim() { NOT_BUILT(); }

void ViewInGame_FailV2::ActHeroShit() { NOT_BUILT(); }
void ViewInGame_FailV2::EqpChaShit() { NOT_BUILT(); }

}  // namespace game
