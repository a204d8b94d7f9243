/*
 * Only registers the window, which adds nothing to IView_Tiny.
 */
#include "payment/orders/ViewTiny_PayResult.h"

namespace game {

REGISTER(ViewTiny_PayResult, IView_Tiny)

}  // namespace game
