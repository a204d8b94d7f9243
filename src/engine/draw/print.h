// A label's text as it stands on the screen: its letters, in lines, in interface units.
#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/draw/font.h"
#include "engine/draw/image.h"
#include "engine/widgets.h"

namespace engine::draw {

struct Letter {
  char32_t code = 0;
  std::uint8_t style = Plain;
  bool colored = false;     // by a mark; else it has the label's colour
  std::uint32_t color = 0;  // 0xAABBGGRR
  float x = 0;              // from the line's start
};

struct Print {
  struct Line {
    std::size_t first = 0, last = 0;
    float width = 0;
  };
  std::vector<Letter> letters;
  std::vector<Line> lines;
  Vec2 box{0};   // into which it was laid
  Vec2 size{0};  // of the printed text
  int font = 0;  // after shrinking
  float pitch = 0;

  // The lower left corner of the printed text in the label's own space.
  Vec2 CornerIn(const Label& label) const;

  // Its picture, kept until it has to look different.
  struct Look {
    std::uint32_t color = 0, top = 0, bottom = 0, effectColor = 0;
    LabelEffect effect = LabelEffect::None;
    Vec2 distance{0};
    bool isStrong = false;  // thicker letters, into which an outline eats less
    Align align = Align::Center;
    float scale = 0;  // pixels a unit
    Turn turn;
    bool operator==(const Look&) const = default;
  };
  struct Drawn {
    Look look;
    ImagePtr image;
    int margin = 0;  // around the printed text, for effects and letters that lean out
  };
  const Drawn& Draw(Font& face, const Look& look) const;

  struct Wish {
    std::string_view text;
    int font;
    Vec2 spacing, box;
    Overflow overflow;
    bool marks;
  };
  static Print Of(Font& face, const Wish& wish);

 private:
  mutable Drawn m_drawn;
};

}  // namespace engine::draw
