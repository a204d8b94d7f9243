// Geometry and physics of rod, line and lure.
#pragma once

#include <array>

#include "engine/math.h"

namespace game {
using namespace engine;

// The static inline members are variables shared by the whole program: a write in one place shows
// in every later read. The constexpr ones further down are fixed when the program is built.
struct zq_SpecialData {
  // Colours of the line, by its grade.
  static inline Color colorLine01{0.898F, 0.917F, 0.937F, 1}, colorLine02{0.435F, 1, 0.27F, 1},
      colorLine03{0.27F, 0.576F, 1, 1}, colorLine04{0.839F, 0.329F, 1, 1}, colorLine05{1, 0.607F, 0.2F, 1};

  static inline float fAutoReelUnit = 1, fCastLureDist = 9.12F, fCastPointMaxHeight = 1, fCastPointMaxSpeed = 40,
                      fDamageConst = 10, fLineRatio = 0.001F, fDrivingMaxDist = 100, fDrivingStdDist = 10,
                      fLandingRodAngLimit = 0.9F, fReadyRodAngLimit = 0.5F, fReelSoundUnit = 10, fRodJerkRotZ = 90,
                      fRodRotY = 7.5F;
  // The length 7 is written out here and again in nRodBoneNum, so a change has to be made in both.
  // A list with fewer values would still compile and end in zeros.
  static inline std::array<float, 7> fRodBonePullStartRot{270, 1, 1, 2.5F, 3, 3.5F, 5},
      fRodBonePullEndRot{230, 15, 13, 12, 17, 15, 12};
  static inline Vec3 vReelButtonPos{0}, vRodCastStartRot{-50, 0, 0}, vRodCastEndRot{-30, 0, 0};
  static inline Vec3 vRodInitPos{-0.083F, 2.91F, 0.45F};  // set anew for each style of the fight
  static inline Vec3 vRodInitRot{-30, 0, 0}, vRodPullOffset{-0.514F, 2.5F, 1},
      vWatingLurePos{-0.2421961F, -0.3F, 9.139211F};

  static constexpr int nLineNum = 15, nRodBoneNum = 7, nRodGuideNum = 6;
  // The values with Init in their names differ widely from the others: mass 0.001 against 0.5,
  // drag 7.5 against 0. Only the maximum distance is the same.
  static constexpr float fLureDrag = 0, fLureInitDrag = 7.5F, fLureInitMass = 0.001F, fLureInitSpringDamper = 0.001F,
                         fLureInitSpringForce = 0.3F, fLureInitSpringMaxDist = 0.01F, fLureMass = 0.5F,
                         fLureSpringDamper = 0.01F, fLureSpringForce = 0.1F, fLureSpringMaxDist = 0.01F;
  static constexpr float fSpringDamper = 0.01F, fSpringDrag = 7.9F, fSpringForce = 0.09F, fSpringMass = 0.0003F,
                         fSpringMaxDist = 0.01F;
};

}  // namespace game
