#include "shop/ActivityInfo.h"

namespace game {

REGISTER(ActivityInfo, Component)

}  // namespace game
