// The boss of an event's round.
#pragma once

#include "fishing/round/CtrlManager.h"

namespace game {

class GameActHeroFishCtrl : public Only<GameActHeroFishCtrl, CtrlManager> {
 public:
  void Initialize();
  void SetFightingFishInfo();
  Vec3 GetPosition() const { return vFishPos; }
  Vec3 GetLureDummyPosition() const;
  static void SetRunAwayCurrDist();
  void BossAttackPersion_HP(float dmg);
  static void GoFailView();
  Routine FishDead();
  void MoveSpeedCtrl(float speed) { fMoveSpeed = fTargetSpeed = speed; }
  void RestoreMoveSpeed();
  void FishPosCtrl();

  Ref<Node> tmFish, tmLureDummy;
  Vec3 vFishPos{0};
  bool isShowReelCast = true;  // until the fight the player may be shown how to cast
  float fCycleTime = 0, fMoveSpeed = 0, fTargetSpeed = 0;

 protected:
  void MakeFSM() override;
  void Tick() override;
};

}  // namespace game
