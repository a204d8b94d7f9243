// What can be a player's name. The game tests it before it asks, the server when it is asked.
#pragma once

#include <algorithm>
#include <string>
#include <string_view>

#include "engine/text.h"

namespace game {

struct NameRules {
  static constexpr int Shortest = 4, Longest = 12;
  static constexpr int Free = 2;  // so many names cost nothing
  static constexpr std::u32string_view Forbidden = U" !\"#$%&'()*+,-.:;<=>?@[]^_`~·×—―‘’“”•…。《》！，：；？￥";

  // A Chinese character counts as two.
  static int Length(std::string_view name) {
    int length = 0;
    for (const char16_t c : engine::Text::ToUtf16(name)) length += c >= 0x4E00 && c <= 0x9FA5 ? 2 : 1;
    return length;
  }
  // The first character that can't be in a name, or nothing.
  static std::string ForbiddenIn(std::string_view name) {
    const std::u32string characters = engine::Text::ToUtf32(name);
    const std::size_t found = characters.find_first_of(Forbidden);
    return found == characters.npos ? "" : engine::Text::FromUtf32({&characters[found], 1});
  }
};

}  // namespace game
