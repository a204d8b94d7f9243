#include "hub/icons/IBaseIcon.h"

#include "engine/log.h"

namespace game {

REGISTER(IBaseIcon, Component)

void IBaseIcon::Show() { NOT_BUILT(); }
void IBaseIcon::Hide() { NOT_BUILT(); }

}  // namespace game
