/*
 * A coroutine moves the screen's brightness and whiteness towards a goal, one step a frame. Each
 * request takes the next number, and a running fade stops once its own is no longer the latest.
 */
#include "ui/effects/fades.h"

#include "boot/PreStart.h"
#include "engine/math.h"
#include "engine/time.h"
#include "engine/widgets.h"

namespace game {

namespace {

int latest = 0;

Routine Fade(int number, float seconds, float brightness, float whiteness, ActionDefault act) {
  const auto isThere = [=] { return Screen::brightness() == brightness && Screen::whiteness() == whiteness; };
  do {
    // The share of the full range for this frame: 0.02 seconds of a fade of 2 give 0.01. A
    // duration of zero or less takes the whole way in one step.
    const float step = seconds > 0 ? Time::delta() / seconds : 1;
    Screen::brightness(Math::MoveTowards(Screen::brightness(), brightness, step));
    Screen::whiteness(Math::MoveTowards(Screen::whiteness(), whiteness, step));
    co_await NextFrame();
  } while (number == latest && !isThere());  // two at once would undo each other for ever
  act();
}

}  // namespace

void ZqUtil::UICamerMask(zq_UICamerMaskMode Mode, float m_time, bool isShow, ActionDefault act) {
  const bool isBlack = Mode == zq_UICamerMaskMode::black;
  float brightness = 1, whiteness = 0;
  if (isShow) {
    // Covering changes one of the two values and takes the present state of the other as its goal,
    // so that one stays as it is.
    brightness = isBlack ? 0 : Screen::brightness();
    whiteness = isBlack ? Screen::whiteness() : 1;
  } else if (isBlack) {
    // Coming back starts from full cover, whatever the screen showed before.
    Screen::brightness(0);
  } else {
    Screen::whiteness(1);
  }
  PreStart::GoCoroutine(Fade(++latest, m_time, brightness, whiteness, std::move(act)));
}

}  // namespace game
