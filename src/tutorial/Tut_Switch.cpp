#include "tutorial/Tut_Switch.h"

#include "boot/PreStart.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/UISceneManager.h"

namespace game {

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

}  // namespace game
