// Type for labels: how wide letters are, and their shapes.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine::draw {

enum Style : std::uint8_t { Plain = 0, Bold = 1, Italic = 2, Underlined = 4 };

// How much of each pixel a letter covers, 0 to 255.
struct Shape {
  int left = 0, top = 0;  // from the pen and from the line's upper edge
  int width = 0, height = 0;
  std::vector<std::uint8_t> cover;
};

class Font {
 public:
  // A file `assets/Font/<name>.ttf`, or the common one, which is also taken when there is no such file.
  static Font& Get(const std::string& name);
  ~Font();

  // In pixels at this size, as whole numbers: text looks even, and is as wide in tests as on the screen.
  int Advance(char32_t letter, int size, int style) const {
    const int units = letter < 128 ? m_ascii[letter] : AdvanceOf(letter);
    return (units * size + Units / 2) / Units + (style & Bold ? BoldExtra(size) : 0);
  }
  const Shape& ShapeOf(char32_t letter, int size, int style);
  // From a line's upper edge down to the foot of its letters.
  static int Baseline(int size) { return (size * 88 + 50) / 100; }
  static int BoldExtra(int size) { return (size + 16) / 32; }

 private:
  static constexpr int Units = 512;  // to which a letter's square is divided
  struct Handles;

  explicit Font(const std::string& file);
  int AdvanceOf(char32_t letter) const;
  int MeasureAdvance(char32_t letter) const;

  std::unique_ptr<Handles> m_handles;
  int m_ascii[128] = {};
};

}  // namespace engine::draw
