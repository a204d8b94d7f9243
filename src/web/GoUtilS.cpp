#include "web/GoUtilS.h"

#include "engine/log.h"

namespace game {

void GoUtilS::ExEvent(std::string_view) { NOT_BUILT(); }

}  // namespace game
