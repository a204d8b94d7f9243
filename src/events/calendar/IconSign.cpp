/*
 * Leads from the hub to the thirty-day calendar, with its mark, its presence and its tap all tied
 * to the same tab.
 */
#include "events/calendar/IconSign.h"

#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventHub.h"
#include "events/framework/activities.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(IconSign, HubIcon)

namespace {

constexpr WelfareRewardUIType kCalendar = WelfareRewardUIType::THRITY_DAY_SIGN;
constexpr int kDays = 30;

}  // namespace

bool IconSign::HasNews() const { return ActivityDataManager::HasNews(kCalendar); }
// An id of 0 for the thirty-day calendar hides the icon even if the tab is there.
bool IconSign::IsWanted() const { return ActivityDataManager::HasTab(kCalendar) && ZqUtil::GetSignID(kDays) != 0; }
void IconSign::Enter() { EventHub::Open(kCalendar, "NewPlayerSignIcon"); }

}  // namespace game
