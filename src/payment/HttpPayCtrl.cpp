/*
 * Defines the shared Instance, null until OnCreated sets it, and registers the component.
 */
#include "payment/HttpPayCtrl.h"

#include "engine/log.h"

namespace game {

Ref<HttpPayCtrl> HttpPayCtrl::Instance;
REGISTER(HttpPayCtrl, Component)

void HttpPayCtrl::GetChargePointBuyNum() { NOT_BUILT(); }

}  // namespace game
