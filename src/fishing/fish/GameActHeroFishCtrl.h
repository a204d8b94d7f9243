// The boss of an event's round: what it is worth in the fight, when it changes its state, and the player's own health.
// How it behaves stands in fishing/fish/boss, beside its model's animator.
#pragma once

#include <vector>

#include "fishing/round/CtrlManager.h"

namespace game {

class ActFishState;
class ColorAdjustEffect;

// Where the boss meets the surface.
ENUM(WaterFx, GoesUnder, Trail, ComesUp, Beat)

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
  Quat GetLookAtEuler(bool isFront) const;
  void SetDefaultFishPos();

  // --- For its states
  void ShowWater(WaterFx effect, bool shown = true);
  void ShowWater(WaterFx effect, Vec3 place);  // anew

  Ref<ActFishState> m_ActFishState;  // it registers itself
  Ref<Node> tmFish, tmLureDummy, tmTail, tmNeck;
  Vec3 vFishPos{0};
  bool isKnown = false;        // its behaviour and what it is worth
  bool isShowReelCast = true;  // until the fight the player may be shown how to cast
  float fCycleTime = 0, fMoveSpeed = 0, fTargetSpeed = 0;

 protected:
  void MakeFSM() override;
  void Tick() override;
  void LateTick() override;

 private:
  Routine _init();
  void FadeFlash();
  void SplashAtMouth();

  std::vector<Ref<Node>> waterFxFoll;  // by WaterFx
  Ref<ColorAdjustEffect> m_CarmeraEffect;
  bool curInTop = false, inTop = false;  // the mouth is above the water
  float waterTime = 0, waterTime1 = 0;   // since it came up, and went under
  FIELDS(GameActHeroFishCtrl, waterFxFoll, m_CarmeraEffect)
};

}  // namespace game
