/*
 * Holds the fight still while a beginner reads a prompt. Show places the texts and pauses fish and
 * rod, Tick keeps the line distance below its end, and Exit resumes both, resets the tension and
 * returns the round to GameFighting_R. Show needs a living fighting view, since it takes its
 * position from there.
 */
#include "fishing/hud/ProtectSPlayer3.h"

#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ProtectSPlayer3, Component)

namespace {

constexpr float kFade = 0.2F;
constexpr float kFarthest = 81.1F, kBackAt = 80.6F;  // the line must not end while the player reads

}  // namespace

Ref<ProtectSPlayer3> ProtectSPlayer3::Instance() {
  static Ref<ProtectSPlayer3> instance;
  if (!instance) instance = UI_ViewPool::GetCommonUI<ProtectSPlayer3>("ProtectSPlayer3", UISceneManager::IViewScene());
  return instance;
}

void ProtectSPlayer3::Show(LeftOrRight leftOrRight) {
  node()->position(InGameUICtrlS::InGameFighting()->m_tmProtectContainer->position());
  const bool press = leftOrRight == LeftOrRight::Left;
  m_tmtBlueArrow->localPosition(press ? Vec3(-437, 47, 0) : Vec3(13, 45, 0));
  m_sprMainBG->localPosition(press ? Vec3(-436, -35, 0) : Vec3(14, -35, 0));
  m_lblMainText->key(press ? "_PleasePressReel" : "_PleaseLoosenReel");
  m_isShown = true;
  node()->active(true);
  // A fade left over from Exit would hide the node at its end, even if the prompt has been shown
  // again within those 0.2 s.
  Tween::KillAll(m_widget);
  Tween::Alpha(m_widget, 1, kFade).From(0);
  GameFishCtrl::Instance->IsPauseForBeginner = true;
  GameFishCtrl::Instance->Pause();
  GameRodCtrl::Instance->Pause();
}

void ProtectSPlayer3::Tick() {
  // A distance of 81.3 drops to 80.6, half a unit under the limit, and can grow again from there.
  if (m_isShown && TargetFishing::m_fVirDist >= kFarthest) TargetFishing::m_fVirDist = kBackAt;
}

void ProtectSPlayer3::Exit() {
  m_isShown = false;
  Tween::KillAll(m_widget);
  Tween::Alpha(m_widget, 0, kFade).OnEnd({this, [this] { node()->active(false); }});
  GameFishCtrl::Instance->IsPauseForBeginner = false;
  GameFishCtrl::Instance->ResumeWithOutJump();
  GameRodCtrl::Instance->Resume();
  using Equip = zq_EquipInfo;
  // Both tests need the old rate, so they come before it is set to 0.5. With a count of 100, a
  // rate of 0.02 gives 30 and a rate of 0.97 gives 80; between the limits the calculated value
  // stays as it was.
  if (Equip::m_fCurTensRate <= 0.03F) Equip::m_fCurTensCalc = Equip::m_fTensCount * 0.3F;
  if (Equip::m_fCurTensRate >= 0.96F) Equip::m_fCurTensCalc = Equip::m_fTensCount * 0.8F;
  Equip::m_fCurTensRate = 0.5F;
  if (const auto bar = InGameUICtrlS::GetCtrl_Tension()) bar->TensionValueTo(0.5F);
  GameMainCtrl::Instance->ChangeRule(FSMRule::GameFighting_R);
}

}  // namespace game
