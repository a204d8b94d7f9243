/*
 * Reads textures from SVG, PNG and JPEG and writes them as PNG. FromBytes goes by the content:
 * bytes with a known picture size are decoded at once, others are tried as a drawing. A drawing is
 * kept as text and becomes pixels when they are first asked for, so Drawn can make it sharp at
 * other sizes. Once somebody gets the pixels for writing, the text is dropped and they alone
 * count. Pixels lie with the top line first and red in the lowest byte, while pixel() counts its
 * lines from the bottom.
 */
#include <SDL_image.h>
#include <png.h>

#include <algorithm>
#include <cstring>
#include <memory>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>

#include "engine/picture.h"
#include "engine/system/files.h"
#include "engine/system/picture_size.h"
#include "engine/system/threads.h"
#include "engine/text.h"
#include "engine/texture.h"

namespace engine {

namespace {

constexpr int kLargest = 8192;
constexpr std::string_view kRoot = "<svg";
constexpr int kLeastSoft = 16;  // a soft drawing becomes no smaller
constexpr int kMostBands = 8;
// For each such amount a band, up to the most: 400 by 300 gives two.
constexpr std::size_t kBand = 60'000;  // pixels

struct Freed {
  void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, Freed>;

// Serves also as the place where a line begins, with the line's number as height.
std::size_t CountOf(int width, int height) {
  return static_cast<std::size_t>(width) * static_cast<std::size_t>(height);
}

// None when it is no picture or too large.
Surface InOurColors(Surface surface) {
  if (surface && surface->format->format != SDL_PIXELFORMAT_ABGR8888) {
    // The new surface is made before reset frees the old one. If that fails it is null, as with no
    // picture at all.
    surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_ABGR8888, 0));
  }
  return surface && surface->w <= kLargest && surface->h <= kLargest ? std::move(surface) : nullptr;
}

void Copy(const SDL_Surface& surface, std::uint32_t* to) {
  for (int y = 0; y < surface.h; ++y) {
    // Line by line, since SDL may pad its lines beyond their pixels.
    std::memcpy(to + CountOf(surface.w, y), static_cast<const char*>(surface.pixels) + y * surface.pitch,
                static_cast<std::size_t>(surface.w) * 4);
  }
}

// This part of a drawing, top line first.
void DrawPart(const std::string& drawing, Vec4 view, int width, int height, std::uint32_t* to) {
  // ReadDrawing has removed these attributes from the text, so none comes twice.
  std::string head = " width=\"" + Text::Of(width) + "\" height=\"" + Text::Of(height) + "\" viewBox=\"";
  for (int i = 0; i < 4; ++i) head += Text::Of(view[i]) + (i < 3 ? " " : "\"");
  std::string text = drawing;
  // The text has to begin with the root's name, or this would land in the middle of something
  // else.
  text.insert(kRoot.size(), head);
  // SDL reads straight from the text, which must therefore live until the file is closed. Loading
  // doesn't close it.
  SDL_RWops* file = SDL_RWFromConstMem(text.data(), static_cast<int>(text.size()));
  const Surface surface = InOurColors(Surface(IMG_LoadSVG_RW(file)));
  if (file) SDL_RWclose(file);
  // Another size would write past the band or leave part of it unset, so the band stays clear
  // then, as it does when loading fails.
  if (surface && surface->w == width && surface->h == height) {
    Copy(*surface, to);
  } else {
    std::fill_n(to, CountOf(width, height), 0U);
  }
}

// A large one would hold up the frame, so several threads draw a band of it each.
Pixels Draw(const std::string& drawing, Vec4 view, int width, int height) {
  Pixels pixels(CountOf(width, height));
  const int bands = Math::Clamp(static_cast<int>(pixels.size() / kBand), 1, kMostBands);
  const float perLine = view.w / static_cast<float>(height);
  const auto drawBand = [&](int band) {
    // One band ends where the next begins, so rounding leaves no gap: 100 lines in three bands are
    // split at 33 and 66. No two threads write the same line.
    const int top = height * band / bands, bottom = height * (band + 1) / bands;
    const Vec4 seen(view.x, view.y + perLine * static_cast<float>(top), view.z,
                    perLine * static_cast<float>(bottom - top));
    DrawPart(drawing, bands == 1 ? view : seen, width, bottom - top, pixels.data() + CountOf(width, top));
  };
  RunTogether(bands, drawBand);
  return pixels;
}

// Not by SDL2_image, which reads on for ever behind the end of a file that broke off.
Ptr<Texture> ReadPng(const Bytes& bytes) {
  png_image image = {};
  image.version = PNG_IMAGE_VERSION;
  if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return nullptr;
  // Set after the header has been read, because that fills in the file's own format.
  image.format = PNG_FORMAT_RGBA;
  image.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;  // as nearly all files mean it that don't say
  const int width = static_cast<int>(image.width), height = static_cast<int>(image.height);
  Pixels pixels(CountOf(width, height));
  // A line length of 0 means lines without gaps, top first, just as the pixels are kept.
  if (!png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr)) return nullptr;
  return Texture::New(width, height, std::move(pixels));
}

Ptr<Texture> ReadJpeg(const Bytes& bytes) {
  SDL_RWops* const file = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  const Surface surface = InOurColors(Surface(IMG_LoadJPG_RW(file)));
  if (file) SDL_RWclose(file);
  if (!surface) return nullptr;
  Pixels pixels(CountOf(surface->w, surface->h));
  Copy(*surface, pixels.data());
  return Texture::New(surface->w, surface->h, std::move(pixels));
}

Ptr<Resource> ReadFile(const std::string& file) {
  const std::optional<Bytes> bytes = Files::Read(file);
  const Ptr<Texture> texture = bytes ? Texture::FromBytes(*bytes) : nullptr;
  // A file that is missing and one that can't be read end the same way.
  if (!texture) throw std::runtime_error(file + ": this is no picture that can be read");
  return texture;
}

// There only for its effect: it registers the reader while statics are set up. One function does
// for all endings, so a PNG named jpg is read too.
const bool readers = Resources::AddReader(typeid(Texture), "svg", &ReadFile) &&
                     Resources::AddReader(typeid(Texture), "png", &ReadFile) &&
                     Resources::AddReader(typeid(Texture), "jpg", &ReadFile);

}  // namespace

// White all over, with sides brought into 0 to 8192.
Ptr<Texture> Texture::New(int width, int height) {
  Ptr<Texture> texture = Ptr<Texture>::New();
  texture->m_width = Math::Clamp(width, 0, kLargest);
  texture->m_height = Math::Clamp(height, 0, kLargest);
  texture->m_pixels.assign(CountOf(texture->m_width, texture->m_height), 0xFFFFFFFFU);
  return texture;
}

// There must be width times height pixels; this isn't checked here.
Ptr<Texture> Texture::New(int width, int height, Pixels pixels) {
  Ptr<Texture> texture = Ptr<Texture>::New();
  texture->m_width = width;
  texture->m_height = height;
  texture->m_pixels = std::move(pixels);
  return texture;
}

Ptr<Texture> Texture::FromBytes(const Bytes& bytes) {
  const auto size = PictureSize::Of(bytes);
  if (!size) {
    Ptr<Texture> texture = Ptr<Texture>::New();
    return texture->ReadDrawing(bytes) ? texture : nullptr;
  }
  // Refused by the size in its head, before memory is taken for the pixels.
  if (!size->IsWithin(kLargest)) return nullptr;
  return bytes[0] == 0xFF ? ReadJpeg(bytes) : ReadPng(bytes);
}

bool Texture::ReadDrawing(const Bytes& bytes) {
  pugi::xml_document document;
  pugi::xml_node root;
  // When this fails the root stays empty, its attributes read as 0, and the test of the size below
  // turns it down.
  if (document.load_buffer(bytes.data(), bytes.size())) root = document.child("svg");
  m_width = root.attribute("width").as_int();
  m_height = root.attribute("height").as_int();
  if (m_width <= 0 || m_height <= 0 || m_width > kLargest || m_height > kLargest) return false;
  // Holds when the drawing has no viewBox of its own.
  m_view = {0, 0, m_width, m_height};
  m_softness = std::max(root.attribute("data-soft").as_int(), 1);
  for (const auto& [name, numbers] : {std::pair("viewBox", &m_view), std::pair("data-border", &m_border)}) {
    if (!root.attribute(name)) continue;
    // The numbers may be parted by commas, which the stream wouldn't skip.
    std::istringstream text(Text::Replace(root.attribute(name).value(), ",", " "));
    for (int i = 0; i < 4; ++i) text >> (*numbers)[i];
  }
  for (const char* name : {"width", "height", "viewBox", "data-border", "data-soft", "preserveAspectRatio"}) {
    root.remove_attribute(name);
  }
  // Lets the drawing fill whatever size DrawPart asks for. With its proportions kept, it would get
  // empty edges and the bands wouldn't meet.
  root.append_attribute("preserveAspectRatio") = "none";
  std::ostringstream text;
  // Raw and without indentation, so that the text starts right with the root.
  root.print(text, "", pugi::format_raw);
  m_drawing = text.str();
  return true;
}

const Pixels& Texture::pixels() const {
  // Even this reading call may write, so two threads must not make the first one on the same
  // texture together.
  if (m_pixels.empty() && !m_drawing.empty()) m_pixels = Draw(m_drawing, m_view, m_width, m_height);
  return m_pixels;
}

Pixels& Texture::pixels() {
  // Draws first if need be, since the drawing is lost right after.
  std::as_const(*this).pixels();
  m_drawing.clear();  // from now on the pixels hold
  // Counts each call, even if nothing is written then. Whoever only reads should take the const
  // one, or Ready paints its pictures anew.
  ++m_version;
  return m_pixels;
}

Ptr<Texture> Texture::Drawn(int width, int height) const {
  const Ptr<Texture> texture = Ptr<Texture>::New();
  // Plain pixels come as a copy in their own size, whatever was asked for; stretching is left to
  // the caller.
  if (m_drawing.empty()) {
    texture->m_width = m_width;
    texture->m_height = m_height;
    texture->m_pixels = m_pixels;
    return texture;
  }
  const auto size = [this](int length) {
    // At a softness of 4, a length of 200 becomes 50 and 40 becomes 16 instead of 10. A length of
    // 10 stays, as it is below the least already.
    return std::max(Math::Clamp(length, 0, kLargest) / m_softness, std::min(length, kLeastSoft));
  };
  texture->m_width = size(width);
  texture->m_height = size(height);
  // Draws into the new texture and leaves this one's own pixels alone.
  if (width > 0 && height > 0) texture->m_pixels = Draw(m_drawing, m_view, texture->m_width, texture->m_height);
  return texture;
}

Color Texture::pixel(int x, int y) const {
  if (x < 0 || y < 0 || x >= m_width || y >= m_height) return Clear;
  const std::uint32_t value = pixels()[CountOf(m_width, m_height - 1 - y) + static_cast<std::size_t>(x)];
  const auto part = [value](int shift) { return static_cast<float>(value >> shift & 255) / 255; };
  return {part(0), part(8), part(16), part(24)};
}

void Texture::pixel(int x, int y, Color color) {
  if (x < 0 || y < 0 || x >= m_width || y >= m_height) return;
  // The first such write turns a drawing into pixels for good.
  pixels()[CountOf(m_width, m_height - 1 - y) + static_cast<std::size_t>(x)] = Packed(color);
}

Bytes Texture::ToPng() const {
  if (m_width <= 0 || m_height <= 0) return {};
  png_image image = {};
  image.version = PNG_IMAGE_VERSION;
  image.width = static_cast<png_uint_32>(m_width);
  image.height = static_cast<png_uint_32>(m_height);
  image.format = PNG_FORMAT_RGBA;
  // The most that the PNG can take. Writing puts the true length there, and the bytes are cut to
  // it, or to none when it fails.
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
  Bytes bytes(size);
  const bool isWritten = png_image_write_to_memory(&image, bytes.data(), &size, 0, pixels().data(), 0, nullptr);
  bytes.resize(isWritten ? size : 0);
  return bytes;
}

}  // namespace engine
