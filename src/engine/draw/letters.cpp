/*
 * Measures text as a label would lay it out. Of and CornerAfter both build a Print with the
 * label's face and marks: the first lists each letter with its advance, the second turns a byte
 * position into a place in the label's shown text. Plain breaks up opening brackets, so that they
 * don't begin a mark.
 */
#include "engine/letters.h"

#include <algorithm>

#include "engine/draw/print.h"
#include "engine/text.h"

namespace engine {

namespace {

draw::Print PrintOf(const Label& label, std::string_view text, int font) {
  return draw::Print::Of(draw::Font::Get(label.face()), {text, font, {}, {}, Overflow::Free, label.marks()});
}

}  // namespace

std::vector<Letters::Letter> Letters::Of(const Label& label, std::string_view text, int font) {
  const draw::Font& face = draw::Font::Get(label.face());
  std::vector<Letter> letters;
  for (const draw::Letter& letter : PrintOf(label, text, font).letters) {
    letters.push_back({letter.code, static_cast<float>(face.Advance(letter.code, font, letter.style))});
  }
  return letters;
}

std::optional<Vec2> Letters::CornerAfter(const Label& label, std::size_t bytes) {
  const draw::Print& print = *label.print();
  // Laying out just the first bytes counts the letters in them, and that count is the index of the
  // next letter in the label's own print. When no line reaches beyond it, the result is empty.
  const std::size_t index =
      PrintOf(label, std::string_view(label.text()).substr(0, bytes), label.font()).letters.size();
  const auto line = std::ranges::find_if(print.lines, [index](const auto& one) { return index < one.last; });
  if (line == print.lines.end()) return {};
  const Vec2 corner = print.CornerIn(label);
  const float rest = print.size.x - line->width;
  const float indent = label.align() == Align::Left ? 0 : label.align() == Align::Right ? rest : std::floor(rest / 2);
  const float down = static_cast<float>(line - print.lines.begin()) * print.pitch;
  return Vec2(corner.x + indent + print.letters[index].x, corner.y + print.size.y - down);
}

// A carriage return isn't shown, and no mark has one.
std::string Letters::Plain(std::string_view text) { return Text::Replace(text, "[", "[\r"); }

}  // namespace engine
