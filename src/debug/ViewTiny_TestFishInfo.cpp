/*
 * Closes the panel and, if an upgrade lesson is due, goes on with it after 0.4 seconds of locked
 * input.
 */
#include "debug/ViewTiny_TestFishInfo.h"

#include "boot/PreStart.h"
#include "engine/widgets.h"
#include "tutorial/Tut_Switch.h"
#include "ui/mask/View_Masks.h"

namespace game {

REGISTER(ViewTiny_TestFishInfo, IView_Tiny)

namespace {

Routine GoOnWithLesson() {
  {
    // The inner block ends the lock before the lesson goes on.
    const InputLock lock;
    co_await Seconds(0.4F);
  }
  Tut_Switch::TutUpgrade();
}

}  // namespace

void ViewTiny_TestFishInfo::Out() {
  if (Tut_Switch::sm_bTutUpgrade) PreStart::GoCoroutine(GoOnWithLesson());
  IView_Tiny::Out();
}

}  // namespace game
