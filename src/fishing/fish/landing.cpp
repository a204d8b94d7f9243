// The landed fish: lifted out of the water, hung up, and touched.
#include <algorithm>
#include <cmath>

#include "data/tables/FishTables.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/touch.h"
#include "events/framework/activities.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "fishing/round/scene/ShakeCtrl.h"
#include "fishing/round/zq_FishDefData.h"
#include "platform/VibratorCtrl.h"

namespace game {

using Values = zq_FishDefData;

namespace {

// What a row has for each grade; the best one's for grades beyond it.
template <class T>
const T& OfGrade(const std::vector<T>& values) {
  // With three values, grade 5 takes index 2 and a negative grade index 0. For an empty row the
  // upper bound is held at 0, because clamp needs it no lower than the lower one, and at() then
  // throws.
  const int last = static_cast<int>(values.size()) - 1;
  return values.at(static_cast<std::size_t>(std::clamp(TargetFishing::m_nFishGrade, 0, std::max(last, 0))));
}

bool IsTakenByShark(const zq_FishData& fish) { return fish.m_strID == "Fish_01_01_09" && ShakeCtrl::isShakeShow(); }

// A camera that has turned to the side sees the fish there too.
Vec3 LandingSpot(float weight, bool toTheRight) {
  // Weight 0 is the centre and 1 the side; a greater weight goes on past the side along the same
  // line.
  const Vec3 side = toTheRight ? Values::vLandFishPosR : Values::vLandFishPosL;
  return Values::vLandFishPosC + (side - Values::vLandFishPosC) * weight;
}

void LiftLowInCloseStyle() {
  if (!ZqUtil::IsShowFightingStyle()) return;
  Values::fLiftHeightLongMin = 1.55F;
  Values::fLiftHeightShortMin = 1.45F;
  Values::fLiftHeightLongMax = Values::fLiftHeightShortMax = 2.04F;
}

}  // namespace

void GameFishCtrl::SetLandingFishScale() {
  const bool isTaken = IsTakenByShark(*currFish);
  tmFish->localScale(isTaken ? 0.6F : OfGrade(currFish->m_arrLandScale));
  // Kept between 0.5 and 1.5, so that the share below runs from 0 to 1: a size of 1.2 gives 0.7.
  // SetLift blends its values by that share.
  fJumpHeightScale = Math::Clamp(tmFish->localScale().y * currFish->m_fModelScale, 0.5F, 1.5F);
  num3_FishScale = fJumpHeightScale - 0.5F;
  fLiftAddZ = fJumpHeightScale < 1 ? 0.5F : 2;

  const float yaw = GameCameraCtrl::Instance->tmThis->euler().y;
  const bool isRight = yaw < 180;
  // Each degree off the middle counts 0.2: a yaw of 5 gives weight 1 to the right, and 355 gives
  // weight 1 to the left.
  num4_FishScale = (isRight ? yaw : 360 - yaw) * 0.2F;
  vPosOffsetA = LandingSpot(num4_FishScale, isRight);
  vPosOffsetA.z += fJumpHeightScale * 0.3F + (isTaken ? 1.2F : 0);
  tmFish->position(vPosOffsetA);

  // This overwrites the shared limits, so it has to run before SetLift reads them.
  LiftLowInCloseStyle();
  SetLift();
  // Keeps the height that SetLift has just worked out, and so must follow it.
  vLiftingTarget = {std::max(vPosOffsetA.x, -0.6F), vLiftingTarget.y, isTaken ? vPosOffsetA.z : 1.35F};

  tmFish->euler({-90, 90, 0});
  if (Text::Lower(currFish->m_strModel) == "fish_09_09_1345") tmFish->Child(0)->localEuler({90, 0, 0});
}

void GameFishCtrl::SetLift() {
  // In the close style a long lift with share 0.5 ends at 1.55 + 0.49 * 0.5 = 1.795.
  const auto between = [part = num3_FishScale](float low, float high) { return Math::LerpUnclamped(low, high, part); };
  const bool isLong = TargetFishing::m_bSpecialCamera;
  vLiftingTarget.y = isLong ? between(Values::fLiftHeightLongMin, Values::fLiftHeightLongMax)
                            : between(Values::fLiftHeightShortMin, Values::fLiftHeightShortMax);
  fLiftSpeed = isLong ? between(Values::fLiftSpeedLongMin, Values::fLiftSpeedLongMax)
                      : between(Values::fLiftSpeedShortMin, Values::fLiftSpeedShortMax);
  fLiftAniSpeed = isLong ? between(Values::fAniSpeedLongMin, Values::fAniSpeedLongMax)
                         : between(Values::fAniSpeedShortMin, Values::fAniSpeedShortMax);
  fLiftTime = isLong ? Values::fLiftingLongTime : Values::fLiftingShortTime;
  fCameraShootTime = isLong ? Values::fCameraShootLongTime : Values::fCameraShootShortTime;
}

void GameFishCtrl::SetFishLandingPosAndScale() {
  // Lure and line's end go to the same place, so that they meet there. The fish itself is not
  // moved.
  GameLureCtrl::Instance->node()->position(GetLureDummyPosition());
  GameLineCtrl::Instance->SetEndPointPosition(GetLureDummyPosition());
}

// The row counts from the camera, so that both styles show the same.
void GameFishCtrl::SetLandingFishPosition() {
  // A taken fish keeps the place that SetLandingFishScale gave it.
  if (IsTakenByShark(*currFish)) return;
  const std::vector<std::string> parts = Text::Split(OfGrade(currFish->m_arrLandPosition), "_");
  const auto number = [&parts](std::size_t i) {
    // Part 0 is not used: "a_0.1_-0.2_1.5" gives (0.1, -0.2, 1.5). A part that is absent or no
    // number counts as 0.
    return i < parts.size() ? static_cast<float>(Text::ToDouble(parts[i]).value_or(0)) : 0;
  };
  const Ref<Node>& camera = GameCameraCtrl::Instance->tmThis;
  tmFish->position(camera->position() + camera->rotation() * Vec3(number(1), number(2), number(3)));
}

// --- Hung up

void GameFishCtrl::StrugglingAfterLanding() {
  if (fAccumTime <= 1) return;
  fAccumTime = 0;
  // Draws of 0, 1 and 2 make it struggle; greater ones leave it swimming at half speed.
  const bool isCalm = Random::Range(0, 10) > 2;
  eAniType = isCalm ? zq_FISH_ANI_TYPE::Swim : zq_FISH_ANI_TYPE::Struggling;
  SetAniSpeed(isCalm ? 0.5F : 1);
  AnimationFish_CrossFade(zq_FishAni::TryAnimName(eAniType));
  if (!isCalm && currFish->m_iLandingType == 1) {
    FSMManager::GetGameCoreCtrl()->SafePlayEffectSound(INGAME_EFFECT_SOUND::FishJoggleSmall);
  }
}

void GameFishCtrl::ResetTouchFish() {
  bFishTouch = false;
  vTouchAmp = {0.05F, 0, 0.15F};
  const float angle = std::fmod(vTouchAngle.z, 360.0F);
  // Mirrors an angle on the falling half of the sine to the rising half with the same sine: 120
  // becomes 60, and 200 becomes -20. The fish thus stays where it is and next swings away.
  vTouchAngle.z = angle > 90 && angle < 270 ? 180 - angle : angle;
}

void GameFishCtrl::UpdateTouch() {
  const float seconds = Time::delta();
  // From the values of ResetTouchFish, 0.05 and 0.15, both swings die out in 2 seconds.
  vTouchAmp.x = std::max(vTouchAmp.x - 0.025F * seconds, 0.0F);
  vTouchAmp.z = std::max(vTouchAmp.z - 0.075F * seconds, 0.0F);
  vTouchAngle.x += 50 * seconds;
  vTouchAngle.z += 40 * seconds;
  const float aside = std::sin(vTouchAngle.x * Math::ToRadians) * vTouchAmp.x;
  // The added 1 keeps this from going below 0, so the fish swings only to one side of its start,
  // by at most twice the amplitude.
  const float away = (std::sin(vTouchAngle.z * Math::ToRadians) + 1) * vTouchAmp.z;
  tmFish->position({vTouchStartPos.x + aside, tmFish->position().y, vTouchStartPos.z + away});
  if (vTouchAmp.x <= 0 && vTouchAmp.z <= 0) {
    bFishTouch = false;
    // The resting angles for the next touch: both 0 and 180 have sine 0 but set off to opposite
    // sides, and at 270 the swing away is 0 too.
    vTouchAngle.x = Random::Range(0, 2) == 0 ? 180.0F : 0;
    vTouchAngle.z = 270;
  }
  // The mark is cleared below, so one touch gives one vibration, not one in each frame.
  if (!bFishTouchVib) return;
  VibratorCtrl::Vibe(200);
  fTouchTime = 0;
  bFishTouchVib = false;
}

void GameFishCtrl::UpdateFishRotation() {
  const std::vector<Touch::Finger>& fingers = Touch::fingers();
  // Only the first finger turns the fish. Without one the movement is 0, which also clears both
  // deltas below.
  const float movement = fingers.empty() ? 0 : fingers.front().movement.x;
  if (movement != 0) tmFish->Rotate({0, 0, -12 * movement * Time::delta()});
  fTouchDeltaX = fTouchOldDeltaX = movement * (1 - Time::delta());
}

}  // namespace game
