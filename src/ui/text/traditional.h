// Chinese as it is written in traditional letters.
#pragma once

#include <string>
#include <string_view>

namespace game {

// Knows the letters and words of Config/traditional, which tools/traditional writes.
std::string Traditional(std::string_view simplified);

}  // namespace game
