/*
 * Defines the shared Instance and gives the menu's calls bodies that hold just the NOT_BUILT
 * marker; none of them reads its arguments.
 */
#include "hub/UI_HouseMenu.h"

#include "engine/log.h"

namespace game {

Ref<UI_HouseMenu> UI_HouseMenu::Instance;

void UI_HouseMenu::IsShowBagNew(const std::vector<int>&) { NOT_BUILT(); }
void UI_HouseMenu::GiveChatDetails(std::string_view, std::string_view) { NOT_BUILT(); }
void UI_HouseMenu::DailyRedWarnCtrl() { NOT_BUILT(); }
void UI_HouseMenu::SetLiveRewardNum() { NOT_BUILT(); }
void UI_HouseMenu::SetNextOpenFunc() { NOT_BUILT(); }

}  // namespace game
