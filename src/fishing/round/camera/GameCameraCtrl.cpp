/*
 * Moves and aims the round's camera, sets how wide it sees, and takes the rod's hand along when it
 * shakes. InitMainCamera comes first, since it writes the poses and the limits of the view that
 * the rest reads from SceneEnvCon. The camera's states then call in here: SetPosAndAng keeps
 * vFishPosCur and turns tmThis toward the prey, Zoom judges a leap by that same position, and
 * FollowLanded uses the roll that SetCamBow has chosen. LateTick lays wobbles and strikes over the
 * result, and flies around a beaten boss instead.
 */
#include "fishing/round/camera/GameCameraCtrl.h"

#include <algorithm>
#include <cmath>

#include "core/util/zq_MathUtil.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/camera.h"
#include "engine/device.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "events/framework/activities.h"
#include "fishing/fish/GameActHeroFishCtrl.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/fish/boss/ActFishState.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/SceneEnvCon.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/scene/ShakeCtrl.h"
#include "fishing/round/zq_FishDefData.h"
#include "fishing/round/zq_SpecialData.h"
#include "scene/CameraEffects.h"
#include "scene/day/SceneObserverLightSourceCtr.h"
#include "ui/effects/fades.h"
#include "ui/window/FitMode.h"

namespace game {

using enum FSMRule;
using Fish = TargetFishing;
using Place = SceneEnvCon;

REGISTER(GameCameraCtrl, CtrlManager)

namespace {

// One swing takes about 5.7 steps, and the same angles come back only after 40 of them, as 40 * 63
// = 7 * 360, so the wobble doesn't look regular.
constexpr float kWobbleStep = 63;  // degrees a frame

// Leaves the fish at 0.82 of its speed, or at 0.62 after a perfect jump; the special camera takes
// 0.1 off either, so 0.52 is the slowest. A round without the reel's controller counts as not
// perfect.
void SlowDownFish() {
  if (IsBossRound()) return;
  const bool isPerfect = GameReelUICtrl::Instance && GameReelUICtrl::Instance->IsJumpPerfect;
  GameFishCtrl::Instance->SetAniSpeed((isPerfect ? 0.62F : 0.82F) - (Fish::m_bSpecialCamera ? 0.1F : 0));
}

// Changes the value in place, so a camera's view or fVibAmp can be handed over directly.
void Approach(float& view, float to, float speed) { view = zq_MathUtil::FloatNearTo(view, to, speed, Time::delta()); }

}  // namespace

// Boss rounds count as close whatever the fighting style is; heights, tilt, view and the way of
// following all hang on this answer.
bool GameCameraCtrl::IsClose() { return IsBossRound() || ZqUtil::IsShowFightingStyle(); }

Vec3 GameCameraCtrl::LurePoint() {
  return IsBossRound() ? GameActHeroFishCtrl::Instance->GetLureDummyPosition()
                       : GameFishCtrl::Instance->GetLureDummyPosition();
}

void GameCameraCtrl::Created() { ZqUtil::UICamerMask(zq_UICamerMaskMode::black, 1, false); }

// --- Poses

void GameCameraCtrl::InitMainCamera() {
  // All limits of the view are multiplied by it, so their proportions stay the same in every
  // window.
  const float scale = FitMode::m_scale;
  bDelayAction = isBossDead = false;
  bZoomIn = true;
  fPursueVSpeed = zq_InGameData::fChaseSoftVSpeed;
  // Close, the camera is 1.24 high and looks 8 degrees down; otherwise 4 high and 30 degrees. The
  // angles are also what the states turn back to and what PursueV compares with, and the place is
  // the base of the shake in LateTick.
  Place::vMainCamFightPos = IsClose() ? Vec3(0, 1.24F, -0.19F) : Vec3(0, 4, 0);
  Place::vMainCamFightRot = IsClose() ? Vec3(8, 0, 0) : Vec3(30, 0, 0);
  Place::CastFieldOfView = 20 * scale;
  Place::MinFieldOfView = 10 * scale;
  Place::MidFieldOfView = (IsClose() ? 54.0F : 40.0F) * scale;
  Place::MaxFieldOfView = 60 * scale;
  // The states narrow or widen the view during a cast only while this is true.
  zq_CastingResultData::bSuccess = true;
  CatchRays->active(false);
  // Has to follow the limits above, because it reads MaxFieldOfView; the angles below likewise
  // read vMainCamFightRot.
  RestoreFieldOfView();
  NormalCameraAngle();
}

void GameCameraCtrl::RestoreFieldOfView() { MainCamera->view = Place::MaxFieldOfView; }

// A boss round keeps the angles it has. The close camera gets its angles but not the place, which
// stays as it was.
void GameCameraCtrl::NormalCameraAngle() {
  if (IsBossRound()) return;
  tmThis->euler(Place::vMainCamFightRot);
  if (!IsClose()) tmThis->position(Place::vMainCamFightPos);
}

// It goes on looking after the fish.
void GameCameraCtrl::TweenToRestore() {
  // The heights and depths are those of InitMainCamera and must be changed together with them.
  // Only y and z are moved; CameraLandingState kills these tweens if the landing begins first.
  const float seconds = IsClose() ? 2.5F : 1.5F;
  Tween::MoveZ(tmThis, IsClose() ? -0.19F : 0, seconds);
  Tween::MoveY(tmThis, IsClose() ? 1.24F : 4, seconds);
}

void GameCameraCtrl::AnimSceneClose() { ZqUtil::UICamerMask(zq_UICamerMaskMode::white, 1, false); }

// Widens the view within a second and turns the camera while the boss appears. `act` runs at once
// for two of the bosses; for the others it runs after 1 + 1.5 seconds, when the camera has looked
// to both sides and has only the last half second back to the middle before it.
void GameCameraCtrl::ActHeroAppearRot(ActionDefault act) {
  // A reference of its own, so the tween goes on with this camera even if MainCamera is set anew.
  const Ref<Camera> eye = MainCamera;
  Tween::To(eye, [eye] { return eye->view; }, [eye](float view) { eye->view = view; }, Place::MaxFieldOfView, 1);
  const Ref<ActFishState>& boss = GameActHeroFishCtrl::Instance->m_ActFishState;
  if (boss && boss->Name == "JiJuXie") return act();
  if (zq_ActHeroFishing::isWorldBoss) {
    Tween::Rotate(tmThis, {-1.6F, 0, 0}, 2);
    return act();
  }
  Sequence()
      .Append(Tween::Rotate(tmThis, {8, 16, 0}, 1))
      .Append(Tween::Rotate(tmThis, {8, -8, 0}, 1.5F))
      .Call(std::move(act))
      .Append(Tween::Rotate(tmThis, {8, 0, 0}, 0.5F));
}

void GameCameraCtrl::FishJump_CameraCtrl() {
  const Vec3 fish =
      IsBossRound() ? GameActHeroFishCtrl::Instance->GetPosition() : GameFishCtrl::Instance->GetPosition();
  // Only x comes from the fish; height and depth are fixed, so a leap shows as movement in the
  // picture.
  tmThis->position({fish.x, 1.7F, 5.7F});
  tmThis->localEuler({20, 0, 0});
}

// Follows the tilt by 7 * delta of what is left, about 12% a frame at 60 frames a second. Leftward
// tilt ends at -0.3, which gives at most 20 * -0.3 = -6 degrees once smoothed; rightward tilt has
// no limit here.
void GameCameraCtrl::SetAngles() {
  constexpr float farthestLeft = -0.3F, follows = 7, turn = 20;
  Vec3 tilt = Device::tilt();
  tilt.x = std::max(tilt.x, farthestLeft);
  vOldAccel += (tilt - vOldAccel) * (follows * Time::delta());
  // The angles are set anew before the turn, or the turns of all frames would add up. It is the
  // controller's own node that turns here, not tmThis.
  node()->euler({30, 0, 0});
  node()->Rotate({0, turn * vOldAccel.x, 0});
}

// --- After the fish

void GameCameraCtrl::LookAtBoss() {
  Vec3 way = LurePoint() - tmThis->position();
  // 0.14 of the level distance is about 8 degrees: with the boss 10 away, the aim goes no lower
  // than 1.4 below the camera.
  way.y = std::max(way.y, -0.14F * Math::Length(Vec2(way.x, way.z)));  // not at the rod's end
  TurnTo(way);
}

void GameCameraCtrl::TurnTo(Vec3 way) {
  constexpr float speed = 6.3F;
  // The exponent makes the turn independent of the frame rate: a frame of 1/60 s covers about 10%
  // of the way, and one of 1/30 s about 19%, the same as two short ones.
  const float share = 1 - std::exp(-speed * Time::delta());
  tmThis->rotation(Math::Slerp(tmThis->rotation(), Math::LookRotation(way), share));
}

// Which stays near the surface when the fish dives after a leap. From afar the camera looks at it only in a leap and
// until the view has widened again: a narrow one would lose the fish.
void GameCameraCtrl::LookAtLure(bool isFought) {
  const Vec3 lure = GameLureCtrl::Instance->node()->position();
  if (Fish::m_bJumpShowTime || IsClose()) return TurnTo(lure - tmThis->position());
  if (!isFought) return;
  // 0 at the widest view and 1 at MidFieldOfView. With limits of 60 and 40, a view of 50 gives
  // 0.5, and the camera aims halfway between vVirtTarget and the lure. The window's scale cancels
  // out.
  const float closeness = (Place::MaxFieldOfView - MainCamera->view) / (Place::MaxFieldOfView - Place::MidFieldOfView);
  TurnTo(Math::Lerp(vVirtTarget, lure, closeness) - tmThis->position());
}

// Needs the order of FSMRule: what comes after GameHook_R is the fight. Before it, vFishPosCur
// keeps its last value, and the pursuit goes on toward that. The angles are taken before the turn,
// so PursueV and PursueH judge the pose with which the frame began.
void GameCameraCtrl::SetPosAndAng() {
  vAngCur = tmThis->euler();
  const bool isFought = GameMainCtrl::Instance->GetCtrl_R() > GameHook_R;
  if (IsBossRound()) {
    if (isFought) vFishPosCur = GameActHeroFishCtrl::Instance->GetPosition();
    if (isFought && !zq_ActHeroFishing::isWorldBoss) LookAtBoss();
  } else {
    if (isFought) vFishPosCur = GameFishCtrl::Instance->GetPosition();
    LookAtLure(isFought);
  }
  PursueV();
  PursueH();
}

void GameCameraCtrl::PursueV() {
  // The camera already looks lower than its fighting pose and the fish is deep, so going further
  // down would lose the surface.
  if (vAngCur.x > Place::vMainCamFightRot.x && vFishPosCur.y < zq_InGameData::fUnderWaterDepth) return;
  const float step = (vFishPosCur.y - vPosCur.y) * std::min(Time::delta(), 1.0F) * fPursueVSpeed;
  // Both get the same step, so the distance between the aim and the followed position stays as
  // ChangePostFishChase left it.
  vVirtTarget.y += step;
  vPosCur.y += step;
}

// Not beyond the sides of the picture.
void GameCameraCtrl::PursueH() {
  const float yaw = vAngCur.y;
  // Angles run from 0 to 360, so those above 180 look left: 350 is 10 degrees left. With the fish
  // at x = -2 the pursuit stops there, while at x = -1 it goes on. The next line does the same for
  // the right, with limits of its own.
  if (yaw > 180 && yaw < 355.01971F && vFishPosCur.x < -1.1794209F) return;
  if (yaw > 5.0074091F && yaw < 180 && vFishPosCur.x > 0.655578F) return;
  const float step = (vFishPosCur.x - vPosCur.x) * std::min(Time::delta(), 1.0F) * zq_InGameData::fChaseHSpeed;
  vVirtTarget.x += step;
  vPosCur.x += step;
}

Routine GameCameraCtrl::ChangePostFishChase(float time) {
  // Before the line of sight is taken below, since it moves the camera back to the middle.
  ResetWobbleValue();
  vFishPosCur = zq_SpecialData::vWatingLurePos;
  // The aim begins where the camera looks at the lure's depth, so the pursuit starts without a
  // jump. A line of sight parallel to that plane never meets it, and then the origin is used.
  vVirtTarget = zq_MathUtil::IntersectLinePlane(tmThis->position(), tmThis->forward(), {{0, 0, 1}, -vFishPosCur.z})
                    .value_or(Vec3(0));
  PursueV();
  PursueH();
  co_await Seconds(time);
  ChangeRule(CameraPostFishChase_R);
}

// bBackWater is cleared so that Zoom waits for this leap to rise before it takes a low fish for
// one that has fallen back. bDelayAction makes it slow the fish once more at that moment.
void GameCameraCtrl::PlayCamToOut() {
  bBackWater = false;
  bZoomIn = true;
  ChangeRule(CameraZoomInOut_R);
  bDelayAction = true;
  SlowDownFish();
}

// Narrows the view while the fish rises and flies, then widens it. For heights of -0.5, 0.8 and
// -0.1 the first call narrows, the second also notes the leap, the third turns the direction
// round, and the calls after it widen. A height of exactly 0 counts as back in the water.
void GameCameraCtrl::Zoom() {
  float& view = MainCamera->view;
  if (!bZoomIn) return Approach(view, Place::MaxFieldOfView, 0.5F);
  if (vFishPosCur.y > 0) {
    bBackWater = true;
  } else if (bBackWater) {
    bZoomIn = false;
    if (bDelayAction) SlowDownFish();
    return;
  }
  const bool isPerfect = GameReelUICtrl::Instance && GameReelUICtrl::Instance->IsJumpPerfect;
  // The pull inward is followed by a weaker one outward, so the view ends a little wider than the
  // first alone would leave it. A perfect jump strengthens only the inward one.
  view = zq_MathUtil::FloatNearTo(view, Place::MinFieldOfView, isPerfect ? 4.0F : 1.8F,
                                  (isPerfect ? 4.0F : 2.0F) * Time::delta());
  Approach(view, Place::MaxFieldOfView, 0.5F);
}

// --- The fish is lifted

void GameCameraCtrl::SetCamBow() {
  using Data = zq_FishDefData;
  const bool isLong = Fish::m_bSpecialCamera;
  // Becomes 0 to 1: a scale of 0.5 or less takes the Min values, 1 lies halfway, and 1.5 or more
  // takes the Max values.
  const float size = std::clamp(Fish::m_fAfterJumpScale, 0.5F, 1.5F) - 0.5F;
  const auto between = [size](float from, float to) { return from + size * (to - from); };
  fLiftRotZ = isLong ? between(Data::fCamRotLongMinZ, Data::fCamRotLongMaxZ)
                     : between(Data::fCamRotShortMinZ, Data::fCamRotShortMaxZ);
  fSpeedLiftRotZ = isLong ? between(Data::fCamRotSpeedLongMinZ, Data::fCamRotSpeedLongMaxZ)
                          : between(Data::fCamRotSpeedShortMinZ, Data::fCamRotSpeedShortMaxZ);
}

// All of it stays in the picture, however fast it rises and however long it is.
void GameCameraCtrl::FollowLanded() {
  if (ShakeCtrl::obj) return;  // which turns it to what it takes
  // Between -180 and 180: a roll of 350 is read as -10, so the approach to the lift's roll doesn't
  // go round the full circle.
  const float roll = Math::DeltaAngle(0, tmThis->euler().z);
  const Ref<Node>& fish = GameFishCtrl::Instance->tmFish;
  const Vec3 way = (fish ? fish->position() : LurePoint()) - tmThis->position();
  constexpr float share = 0.3F;  // by frame: game time slows down meanwhile
  // The roll is taken out before the turn and put back below, since the two go at different
  // speeds. Six frames leave about 12% of the turn.
  Vec3 angles =
      Math::ToEuler(Math::Slerp(Math::FromEuler(tmThis->euler() * Vec3(1, 1, 0)), Math::LookRotation(way), share));
  angles.z = zq_MathUtil::FloatNearTo(roll, fLiftRotZ, fSpeedLiftRotZ, Time::delta());
  tmThis->euler(angles);
  if (!fish) return;
  constexpr float closest = 32, room = 1.55F;
  // The lure sits in the mouth, so twice its distance from the fish's node is taken as the whole
  // length.
  const float length = 2 * Math::Distance(LurePoint(), fish->position());
  // The angle under which the length, with 55% to spare, is seen. A length of 2 at a distance of 5
  // gives 2 * atan(0.31), about 34 degrees, which is more than 32 and is used at a scale of 1.
  const float needed = 2 * std::atan(length * room / 2 / Math::Length(way)) * Math::ToDegrees;
  Approach(MainCamera->view, std::max(needed, closest * FitMode::m_scale), GameFishCtrl::Instance->fLiftSpeed);
}

// InitMainCamera puts this light out again.
void GameCameraCtrl::ShineOnCatch(Color light) {
  CatchRays->active(true);
  for (const Ref<Renderer>& ray : CatchRays->AllBelow<Renderer>()) ray->tint = light;
}

// Aiming first and then stepping sideways bends the path into a circle around the boss, at 20
// units a second. The view narrows by 5 degrees a second, so from 60 it reaches its limit after 8
// seconds.
void GameCameraCtrl::FlyAroundBoss() {
  const GameActHeroFishCtrl& boss = *GameActHeroFishCtrl::Instance;
  const Ref<Node> middle = boss.tmNeck ? boss.tmNeck : boss.tmFish;
  if (middle) tmThis->LookAt(middle->position());
  tmThis->position(tmThis->position() + tmThis->right() * (Time::delta() * 20));
  constexpr float closest = 20;  // the player may take his time with the reward
  MainCamera->view = std::max(MainCamera->view - 5 * Time::delta(), closest);
}

// --- Wobbles

void GameCameraCtrl::WobbleBegin(float seconds, float strength) {
  fWobbleTime = seconds;
  fVibAmp = strength;
  bWobble = true;
}

// Also puts the camera and the rod's hand back in the middle; clearing the flag alone would leave
// them where the last swing ended.
void GameCameraCtrl::ResetWobbleValue() {
  bWobble = false;
  fWobbleVal = 0;
  MoveAside(0);
}

// Height and depth are kept, as a tween may be moving them at the same time.
void GameCameraCtrl::MoveAside(float x) {
  const Vec3 place = tmThis->localPosition();
  tmThis->localPosition({x, place.y, place.z});
  MoveHand({x, 0, 0});
}

// With the rod, which would else fly through the picture.
void GameCameraCtrl::MoveHand(Vec3 by) {
  if (!GameRodCtrl::Instance) return;
  const Ref<Node> hand = GameRodCtrl::Instance->node()->parent();
  // Counted from the rod's first place each time, so the offsets of many frames don't add up.
  hand->localPosition(zq_SpecialData::vRodInitPos + Math::Back(hand->parent()->rotation()) * by);
}

void GameCameraCtrl::SetWobbleValue() {
  constexpr float decay = 2.4F;
  fWobbleVal += kWobbleStep;
  Approach(fVibAmp, 0, decay);
  // The sine plus 0.5 runs from -0.5 to 1.5, so the wobble leans to one side. At 63 degrees and a
  // strength of 0.1 it is about 0.14. The factor right().x is 1 when looking straight ahead and
  // shrinks as the camera turns aside.
  MoveAside(fVibAmp * (std::sin(fWobbleVal * Math::ToRadians) + 0.5F) * tmThis->right().x);
}

void GameCameraCtrl::LateTick() {
  // The landed fish is drawn by a camera of its own and would have another size than the place if
  // the two views differed.
  CatchCamera->view = MainCamera->view;
  if (isBossDead) return FlyAroundBoss();
  if (bWobble && Time::delta() > 0) {  // not while the game is paused
    // The step that takes the time below 0 still wobbles; the next frame puts everything back.
    if (fWobbleTime >= 0) {
      fWobbleTime -= Time::delta();
      SetWobbleValue();
    } else {
      fWobbleTime = 0;
      ResetWobbleValue();
    }
  }
  if (isCameraMove) {
    constexpr float length = 0.8F, strength = 10;
    time_CameraMove += Time::delta();
    const Vec3 by = Vec3(_CameraMoveX.At(time_CameraMove), _CameraMoveY.At(time_CameraMove), 0) * strength;
    // Set from the fighting place and after the wobble, so a strike replaces a wobble of the same
    // frame.
    tmThis->localPosition(Place::vMainCamFightPos + by);
    MoveHand(by);
    if (time_CameraMove >= length) {
      // The next strike has to begin at the start of the curves again.
      time_CameraMove = 0;
      isCameraMove = false;
    }
  }
}

}  // namespace game
