/*
 * Shows why the line would have broken, then sets the fight back to values it can go on from.
 * Explain notes the reason and the time, fills in the texts and starts two routines: CountDown
 * holds back the closing button, and PlayTension acts out a tension break on the real bar.
 * CloseHint ends both, restores the display, corrects the fight's start time and resumes the
 * round.
 */
#include "tutorial/TutNew_Protect.h"

#include <algorithm>

#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/CameraSubst.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(TutNew_Protect, Component)

using Why = TargetFishing::LineBreak;
using LocalText = LocalizationFishS;

void TutNew_Protect::Explain(Why why) {
  m_why = why;
  m_since = Time::game();
  ++TargetFishing::m_iProtectnum;
  const bool isSlack = why == Why::PullLow, isTooTight = why == Why::PullHigh;
  // Whatever is neither too slack nor too tight gets the third text, and below neither arrow nor
  // replay.
  const std::string reason = isSlack ? "_IsTutAngerCtrl02" : isTooTight ? "_IsTutAngerCtrl01" : "_IsTutAngerCtrl03";
  m_hintBgTex->text(LocalText::Get("Breakline_protection"));
  lbl_hitBg_reason->text(LocalText::Get(reason));
  m_hintBgTex_Tut->text(LocalText::Get(reason + "_desc"));
  ShowParts(true);
  m_tut->active(isSlack || isTooTight);
  m_arrowLeft->active(isSlack);
  m_arrowRight->active(isTooTight);
  m_tut->localPosition(isSlack ? Vec3(-291, 38, 0) : Vec3(-9, 43, 0));
  m_tutTex->text(LocalText::Get(isSlack ? "New_Tension_teachingtip_04" : "New_Tension_teachingtip_05"));
  m_tutBg->Get<TweenScale>()->Restart();
  m_closeHint->onClick = {this, &TutNew_Protect::CloseHint};
  start(CountDown());
  if (isSlack || isTooTight) start(PlayTension(isSlack));
}

// Serves both opening and closing. The bar's protection and warning effects are cleared either
// way, so nothing that PlayTension has switched on outlasts the explanation.
void TutNew_Protect::ShowParts(bool isExplaining) {
  CameraSubst::SetFailedBlur(isExplaining);
  m_ward->active(isExplaining);
  if (const auto hp = InGameUICtrlS::GetCtrl_HP()) hp->sprMainPoint->enabled(!isExplaining);
  if (const auto bar = InGameUICtrlS::GetCtrl_Tension()) {
    bar->IsProtect = false;
    bar->m_angleParent->active(!isExplaining);
    bar->m_hintCollider->active(false);
    bar->m_looseDefeat->active(false);
    bar->m_highDefeatLoop->active(false);
  }
}

// Nobody taps it away unread.
Routine TutNew_Protect::CountDown() {
  // The button stays dead for one second, counted in real time, while the label shows a 1.
  m_closeHint->isEnabled(false);
  continueTex->text(LocalText::Get("_IsTutAngerCtrl00_time", {" "}));
  lbl_Digital->text("1");
  lbl_Digital->alpha(1);
  co_await RealSeconds(1);
  lbl_Digital->alpha(0);
  continueTex->text(LocalText::Get("_IsTutAngerCtrl00_ok"));
  m_closeHint->isEnabled(true);
}

Routine TutNew_Protect::PlayTension(bool isSlack) {
  constexpr float step = 0.01F;
  co_await Seconds(2);
  const auto bar = InGameUICtrlS::GetCtrl_Tension();
  if (!bar) co_return;
  bar->IsProtect = true;
  // Starts at the middle and moves a hundredth per frame, down to nearly empty or up to full. That
  // is about fifty frames, so the frame rate decides how long it takes.
  for (float fill = 0.5F; isSlack ? fill > step : fill < 1; fill += isSlack ? -step : step) {
    bar->m_texTension->fill = fill;
    co_await NextFrame();
  }
  const Ref<Node> effect = isSlack ? bar->m_looseDefeat : bar->m_highDefeatLoop;
  effect->active(true);
  co_await Seconds(0.2F);
  effect->active(false);
}

void TutNew_Protect::CloseHint() {
  // The replay has to end before ShowParts resets the bar, or it would go on changing the fill and
  // could light its effect in the resumed fight.
  StopAll();
  ShowParts(false);
  m_tut->active(false);
  // If the fight began at 100 and the text stood from 130 to 140, the start moves to 110 and the
  // fight is still 30 seconds old.
  TargetFishing::m_fHookBeginTime += static_cast<float>(Time::game() - m_since);  // no part of the fight
  GameMainCtrl::Instance->ChangeRule(FSMRule::GameFighting_R);
  if (m_why == Why::BeyondLineLen) {
    const float safe = zq_UserInfo::UserData()->m_nCatchCnt == 0 ? 20 : 30;
    // With a maximum of 20 the fish is put at 16; with 50 it is put at 20 before the first catch
    // and at 30 afterwards.
    TargetFishing::m_fVirDist = std::min(safe, TargetFishing::m_fMaxDist * 0.8F);  // also with a short line
  } else {
    // Tension goes back to six tenths of its full count, away from both ends, so that the same
    // break does not follow at once.
    zq_EquipInfo::m_fCurTensCalc = zq_EquipInfo::m_fTensCount * 0.6F;
  }
  TargetFishing::m_lastLineBreakWhy = Why::None;
}

// With the fight's display; the next fight brings a new one.
void TutNew_Protect::OnHidden() { Destroy(node()); }

}  // namespace game
