// The letters of a label, for pictures that stand among them.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/widgets.h"

namespace engine {

struct Letters {
  struct Letter {
    char32_t code;
    float width;  // as far as the next one, without the label's spacing
  };
  // What a text would show in this label at a font size, without its marks.
  static std::vector<Letter> Of(const Label& label, std::string_view text, int font);
  // The upper left corner of the letter that follows so many bytes of the label's text, in the label's own space. None
  // where the label has cut its text off before.
  static std::optional<Vec2> CornerAfter(const Label& label, std::size_t bytes);
  // A piece of a label's text that a player wrote: its brackets are no marks and are shown as they stand.
  static std::string Plain(std::string_view text);
};

}  // namespace engine
