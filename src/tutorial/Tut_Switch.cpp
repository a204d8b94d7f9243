/*
 * Tells whether a tutorial holds the player, moves lessons from step to step and ends those that
 * have stalled. The lists hold pointers to the flags, so each check reads their present state.
 * GoOn removes the hand and has WaitToTut run the next step after a short lock.
 */
#include "tutorial/Tut_Switch.h"

#include <algorithm>
#include <array>

#include "boot/PreStart.h"
#include "engine/log.h"
#include "engine/time.h"
#include "tutorial/features/Lesson.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/IView.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

using T = Tut_Switch;

// Those that hold the player until they are over.
constexpr std::array kGuided{&T::sm_bTutOpenAqua,          &T::sm_bTutAquaExtend,  &T::sm_bTutBook,
                             &T::sm_bTutNewChest,          &T::sm_bTutChest,       &T::sm_bTutDaily,
                             &T::sm_bTutEquipLure,         &T::sm_bTutToNextScene, &T::sm_bTutUpgrade,
                             &T::sm_bTutFreeGift,          &T::sm_bTutGetAllBook,  &T::sm_bTutOpenPsFish,
                             &T::sm_bTutEquipChanllenge_1, &T::sm_bTutToName};
// Those that don't.
constexpr std::array kFree{&T::sm_bTutLimitTheShop, &T::sm_bTutEquipTrial, &T::sm_bTutRaceOpen,
                           &T::sm_bTutEquipChanllenge};

bool IsGuided() {
  return std::ranges::any_of(kGuided, [](const bool* flag) { return *flag; });
}

}  // namespace

// The first game counts only in the main scene; a guided lesson counts wherever it runs.
bool Tut_Switch::IsTutMode() { return IsGuided() || (sm_bFirstInGame && UISceneManager::IsInMain()); }

bool Tut_Switch::EndForgotten(bool isAwaited) {
  constexpr float patience = 8;  // longer than a hand waits for what a tap on its target brings
  static float idle = 0;
  const bool isBusy = UIManager::GetTopViewTiny() || !Lesson::IsHandFree() || View_Masks::IsLock();
  // Only an unbroken wait counts: seven idle seconds, one frame with a popup, a hand or a lock,
  // and the count starts again from zero. Unscaled time keeps it running when the game's time is
  // slowed.
  idle = (isAwaited || IsGuided()) && !isBusy ? idle + Time::unscaledDelta() : 0;
  if (idle < patience) return false;
  idle = 0;
  Log::Warning("A lesson has come to nothing at its step " + std::to_string(tutIndex));
  const auto end = [](bool* flag) {
    // Only lessons whose flag is up are ended; End is not called for the others.
    if (*flag) Lesson{*flag}.End();
  };
  std::ranges::for_each(kGuided, end);
  std::ranges::for_each(kFree, end);
  return true;
}

Routine Tut_Switch::WaitToTut(ActionDefault action, float seconds) {
  {
    // The inner braces release the lock before the action runs, so the step does not start with
    // input still blocked by it.
    const InputLock lock;
    co_await Seconds(seconds);
  }
  action();
}

void Tut_Switch::GoOn(bool isRunning, void (*step)()) {
  // A lesson that isn't running must leave the shared hand alone, since it may be pointing for
  // another one.
  if (!isRunning) return;
  PreStart::Instance->CommonMarkDestroy(false);
  PreStart::GoCoroutine(WaitToTut(step, 0.4F));
}

}  // namespace game
