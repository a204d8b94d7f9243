// Digests, encodings and compression.
#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "engine/values.h"

namespace engine {

struct Codec {
  // In lower case.
  static std::string ToHex(std::span<const std::uint8_t> bytes);

  // 32 lower-case hexadecimal digits.
  static std::string Md5(std::string_view bytes);
  static std::string Md5(const Bytes& bytes);

  // Standard alphabet with padding. Reading passes over white space; anything else foreign gives nothing.
  static std::string ToBase64(std::string_view bytes);
  static std::string ToBase64(const Bytes& bytes);
  static std::optional<Bytes> FromBase64(std::string_view text);

  static Bytes Gzip(std::string_view bytes);
  static Bytes Gzip(const Bytes& bytes);
  // Throws with a clear text when the bytes are no gzip data, broken or cut off, or would fill more than the limit.
  static Bytes Gunzip(std::string_view bytes, std::size_t limit = 256 << 20);
  static Bytes Gunzip(const Bytes& bytes, std::size_t limit = 256 << 20);
};

}  // namespace engine
