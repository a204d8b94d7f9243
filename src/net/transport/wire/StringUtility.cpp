#include "net/transport/wire/StringUtility.h"

#include <array>

#include "engine/text.h"

namespace game {

namespace {

constexpr std::array<std::uint32_t, 256> CrcTable = [] {
  std::array<std::uint32_t, 256> table{};
  for (std::uint32_t i = 0; i < table.size(); ++i) {
    std::uint32_t entry = i << 24;
    for (int bit = 0; bit < 8; ++bit) entry = entry << 1 ^ (entry >> 31 ? 0x04C11DB7 : 0);
    table[i] = entry;
  }
  return table;
}();

}  // namespace

// The table runs from the highest bit down and its use from the lowest up. No known checksum does both, but the
// servers do.
std::uint32_t StringUtility::Hash(std::string_view msgType) {
  std::uint32_t hash = 0;
  for (char16_t unit : engine::Text::ToUtf16(msgType)) hash = CrcTable[(hash ^ unit) & 0xFF] ^ hash >> 8;
  return hash;
}

}  // namespace game
