// Holding the reel: what a press means, and how far the reel turns.
#include "core/timers/countdowns.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/device.h"
#include "engine/time.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/reel/ReelActive.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/rig/GameReelCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/TutDragCtrl.h"
#include "tutorial/Tut_Switch.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

using enum FSMRule;
using Fish = TargetFishing;
using Sound = INGAME_EFFECT_SOUND;

namespace {

void Play(Sound sound, float volume) {
  if (const auto scene = FSMManager::GetGameCoreCtrl()) scene->PlayEffectSound(sound, volume, false);
}
void Silence(Sound sound) {
  if (const auto scene = FSMManager::GetGameCoreCtrl()) scene->StopEffectSound(sound);
}
// May be null, so callers test it before use.
Ref<GameReelCtrl> Model() { return FSMManager::Instance ? FSMManager::Instance->gameReelCtrl : nullptr; }

}  // namespace

// --- Press and release

void GameReelUICtrl::OnReelPress(bool ispress) {
  // The flag and the halo follow the finger even while an information popup is open; the popup
  // only keeps the press from having further effect.
  bReelOnPress = ispress;
  goReelPressHalo->active(ispress);
  if (ispress && GetCtrl_R() != NullRule && GetCtrl_R() != ReelUIReadyToCast_R) m_touchMark->Show();
  if (bOnPopInfo) return;
  if (ispress) {
    JudgeReelPressAll();
  } else {
    JudgeReelPressOffAll();
  }
}

void GameReelUICtrl::JudgeReelPressAll() {
  // Set here as well, because AccelerationPress_OnOrOff comes in without going through
  // OnReelPress.
  bReelOnPress = true;
  if (IsFight()) {
    fRotAngle = 0;
    TouchParticleSys->Play();
    ChangeRule(ReelUIPressActive_R);
    Silence(Sound::ReelReleasing);
    Play(Sound::Reeling, 0.65F);
    mouseState = N_P::P;
  } else if (GameMainCtrl::Instance && GameMainCtrl::Instance->GetCtrl_R() == TutDragIntroduce_R) {
    // In the drag introduction a press means going on to the next step. It does not count as
    // holding the reel, so the flag is taken back.
    TutDragCtrl::Instance->bIsNextTut = true;
    bReelOnPress = false;
  }
}

void GameReelUICtrl::JudgeReelPressOffAll() {
  // Cleared before the test for a fight, so that a release outside a fight does not leave the reel
  // held.
  bReelOnPress = false;
  if (!IsFight()) return;
  ResetRotAngle();
  Silence(Sound::Reeling);
  if (const auto model = Model()) model->PlayReelBackward();
  mouseState = N_P::N;
}

void GameReelUICtrl::AccelerationPress_OnOrOff() {
  // The gap between the two limits keeps a trembling hand from switching back and forth. A tilt of
  // -0.52 presses, -0.45 changes nothing, and -0.38 releases.
  constexpr float up = -0.4F, down = -0.5F;
  const float tilt = Device::tilt().y;
  if (tilt > up && bReelOnPress) JudgeReelPressOffAll();
  if (tilt < down && !bReelOnPress) JudgeReelPressAll();
}

void GameReelUICtrl::CanPressCtrl(bool isCan) { widgetReel->node()->active(isCan); }

void GameReelUICtrl::CheckBoostInput() {
  if (bReelOnPress) bCheckBoostInput = false;
}

// --- Each frame

void GameReelUICtrl::CheckPress() {
  if (zq_InGameData::bInputLock) return;
  CheckReeling();
  // The drag skill is checked only while its time is open and it has not been answered yet.
  const bool mayAnswer = InGameInfoS::m_bInDragTime && !InGameInfoS::m_bUseDargOk;
  if (bReelOnPress && mayAnswer && IsFight()) CheckDraggingSkill();
}

void GameReelUICtrl::CheckReeling() {
  if (IsFight()) UpdatePressValue();
}

void GameReelUICtrl::UpdatePressValue() {
  if (!bReelOnPress) {
    ResetRotAngle();
    Silence(Sound::LineTight01);
    Silence(Sound::LineTight02);
    return;
  }
  // The speed counts in turns a second: at 2, a frame of 0.02 seconds gives 14.4 degrees.
  // ReelHandleRun reads this angle to turn the handles.
  fRotAngle = Time::delta() * 360 * zq_EquipInfo::m_fReelSpeed;
  fTotRotAngle += fRotAngle;
  constexpr float tight = 1400;
  if (zq_FightingInfo::m_fCurAngle >= tight) Play(Sound::LineTight01, 0.7F);
}

// Positive when the fish has moved away since the last ReelHandleRun, negative when it has come
// nearer.
float GameReelUICtrl::GetMoveDist() const { return Fish::m_fVirDist - fPrevDist; }

void GameReelUICtrl::TurnHandles(float degrees) {
  tmReelHandle->Rotate({0, 0, degrees});
  const Ref<ISubCtrl_Tension> bar = InGameUICtrlS::GetCtrl_Tension();
  if (bar && bar->Tension_ReelHandle) bar->Tension_ReelHandle->Rotate({0, 0, degrees});
}

void GameReelUICtrl::RotateReelHandle() {
  const bool isStunned = Fish::FishState == DizzyCycle_R || Fish::FishState == StunCycle_R;
  // A stunned fish lets the handle spin over four times as fast: 14.4 degrees become -43.2 instead
  // of about -10.1.
  TurnHandles(fRotAngle * (isStunned ? -3 : -0.7F));
  // The sign is turned round, so a fish that comes 0.2 nearer drives the model by 20.
  if (const auto model = Model()) model->PlayReelForward(GetMoveDist() * -100);
}

void GameReelUICtrl::ReelHandleRun() {
  if (!IsFight()) return;
  if (fRotAngle > 0) RotateReelHandle();
  const float gone = GetMoveDist();
  // Line runs out when nobody holds the reel and the fish gains distance. Drag time is left out.
  if (!bReelOnPress && gone > 0 && !InGameInfoS::m_bInDragTime) {
    TurnHandles(gone * fReelSpeed);
    Play(Sound::ReelReleasing, 1);
    if (const auto model = Model()) model->PlayReelBackward();
  }
  // Must come last, since both the branches above and RotateReelHandle measure against the old
  // distance.
  fPrevDist = Fish::m_fVirDist;
}

void GameReelUICtrl::PressReelAndFightTime() {
  if (!IsFight()) return;
  // Both counters count calls, not seconds; the pressed ones are a part of the whole.
  ++Fish::m_iFightTime;
  if (bReelOnPress) ++Fish::m_iPressTime;
}

// --- Who lets go for a while is shown how to go on

void GameReelUICtrl::RestartReelHint() {
  constexpr int experienced = 12;
  // Outside the teaching mode a player with fewer than 12 catches sees the hint almost at once.
  const bool isSoon = !zq_UserInfo::BoolAOrBTeach() && zq_UserInfo::UserData()->m_nCatchCnt < experienced;
  fReelHintTimer = fReelHintTimer_Original = isSoon ? 0.05F : 0.5F;
}

void GameReelUICtrl::GameFightingPressReelCtrl() {
  if (bReelOnPress) {
    // While the reel is held the hint is cleared and its timer refilled on each call, so the wait
    // counts from the release.
    ClosePlayHint();
    RestartReelHint();
    return;
  }
  using Fight = zq_FightingInfo;
  constexpr int taught = 3;
  if (zq_UserInfo::UserData()->m_nCatchCnt < taught) return;
  const bool isBeaten = Fish::FishState == DizzyCycle_R;  // and waits to be taken in
  const bool isBusy = Fight::m_fCurStunValue >= Fight::m_fStunMaxDMG || Fish::m_bJumpShowTime ||
                      InGameInfoS::m_bUseStunOk || Fish::m_fCurHP <= 0;
  // A dizzy fish may have no health left, which alone would count as busy, yet the player must
  // still reel it in. So that state overrides the rest.
  if (isBusy && !isBeaten) return;
  ZqUtil::TimerUtil(fReelHintTimer, fReelHintTimer_Original, {}, {this, &GameReelUICtrl::ShowReleaseHint});
}

void GameReelUICtrl::ShowReleaseHint() {
  HandPos->enabled(true);
  m_goLineWidget->active(true);
  m_hintTextBg->localPosition({0, -52, 0});
  // In the combo lesson the bubble is not opened here, but the hand and the line of text still
  // appear.
  if (!Tut_Switch::sm_bTutCombo) {
    m_hintTextBg->active(true);
    m_hintTextBg->Get<TweenScale>()->enabled(true);
  }
  m_ready->node()->active(false);
  m_lblLineDesc->node()->active(true);
  m_lblLineDesc->text(LocalizationFishS::Get("Coilingwheel_teaching"));
}

}  // namespace game
