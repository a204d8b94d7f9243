/*
 * Keeps the line-distance texts in step with the round and raises an alarm as the distance nears
 * the maximum. In() resets and shows them, Tick() then reads the current distance and writes
 * either the hero's whole number or the ordinary text, and Out() ends the updates. For the
 * ordinary text, StepStyle(), GrowWhileStunned() and Pulse() all change the scale of one label,
 * and a scale of exactly 1 marks it as at rest. Created() must store the label's resting place
 * before anything moves it back there.
 */
#include "fishing/fight/SubCtrl_LineSLength.h"

#include <cmath>

#include "engine/resources.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "fishing/fight/Sub_PosPoin.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/FightLesson.h"
#include "tutorial/Tut_Switch.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(SubCtrl_LineSLength, Component)

namespace {

constexpr Color kYellow{1, 0.922F, 0.016F, 1}, kRed{1, 0, 0, 1};

// Rounds up before formatting, so 12.1 is passed on as 13.
std::string Whole(float distance) { return LocalizationFishS::GetLengthOfLineDistanceInt(std::ceil(distance)); }

}  // namespace

void SubCtrl_LineSLength::Created() { m_vbaseDmgLblPos = m_lblCurrLine->node()->localPosition(); }

void SubCtrl_LineSLength::Init() {
  m_bResetWarning = false;
  m_lblCurrLine->color(White);
  m_eLineStyle = LINE_STYLE::Nil;
}

void SubCtrl_LineSLength::In() {
  node()->localPosition(MainPos);
  enabled(true);
  ResetLineText();
  node()->active(true);
  const bool isHero = zq_ActHeroFishing::isActHero;
  m_lblCurrLine->node()->active(!isHero);
  m_lblMaxLine->node()->active(!isHero);
  m_tmActLine->active(isHero);
  if (zq_UserInfo::UserData()->CatchCnt_EqualCtrl(0) && !GoUtilS::IsSkipTut()) ShowLesson();
  // ResetLineText() leaves the colour alone, so a red or yellow from the last fight is cleared
  // here.
  m_lblCurrLine->color(White);
}

void SubCtrl_LineSLength::ShowLesson() {
  constexpr const char* path = "View/NewTut/NewTut_LineLength";
  // One lesson is made at most, and a missing resource leaves the tutorial switch untouched.
  if (m_lesson || !Resources::Exists(path)) return;
  Tut_Switch::sm_bTutDistance = true;
  const bool isBeside = zq_UserInfo::BoolAOrBTeach();
  m_lesson = Resources::Make(path, isBeside ? node() : InGameUICtrlS::InGameFighting()->panel_HP->node());
  m_lesson->active(true);
  m_lesson->localScale(1);
  m_lesson->localPosition(Vec3(0));
  // Sub_PosPoin::CheckPos() shifts this node sideways to keep the lesson's text on the screen.
  SubCtrl_HpSDamage::Instance->m_subPosPointer->tran_TipContent = m_lesson->Get<FightLesson>()->text->node()->parent();
}

void SubCtrl_LineSLength::Nooperation(std::string_view str) { SubCtrl_HpSDamage::Nooperation(str); }

void SubCtrl_LineSLength::ResetLineText() {
  m_fShakeAngleX = m_fShakeAngleY = 0;
  // Running tweens are stopped first, or they would go on changing the scale and position set
  // below.
  Tween::KillAll(m_lblCurrLine->node());
  Scale(1);
  m_lblCurrLine->node()->localPosition(m_vbaseDmgLblPos);
  const float distance = GameLureCtrl::Instance ? GameLureCtrl::Instance->m_fVirtualDist : 0;
  m_lblCurrLine->text(LocalizationFishS::GetLengthOfLineDis(distance));
  m_lblActCurrLine->text(Whole(distance));
  m_lblMaxLine->text(LocalizationFishS::GetLengthOfLineDis(TargetFishing::m_fMaxDist));
  m_lblActMaxLine->text(Whole(TargetFishing::m_fMaxDist));
  for (const Ref<Label>& whole : {m_lblMaxLine, m_lblActMaxLine}) ZqUtil::SetTextEffect(whole, false, true, false);
  m_eLineStyle = LINE_STYLE::Nil;
}

void SubCtrl_LineSLength::Out() {
  enabled(false);
  m_eLineStyle = LINE_STYLE::Nil;
  m_lblCurrLine->text(m_lblMaxLine->text());
}

void SubCtrl_LineSLength::Tick() {
  const float distance = TargetFishing::m_fVirDist;
  constexpr int learning = 2;  // catches in which the colour tells a beginner where the line goes
  // The colour changes only when the distance does: from 30 to 31 it turns red, back to 30 white.
  // Warn() runs later in the frame and can overrule it.
  if (zq_UserInfo::UserData()->m_nCatchCnt <= learning && distance != _fCurrDist) {
    m_lblCurrLine->color(distance > _fCurrDist ? kRed : White);
  }
  _fCurrDist = distance;
  if (_fCurrDist <= 0) return;
  if (zq_ActHeroFishing::isActHero) {
    ShowForHero();
  } else {
    m_lblCurrLine->text(LocalizationFishS::GetLengthOfLineDis(_fCurrDist));
    StepStyle();
    if (zq_EquipInfo::GetCurProp(zq_PropType::PT_Line)) Warn();
  }
  // The maximum grows only after Warn() has used the old one. At 52 against 50 the share left is
  // -0.04, which counts as urgent; then the maximum becomes 52.
  TargetFishing::m_fMaxDist = std::max(TargetFishing::m_fMaxDist, _fCurrDist);
}

void SubCtrl_LineSLength::ShowForHero() {
  // Uses the same rounding as the text, so the place suits the digits shown: 99.2 reads 100 and
  // moves to x = 10.
  m_tmActLine->localPosition({std::ceil(_fCurrDist) < 100 ? -10 : 10, 26, 0});
  m_lblActCurrLine->text(Whole(_fCurrDist));
}

// --- When little line is left

void SubCtrl_LineSLength::Warn() {
  GrowWhileStunned();
  const float whole = TargetFishing::m_fMaxDist;
  // With a maximum of 50, a distance of 42 leaves 0.16 and gives yellow, while 46 leaves 0.08 and
  // gives red with the alarm. A maximum of zero counts as plenty left and avoids the division.
  const float left = whole > 0 ? (whole - _fCurrDist) / whole : 1;
  const Ref<Node> alarm = m_sprScreenAnim->node();
  if (left > 0.2F) {
    // The calm state is set once after each warning; later calm frames return here, so colours set
    // elsewhere survive.
    if (m_bResetWarning) return;
    m_bResetWarning = true;
    m_lblCurrLine->color(White);
    m_sprScreenAnim->Stop();
    alarm->active(false);
    return;
  }
  m_bResetWarning = false;
  if (left == 0.2F) return;
  const bool isUrgent = left <= 0.1F;
  m_lblCurrLine->color(isUrgent ? kRed : kYellow);
  alarm->active(isUrgent);
  if (isUrgent) m_sprScreenAnim->Start();
  // Only a label at exactly normal size starts a pulse, so pulses don't pile up and the enlarged
  // styles aren't disturbed. The beat repeats once the label is back at 1.
  if (m_lblCurrLine->node()->localScale().x == 1) start(Pulse());
}

void SubCtrl_LineSLength::GrowWhileStunned() {
  if (TargetFishing::FishState != FSMRule::StunCycle_R || !GameReelUICtrl::Instance->bReelOnPress) return;
  const Vec3 scale = m_lblCurrLine->node()->localScale();
  // Each frame aims 0.2 beyond the present size, so the label keeps growing while the reel is
  // held; from 2 on, the target stays at 2.
  Tween::Scale(m_lblCurrLine->node(), scale.x >= 2 ? Vec3(2) : scale + Vec3(0.2F, 0.2F, 0), 0.2F);
}

Routine SubCtrl_LineSLength::Pulse() {
  Tween::Scale(m_lblCurrLine->node(), {1.2F, 1.2F, 1}, 0.2F);
  co_await Seconds(0.2F);
  Tween::Scale(m_lblCurrLine->node(), 1, 0.2F);
}

// --- How the number behaves

void SubCtrl_LineSLength::Scale(float scale) { m_lblCurrLine->node()->localScale(scale); }

void SubCtrl_LineSLength::PullBack() {
  const Ref<Node> label = m_lblCurrLine->node();
  // Covers a share of the remaining way each frame, 0.26 of it at 0.02 seconds, so the label slows
  // as it nears its place.
  label->localPosition(Math::Lerp(label->localPosition(), m_vbaseDmgLblPos, 13 * Time::delta()));
}

void SubCtrl_LineSLength::StepStyle() {
  const Ref<Node> label = m_lblCurrLine->node();
  const float passed = Time::delta();
  const auto grow = [&](float speed) {
    label->localScale(label->localScale() + Vec3(speed * passed));
    return label->localScale().x;
  };
  // Up leads to Down and Down to Shake by themselves. Shake lasts until the style is set from
  // elsewhere; End then shrinks the label and finishes in Nil. From a scale of 1, Up takes about
  // 0.11 seconds to reach 7, and Down about 0.08 to reach 3.5.
  switch (m_eLineStyle) {
    case LINE_STYLE::Nil:
      return;
    case LINE_STYLE::Up:
      if (TargetFishing::m_bJump) return;
      if (grow(54) > 7) {
        label->localScale({7, 7, 1});
        m_eLineStyle = LINE_STYLE::Down;
      }
      return PullBack();
    case LINE_STYLE::Down:
      if (grow(-45) >= 3.5F) return;
      label->localScale({3.5F, 3.5F, 1});
      m_fShakeAngleX = m_fShakeAngleY = 0;
      m_eLineStyle = LINE_STYLE::Shake;
      return;
    case LINE_STYLE::Shake:
      m_fShakeAngleX += 45 * passed;
      m_fShakeAngleY += 18 * passed;
      label->localPosition({2.11F * std::sin(m_fShakeAngleX), 0.51F * std::cos(m_fShakeAngleY), m_vbaseDmgLblPos.z});
      return;
    case LINE_STYLE::End:
      if (grow(-10) >= 1) return PullBack();
      // The exact 1 matters, because Warn() compares the scale with it before starting a pulse.
      Scale(1);
      m_fShakeAngleX = m_fShakeAngleY = 0;
      label->localPosition(m_vbaseDmgLblPos);
      m_eLineStyle = LINE_STYLE::Nil;
      return;
  }
}

}  // namespace game
