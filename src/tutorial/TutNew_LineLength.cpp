/*
 * Guides the player by the fish's distance while the reel is held, and asks for the reel in
 * changing words once it has been let go. Begin sets the first text, and Teach leaves the asking
 * to AskToPress.
 */
#include "tutorial/TutNew_LineLength.h"

#include <array>

#include "engine/time.h"
#include "engine/widgets.h"
#include "fishing/fight/SubCtrl_LineSLength.h"
#include "fishing/round/TargetFishing.h"
#include "tutorial/Tut_Switch.h"

namespace game {

REGISTER(TutNew_LineLength, FightLesson)

void TutNew_LineLength::Begin() {
  m_FlickerYellow->node()->active(arrow->node()->activeSelf());
  SubCtrl_LineSLength::Nooperation("");
  Say("_KeepTakeOver", Look::Green);
  Pop();
}

void TutNew_LineLength::Teach(bool isHeld) {
  if (!Tut_Switch::sm_bTutDistance) return;
  m_judged -= Time::delta();
  // Red comes only after a first press has ended; a player who has not pressed yet still sees
  // yellow.
  const bool isComing = isHeld || !m_hasPressed;
  m_FlickerYellow->color(isComing ? Color(1, 0.82F, 0.24F, 1) : Color(1, 0.125F, 0, 1));
  if (!isHeld) {
    if (m_hasPressed) AskToPress();
    return;
  }
  m_hasPressed = true;
  // Lets the next release ask at once instead of waiting out the old three seconds.
  m_asked = 0;
  const float distance = TargetFishing::m_fVirDist;
  if (distance > 17) {
    Say("_TutLine01_01", Look::Green);
  } else if (distance > 15) {
    Say("_KeepPressing", Look::Green);
  } else {
    Say(distance > 12 ? "_NewTutLine03" : "_NewTutLine04", Look::Near);
  }
  if (m_judged > 0) return;
  m_judged = 1.1F;
  Pop();
}

void TutNew_LineLength::AskToPress() {
  constexpr std::array ways{"_NewTutLine05", "_FishRunLong", "_NewTutPress"};
  constexpr float each = 3;
  SubCtrl_LineSLength::Nooperation("");
  // A long release goes through texts 0, 1, 2 and 0 again, three seconds each; m_ask outlives a
  // press, so the next release goes on with the next text.
  if (m_asked <= 0) {
    m_asked = each;
    Say(ways[m_ask], Look::Red);
    m_ask = (m_ask + 1) % ways.size();
  }
  m_asked -= Time::delta();
}

}  // namespace game
