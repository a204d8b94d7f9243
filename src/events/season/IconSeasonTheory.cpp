/*
 * Puts an icon for the season pass on the screen as long as SeasonTheoryCtrl has season data. Its
 * mark is looked at again on two occasions, when the season's red dot event fires and when a new
 * date begins.
 */
#include "events/season/IconSeasonTheory.h"

#include "core/timers/NewDate.h"
#include "events/framework/ActivityDataManager.h"
#include "events/season/SeasonTheoryCtrl.h"
#include "hub/house/UI_HouseMenu.h"
#include "ui/button/ClickDad.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(IconSeasonTheory, HubIcon)

void IconSeasonTheory::OnCreated() {
  HubIcon::OnCreated();
  ActivityDataManager::SeaseonRedDotCtr += {this, &IconSeasonTheory::ShowNews};
  NewDate::Begins() += {this, &IconSeasonTheory::ShowNews};
}

bool IconSeasonTheory::HasNews() const { return SeasonTheoryCtrl::HasNews(); }

bool IconSeasonTheory::IsWanted() const { return static_cast<bool>(SeasonTheoryCtrl::seasonTheoryData()); }

void IconSeasonTheory::Enter() {
  // In the house the menu leads to the pass; elsewhere the window is opened by its name.
  UISceneManager::IsInMain() ? UI_HouseMenu::Instance->SeasonTheoryCtrl(false)
                             : OpenWindows::Visit("ViewTiny_SeasonTheory");
}

}  // namespace game
