#include "web/EVT.h"

#include "engine/log.h"

namespace game {

void EVT::Tut(std::string_view, std::string_view) { NOT_BUILT(); }

}  // namespace game
