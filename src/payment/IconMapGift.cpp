/*
 * Registers the icon class, naming IBaseIcon as its base.
 */
#include "payment/IconMapGift.h"

#include "engine/log.h"

namespace game {

REGISTER(IconMapGift, IBaseIcon)

void IconMapGift::RefreshICON() { NOT_BUILT(); }

}  // namespace game
