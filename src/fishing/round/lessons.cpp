/*
 * Puts the drag lesson on the round's node at the right catch and finishes it later; its flag is
 * what makes GameMainCtrl and RoundCtrl::Running turn to the lesson.
 */
#include "fishing/round/lessons.h"

#include <utility>

#include "boot/PreStart.h"
#include "fishing/round/FSMManager.h"
#include "player/zq_UserInfo.h"
#include "tutorial/TutDragCtrl.h"
#include "tutorial/Tut_Switch.h"
#include "web/GoUtilS.h"

namespace game {

void ZqUtil::TutSuccessToCtrl() {
  constexpr int catches = 11;
  if (!PreStart::Instance->isOpenTut || GoUtilS::IsSkipTut()) return;
  if (!zq_UserInfo::UserData()->CatchCnt_EqualCtrl(catches)) return;
  Tut_Switch::sm_bTutorialDrag = true;
  const Ref<FSMManager> round = FSMManager::Instance;
  round->tutDragCtrl = round->node()->Add<TutDragCtrl>();
  round->tutDragCtrl->bIsReady = true;
}

void ZqUtil::TutScriptCtrl() {
  // Clears the flag first, so a second call finds nothing to finish.
  if (std::exchange(Tut_Switch::sm_bTutorialDrag, false) && TutDragCtrl::Instance) TutDragCtrl::Instance->Finish();
}

}  // namespace game
