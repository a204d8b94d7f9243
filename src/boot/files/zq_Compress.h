// Packed texts: gzip, and the form in which replies carry their data (Base64 of gzip of UTF-8). What cannot be unpacked
// is logged and empty.
#pragma once

#include <string>
#include <string_view>

#include "engine/values.h"

namespace game {
using namespace engine;

struct zq_Compress {
  static Bytes CompressStrToByte(std::string_view str);
  static Bytes CompressIt(const Bytes& data);
  static std::string Decompress(const Bytes& data);
  // From Base64; `isStr` changes nothing.
  static std::string Decompress(std::string_view data, bool isStr = true);
  // Of a text that holds one byte in each character, into another one.
  static std::string UnZip(std::string_view value);
};

}  // namespace game
