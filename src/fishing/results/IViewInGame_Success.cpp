#include "fishing/results/IViewInGame_Success.h"

#include "engine/log.h"

namespace game {

Ref<IViewInGame_Success> IViewInGame_Success::Current() { return NOT_BUILT(); }
void IViewInGame_Success::FishingRaceAndNormalResultCtrl() { NOT_BUILT(); }
void IViewInGame_Success::LoadResult1() { NOT_BUILT(); }
void IViewInGame_Success::LoadActHeroResult() { NOT_BUILT(); }
void IViewInGame_Success::LoadEqpChaResult() { NOT_BUILT(); }
void IViewInGame_Success::SellFishFunc() { NOT_BUILT(); }
void IViewInGame_Success::_OnSellOrAqua(bool, ActionDefault) { NOT_BUILT(); }

}  // namespace game
