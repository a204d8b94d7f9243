/*
 * Finds font files, measures letters and renders their shapes with FreeType. Font::Get leads from
 * a name to a file and from there to one shared Font; its constructor opens the face and then
 * measures ASCII. Widths come from unscaled font units, so they need no rendering, while ShapeOf
 * renders at a given size and keeps the result. The face, the size it is set to and both caches
 * live in Handles.
 */
#include "engine/draw/font.h"

#include <freetype/freetype.h>
#include <freetype/ftadvanc.h>
#include <freetype/ftoutln.h>
#include <freetype/ftsynth.h>

#include <algorithm>
#include <unordered_map>

#include "engine/log.h"
#include "engine/resources.h"
#include "engine/system/files.h"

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

// Tries the endings in their order. The common file is looked up once, on first need, so its
// absence is logged once too.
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

// Never freed, as the fonts.
FT_Library Library() {
  static const FT_Library library = [] {
    FT_Library made = nullptr;
    return FT_Init_FreeType(&made) == 0 ? made : nullptr;
  }();
  return library;
}

// From here on letters count as dense in Thicken, and as a full square wide where no width can be
// read.
constexpr char32_t kFirstChinese = 0x2E80;

// Upwards only by whole pixels: part of one would close the gap below the dot of a small i. Chinese letters, whose
// strokes are dense, wait for larger type.
void Thicken(FT_GlyphSlot glyph, char32_t letter, int size) {
  constexpr int pixel = 64, part = 24, partOfDense = 32;
  // In whole pixels, by integer division: at size 30 a Latin letter gains 30 / 24 = 1 and a
  // Chinese one 30 / 32 = 0. Sideways both gain 30 * 64 / 24 = 80 units of 1/64 pixel, which is
  // 1.25 pixels.
  const int up = size / (letter < kFirstChinese ? part : partOfDense);
  FT_Outline_EmboldenXY(&glyph->outline, size * pixel / part, up * pixel);
}

// Marks for writing and narrow spaces, which many fonts draw as an empty box.
bool IsUnseen(char32_t letter) {
  constexpr std::pair<char32_t, char32_t> unseen[] = {{0, ' '},         {0xAD, 0xAD},      {0x200B, 0x200F},
                                                      {0x202A, 0x202F}, {0x205F, 0x206F},  {0xFE00, 0xFE0F},
                                                      {0xFEFF, 0xFEFF}, {0xE0000, 0xE0FFF}};
  return std::ranges::any_of(unseen, [letter](auto range) { return letter >= range.first && letter <= range.second; });
}

// What the common font lacks is drawn as what looks like it.
char32_t LookAlike(char32_t letter) {
  constexpr std::pair<char32_t, char32_t> alike[] = {{0x2011, 0x2010},   // a hyphen that doesn't break
                                                     {0x25E1, 0x222A}};  // a smile
  const auto found = std::ranges::find(alike, letter, &std::pair<char32_t, char32_t>::first);
  return found == std::end(alike) ? letter : found->second;
}

}  // namespace

struct Font::Handles {
  FT_Face face = nullptr;
  int size = 0;
  std::unordered_map<char32_t, int> advances;  // of letters beyond ASCII
  std::unordered_map<std::uint64_t, Shape> shapes;

  ~Handles() {
    if (face) FT_Done_Face(face);
  }
};

Font& Font::Get(const std::string& name) {
  // Never freed: labels may be measured until the very end.
  static auto& byName = *new std::unordered_map<std::string, Font*>;
  // Names that lead to the same file share one Font, and with it the cached shapes.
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

Font::Font(const std::string& file) : m_handles(new Handles) {
  if (!file.empty()) {
    const int error = FT_New_Face(Library(), file.c_str(), 0, &m_handles->face);
    if (error) Log::Error(file + ": this is no font that can be read (" + std::to_string(error) + ")");
  }
  // Needs the face opened above. Without one, MeasureAdvance still gives a usable width and
  // ShapeOf an empty shape.
  for (char32_t letter = 0; letter < 128; ++letter) m_ascii[letter] = letter < 32 ? 0 : MeasureAdvance(letter);
}

Font::~Font() = default;

int Font::MeasureAdvance(char32_t letter) const {
  const FT_Face face = m_handles->face;
  FT_Fixed advance = 0;
  if (!face || !FT_IS_SCALABLE(face) ||
      FT_Get_Advance(face, FT_Get_Char_Index(face, LookAlike(letter)), FT_LOAD_NO_SCALE, &advance) != 0) {
    return letter < kFirstChinese ? Units / 2 : Units;  // as wide as most
  }
  // Rounded up to 1/512 of the square: 501 of 1000 font units give (501 * 512 + 999) / 1000 = 257.
  return static_cast<int>((advance * Units + face->units_per_EM - 1) / face->units_per_EM);
}

int Font::AdvanceOf(char32_t letter) const {
  const auto [known, isNew] = m_handles->advances.try_emplace(letter);
  if (isNew) known->second = MeasureAdvance(letter);
  return known->second;
}

const Shape& Font::ShapeOf(char32_t letter, int size, int style) {
  constexpr std::size_t mostShapes = 8000;
  style &= Bold | Italic;
  // Two low bits for the style, the size above them, the letter from bit 24 on: size 20 in bold
  // italic gives 83 in the low part. Underlined is masked out before, so it shares the plain
  // shape.
  const std::uint64_t key = (std::uint64_t{letter} << 24) | static_cast<std::uint64_t>(size << 2 | style);
  auto found = m_handles->shapes.find(key);
  if (found != m_handles->shapes.end()) return found->second;
  // Ends all references returned earlier, so a caller must be done with a shape before it asks for
  // the next. Mere insertion leaves them valid.
  if (m_handles->shapes.size() >= mostShapes) m_handles->shapes.clear();

  // Entered before rendering, so that a letter which is unseen or fails stays as an empty shape
  // and is not tried again.
  Shape& shape = m_handles->shapes[key];
  const FT_Face face = m_handles->face;
  if (!face || IsUnseen(letter)) return shape;
  if (m_handles->size != size) FT_Set_Char_Size(face, 0, (m_handles->size = size) * 64, 0, 0);
  // Without embedded bitmaps, since thickening and slanting work on the outline and must come
  // before it is rendered.
  if (FT_Load_Char(face, LookAlike(letter), FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0) return shape;
  const FT_GlyphSlot glyph = face->glyph;
  if (style & Bold) Thicken(glyph, letter, size);
  if (style & Italic) FT_GlyphSlot_Oblique(glyph);
  if (FT_Render_Glyph(glyph, FT_RENDER_MODE_NORMAL) != 0 || glyph->bitmap.width == 0) return shape;
  const FT_Bitmap& bitmap = glyph->bitmap;
  shape.left = glyph->bitmap_left;
  // FreeType counts bitmap_top upwards from the baseline. At size 20 the baseline is 18, so a
  // letter that rises 14 starts at 4.
  shape.top = Baseline(size) - glyph->bitmap_top;
  shape.width = static_cast<int>(bitmap.width);
  shape.height = static_cast<int>(bitmap.rows);
  shape.cover.resize(static_cast<std::size_t>(shape.width * shape.height));
  for (int y = 0; y < shape.height; ++y) {
    // Line by line, because FreeType's lines may be longer than the letter is wide, while those in
    // cover follow each other without gaps.
    std::copy_n(bitmap.buffer + y * bitmap.pitch, bitmap.width, shape.cover.begin() + y * shape.width);
  }
  return shape;
}

}  // namespace engine::draw
