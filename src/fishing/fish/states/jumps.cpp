// A jump: up, through the air, back into the water.
#include "data/constants/zq_CommonValue.h"
#include "engine/time.h"
#include "fishing/buffs/SkillManager.h"
#include "fishing/fish/states/speech.h"
#include "fishing/fish/states/states.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/scene/ParticleEffManagerS.h"
#include "fishing/round/zq_FishDefData.h"
#include "platform/VibratorCtrl.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/ScreenWaterDropEffect.h"

namespace game {

using enum FSMRule;
using Fish = TargetFishing;
using Sound = INGAME_EFFECT_SOUND;

namespace {

constexpr int kSecond = 1, kThird = 2;  // by the catches before

// The mark is the swimming depth, scaled: a depth of -0.4 and a scale of 0.5 put it at -0.2.
// Leaving and diving share it, so both are judged at the same height.
float Surface() { return zq_InGameData::fUnderWaterDepth * Fish::m_fAfterJumpScale; }

}  // namespace

// A model that has no jump to show leaves the water and dives at once.
bool FishJump::LeavesWater() const {
  // Runs each frame while the fish rises and gives true when the mouth passes the mark or the clip
  // has ended. The caller then has to change the rule, as another call would set the flags and
  // play the sound again.
  ctrl->TurnToItsWay();
  ctrl->CatchUp();
  const bool leaves = ctrl->GetLureDummyPosition().y > Surface() || !ctrl->AnimationFish_IsPlaying();
  if (leaves) {
    // The flag waits here until Dives() calls UpdateParticle(), which shows the splash and
    // switches the line's effect off.
    ctrl->bAniStart = true;
    ctrl->bAniEnd = false;
    if (ctrl->eAniType == zq_FISH_ANI_TYPE::Jump) Play(Sound::FishJump);
  }
  // In the air the clip leads: the place is read from the mouth after CatchUp() has moved the
  // model, and the line follows that.
  ctrl->vFishPos = ctrl->GetLureDummyPosition();
  LineFollows();
  return leaves;
}

bool FishJump::Dives() const {
  ctrl->TurnToItsWay();
  ctrl->CatchUp();
  const Vec3 mouth = ctrl->GetLureDummyPosition();
  ctrl->vFishPos = mouth;
  LineFollows();
  // This first call uses up bAniStart. The second one below then finds bAniEnd alone, so even a
  // fish that dives in its first frame gets its start before its end.
  ctrl->UpdateParticle();
  if (mouth.y >= Surface() && ctrl->AnimationFish_IsPlaying()) return false;
  With(GameCameraCtrl::Instance, [](GameCameraCtrl& camera) { camera.bWobble = true; });
  With(ScreenWaterDropEffect::Instance, [](ScreenWaterDropEffect& drops) { drops.Splash(); });
  Play(Sound::FishDive);
  WithEffects([mouth](ParticleEffManagerS& effects) { effects.TryShowEffect(ParticleEffType::FallInWater, mouth); });
  GameLineCtrl::Instance->EnableEffect(true);
  ctrl->bAniEnd = true;
  ctrl->UpdateParticle();
  GameLineCtrl::Instance->ChangeRule(LineStraight_R);
  return true;
}

bool FishJump::IsOver() const {
  ctrl->CorrectFishHeight();
  LineFollows();
  // The flag falls while the clip still runs out. The fish doesn't swim yet all the same, as just
  // FishFightingState moves it and the rule changes when this returns true.
  Fish::m_bJump = false;
  if (ctrl->AnimationFish_IsPlaying()) return false;
  // From where and how the dive has left its body, it catches up and grows level.
  const Quat tilt = ctrl->objAniFish ? ctrl->objAniFish->rotation() : Quat(1, 0, 0, 0);
  // Measured before ToOrigin() and the restore, like the tilt, while the nodes are still where the
  // clip has left them. With the body at z 4 and vFishPos at z 6 it is -2, so the model is drawn
  // at 4 and glides to 6 instead of jumping there.
  if (ctrl->objAniFish) ctrl->vBehind = ctrl->objAniFish->position() - ctrl->vFishPos;
  ToOrigin();
  ctrl->FishRestore_Dummy01();
  // The model takes over the clip's tilt, and TurnTo() levels it over the next frames.
  if (ctrl->objAniFish) ctrl->tmFish->rotation(tilt);
  ctrl->eAniType = zq_FISH_ANI_TYPE::Swim;
  ctrl->AnimationFish_Play(zq_FishAni::TryAnimName(zq_FISH_ANI_TYPE::Swim));
  zq_FishAni::PlayAnimatorClip(ctrl->animatorFish_New, zq_FishAnim::Idle);
  ctrl->ResetMovementVariableAfterJump();
  return true;
}

// --- In the midst of a fight

void FishPreJumpState::Change_Rule() {
  if (!LeavesWater()) return;
  ctrl->ChangeRule(FishJumping_R);
  GameFishCtrl::timeScaleWait();
}

void FishJumpingState::Change_Rule() {
  if (!Dives()) return;
  InGameInfoS::m_bInDragTime = InGameInfoS::m_bUseDargOk = false;
  With(GameReelUICtrl::Instance, [](GameReelUICtrl& reel) {
    reel.Show(MAIN_PANEL_CTRL::RightDir, false);
    reel.Show(MAIN_PANEL_CTRL::LeftDir, false);
  });
  ctrl->ChangeRule(FishPostJump_R);
  // Dives() has set z to that of the mouth, so the fish is put back to the distance at which the
  // fight draws it.
  ctrl->vFishPos.z = zq_FishDefData::fFishDizzyDist;
}

void FishPostJumpState::Change_Rule() {
  if (IsOver()) ctrl->ChangeRule(FishFighting_R);
}

void FishPostJumpState::Leaving() { SkillManager::UnCounter(); }

// --- As the fight's beginning

void FishBossPreJumpState::Change_Rule() {
  if (LeavesWater()) ctrl->ChangeRule(FishBossJumping_R);
}

void FishBossJumpingState::Change_Rule() {
  if (!Dives()) return;
  Fish::m_bBossBeginJump = Fish::m_bBeginJump = false;
  ctrl->ChangeRule(FishBossPostJump_R);
  ctrl->vFishPos.z = zq_FishDefData::fFishDizzyDist;
}

// Each lesson is told once, as long as it is due.
void FishBossPostJumpState::Entering() {
  const int caught = zq_UserInfo::UserData()->m_nCatchCnt;
  // With nothing to tell the turn is free at once. At 1 catch it is false the first time and true
  // if the same count comes round again; at 5 it is true.
  isTurn = caught == told || (caught != kSecond && caught != kThird);
  timer = 0;
}

void FishBossPostJumpState::Execute_Event() {
  const int caught = zq_UserInfo::UserData()->m_nCatchCnt;
  if (isTurn || caught == told) return;
  timer += Time::delta();
  const Ref<GameReelUICtrl> reel = GameReelUICtrl::Instance;
  // The third catch waits as long as the banner did on the hook; the second, or a round without a
  // reel, waits two seconds.
  if (timer < (caught == kThird && reel ? reel->fWaitToHookTimer_Original : 2.0F)) return;
  // Noted before the talk begins, or each frame until its end would start it anew.
  told = caught;
  const ActionDefault goOn{this, [this] { isTurn = true; }};
  if (caught == kThird) {
    SayInFight({"_Start_Dialogue_08"}, goOn);
  } else {
    SayInFight({"_Start_Dialogue_03", "_Start_Dialogue_04", "_Start_Dialogue_05"}, goOn);
  }
}

void FishBossPostJumpState::Change_Rule() {
  // The order matters, as IsOver() does more than ask: while the lesson is told the line isn't
  // moved and m_bJump stays set.
  if (!isTurn || !IsOver()) return;
  ctrl->ChangeRule(FishFighting_R);
  Ask(GameReelUICtrl::Instance, ReelUIHooking_R);
  VibratorCtrl::Vibe(zq_ViberatorArgs::FromFishLength(Fish::m_fFishLen));
}

}  // namespace game
