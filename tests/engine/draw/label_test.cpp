#include <gtest/gtest.h>

#include <algorithm>

#include "engine/draw/font.h"
#include "engine/draw/print.h"
#include "engine/letters.h"
#include "engine/text.h"
#include "engine/widgets.h"

namespace game {
using namespace engine;
namespace {

using Lines = std::vector<std::string>;

Ref<Label> NewLabel(Overflow overflow, Vec2 size = {300, 100}, int font = 20) {
  const Ref<Label> label = Node::New("label")->Add<Label>();
  label->overflow(overflow);
  label->size(size);
  label->font(font);
  return label;
}

Lines LinesOf(const Label& label) {
  Lines result;
  for (const draw::Print::Line& line : label.print()->lines) {
    std::u32string letters;
    // A line is a range of letters whose last is not part of it. Marks are no letters, so the
    // result is the text as it is seen.
    for (std::size_t i = line.first; i < line.last; ++i) letters += label.print()->letters[i].code;
    result.push_back(Text::FromUtf32(letters));
  }
  return result;
}

TEST(Labels, ShowMarksAsStyleAndAllOtherBracketsAsTheyStand) {
  const struct {
    const char *text, *shown;
  } cases[] = {
      {"[b]a[i]b[/i]c[/b]", "abc"}, {"[FF0000]red[-] not", "red not"},
      {"[ff000080]red", "red"},     {"a[3] [x] [/c] [GG0000]", "a[3] [x] [/c] [GG0000]"},
      {"[[b]x[/b]]", "[x]"},        {"[", "["},
      {"[FF00", "[FF00"},           {"[-]x", "x"},
      {"Wait …", "Wait ..."},       {"…还[i]有……", "...还有……"},
  };
  const Ref<Label> label = NewLabel(Overflow::Free);
  // Unknown or unfinished marks stay as text, while a [-] with no colour to end vanishes. A single
  // "…" becomes three dots, but a pair of them, as Chinese writes it, stays.
  for (const auto& one : cases) {
    label->text(one.text);
    EXPECT_EQ(LinesOf(*label), Lines{one.shown}) << one.text;
  }
  constexpr const char* written = "[b]a[/b] [FF0000]red[-] [";
  // Plain protects brackets, so that foreign text inside a marked one appears exactly as written.
  label->text("[i]" + Letters::Plain(written));
  EXPECT_EQ(LinesOf(*label), Lines{written});
  label->marks(false);
  label->text("[b]a[/b]");
  EXPECT_EQ(LinesOf(*label), Lines{"[b]a[/b]"});
}

TEST(Labels, NestMarksAndGoBackToTheColourBefore) {
  const Ref<Label> label = NewLabel(Overflow::Free);
  // Each [-] takes away the latest colour only: c is blue, d red again, e plain. Bold is counted
  // too, so g stays bold after the first [/b] and h is not.
  label->text("a[FF0000]b[0000FF80]c[-]d[-]e[b][b]f[/b]g[/b]h[u]i");
  const auto& letters = label->print()->letters;
  std::vector<std::uint32_t> colors;
  std::vector<int> styles;
  for (const draw::Letter& letter : letters) {
    colors.push_back(letter.colored ? letter.color : 0);
    styles.push_back(letter.style);
  }
  // Marks are written as red, green, blue, alpha, but red is packed into the lowest byte: 0000FF80
  // becomes 0x80FF0000.
  const std::uint32_t red = 0xFF0000FF, blue = 0x80FF0000;
  EXPECT_EQ(colors, (std::vector<std::uint32_t>{0, red, blue, red, 0, 0, 0, 0, 0}));
  EXPECT_EQ(styles, (std::vector<int>{0, 0, 0, 0, 0, draw::Bold, draw::Bold, 0, draw::Underlined}));
}

// Whether some row between its top and its foot is nearly empty.
bool HasGap(const draw::Shape& shape) {
  constexpr int faint = 25;
  for (int y = 1; y < shape.height - 1; ++y) {
    const auto row = shape.cover.begin() + y * shape.width;
    if (*std::max_element(row, row + shape.width) <= faint) return true;
  }
  return false;
}

TEST(Labels, KeepTheDotsOfBoldLettersApart) {
  // Thicker strokes could fill the gap between dot and stem, and rounding differs from size to
  // size, so each size is tried.
  for (int size = 16; size <= 64; ++size) {
    for (const char32_t letter : {U'i', U'j', U'：'}) {
      EXPECT_TRUE(HasGap(draw::Font::Get("").ShapeOf(letter, size, draw::Bold))) << size;
    }
  }
}

TEST(Labels, KnowTheirSizeAsSoonAsTextIsSet) {
  const Ref<Label> free = NewLabel(Overflow::Free);
  free->text("Fish");
  const float width = free->width();
  EXPECT_GT(width, 25);
  EXPECT_LT(width, 50);
  EXPECT_EQ(free->height(), 20);
  free->text("Fish\nFish");
  // The width is that of the widest line, not the sum.
  EXPECT_EQ(free->width(), width);
  EXPECT_EQ(free->height(), 44);
  free->spacing({3, 6});
  // Four letters have three gaps of 3, which makes 9, and the second line now adds 24 + 6 to the
  // first 20.
  EXPECT_EQ(free->size(), Vec2(width + 9, 50));
  free->text("钓鱼");
  // Two letters of 20 with one gap of 3.
  EXPECT_EQ(free->width(), 43);
  free->text("");
  EXPECT_EQ(free->size(), Vec2(0));

  const Ref<Label> growing = NewLabel(Overflow::Grow, {100, 10});
  growing->text("one two three four five");
  // A growing label keeps the width it was given and replaces the height, here 10, by what its
  // lines need.
  EXPECT_EQ(growing->width(), 100);
  EXPECT_EQ(growing->height(), 20 + 24 * (static_cast<float>(LinesOf(*growing).size()) - 1));
  growing->width(1000);
  EXPECT_EQ(growing->height(), 20);
}

TEST(Labels, BreakLinesBetweenWordsAndChineseLetters) {
  const Ref<Label> label = NewLabel(Overflow::Grow, {105, 10});
  label->text("钓到一条大鱼，真好！");
  // At a width of 105 five letters of 20 fit and a sixth does not.
  EXPECT_EQ(LinesOf(*label), (Lines{"钓到一条大", "鱼，真好！"}));
  label->text("钓到一条大，鱼");  // a comma does not begin a line
  EXPECT_EQ(LinesOf(*label), (Lines{"钓到一条", "大，鱼"}));
  label->text("钓到大鱼（1/2）");  // nor does a bracket end one
  EXPECT_EQ(LinesOf(*label), (Lines{"钓到大鱼", "（1/2）"}));
  label->text("the big fish and\nmore");
  EXPECT_EQ(LinesOf(*label), (Lines{"the big fish ", "and", "more"}));
  // A word wider than the label has no place to break, so it is broken between its letters.
  label->text("incomprehensibilities");
  EXPECT_EQ(LinesOf(*label).size(), 2U);
  for (const auto& line : label->print()->lines) EXPECT_LE(line.width, 105);
}

TEST(Labels, ShrinkIntoTheirBoxOrAreCutAtIt) {
  const Ref<Label> label = NewLabel(Overflow::Shrink, {100, 24}, 24);
  label->text("短");
  EXPECT_EQ(label->printedFont(), 24);
  label->text("这是一个很长的标题");
  EXPECT_LT(label->printedFont(), 24);
  EXPECT_LE(label->printedSize().x, 100);
  EXPECT_LE(label->printedSize().y, 24);
  // Shrinking changes the printed font and leaves the box alone. A wider box lets the font grow
  // again.
  EXPECT_EQ(label->size(), Vec2(100, 24));
  const int shrunk = label->printedFont();
  label->size({200, 24});
  EXPECT_GT(label->printedFont(), shrunk);

  const Ref<Label> cut = NewLabel(Overflow::Clamp, {100, 50}, 20);
  cut->text("一二三四五六七八九十一二三四五六七八九十");
  // Two lines need 44 of the 50; a third would need 68 and is left out.
  EXPECT_EQ(LinesOf(*cut), (Lines{"一二三四五", "六七八九十"}));
  EXPECT_EQ(cut->size(), Vec2(100, 50));
}

}  // namespace
}  // namespace game
