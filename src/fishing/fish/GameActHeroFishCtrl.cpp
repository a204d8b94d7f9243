#include "fishing/fish/GameActHeroFishCtrl.h"

#include "engine/log.h"

namespace game {

REGISTER(GameActHeroFishCtrl, CtrlManager)

void GameActHeroFishCtrl::Initialize() { NOT_BUILT(); }
void GameActHeroFishCtrl::SetFightingFishInfo() { NOT_BUILT(); }
Vec3 GameActHeroFishCtrl::GetLureDummyPosition() const { return NOT_BUILT(); }
void GameActHeroFishCtrl::SetRunAwayCurrDist() { NOT_BUILT(); }
void GameActHeroFishCtrl::BossAttackPersion_HP(float) { NOT_BUILT(); }
void GameActHeroFishCtrl::GoFailView() { NOT_BUILT(); }
Routine GameActHeroFishCtrl::FishDead() {
  NOT_BUILT();
  co_return;
}
void GameActHeroFishCtrl::RestoreMoveSpeed() { NOT_BUILT(); }
void GameActHeroFishCtrl::FishPosCtrl() { NOT_BUILT(); }
void GameActHeroFishCtrl::MakeFSM() { NOT_BUILT(); }
void GameActHeroFishCtrl::Tick() { NOT_BUILT(); }

}  // namespace game
