#include "core/NotifyCenter.h"

namespace game {

REGISTER(NotifyCenter, Component)

}  // namespace game
