#include "events/framework/ViewTiny_WelfareMainUImanager.h"

#include "engine/widgets.h"
#include "events/calendar/SignLandManager.h"
#include "hub/topbar/ViewInner_CommTops.h"

namespace game {

REGISTER(ViewTiny_WelfareMainUImanager, EventHub)

ViewTiny_WelfareMainUImanager::ViewTiny_WelfareMainUImanager() : EventHub(MainUIType::WELDARE) {}

// By itself it tells of the calendar, the first purchase and the bundle, by a tap of the month's card and the present.
// A calendar that has nothing more for today leaves its turn to the cards.
EventHub::Turns ViewTiny_WelfareMainUImanager::Wanted(bool comesByItself) const {
  if (!comesByItself) return {"WelfareIndex2", {1, 4}};
  const bool isSigned = Shows(WelfareRewardUIType::THRITY_DAY_SIGN) && !AllowAddSign::CanSign();
  return {"WelfareIndex", {isSigned ? 1 : 0, 5, 3}};
}

}  // namespace game
