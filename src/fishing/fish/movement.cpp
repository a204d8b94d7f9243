// How the hooked fish swims, and when it leaps.
#include <algorithm>

#include "boot/PreStart.h"
#include "core/util/zq_MathUtil.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "engine/time.h"
#include "events/framework/activities.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/SceneEnvCon.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/zq_FishDefData.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/TutDragCtrl.h"
#include "tutorial/Tut_Switch.h"
#include "web/GoUtilS.h"

namespace game {

using Fish = TargetFishing;

namespace {

// Beginners learn to reel before fish jump.
bool MayJumpByLessons() {
  // With lessons off or skipped nothing holds the leap back. Otherwise a fish outside the drag
  // lesson may leap from 12 catches on: 11 gives false, 12 gives true.
  if (!PreStart::Instance->isOpenTut || GoUtilS::IsSkipTut()) return true;
  if (!Tut_Switch::sm_bTutorialDrag) return zq_UserInfo::UserData()->m_nCatchCnt > 11;
  const FSMRule lesson = TutDragCtrl::Instance ? TutDragCtrl::Instance->GetCtrl_R() : FSMRule::NullRule;
  // The range leans on the order of the enum: a rule inserted between these two would count as
  // part of the lesson's leaping stretch.
  return lesson >= FSMRule::TutDragPause_R && lesson <= FSMRule::TutDragPreLand_R;
}

}  // namespace

// --- Where to

void GameFishCtrl::ResetMovementVariable() {
  // Begins a new stretch of roaming. Setting the zone to Outside makes a fish that is already in
  // the middle count as entering it again, so it gets another roll for a leap.
  fAccumTime = 0;
  bTargetMove = true;
  eZoomInZone = ZOOM_IN_ZONE::Outside;
  ResetMovementVariableAfterJump();
}

// Draws a new side and target but keeps the zone. After a leap that is still EnterInto, so the
// next check in the middle turns it to Inside instead of starting a second leap at once.
void GameFishCtrl::ResetMovementVariableAfterJump() {
  // Only in the middle it leaps: in the lesson it doesn't roam at one side before it has.
  const bool toMiddle = Tut_Switch::sm_bTutorialDrag && Fish::m_iJumpTime == 0;
  const bool goesLeft = Random::Range(0, 2) == 1;
  // In the lesson the side is the one that leads back over the middle: from x 1.5 it goes left,
  // from -1.5 right. From exactly 0 it goes right.
  if (toMiddle ? vFishPos.x > 0 : goesLeft) {
    MovementVariable_Left();
  } else {
    MovementVariable_Right();
  }
  RandomSpeedAndPos();
}

void GameFishCtrl::MovementVariable_Right() {
  // This may lie beyond the edge. RandomSpeedAndPos() has to follow, as it clamps the target and
  // builds the roaming band from it.
  fTargetPos = vFishPos.x + Random::Range(currFish->m_fCenterOffsetMin, currFish->m_fCenterOffsetMax);
  Fish::m_bMoveRight = true;
}

void GameFishCtrl::MovementVariable_Left() {
  fTargetPos = vFishPos.x - Random::Range(currFish->m_fCenterOffsetMin, currFish->m_fCenterOffsetMax);
  Fish::m_bMoveRight = false;
}

void GameFishCtrl::RandomSpeedAndPos() {
  // The target is clamped first and the band around it after that. With limits of -3 and 3, a
  // target of 4 becomes 3, and an offset of 1 gives a band from 2 to 3, so the band holds the
  // target.
  fTargetPos = Math::Clamp(fTargetPos, LeftMax, RightMax);
  const float offset = Random::Range(currFish->m_fMoveOffsetMin, currFish->m_fMoveOffsetMax);
  fMoveMin = std::max(fTargetPos - offset, LeftMax);
  fMoveMax = std::min(fTargetPos + offset, RightMax);
  fMoveTime = Random::Range(currFish->m_fMoveStayTimeMin, currFish->m_fMoveStayTimeMax);
}

void GameFishCtrl::SetDefaultFishPos() {
  vFishPos = SceneEnvCon::vFishDefaultPos;
  // Cleared along with the place, or FishPosCtrl() would add what was left from the last leap or
  // landing.
  vBehind = Vec3(0);
  if (tmFish) tmFish->position(Vec3(0));
}

void GameFishCtrl::SetRunAwayCurrDist() {
  const int caught = zq_UserInfo::UserData()->m_nCatchCnt;
  const bool isNear = caught == 0 || caught == 2 || caught == 3;
  // With 0, 2 or 3 catches the fish starts at the shortest distance. Otherwise the run is added to
  // the present one: 10 on top of 25 gives 35. So m_fVirDist must be set before this is called.
  Fish::m_fCurRunAwayDist = isNear ? zq_FishDefData::fRunAwayMinDist : Fish::m_fRunAwayDist + Fish::m_fVirDist;
}

// --- Each frame of the fight

void GameFishCtrl::UpdateMovement() {
  if (bPauseState) return;
  // This must stay before the movement. Swimming can start a leap, which sets type and clip to the
  // jump; in the other order FishSwim() would overwrite both in the same frame.
  FishSwim();
  if (bTargetMove) {
    SwimToTarget();
  } else {
    SwimBackAndForth();
  }
  CorrectFishHeight();
}

void GameFishCtrl::SwimToTarget() {
  const float side = Fish::m_bMoveRight ? 1.0F : -1.0F;
  // Multiplied by the side, the way left is positive in both directions. Going left to -2 from
  // -1.5 it is 0.5 and the fish swims on; at -2.1 it is -0.1, so the fish is set onto the target
  // and starts to roam on the next call.
  if ((fTargetPos - vFishPos.x) * side <= 0) {
    vFishPos.x = fTargetPos;
    bTargetMove = false;
  } else {
    vFishPos.x += side * Time::delta() * fTargetSpeed();
  }
  // A fight that opens with a leap isn't held back by the lessons.
  if (Fish::OpensWithJump() || MayJumpByLessons()) CheckZoomInZone();
}

void GameFishCtrl::SwimBackAndForth() {
  fAccumTime += Time::delta();
  // When the stay is over a new target is drawn and bTargetMove is set, so the next call goes to
  // SwimToTarget(). The rest of this one already uses the new side and band.
  if (fAccumTime > fMoveTime) ResetMovementVariable();
  // Just the end it swims towards is tested. A fish that has overshot turns once and swims back,
  // where a test of both ends would turn it again in each frame it is still outside.
  const bool isAtEnd = Fish::m_bMoveRight ? vFishPos.x >= fMoveMax : vFishPos.x <= fMoveMin;
  if (isAtEnd) {
    Fish::m_bMoveRight = !Fish::m_bMoveRight;
  } else {
    vFishPos.x += (Fish::m_bMoveRight ? 1.0F : -1.0F) * Time::delta() * fMoveSpeed();
  }
  if (Fish::OpensWithJump()) CheckZoomInZone();
}

// It takes a moment: line, lights and camera follow its mouth.
void GameFishCtrl::TurnTo(const Quat& way) {
  constexpr float speed = 600;  // degrees a second
  // A full about-turn of 180 degrees takes 0.3 seconds. Without a model there is nothing to turn.
  if (tmFish) tmFish->rotation(zq_MathUtil::TurnTowards(tmFish->rotation(), way, speed * Time::delta()));
}

void GameFishCtrl::TurnToItsWay() { TurnTo(Math::FromEuler({0, Fish::m_bMoveRight ? 90 : -90, 0})); }

void GameFishCtrl::FishSwim() {
  TurnToItsWay();
  eAniType = zq_FISH_ANI_TYPE::Swim;
  zq_FishAni::PlayAnimatorClip(animatorFish_New, zq_FishAnim::Idle);
  AnimationFish_Play("yd01");
}

void GameFishCtrl::CorrectFishHeight() {
  const float step = Time::delta() * 0.5F;
  // Moves half a unit a second at most and doesn't overshoot: in a frame of 0.1 seconds the step
  // is 0.05, so a gap of 0.02 is closed exactly.
  vFishPos.y += Math::Clamp(zq_InGameData::fUnderWaterDepth - vFishPos.y, -step, step);
}

void GameFishCtrl::FishPosCtrl() {
  CatchUp();
  // vFishPos is where the fish counts as being, vBehind is how far the model still lags. The sum
  // lets the model glide to its place while the line already follows vFishPos.
  if (tmFish) tmFish->position(vFishPos + vBehind);
}

// Also while it leaps again: each leap is as high and as long.
void GameFishCtrl::CatchUp() {
  constexpr float speed = 5;
  const Vec3 left = zq_MathUtil::VectorNearTo(vBehind, Vec3(0), speed, Time::delta());
  // Just the change in vBehind is added, as in a leap nobody rewrites the position from vFishPos.
  // When FishPosCtrl() calls this, its own write follows and gives the final place.
  if (tmFish) tmFish->position(tmFish->position() + left - vBehind);
  vBehind = left;
}

// --- Jumps

void GameFishCtrl::CheckZoomInZone() {
  if (vFishPos.x < JumpLeftMax || vFishPos.x > JumpRightMax) {
    eZoomInZone = ZOOM_IN_ZONE::Outside;
  } else if (eZoomInZone == ZOOM_IN_ZONE::Outside) {
    // EnterInto lasts for one check, so the roll is made once per entry, not in each frame spent
    // in the middle.
    eZoomInZone = ZOOM_IN_ZONE::EnterInto;
    JumpMainCtrl();
  } else {
    eZoomInZone = ZOOM_IN_ZONE::Inside;
  }
}

bool GameFishCtrl::IsZoomInJump() {
  if (!Fish::m_bAllowFishJump) return false;
  if (Fish::OpensWithJump()) return true;
  // A fish this near is about to be landed, and FishFightingState hands it over at the same
  // distance.
  if (Fish::m_fVirDist < zq_FishDefData::fFishDizzyDist) return false;
  using enum FSMRule;
  const FSMRule cycle = Fish::FishState;
  if (cycle == DizzyCycle_R || cycle == StunCycle_R || cycle == RunAwayCycle_R) return false;
  // Each miss raises the odds for the next entry: from 20 with a step of 10, the second roll is
  // made against 30. The returns above leave the odds alone, and a leap resets them.
  if (Random::Range(0.0F, 100.0F) < Fish::m_nJumpOdds) return true;
  Fish::m_nJumpOdds += static_cast<float>(Fish::m_nJumpOddsUp);
  return false;
}

// The lesson on jumps, and the catches around it, need a fish that jumps.
bool GameFishCtrl::MustJump() {
  const int caught = zq_UserInfo::UserData()->m_nCatchCnt;
  return Tut_Switch::sm_bTutorialDrag || (caught >= 12 && caught <= 14);
}

void GameFishCtrl::JumpMainCtrl() {
  if (!IsZoomInJump()) return;
  ++Fish::m_iJumpTime;
  // From here FishFightingState stops moving the fish; the jump states take over and clear the
  // flag in IsOver().
  Fish::m_bJump = true;
  eAniType = zq_FISH_ANI_TYPE::Jump;
  zq_FishAni::PlayAnimatorClip(animatorFish_New, zq_FishAnim::Fight1);
  AnimationFish_Play("ty01");
  GameLineCtrl::Instance->ChangeRule(FSMRule::LineCurve_R);
  GameRodCtrl::Instance->ChangeRule(FSMRule::RodStraighten_R);
  // These are the odds for the next leap, as this one is already decided. At 100 the next roll is
  // as good as certain.
  Fish::m_nJumpOdds = MustJump() ? 100 : static_cast<float>(currFish->m_iZoomInJumpChance);
  GameCameraCtrl::Instance->PlayCamToOut();
  // The two chains differ after the dive: the opening one can hold the fish for a lesson before
  // the fight goes on.
  ChangeRule(Fish::OpensWithJump() ? FSMRule::FishBossPreJump_R : FSMRule::FishPreJump_R);
}

void GameFishCtrl::StopFishJump() { Fish::m_bJump = false; }
void GameFishCtrl::StopFishPump() { Fish::m_bPump = false; }

bool GameFishCtrl::IsFishJumpPerfect() const {
  // Both ends of the window count as perfect. Without the clip the frame is 0.
  const int frame = AnimationFish_PlayFrame("ty01");
  return frame >= iFishJumpPerfectMinFrame && frame <= iFishJumpPerfectMaxFrame;
}

// --- Near the boat

bool GameFishCtrl::CheckVirtualZone() {
  // True means the fish has got away from the boat again and is already back in the fight; the
  // caller must then return at once, or it would go on landing it.
  if (Fish::m_fVirDist < zq_FishDefData::fFishDizzyDist) return false;
  tmFish->position(Vec3(0));
  ResetMovementVariable();
  StopParticle();
  FishSwim();
  ChangeRule(FSMRule::FishFighting_R);
  return true;
}

void GameFishCtrl::UpdateStrugglingMovement() {
  // The fish comes nearer just while the reel is turned. FishPosCtrl() stands outside this, so the
  // model's lag keeps shrinking when the player rests.
  if (GameReelUICtrl::Instance->fRotAngle > 0) {
    constexpr float middle = -0.25F, highest = 0.15F;
    // The mouth is measured but the whole fish is raised, so a model with a low mouth rises
    // further.
    if (GetLureDummyPosition().y < highest) vFishPos.y += Time::delta() * 0.5F;
    vFishPos.x = zq_MathUtil::FloatNearTo(vFishPos.x, middle, 1.5F, Time::delta());
    vFishPos.z = zq_MathUtil::FloatNearTo(vFishPos.z, Fish::m_fVirDist, 10, Time::delta());
  }
  FishPosCtrl();
}

}  // namespace game
