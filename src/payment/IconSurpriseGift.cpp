/*
 * Registers the icon class, naming IBaseIcon as its base.
 */
#include "payment/IconSurpriseGift.h"

#include "engine/log.h"

namespace game {

REGISTER(IconSurpriseGift, IBaseIcon)

void IconSurpriseGift::RefreshICON() { NOT_BUILT(); }

}  // namespace game
