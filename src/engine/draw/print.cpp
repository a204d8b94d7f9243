/*
 * Turns a label's text into placed letters and lines. Print::Of reads the text once into letters,
 * taking out the marks in square brackets, and has Break place them at one font size. When they
 * don't fit, the overflow decides whether they run over, lose lines or are placed again at smaller
 * sizes. Break writes into the same Print on each try, so the last try decides what it holds.
 * CornerIn then needs the size that was found.
 */
#include "engine/draw/print.h"

#include <algorithm>

#include "engine/picture.h"

namespace engine::draw {

namespace {

constexpr float Endless = 1e9F;

// One letter of UTF-8; a broken byte reads as U+FFFD.
char32_t Next(std::string_view text, std::size_t& at) {
  // Behind the end it gives 0, which can't continue a letter, so one that breaks off there becomes
  // U+FFFD.
  const auto byte = [&](std::size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0U; };
  const unsigned first = byte(at++);
  if (first < 0x80) return first;
  // Bytes from 0x80 to 0xC1 can't begin a letter and give 0. From 0xF8 on this gives 2, hence the
  // second test below.
  const int more = first >= 0xF0 && first < 0xF8 ? 3 : first >= 0xE0 ? 2 : first >= 0xC2 ? 1 : 0;
  if (!more || first >= 0xF8) return 0xFFFD;
  char32_t code = first & (0x3FU >> more);
  for (int i = 0; i < more; ++i) {
    // Only the first byte has been passed by now, so the next call goes on right behind it: E2 41
    // gives U+FFFD and then A.
    if ((byte(at + static_cast<std::size_t>(i)) & 0xC0) != 0x80) return 0xFFFD;
    code = code << 6 | (byte(at + static_cast<std::size_t>(i)) & 0x3F);
  }
  at += static_cast<std::size_t>(more);
  return code;
}

// Reads marks and keeps what they have switched on.
class Marks {
 public:
  // The length of the mark that begins here, which then holds; 0 when it is none.
  std::size_t Take(std::string_view text) {
    // The longest mark has ten characters: eight hex digits and the brackets.
    const std::size_t end = text.substr(0, 10).find(']');
    if (end == std::string_view::npos) return 0;
    const std::string_view name = text.substr(1, end - 1);
    if (name == "-") {
      if (!m_colors.empty()) m_colors.pop_back();
      return end + 1;
    }
    if (name.size() == 6 || name.size() == 8) {
      const auto color = Color::FromHex(name);
      if (!color) return 0;
      m_colors.push_back(Packed(*color));
      return end + 1;
    }
    const bool ends = name.size() == 2 && name[0] == '/';
    if (!ends && name.size() != 1) return 0;
    const std::size_t kind = std::string_view("biu").find(name.back());
    if (kind == std::string_view::npos) return 0;
    if (!ends) {
      // Counted, since marks may be nested: in [b][b]x[/b]y the y is still bold. A closing mark
      // too many vanishes from the text and changes nothing.
      ++m_open[kind];
    } else if (m_open[kind]) {
      --m_open[kind];
    }
    m_style =
        static_cast<std::uint8_t>((m_open[0] ? Bold : 0) | (m_open[1] ? Italic : 0) | (m_open[2] ? Underlined : 0));
    return end + 1;
  }
  void Put(Letter& letter) const {
    letter.style = m_style;
    letter.colored = !m_colors.empty();
    if (letter.colored) letter.color = m_colors.back();
  }

 private:
  int m_open[3] = {};
  std::uint8_t m_style = Plain;
  std::vector<std::uint32_t> m_colors;
};

bool IsWide(char32_t code) { return code >= 0x2E80 && code != 0xFFFD; }

std::vector<Letter> Read(std::string_view text, bool withMarks) {
  std::vector<Letter> letters;
  // Always enough: a letter takes at least one byte, and the dots that become three letters take
  // three.
  letters.reserve(text.size());
  Marks marks;
  bool isChinese = false;
  for (std::size_t at = 0; at < text.size();) {
    if (withMarks && text[at] == '[') {
      if (const std::size_t length = marks.Take(text.substr(at))) {
        at += length;
        continue;
      }
    }
    const char32_t code = Next(text, at);
    if (code == '\r') continue;
    Letter letter;
    letter.code = code == '\t' ? ' ' : code;
    marks.Put(letter);
    // The face has only the Chinese dots, which hang in the middle of the line.
    const bool isDots = code == U'…' && !isChinese;
    if (isDots) letter.code = '.';
    letters.insert(letters.end(), isDots ? 3 : 1, letter);
    // Spaces and dots leave it as it was, so dots go by the last real letter before them.
    if (code != U'…' && letter.code != ' ') isChinese = IsWide(code);
  }
  return letters;
}

// Must not begin a line.
bool ClosesText(char32_t code) {
  constexpr std::u32string_view closing = U",.!?:;)%，。！？：；、）》」』】”’…";
  return closing.find(code) != std::u32string_view::npos;
}

// Must not end one.
bool OpensText(char32_t code) {
  constexpr std::u32string_view opening = U"(（《「『【“‘";
  return opening.find(code) != std::u32string_view::npos;
}

bool MayBreakBefore(const Letter& before, const Letter& next) {
  // Of several spaces only the last allows a break, so they all stay at the end of the upper line.
  if (before.code == ' ') return next.code != ' ';
  return (IsWide(before.code) || IsWide(next.code)) && !OpensText(before.code) && !ClosesText(next.code) &&
         next.code != ' ';
}

// Breaks the letters into lines. False when a word is wider than a line.
bool Break(Print& print, const Font& face, int size, Vec2 spacing, float width) {
  // Lines, sizes and places are all set anew and the codes stay, so the same letters can be laid
  // out again at another size.
  std::vector<Letter>& letters = print.letters;
  print.lines.clear();
  print.font = size;
  print.size = Vec2(0);
  bool fits = true;
  Print::Line line;
  float x = 0;              // where the next letter begins
  float end = 0;            // of the last letter that is no space
  std::size_t breakAt = 0;  // the last place where the line may end
  float widthThere = 0;
  const auto close = [&](std::size_t last, float lineWidth) {
    line.last = last;
    line.width = lineWidth;
    print.lines.push_back(line);
    print.size.x = std::max(print.size.x, lineWidth);
    line.first = last;
  };
  for (std::size_t i = 0; i < letters.size(); ++i) {
    Letter& letter = letters[i];
    if (letter.code == '\n') {
      close(i, end);
      // The line break itself belongs to neither line.
      line.first = breakAt = i + 1;
      x = end = 0;
      continue;
    }
    if (i > line.first && MayBreakBefore(letters[i - 1], letter)) breakAt = i, widthThere = end;
    const float advance = static_cast<float>(face.Advance(letter.code, size, letter.style));
    // A space never starts a new line but hangs over the edge. The first letter of a line stays
    // there however wide it is, so each line gets at least one.
    if (x + advance > width && i > line.first && letter.code != ' ') {
      if (breakAt <= line.first) {
        fits = false;
        breakAt = i, widthThere = end;
      }
      close(breakAt, widthThere);
      // Moves what follows the break to the start of the new line. With letters 10 wide and a
      // width of 50, the e of "abc def" would end at 60: the line closes before d with width 30, d
      // moves from 40 to 0 and e comes to 10.
      const float start = breakAt < i ? letters[breakAt].x : x;
      for (std::size_t k = breakAt; k < i; ++k) letters[k].x -= start;
      x -= start;
      end = std::max(0.0F, end - start);
    }
    letter.x = x;
    if (letter.code != ' ') end = x + advance;
    x += advance + spacing.x;
  }
  // A text that ends with a line break gets an empty last line; an empty text gets none.
  if (!letters.empty()) close(letters.size(), end);
  if (print.size.x > width) fits = false;
  // One line is as high as its letters' square; further ones get some air.
  print.pitch = std::max(1.0F, static_cast<float>((size * 6 + 2) / 5) + spacing.y);
  // Three lines at size 20 without extra spacing have a pitch of 24 and are 20 + 2 * 24 = 68 high.
  if (!print.lines.empty()) {
    print.size.y = static_cast<float>(size) + static_cast<float>(print.lines.size() - 1) * print.pitch;
  }
  return fits;
}

}  // namespace

Print Print::Of(Font& face, const Wish& wish) {
  Print print;
  print.letters = Read(wish.text, wish.marks);
  print.box = wish.box;
  const int size = Math::Clamp(wish.font, 1, 400);
  const float width = wish.overflow == Overflow::Free ? Endless : wish.box.x;
  const auto fits = [&](int tried) {
    return Break(print, face, tried, wish.spacing, width) && print.size.y <= wish.box.y;
  };
  if (fits(size)) return print;
  // Drops lines from the end until the height fits, but keeps the first. Their letters stay in the
  // list, though no line refers to them.
  if (wish.overflow == Overflow::Clamp) {
    while (print.lines.size() > 1 && print.size.y > wish.box.y) {
      print.lines.pop_back();
      print.size.y -= print.pitch;
    }
  }
  if (wish.overflow != Overflow::Shrink) return print;
  // Searches for the largest size that fits; the wished one is known not to. Rounding the middle
  // up is needed: between 4 and 5 it tries 5, while 4 would leave the range as it is for ever.
  int low = 1, high = size - 1;
  while (low < high) {
    const int middle = (low + high + 1) / 2;
    if (fits(middle)) {
      low = middle;
    } else {
      high = middle - 1;
    }
  }
  // The last try may have been a size that was too large, so the found one is laid out again. Size
  // 1 is kept even if it doesn't fit.
  fits(low);
  return print;
}

Vec2 Print::CornerIn(const Label& label) const {
  const Pivot pivot = label.pivot();
  const bool isTop = pivot == Pivot::Top || pivot == Pivot::TopLeft || pivot == Pivot::TopRight;
  const bool isBottom = pivot == Pivot::Bottom || pivot == Pivot::BottomLeft || pivot == Pivot::BottomRight;
  const float sideways = label.align() == Align::Left ? 0 : label.align() == Align::Right ? 1 : 0.5F;
  // Heights count upwards: a text 20 high in a label 100 high begins at 80 for the top, 40 for the
  // middle and 0 for the bottom.
  return label.boxMin() + (label.size() - size) * Vec2(sideways, isTop ? 1 : isBottom ? 0 : 0.5F);
}

}  // namespace engine::draw
