#include "tutorial/Tut_Switch.h"

#include "boot/PreStart.h"
#include "engine/log.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

// Of a lesson that isn't there yet: the popup queue goes on, if it waits for one.
void PassOver(bool& flag) {
  flag = false;
  const QueueType shown = ViewQueue::CurrentQueueType();
  if (shown == QueueType::Tutorial || shown == QueueType::TutRace) ViewQueue::End_ChangeExecute();
}

}  // namespace

bool Tut_Switch::IsTutMode() {
  return sm_bTutOpenAqua || sm_bTutAquaExtend || sm_bTutBook || sm_bTutNewChest || sm_bTutChest || sm_bTutDaily ||
         sm_bTutEquipLure || sm_bTutToNextScene || sm_bTutUpgrade || sm_bTutFreeGift || sm_bTutGetAllBook ||
         sm_bTutOpenPsFish || sm_bTutEquipChanllenge_1 || sm_bTutToName ||
         (sm_bFirstInGame && UISceneManager::IsInMain());
}

Routine Tut_Switch::WaitToTut(ActionDefault action, float seconds) {
  {
    const InputLock lock;
    co_await Seconds(seconds);
  }
  action();
}

void Tut_Switch::GoOn(bool isRunning, void (*step)()) {
  if (!isRunning) return;
  PreStart::Instance->CommonMarkDestroy(false);
  PreStart::GoCoroutine(WaitToTut(step, 0.4F));
}

void Tut_Switch::TutEquipLure() {
  NOT_BUILT();
  sm_bTutEquipLure = false;
}

void Tut_Switch::TutEquipTrial() {
  NOT_BUILT();
  PassOver(sm_bTutEquipTrial);
}

void Tut_Switch::TutUpgrade() {
  NOT_BUILT();
  PassOver(sm_bTutUpgrade);
}

void Tut_Switch::TutOpenRace() {
  NOT_BUILT();
  PassOver(sm_bTutRaceOpen);
}

void Tut_Switch::TutLimitTheShop() {
  NOT_BUILT();
  PassOver(sm_bTutLimitTheShop);
}

void Tut_Switch::TutBook() { NOT_BUILT(); }
void Tut_Switch::TutOpenAqua() { NOT_BUILT(); }
void Tut_Switch::TutChest_InGame() { NOT_BUILT(); }
void Tut_Switch::TutChest_InMain() { NOT_BUILT(); }

void Tut_Switch::TutToNextScene() {
  NOT_BUILT();
  PassOver(sm_bTutToNextScene);
}

void Tut_Switch::TutToName() {
  NOT_BUILT();
  PassOver(sm_bTutToName);
}

}  // namespace game
