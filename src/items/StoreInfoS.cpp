#include "items/StoreInfoS.h"

#include "engine/log.h"

namespace game {

std::string StoreInfoS::GetNameColor(std::string_view) { return NOT_BUILT(); }

}  // namespace game
