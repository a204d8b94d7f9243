// Constants of the fish and its fight.
#pragma once

#include "core/fsm/FSMRule.h"
#include "engine/math.h"

namespace game {
using namespace engine;

struct zq_FishDefData {
  static constexpr const char* DefPlaceID = "Map_0001_01";

  static constexpr float fMinPower = 1, fMaxPower = 10, fMinHP = 0.01F, fMaxHP = 4879909;
  static constexpr float fFishDizzyDist = 10.5F, fFishLandingDist = 5;
  static constexpr float fRunAwayMinDist = 20, fRunAwayMaxDist = 1000, fRunAwayMinSpeed = 10, fRunAwayMaxSpeed = 200,
                         fRunAwayMinTime = 1, fRunAwayMaxTime = 100, fRunAwayFixSpeed = 50, fSpeed = 5;
  static constexpr float fStunTime = 2, fInvStunTime = 50, fGroggyTime = 1.5F, fDecJerkHP = 5;
  static constexpr float fInitDrag = 5, fInitMass = 0.003F, fSplashDummyTime = 0.18F, fSuccessWeight = 0.4F;
  static constexpr float fRetryDeduction = 0.05F, ExpBoostEffect = 0.2F, GoldBoostEffect = 0.2F;

  // Landing and lifting: "Long" for fish with the special camera, "Short" for all others. Some maxima lie below their
  // minima; they are used as they stand.
  static inline float fAniSpeedLongMax = 2, fAniSpeedLongMin = 0.5F, fAniSpeedShortMax = 1.3F, fAniSpeedShortMin = 0.5F;
  static inline float fCamRotLongMaxZ = 25, fCamRotLongMinZ = 27.5F, fCamRotShortMaxZ = 25, fCamRotShortMinZ = 27.5F;
  static inline float fCamRotSpeedLongMaxZ = 2.1F, fCamRotSpeedLongMinZ = 3, fCamRotSpeedShortMaxZ = 2.1F,
                      fCamRotSpeedShortMinZ = 3;
  static inline float fLittleFishLen = 0.6F, fLiftTimeSpeed = 1;
  static inline float fLiftHeightLongMax = 4.74F, fLiftHeightLongMin = 4.25F, fLiftHeightShortMax = 4.74F,
                      fLiftHeightShortMin = 4.15F;
  static inline float fLiftingLongTime = 1.4F, fCameraShootLongTime = 1.1F, fLiftingShortTime = 1.2F,
                      fCameraShootShortTime = 0.9F;
  static inline float fLiftSpeedLongMax = 2.1F, fLiftSpeedLongMin = 3.4F, fLiftSpeedShortMax = 2.1F,
                      fLiftSpeedShortMin = 4;
  static inline Vec3 vLandFishPosC{-0.265F, 0, 1.609343F}, vLandFishPosL{-0.465F, 0, 1.609343F},
      vLandFishPosR{-0.135F, 0, 1.609343F};
  static inline Vec3 vLandMouthPosMax{-0.08F, 3.769123F, 0.7097519F}, vLandMouthPosMin{-0.08F, 3.769123F, 0.7097519F};
  static inline Vec3 vLandPosMax{-0.32F, 2.74F, 1.77F}, vLandPosMin{-0.1F, 3.65F, 0.7F};

  // By the cycle of the fight; 0 for any other rule.
  static float fRealZoneReelingDistConst(FSMRule cycle);  // distance taken up, near the player
  static float fReleDistConst(FSMRule cycle);             // distance given out
  static float fReelingDistConst(FSMRule cycle);          // distance taken up
  static float fFishMoveSpeed(FSMRule cycle);
  static float fFishHPSpeed(FSMRule cycle);    // how slowly damage is shown
  static float fReelTensConst(FSMRule cycle);  // how hard it pulls
};

}  // namespace game
