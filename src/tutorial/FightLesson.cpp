/*
 * Carries what the lessons of a fight share. While the bubble shows, the fight's large words are
 * moved out of sight; `OnHidden` brings them back and destroys the bubble. `Tick` first teaches
 * and then counts presses, so when two short ones are counted, `TeachHolding` takes over from the
 * subclass's `Teach` in the next frame, until holding is learned. Subclasses start in `Begin`,
 * after the layout is set, and speak through `Say`.
 */
#include "tutorial/FightLesson.h"

#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/fight/Sub_DamageFloat.h"
#include "fishing/fight/messages/SubCtrl_ComSbo.h"
#include "fishing/fight/messages/texts.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(FightLesson, Component)

namespace {

// The fight's large words would stand where the lesson does.
void PutWordsAway(bool away) {
  constexpr float outOfSight = 8000;
  const Ref<ViewTiny_InGameFighting> fight = InGameUICtrlS::InGameFighting();
  const Ref<SubCtrl_ComSbo> words = fight ? fight->node()->Below<SubCtrl_ComSbo>(Node::Inactive) : nullptr;
  if (!words) return;
  for (const Ref<Node>& text : {words->subCtrlLongRunAnim->node(), words->subCtrlDeadAnim->node()}) {
    const Vec3 place = text->localPosition();
    const bool isAway = place.y > outOfSight / 2;  // the fight may have got new ones meanwhile
    // The move is relative, so a text that already is where it belongs must be left alone, or it
    // would be shifted twice.
    if (isAway != away) text->localPosition(place + Vec3(0, away ? outOfSight : -outOfSight, 0));
  }
}

}  // namespace

void FightLesson::OnShown() {
  PutWordsAway(true);
  const bool isBeside = zq_UserInfo::BoolAOrBTeach();  // its bar; else in the middle of the screen
  arrow->node()->active(isBeside);
  if (!isBeside) box->node()->parent()->localPosition(Vec3(0));
  if (Sub_DamageFloat::Instance) Sub_DamageFloat::Instance->RiseBelow(isBeside);
  Begin();
}

void FightLesson::OnHidden() {
  PutWordsAway(false);
  Destroy(node());
}

void FightLesson::Tick() {
  if (GameMainCtrl::Instance->GetCtrl_R() != FSMRule::GameFighting_R) return;
  const bool isHeld = GameReelUICtrl::Instance->bReelOnPress;
  if (m_isHoldingTaught) {
    TeachHolding(isHeld);
  } else {
    Teach(isHeld);
  }
  CountPresses(isHeld);
}

void FightLesson::Say(std::string_view key, Look look) {
  struct Drawn {
    const char *arrow, *box;
    Color boxColor, textColor;
  };
  constexpr Color gold{1, 0.827F, 0, 1}, red{1, 0.125F, 0, 1}, dark{0.2F, 0.2F, 0.2F, 1};
  // Dialog_Small is green, Dialog_Red white.
  constexpr Drawn looks[] = {{"NewArrow_Green", "Dialog_Small", White, White},
                             {"NewArrow_Green", "Dialog_Small", White, dark},
                             {"NewArrow_Green", "Dialog_Red", gold, dark},
                             {"NewArrow_Red", "Dialog_Red", red, White}};
  // `look` is the index, so the table must keep the order of the enum.
  const Drawn& drawn = looks[static_cast<std::size_t>(look)];
  text->text(LocalizationFishS::Get(key));
  text->color(drawn.textColor);
  arrow->sprite = drawn.arrow;
  box->sprite = drawn.box;
  box->color(drawn.boxColor);
}

void FightLesson::Pop() {
  if (const Ref<TweenScale> growth = box->Get<TweenScale>()) growth->Restart();
}

void FightLesson::CountPresses(bool isHeld) {
  constexpr int watched = 2;
  constexpr float least = 1;
  if (m_presses == watched) return;
  if (isHeld) {
    m_press += Time::delta();
  } else if (m_press > 0) {
    // A press counts when it ends. Presses of 0.4 and 0.7 seconds bring the lesson on holding, 0.4
    // and 1.5 don't, and after two the counting stops for good.
    ++m_presses;
    if (m_press < least) ++m_shortPresses;
    m_press = 0;
    m_isHoldingTaught = m_shortPresses == watched;
  }
}

void FightLesson::TeachHolding(bool isHeld) {
  constexpr float shortest = 1, enough = 3;
  constexpr int half = 30, whole = 60;  // frames of a blink
  if (isHeld) m_held += Time::delta();
  if (m_held < shortest) {
    Say("_NewTutPressOne", Look::Red);
    if (isHeld) return;
    // Let go too early, he starts again from 0: twice 0.6 seconds doesn't make the one second
    // needed.
    m_held = 0;
    m_blink = (m_blink + 1) % whole;
    // Black in frames 1 to 29 of 60; in the others it stays white, as `Say` has just set it.
    if (m_blink > 0 && m_blink < half) text->color({0, 0, 0, 1});
  } else if (isHeld && m_held < enough) {
    Say("_NewTutPressTwo", Look::Green);
  } else {
    // Reached after 3 seconds of holding, or by letting go after at least 1. As `CountPresses` has
    // stopped by then, this part doesn't come back.
    text->color(White);
    m_isHoldingTaught = false;
  }
}

}  // namespace game
