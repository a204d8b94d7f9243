/*
 * Paints a laid-out Print into one image and keeps it until another look is asked for. Draw first
 * collects the letters' shapes and the underlining as pieces, with their places in the image. For
 * an effect it joins them into one Cover, lays moved copies of that into a second one and colours
 * the result as the ground. Then the pieces are painted over it in their own colours, and the
 * whole is turned last. Colours come in plain and are multiplied by their alpha before they reach
 * the image.
 */
#include <algorithm>
#include <cmath>

#include "engine/draw/print.h"

namespace engine::draw {

namespace {

// How much of each pixel is covered.
struct Cover {
  int width, height;
  // From 0 for none to 255 for all, upper line first; a new cover is empty.
  std::vector<std::uint8_t> values;

  Cover(int width, int height)
      : width(width), height(height), values(static_cast<std::size_t>(width) * static_cast<std::size_t>(height)) {}
  std::uint8_t* line(int y) { return values.data() + static_cast<std::size_t>(y) * static_cast<std::size_t>(width); }

  void Add(const Shape& shape, int left, int top) {
    // Cuts off what lies outside. With left at -2 it starts at x = 2, which falls on column 0.
    const int first = std::max(0, -left), last = std::min(shape.width, width - left);
    for (int y = std::max(0, -top); y < std::min(shape.height, height - top); ++y) {
      const std::uint8_t* from = shape.cover.data() + y * shape.width;
      std::uint8_t* to = line(top + y) + left;
      // The larger value wins instead of the sum, so letters that overlap don't make the effect
      // denser there.
      for (int x = first; x < last; ++x) to[x] = std::max(to[x], from[x]);
    }
  }
  // Another cover, moved.
  void Add(Cover& other, int right, int down) {
    // Both covers must have the same size, since only this one's bounds are checked. Moved right
    // by 3, column 3 takes column 0 of the other.
    const int first = std::max(0, right), last = std::min(width, width + right);
    for (int y = std::max(0, down); y < std::min(height, height + down); ++y) {
      const std::uint8_t* from = other.line(y - down) - right;
      std::uint8_t* to = line(y);
      for (int x = first; x < last; ++x) to[x] = std::max(to[x], from[x]);
    }
  }
};

std::uint32_t Times(std::uint32_t a, std::uint32_t b) {
  std::uint32_t result = 0;
  // 255 counts as one and leaves the other factor as it is; 128 times 128 gives 64.
  for (int shift = 0; shift < 32; shift += 8) result |= ((a >> shift & 255) * (b >> shift & 255) + 127) / 255 << shift;
  return result;
}

// The part must lie within 0 and 1, or a channel would spill into the next.
std::uint32_t Between(std::uint32_t a, std::uint32_t b, float part) {
  std::uint32_t result = 0;
  for (int shift = 0; shift < 32; shift += 8) {
    const float from = static_cast<float>(a >> shift & 255), to = static_cast<float>(b >> shift & 255);
    result |= static_cast<std::uint32_t>(from + (to - from) * part + 0.5F) << shift;
  }
  return result;
}

std::uint32_t Multiplied(std::uint32_t color, std::uint32_t cover) {
  // Half-transparent white, 0x80FFFFFF, becomes 0x80808080 where fully covered and 0x40404040 at a
  // cover of 128.
  const std::uint32_t alpha = (color >> 24) * cover / 255;
  return Times(color | 0xFF000000U, alpha * 0x010101U | 0xFF000000U) % 0x1000000U | alpha << 24;
}

// Where the copies of the text below it stand, in steps to the right and down.
std::vector<Vec2> StepsOf(LabelEffect effect) {
  const bool eight = effect == LabelEffect::Outline8 || effect == LabelEffect::ShadowAndOutline8;
  const bool shadow = effect == LabelEffect::ShadowAndOutline || effect == LabelEffect::ShadowAndOutline8;
  if (effect == LabelEffect::None) return {};
  if (effect == LabelEffect::Shadow) return {{1, 1}};
  std::vector<Vec2> steps;
  constexpr int count = 12;
  // Both outlines take twelve directions around a circle; the kind changes only how far out the
  // copies stand.
  const float reach = eight ? 1.5F : 1.2F;
  for (int i = 0; i < count; ++i) {
    const float angle = 2 * Math::Pi * static_cast<float>(i) / count;
    const Vec2 step(std::sin(angle) * reach, std::cos(angle) * reach);
    steps.push_back(step);
    // The copies at the sides and below come once more a step further down, which makes the
    // outline heavier there.
    if (shadow && step.y >= 0) steps.push_back(step + Vec2(0, 1));
  }
  return steps;
}

int Step(float distance) { return static_cast<int>(std::lround(distance)); }

struct Piece {
  // Points into the face or into the bars of Draw, so neither may move its shapes before the
  // painting is done.
  const Shape* shape;
  int left, top;  // in the image
  int line;       // upper edge of its line
  const Letter* letter;
};

}  // namespace

const Print::Drawn& Print::Draw(Font& face, const Look& look) const {
  // The look alone is compared. The result refers to the kept picture, so a later call with
  // another look changes what it shows.
  if (m_drawn.image && m_drawn.look == look) return m_drawn;
  m_drawn.look = look;
  const float scale = look.scale;
  const auto pixels = [scale](float units) { return static_cast<int>(std::lround(units * scale)); };
  const int letterSize = std::max(pixels(static_cast<float>(font)), 1);
  const float reach = std::max(std::abs(look.distance.x), std::abs(look.distance.y));
  // At letter size 20 this is 6 without an effect. With one at distance 2 and scale 1 it is 5 + 2
  // + 5 = 12.
  const int margin = look.effect == LabelEffect::None ? letterSize / 4 + 1 : letterSize / 4 + 2 + pixels(reach * 2.4F);
  m_drawn.margin = margin;
  Image image(pixels(size.x) + 2 * margin, pixels(size.y) + 2 * margin);

  std::vector<Piece> pieces;
  std::vector<Shape> bars;  // below underlined text
  // The pieces point at the bars, so the list must not grow into new memory. A letter adds at most
  // one bar.
  bars.reserve(letters.size());
  const int baseline = Font::Baseline(letterSize);
  const int strong = look.isStrong ? Bold : Plain;
  for (std::size_t i = 0; i < lines.size(); ++i) {
    const Line& line = lines[i];
    // Lines are aligned within the widest of them; where the whole stands in the label is left to
    // CornerIn.
    const float rest = size.x - line.width;
    const int left = margin + pixels(look.align == Align::Left    ? 0
                                     : look.align == Align::Right ? rest
                                                                  : std::floor(rest / 2));
    // Rounded from the top for each line, so that rounding errors don't add up.
    const int top = margin + pixels(static_cast<float>(i) * pitch);
    for (std::size_t k = line.first; k < line.last; ++k) {
      const Letter& letter = letters[k];
      if (letter.colored && letter.color >> 24 == 0) continue;  // without effects either
      const int x = left + pixels(letter.x);
      const Shape& shape = face.ShapeOf(letter.code, letterSize, letter.style | strong);
      if (!shape.cover.empty()) pieces.push_back({&shape, x + shape.left, top + shape.top, top, &letter});
      if (letter.style & Underlined) {
        // The bar reaches to where the next letter starts, so bars of neighbours join without a
        // gap. A last space beyond the line's width gets an empty one.
        const float next = k + 1 < line.last ? letters[k + 1].x : line.width;
        Shape& bar = bars.emplace_back();
        bar.width = std::max(left + pixels(next) - x, 0);
        bar.height = std::max(letterSize / 14, 1);
        bar.cover.assign(static_cast<std::size_t>(bar.width * bar.height), 255);
        pieces.push_back({&bar, x, top + baseline + std::max(letterSize / 10, 1), top, &letter});
      }
    }
  }

  if (const std::vector<Vec2> steps = StepsOf(look.effect); !steps.empty()) {
    Cover text(image.width, image.height), below(image.width, image.height);
    for (const Piece& piece : pieces) text.Add(*piece.shape, piece.left, piece.top);
    for (const Vec2& step : steps)
      below.Add(text, Step(step.x * look.distance.x * scale), Step(step.y * look.distance.y * scale));
    std::uint32_t shades[256];
    // Cover has only 256 values, so the colour is worked out once for each instead of for each
    // pixel.
    for (std::uint32_t cover = 0; cover < 256; ++cover) shades[cover] = Multiplied(look.effectColor, cover);
    for (std::size_t i = 0; i < image.pixels.size(); ++i) image.pixels[i] = shades[below.values[i]];
  }

  const bool isEven = look.top == look.bottom;
  for (const Piece& piece : pieces) {
    const std::uint32_t color = piece.letter->colored ? piece.letter->color : look.color;
    for (int y = 0; y < piece.shape->height; ++y) {
      const int row = piece.top + y;
      if (row < 0 || row >= image.height) continue;
      // Counted from the line's upper edge and not from the letter's, so that low and high letters
      // share one gradient: at size 20, row 5 is a quarter of the way.
      const float part = Math::Clamp01(static_cast<float>(row - piece.line) / static_cast<float>(letterSize));
      const std::uint32_t shade = Times(color, isEven ? look.top : Between(look.top, look.bottom, part));
      const std::uint8_t* cover = piece.shape->cover.data() + y * piece.shape->width;
      for (int x = std::max(0, -piece.left); x < std::min(piece.shape->width, image.width - piece.left); ++x) {
        if (!cover[x]) continue;
        std::uint32_t& pixel = image.line(row)[piece.left + x];
        pixel = Over(pixel, Multiplied(shade, cover[x]));
      }
    }
  }
  // The margin is the same on all four sides and so still holds after turning.
  if (look.turn != Turn()) image = Turned(image, look.turn);
  image.Finish();
  // A new image each time, so whoever still holds the former one keeps it unchanged.
  m_drawn.image = std::make_shared<const Image>(std::move(image));
  return m_drawn;
}

}  // namespace engine::draw
