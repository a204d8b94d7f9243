// Digests as texts of lower-case hexadecimal digits.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/values.h"

namespace game {

struct zq_CommonHelpler {
  static std::string GetMD5String(std::string_view str);
  // By another algorithm.
  static std::string GetMD5String(std::string_view str, const FuncGeneric<std::string_view, Bytes>& hash);
  static std::string GetbyteToString(const Bytes& data);
  // Empty when there is no such file.
  static std::string GetMD5FromFile(const std::string& path);
};

}  // namespace game
