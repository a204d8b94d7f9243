#include "events/framework/ViewTiny_WelfareMainUImanager.h"

#include "engine/widgets.h"
#include "hub/topbar/ViewInner_CommTops.h"

namespace game {

REGISTER(ViewTiny_WelfareMainUImanager, EventHub)

ViewTiny_WelfareMainUImanager::ViewTiny_WelfareMainUImanager()
    : EventHub(MainUIType::WELDARE, CurrUIView::WelfareUIIntegration) {}

// By itself it tells of the calendar, the first purchase and the bundle, by a tap of the month's card and the present.
EventHub::Turns ViewTiny_WelfareMainUImanager::Wanted(bool comesByItself) const {
  return comesByItself ? Turns{"WelfareIndex", {0, 5, 3}} : Turns{"WelfareIndex2", {1, 4}};
}

}  // namespace game
