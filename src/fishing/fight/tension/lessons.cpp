// What the tension bars teach beginners, and the bubbles in which they say it.
#include "core/timers/countdowns.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/resources.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "fishing/fight/Sub_DamageFloat.h"
#include "fishing/fight/Sub_PosPoin.h"
#include "fishing/fight/tension/SubCtrl_STension.h"
#include "fishing/fight/tension/TensionBar.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/TargetFishing.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/TutNew_Tension.h"
#include "tutorial/Tut_Switch.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

using LocalText = LocalizationFishS;

// Keeps this text on the screen while the fish's pointer moves.
void KeepInSight(const Ref<Node>& text) {
  // There is one slot for such a text, so the last call wins. Without the HP panel or its pointer
  // nothing happens.
  const auto hp = InGameUICtrlS::GetCtrl_HP();
  if (hp && hp->m_subPosPointer) hp->m_subPosPointer->tran_TipContent = text;
}

// With now false the bubble is rewound but held still; a later enabled(true), as in TutDrag or
// TutAngerHintTop, lets it grow.
void GrowAnew(const Ref<Sprite>& bubble, bool now) {
  const auto growth = bubble->Get<TweenScale>();
  growth->Reset();
  growth->Play();
  growth->enabled(now);
}

void PutInto(const Ref<Node>& node, const Ref<Node>& parent, Vec3 place) {
  // The place, scale and angle are relative to the parent, so the parent is set first.
  node->parent(parent);
  node->localPosition(place);
  node->localScale(1);
  node->localEuler(Vec3(0));
}

}  // namespace

// --- In a fight

void TensionBar::StartLessons() {
  StartProtection();
  // One lesson at a time: while a prefab is up, no second one is made.
  if (!GoUtilS::IsSkipTut() && !NewTut_TensionPrefab) StartTensionLesson();
  if (zq_ActHeroFishing::isWorldBoss) return;
  if (Tut_Switch::sm_bTutorialDrag) KeepInSight(M_tutAngerReleasetext->node());
  // True for the sixth fish alone, and cleared again with any other count.
  Tut_Switch::sm_bTutCombo = zq_UserInfo::UserData()->m_nCatchCnt == 5;
  if (!Tut_Switch::sm_bTutCombo && !Tut_Switch::sm_bTutorialDrag) return;
  const bool isBeside = zq_UserInfo::BoolAOrBTeach();  // else the hints stand below the ring
  if (Sub_DamageFloat::Instance) Sub_DamageFloat::Instance->RiseBelow(isBeside);
  m_tutArrowBg->active(isBeside);
  const auto fight = InGameUICtrlS::InGameFighting();
  // The bubble leaves the bar for the HP panel here, 70 above its origin.
  if (fight && !isBeside) PutInto(M_tutAngerReleaseBg->node(), fight->panel_HP->node(), {0, 70, 0});
}

// Shown up to level 5, and made once: a TutProtect that already exists is kept.
void TensionBar::StartProtection() {
  constexpr int highest = 5;
  const auto user = zq_UserInfo::UserData();
  if (user->m_nLevel() > highest || GoUtilS::IsSkipTut() || TutProtect) return;
  constexpr const char* path = "View/NewTut/NewTut_Protect";
  if (!Resources::Exists(path)) return;
  TutProtect = Resources::Make(path, mTmShake);
  const auto hp = InGameUICtrlS::GetCtrl_HP();
  // With 0 or 1 fish caught and an HP panel present, it goes beside that panel at a height of 400.
  // From the second catch on, or without the panel, it sits at the origin of the shaking frame and
  // moves with it.
  const bool isFirst = user->m_nCatchCnt < 2 && hp;
  PutInto(TutProtect, isFirst ? hp->node()->parent() : mTmShake, {0, isFirst ? 400 : 0, 0});
}

// On tension with the third fish, on anger with the fourth.
void TensionBar::StartTensionLesson() {
  const int catches = zq_UserInfo::UserData()->m_nCatchCnt;
  const bool isTension = catches == 2, isAnger = catches == 3 && !zq_ActHeroFishing::isWorldBoss;
  constexpr const char* path = "View/NewTut/NewTut_Tension";
  // Leaves before anything is made or any flag is set, so a missing resource doesn't leave a
  // lesson marked as running.
  if (!(isTension || isAnger) || !Resources::Exists(path)) return;
  // Both flags are written, so tension and anger are never taught together.
  Tut_Switch::sm_bTutTension = isTension;
  Tut_Switch::sm_bTutorialAnger = isAnger;
  NewTut_TensionPrefab = Resources::Make(path, m_texTension->node());
  const auto lesson = NewTut_TensionPrefab->Get<TutNew_Tension>();
  // PlaceLessonPointer moves this widget and does nothing until it is set.
  m_wTensionWidget = lesson->m_wTensionWidget;
  m_wTensionWidget->node()->active(true);
  NewTut_TensionPrefab->active(true);
  PutInto(NewTut_TensionPrefab, m_texTension->node(), Vec3(0));
  if (zq_ActHeroFishing::isWorldBoss) return;
  lesson->m_goAngerPoint->localScale(1);
  lesson->m_goAngerPoint->localEuler(Vec3(0));
  // The parent is handed over, so the whole bubble is kept in view and not just its text.
  KeepInSight(lesson->text->node()->parent());
}

void TensionBar::PlaceLessonPointer() {
  if (!m_wTensionWidget || !(Tut_Switch::sm_bTutTension || Tut_Switch::sm_bTutorialAnger)) return;
  if (GoUtilS::IsSkipTut() || !(zq_UserInfo::BoolAOrBTeach() || zq_ActHeroFishing::isWorldBoss)) return;
  const float v = TensionValue, rest = 1 - v;
  // Two straight pieces follow the bend of the bar. A tension of 0 gives (-182, -124) and 1 gives
  // (212, -162). At 0.517 the left piece ends at about (19.6, -104) and the right one begins at
  // about (19.5, -104), so the pointer doesn't jump. Change the numbers of both pieces together,
  // or a gap opens there.
  m_wTensionWidget->node()->localPosition(v <= 0.517F ? Vec3(v * 390 - 182, v * 38.684F - 124, 0)
                                                      : Vec3(212 - rest * 398.55F, rest * 120.082F - 162, 0));
}

void TensionBar::ComboHint() {
  // Once the line has broken for some reason, the bubble goes away.
  M_tutAngerReleaseBg->node()->active(TargetFishing::m_lastLineBreakWhy == TargetFishing::LineBreak::None);
  KeepInSight(M_tutAngerReleaseBg->node());
  M_tutAngerReleaseBg->Get<TweenScale>()->enabled(true);
  const bool isHeld = GameReelUICtrl::Instance->bReelOnPress;
  const char* key = "Tips_DoubleHit_1";
  if (!isHeld) {
    // Letting go starts the count again: 0.6 s held, a release and another 0.6 s still show the
    // second text, not the third.
    comobPressTime = 0;
  } else if (zq_FightingInfo::m_fCurStunValue >= zq_FightingInfo::m_fStunMaxDMG) {
    // A full gauge comes before the time held, and the count stands still meanwhile.
    key = "Tips_DoubleHit_4";
  } else {
    comobPressTime += Time::delta();
    key = comobPressTime < 1 ? "Tips_DoubleHit_2" : "Tips_DoubleHit_3";
  }
  M_tutAngerReleasetext->text(LocalText::Get(key));
}

// --- Hints that the lessons ask for

void TensionBar::TutDrag(std::string_view str, int width) {
  constexpr float longer = 410, edge = 20;  // other languages need more room
  M_tutAngerReleaseBg->node()->active(true);
  if (Tut_Switch::sm_bTutorialDrag) KeepInSight(M_tutAngerReleaseBg->node());
  M_tutAngerReleaseBg->Get<TweenScale>()->enabled(true);
  // A width of 300 in Chinese leaves 280 for the text; elsewhere the width passed in is ignored
  // and the text gets 390.
  M_tutAngerReleaseBg->width(IsChinese() ? static_cast<float>(width) : longer);
  M_tutAngerReleasetext->width(M_tutAngerReleaseBg->width() - edge);
  M_tutAngerReleasetext->text(LocalText::Get(str));
}

// The text is taken as a string of its own, since the routine reads it only after the first wait,
// when the caller's may be gone.
Routine TensionBar::DragHintTeaching(std::string str, int width) {
  co_await Seconds(1.6F);
  TutDrag(str, width);
  co_await Seconds(3.5F);
  // The bubble has already grown for the first text, so it is rewound to grow again for the
  // second. It is still open when the routine ends; CloseAngerHint puts it away.
  GrowAnew(M_tutAngerReleaseBg, true);
  TutDrag("Draghook_teaching_02", 300);
  co_await Seconds(0.5F);
}

void TensionBar::TutAngerHintTop(Vec3 pos, bool mid, bool rightTop, bool bottomRight, int width, std::string_view str) {
  // The three parts are set outright, on or off, so none is left over from an earlier hint.
  m_mid->active(mid);
  m_rightTop->active(rightTop);
  m_bottomRight->active(bottomRight);
  m_angerHintBg->node()->active(true);
  m_angerHintBg->node()->localPosition(pos);
  m_angerHintBg->width(static_cast<float>(width));
  m_angerHintBg->Get<TweenScale>()->enabled(true);
  m_angerHintLbl->text(LocalText::Get(str));
}

void TensionBar::CloseAngerHint() {
  // The last node belongs to the SubCtrl_STension instance, whichever bar runs this.
  for (const Ref<Node>& part : {m_mid, m_rightTop, m_bottomRight, m_angerHintBg->node(), M_tutAngerReleaseBg->node(),
                                m_skillBg, SubCtrl_STension::Instance()->m_followParent}) {
    part->active(false);
  }
  // Rewound and held, so that the next hint grows from the start instead of appearing at full
  // size.
  GrowAnew(M_tutAngerReleaseBg, false);
  GrowAnew(m_angerHintBg, false);
}

// Only raises IsNext after two seconds; whoever waits for the lesson to go on has to look at that
// flag.
Routine TensionBar::WaitTutAngerRelease() {
  co_await Seconds(2);
  IsNext = true;
}

void TensionBar::TutFollowSpan(bool isDown) { Dip(isDown, 5); }

void TensionBar::AngerPosColorCtrl(bool b) {
  // Stopped in both cases: a second loop would fight over the sprite, and a loop left running
  // would paint over the plain one.
  Stop("AngerPosColor");
  if (b) {
    start(AngerPosColor(), "AngerPosColor");
  } else {
    m_TensionAngerPos->sprite = zq_CommonValue::ANGERPOS;
  }
}

Routine TensionBar::AngerPosColor() {
  const auto& colors = zq_CommonValue::ArrTensionColor;
  // Has no end of its own and runs until AngerPosColorCtrl stops it. With three colors the order
  // is 1, 2, 0, 1; the list must not be empty, as its size is the divisor.
  for (std::size_t i = 1;; ++i) {
    m_TensionAngerPos->sprite = colors[i % colors.size()];
    co_await Seconds(0.2F);
  }
}

void TensionBar::JudgePowerZoneValue_TutTwo(bool isMax, bool isShow) {
  m_TensionAngerPos->node()->active(true);
  // Without a lesson to show, the zone goes back to the usual reckoning of a fight.
  if (!isShow) return JudgePowerZoneValue();
  m_AngerMark->active(true);
  // Only the upper end has a fixed place for the mark; for the other case it stays where it was.
  if (isMax) m_AngerMark->localPosition({166.2F, -17.2F, 0});
  m_TensionAngerPos->fillInverted = isMax;
  m_TensionAngerPos->fill(isMax ? 0.1F : 0.2F);
  m_TensionAngerPos->depth(isMax ? 3 : 5);
  AngerPosColorCtrl(true);
}

}  // namespace game
