#include "aquarium/screens/ViewTiny_BuyofAqua.h"

#include "engine/log.h"

namespace game {

void ViewTiny_BuyofAqua::Init(std::string_view, UPDATE_WAY, bool) { NOT_BUILT(); }

}  // namespace game
