#include "engine/draw/font.h"

#include <SDL2/SDL_ttf.h>

#include <algorithm>
#include <array>
#include <span>
#include <unordered_map>

#include "engine/log.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/system/mapped_file.h"

namespace engine::draw {

namespace {

const char* const commonFiles[] = {
    "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc",
    "/usr/share/fonts/wqy-microhei/wqy-microhei.ttc",
    "/usr/share/fonts/wenquanyi/wqy-microhei/wqy-microhei.ttc",
};

std::string CommonFile() {
  for (const char* file : commonFiles) {
    if (Files::Exists(file)) return file;
  }
  Log::Error(std::string("No text can be drawn: ") + commonFiles[0] +
             " is missing. Install the package fonts-wqy-microhei.");
  return "";
}

std::string FileOf(const std::string& name) {
  if (!name.empty()) {
    for (const char* ending : {".ttf", ".otf", ".ttc"}) {
      const auto file = Files::Inside(Resources::assets() + "/Font", name + ending);
      if (file && Files::Exists(*file)) return *file;
    }
  }
  static const std::string common = CommonFile();
  return common;
}

// Cuts off empty rows and columns.
Shape Trim(const SDL_Surface& surface, int left, int top) {
  const auto* bytes = static_cast<const std::uint8_t*>(surface.pixels);
  const auto cover = [&](int x, int y) { return bytes[y * surface.pitch + x * 4 + 3]; };
  int x0 = surface.w, x1 = 0, y0 = surface.h, y1 = 0;
  for (int y = 0; y < surface.h; ++y) {
    for (int x = 0; x < surface.w; ++x) {
      if (!cover(x, y)) continue;
      x0 = std::min(x0, x), x1 = std::max(x1, x + 1);
      y0 = std::min(y0, y), y1 = std::max(y1, y + 1);
    }
  }
  Shape shape;
  if (x0 >= x1) return shape;
  shape.left = left + x0;
  shape.top = top + y0;
  shape.width = x1 - x0;
  shape.height = y1 - y0;
  shape.cover.reserve(static_cast<std::size_t>(shape.width * shape.height));
  for (int y = y0; y < y1; ++y) {
    for (int x = x0; x < x1; ++x) shape.cover.push_back(cover(x, y));
  }
  return shape;
}

}  // namespace

struct Font::Handles {
  explicit Handles(const std::string& path) : file(path) {}

  const MappedFile file;  // large, and only the letters that are looked at are needed
  TTF_Font *measuring = nullptr, *drawing = nullptr;
  int size = 0;
  // Advances of letters beyond ASCII, in pages of 256; -1 is not yet known.
  std::unordered_map<char32_t, std::array<std::int16_t, 256>> pages;
  std::unordered_map<std::uint64_t, Shape> shapes;

  ~Handles() {
    if (measuring) TTF_CloseFont(measuring);
    if (drawing) TTF_CloseFont(drawing);
  }
};

Font& Font::Get(const std::string& name) {
  // Never freed: labels may be measured until the very end.
  static auto& byName = *new std::unordered_map<std::string, Font*>;
  static auto& byFile = *new std::unordered_map<std::string, std::unique_ptr<Font>>;
  Font*& font = byName[name];
  if (!font) {
    const std::string file = FileOf(name);
    std::unique_ptr<Font>& made = byFile[file];
    if (!made) made.reset(new Font(file));
    font = made.get();
  }
  return *font;
}

Font::Font(const std::string& file) : m_handles(new Handles(file)) {
  if (!file.empty() && (TTF_WasInit() || TTF_Init() == 0)) {
    // Read from memory, letters come ten times as fast.
    const std::span<const std::uint8_t> bytes = m_handles->file.bytes();
    const auto open = [&](int size) {
      return TTF_OpenFontRW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1, size);
    };
    m_handles->measuring = open(Units);
    m_handles->drawing = open(28);
    if (!m_handles->drawing) Log::Error(file + ": " + TTF_GetError());
  }
  if (m_handles->measuring) TTF_SetFontHinting(m_handles->measuring, TTF_HINTING_NONE);
  if (m_handles->drawing) TTF_SetFontHinting(m_handles->drawing, TTF_HINTING_LIGHT);
  for (char32_t letter = 0; letter < 128; ++letter) m_ascii[letter] = letter < 32 ? 0 : MeasureAdvance(letter);
}

Font::~Font() = default;

int Font::MeasureAdvance(char32_t letter) const {
  int advance = letter < 0x2E80 ? Units / 2 : Units;  // without a font: as wide as most
  if (m_handles->measuring)
    TTF_GlyphMetrics32(m_handles->measuring, letter, nullptr, nullptr, nullptr, nullptr, &advance);
  return advance;
}

int Font::AdvanceOf(char32_t letter) const {
  auto [page, isNew] = m_handles->pages.try_emplace(letter >> 8);
  if (isNew) page->second.fill(-1);
  std::int16_t& advance = page->second[letter & 255];
  if (advance < 0) advance = static_cast<std::int16_t>(MeasureAdvance(letter));
  return advance;
}

const Shape& Font::ShapeOf(char32_t letter, int size, int style) {
  constexpr std::size_t mostShapes = 8000;
  style &= Bold | Italic;
  const std::uint64_t key = (std::uint64_t{letter} << 24) | static_cast<std::uint64_t>(size << 2 | style);
  auto found = m_handles->shapes.find(key);
  if (found != m_handles->shapes.end()) return found->second;
  if (m_handles->shapes.size() >= mostShapes) m_handles->shapes.clear();

  Shape& shape = m_handles->shapes[key];
  TTF_Font* font = m_handles->drawing;
  if (!font || letter <= ' ') return shape;
  if (m_handles->size != size) TTF_SetFontSize(font, m_handles->size = size);
  const int wanted = (style & Bold ? TTF_STYLE_BOLD : 0) | (style & Italic ? TTF_STYLE_ITALIC : 0);
  if (TTF_GetFontStyle(font) != wanted) TTF_SetFontStyle(font, wanted);
  SDL_Surface* surface = TTF_RenderGlyph32_Blended(font, letter, {255, 255, 255, 255});
  if (!surface) return shape;
  int left = 0;
  TTF_GlyphMetrics32(font, letter, &left, nullptr, nullptr, nullptr, nullptr);
  shape = Trim(*surface, std::min(left, 0), Baseline(size) - TTF_FontAscent(font));
  SDL_FreeSurface(surface);
  return shape;
}

}  // namespace engine::draw
