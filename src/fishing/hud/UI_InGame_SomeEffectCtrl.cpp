/*
 * Shows the prompts and light effects of a fight. The power prompt and the two drag prompts
 * exclude each other: opening a drag prompt hides the power prompt, and closing it brings that
 * back if the reel still allows the jerk. In the drag tutorial the same calls also start and end a
 * lesson that changes the reel and the time scale. The white flash leads by a delayed call to the
 * fish hanging, with a photo in between if one was taken, and Reset cancels that call.
 */
#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"

#include "engine/log.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "handbook/photos/ViewTiny_FishPhotoLanding.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "ui/animator/UI_AnyCommand.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/FitMode.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(UI_InGame_SomeEffectCtrl, Component)

namespace {

constexpr const char* kAfterFlash = "AfterFlash";

void Show(const Ref<ClipPlayer>& prompt) {
  prompt->node()->active(true);
  if (!prompt->isPlaying()) prompt->Start();
}
void Hide(const Ref<ClipPlayer>& prompt) { prompt->node()->active(false); }

void ShowTension(bool show) {
  const Ref<SubCtrl_HpSDamage> hp = InGameUICtrlS::GetCtrl_HP();
  if (hp && hp->m_tension) hp->m_tension->active(show);
}

void Hang() {
  if (const auto fish = FSMManager::GetGameFishCtrl()) fish->ChangeRule(FSMRule::FishHanging_R);
}

// A photo of the catch is shown first.
void AfterFlash() {
  const Ref<GameCameraCtrl> camera = FSMManager::GetGameCameraCtrl();
  const Ptr<Texture> photo = TargetFishing::m_bCameraShootTime && camera ? camera->screenShot : nullptr;
  const Ref<ViewTiny_FishPhotoLanding> window = photo ? SingleView<ViewTiny_FishPhotoLanding>::Instance() : nullptr;
  // Without a photo or its window the fish hangs at once; otherwise the window is given Hang to
  // call. Either way the round does not stop here.
  if (!window) return Hang();
  window->Show(photo, &Hang);
}

}  // namespace

void UI_InGame_SomeEffectCtrl::OnStarted() {
  if (FitMode::eFitOption == zq_FitOption::Aspect_Higher) m_wWhiteBlur->node()->localScale({1.35F, 1, 1});
}

void UI_InGame_SomeEffectCtrl::Reset() {
  m_wWhiteBlur->node()->active(false);
  m_e_TwinkleWhiteScreen->active(false);
  AngerReelLightCtrl(false);  // the reel goes
  // A flash still waiting would otherwise open the photo or hang the fish after the screen has
  // been reset.
  CancelCalls(kAfterFlash);
  UI_AnyCommand::Instance()->Stop();
}

// --- Prompts

void UI_InGame_SomeEffectCtrl::Action_SkillPowerOpen() {
  // These cases also take down a prompt that is already up, where the two checks below merely
  // leave things as they are.
  if (zq_ActHeroFishing::isActHero || Tut_Switch::sm_bTutDistance || Tut_Switch::sm_bTutHP ||
      TargetFishing::m_bJumpShowTime) {
    return Hide(m_popup_SkillPower_Can);
  }
  if (m_popup2X_SkillDragLeft->node()->active() || m_popup2X_SkillDragRight->node()->active()) return;
  if (m_popup_SkillPower_Can->node()->active()) return;  // the tension bar asks for it in each frame
  Show(m_popup_SkillPower_Can);
  const int catches = zq_UserInfo::UserData()->m_nCatchCnt;
  // The hand shows at once in these lessons and at exactly 4 catches. For the rest, below 8
  // catches, it comes after 2 s if the jerk is still open; from 8 on it does not come by itself.
  m_SkillPowerHand->active(Tut_Switch::sm_bTutorialAnger || Tut_Switch::sm_bTutTension || catches == 4);
  if (catches < 8) After(2, {this, &UI_InGame_SomeEffectCtrl::WaitToShowSkillHand});
}

// A beginner who hesitates is shown how.
void UI_InGame_SomeEffectCtrl::WaitToShowSkillHand() {
  if (GameReelUICtrl::Instance && GameReelUICtrl::Instance->bReelJerkUpOpen) m_SkillPowerHand->active(true);
}

void UI_InGame_SomeEffectCtrl::Action_SkillPowerClose() {
  m_skillAnimParent->localPosition({0, -103, 0});
  m_SkillPowerHand->active(false);
  Hide(m_popup_SkillPower_Can);
}

void UI_InGame_SomeEffectCtrl::Action_SkillDragOpen(bool isLeft) {
  // Counted before Lesson reads it. Prompts outside the tutorial count too, and Reset does not
  // clear the number.
  ++_DragNum;
  if (Tut_Switch::sm_bTutorialDrag) Lesson(isLeft);
  Hide(m_popup_SkillPower_Can);  // one way at a time
  Show(isLeft ? m_popup2X_SkillDragLeft : m_popup2X_SkillDragRight);
  const Ref<ISubCtrl_Tension> bar = InGameUICtrlS::GetCtrl_Tension();
  if (bar && bar->m_DragBg) bar->m_DragBg->active(false);
}

void UI_InGame_SomeEffectCtrl::Action_SkillDragClose() {
  if (Tut_Switch::sm_bTutorialDrag) EndLesson();
  // Has to be read before the two are hidden; afterwards it would be false and the power prompt
  // would not return.
  const bool wasShown = m_popup2X_SkillDragLeft->node()->active() || m_popup2X_SkillDragRight->node()->active();
  Hide(m_popup2X_SkillDragLeft);
  Hide(m_popup2X_SkillDragRight);
  if (wasShown && GameReelUICtrl::Instance && GameReelUICtrl::Instance->bReelJerkUpOpen) Action_SkillPowerOpen();
}

void UI_InGame_SomeEffectCtrl::Action_SkillLose() {
  // Drags first: closing them may open the power prompt again, which the second call then takes
  // down.
  Action_SkillDragClose();
  Action_SkillPowerClose();
}

// --- The lesson on drags

void UI_InGame_SomeEffectCtrl::Lesson(bool isLeft) {
  if (const auto bar = InGameUICtrlS::GetCtrl_Tension()) bar->CloseAngerHint();
  ShowTension(false);
  GameReelUICtrl& reel = *GameReelUICtrl::Instance;
  reel.TutAngerHint({0, -200, 0}, LocalizationFishS::Get("Draghook_teaching_03"), false, false);
  (isLeft ? reel.m_leftDragAnim : reel.m_rightDragAnim)->active(true);
  // Pressing is blocked for the lesson, so EndLesson has to run to give it back;
  // Action_SkillDragClose sees to that while the tutorial switch is on.
  reel.CanPressCtrl(false);
  // The first and second prompt can stop time; from the third on the lesson runs without a halt.
  if (_DragNum <= 2) start(WaitTime());
}

void UI_InGame_SomeEffectCtrl::EndLesson() {
  GameReelUICtrl& reel = *GameReelUICtrl::Instance;
  reel.m_leftDragAnim->active(false);
  reel.m_rightDragAnim->active(false);
  reel.CloseHint();
  reel.CanPressCtrl(true);
  ShowTension(true);
}

// The game stands still until the player drags, unless the fish has stopped asking for it.
Routine UI_InGame_SomeEffectCtrl::WaitTime() {
  co_await Seconds(0.5F);
  const bool isAsked = m_popup2X_SkillDragLeft->node()->active() || m_popup2X_SkillDragRight->node()->active();
  // Judged after the half second, not at the start: a prompt closed or a drag done in the meantime
  // gives 1, so time runs on.
  Time::scale(isAsked && !InGameInfoS::m_bUseDargOk ? 0 : 1);
}

// --- Light

void UI_InGame_SomeEffectCtrl::Action_SkillSpeedUp(bool on) {
  // An older run would go on to its last step and hide the blur in the middle of a new one.
  Stop("WaitingWhiteBlur");
  if (on) {
    start(WaitingWhiteBlur(), "WaitingWhiteBlur");
  } else {
    Tween::Alpha(m_wWhiteBlur, 0, 1);
  }
}

Routine UI_InGame_SomeEffectCtrl::WaitingWhiteBlur() {
  Tween::KillAll(m_wWhiteBlur);
  m_wWhiteBlur->alpha(1);
  m_wWhiteBlur->node()->active(true);
  // Full for 0.5 s, fading for 1 s, so the node is switched off after 1.5 s.
  co_await Seconds(0.5F);
  co_await Tween::Alpha(m_wWhiteBlur, 0, 1).ending();
  m_wWhiteBlur->node()->active(false);
}

void UI_InGame_SomeEffectCtrl::AngerReelLightCtrl(bool show) {
  const Ref<Node> light = m_wAngerReelLight->node();
  // Stops an earlier fade before the light is set anew, so that two do not work on the same alpha.
  Tween::KillAll(m_wAngerReelLight);
  light->active(show);
  if (!show) return;
  m_wAngerReelLight->alpha(1);
  Tween::Alpha(m_wAngerReelLight, 0, 1).OnEnd({light, [light] { light->active(false); }});
}

void UI_InGame_SomeEffectCtrl::Action_E_TwinkleWhiteScreen() {
  const bool isPhoto = TargetFishing::m_bCameraShootTime;
  if (isPhoto) VoiceCtrl_UIS::Play(zq_UI_SOUND::CameraShoot);
  UI_AnyCommand::Instance()->PlayAnimation(m_e_TwinkleWhiteScreen, "Nil");
  // Even with no photo and a delay of 0 this goes through After, under the name by which Reset can
  // cancel it.
  After(isPhoto ? 0.15F : 0, &AfterFlash, kAfterFlash);  // whatever becomes of the clip
}

}  // namespace game
