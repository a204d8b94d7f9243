/*
 * Starts the next step of the chest lesson with a delay of 0.2, choosing the routine by the
 * current screen; outside those two screens nothing is started.
 */
#include "tutorial/chests.h"

#include "boot/PreStart.h"
#include "tutorial/Tut_Switch.h"
#include "ui/window/UISceneManager.h"

namespace game {

bool ZqUtil::IsChestLesson() { return Tut_Switch::sm_bTutChest || Tut_Switch::sm_bTutNewChest; }

void ZqUtil::GoOnWithChestLesson() {
  if (!IsChestLesson()) return;
  constexpr float moment = 0.2F;
  if (UISceneManager::IsInGame()) {
    PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutChest_InGame, moment));
  } else if (UISceneManager::IsInMain()) {
    PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutChest_InMain, moment));
  }
}

}  // namespace game
