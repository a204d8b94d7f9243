/*
 * Spells out digests of texts, bytes and files in hexadecimal; the overload with a function leaves
 * the algorithm to the caller.
 */
#include "boot/files/zq_CommonHelpler.h"

#include "engine/system/codec.h"
#include "engine/system/files.h"

namespace game {

std::string zq_CommonHelpler::GetMD5String(std::string_view str) { return Codec::Md5(str); }

std::string zq_CommonHelpler::GetMD5String(std::string_view str, const FuncGeneric<std::string_view, Bytes>& hash) {
  return GetbyteToString(hash(str));
}

std::string zq_CommonHelpler::GetbyteToString(const Bytes& data) { return Codec::ToHex(data); }

std::string zq_CommonHelpler::GetMD5FromFile(const std::string& path) {
  const auto bytes = Files::Read(path);
  // An empty file that can be read still has a digest.
  return bytes ? Codec::Md5(*bytes) : "";
}

}  // namespace game
