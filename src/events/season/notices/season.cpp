/*
 * Once LeaveFor runs the callback, the season opens through the house menu in the main scene, and
 * elsewhere as a window taken from the pool.
 */
#include "events/season/notices/season.h"

#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/leaving.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {

void ZqUtil::LeaveForSeason(const char* notice, bool isFirstLook) {
  LeaveFor(notice, [isFirstLook] {
    if (UISceneManager::IsInMain()) return UI_HouseMenu::Instance->SeasonTheoryCtrl(isFirstLook);
    const Ref<IView_Tiny> season = UI_ViewPool::GiveTinyUI("ViewTiny_SeasonTheory");
    // This only stores the flag, so it comes before the window opens.
    season->Call("ShowFirstReward", isFirstLook);
    OpenWindows::Open(season);
  });
}

}  // namespace game
