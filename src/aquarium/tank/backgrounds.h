// Pictures behind the tanks.
#pragma once

#include <string>
#include <string_view>

namespace game {

std::string AquaBgName(std::string_view strAquaId);  // of the main tank when there is none

}  // namespace game
