#include "engine/system/picture_size.h"

#include <string_view>

namespace engine {

namespace {

// Big-endian, as both kinds write numbers; 0 past the end, and for what no picture has.
int Number(std::string_view text, std::size_t at, std::size_t count) {
  std::uint32_t number = 0;
  if (at + count > text.size()) return 0;
  for (const char byte : text.substr(at, count)) number = number << 8 | static_cast<std::uint8_t>(byte);
  return number > INT32_MAX ? 0 : static_cast<int>(number);
}

// A progressive picture comes in scans, each of which takes as long to decode as a whole picture.
bool HasTooManyScans(std::string_view text) {
  constexpr int most = 50;
  int scans = 0;
  for (std::size_t at = 0; (at = text.find("\xFF\xDA", at)) != text.npos; at += 2) ++scans;
  return scans > most;
}

// It stands in the first frame, behind any number of other segments.
PictureSize OfJpeg(std::string_view text) {
  if (HasTooManyScans(text)) return {};
  for (std::size_t at = 2; (at = text.find('\xFF', at)) != text.npos;) {
    const int marker = Number(text, ++at, 1);
    if (marker == 0 || marker == 0xFF) continue;
    const bool isFrame = marker >= 0xC0 && marker <= 0xCF && marker != 0xC4 && marker != 0xC8 && marker != 0xCC;
    if (isFrame) return {Number(text, at + 6, 2), Number(text, at + 4, 2)};
    const bool isAlone = marker == 0x01 || (marker >= 0xD0 && marker <= 0xD8);
    at += isAlone ? 1 : 1 + static_cast<std::size_t>(Number(text, at + 1, 2));
  }
  return {};
}

}  // namespace

std::optional<PictureSize> PictureSize::Of(const Bytes& bytes) {
  const std::string_view text(reinterpret_cast<const char*>(bytes.data()), bytes.size());
  if (text.starts_with("\x89PNG\r\n\x1a\n")) {
    // Decoders skip a chunk that they don't know, and then take the size from a later one.
    if (text.find("IHDR") != 12) return PictureSize{};
    return PictureSize{Number(text, 16, 4), Number(text, 20, 4)};
  }
  if (text.starts_with("\xFF\xD8\xFF")) return OfJpeg(text);
  return {};
}

}  // namespace engine
