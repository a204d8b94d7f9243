// Digests, encodings and compression.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/values.h"

namespace engine {

struct Codec {
  // 32 lower-case hexadecimal digits.
  static std::string Md5(std::string_view bytes);
  static std::string Md5(const Bytes& bytes);

  // Standard alphabet with padding. Reading passes over white space; anything else foreign gives nothing.
  static std::string ToBase64(std::string_view bytes);
  static std::string ToBase64(const Bytes& bytes);
  static std::optional<Bytes> FromBase64(std::string_view text);
};

}  // namespace engine
