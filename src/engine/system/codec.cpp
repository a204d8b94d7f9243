#include "engine/system/codec.h"

#include <openssl/evp.h>

namespace engine {

namespace {

const unsigned char* Raw(std::string_view bytes) { return reinterpret_cast<const unsigned char*>(bytes.data()); }
std::string_view View(const Bytes& bytes) { return {reinterpret_cast<const char*>(bytes.data()), bytes.size()}; }

}  // namespace

std::string Codec::Md5(std::string_view bytes) {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned int length = 0;
  EVP_Digest(bytes.data(), bytes.size(), digest, &length, EVP_md5(), nullptr);
  std::string text;
  for (unsigned int i = 0; i < length; ++i) {
    text += "0123456789abcdef"[digest[i] >> 4];
    text += "0123456789abcdef"[digest[i] & 15];
  }
  return text;
}
std::string Codec::Md5(const Bytes& bytes) { return Md5(View(bytes)); }

std::string Codec::ToBase64(std::string_view bytes) {
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
  const int length =
      EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), Raw(bytes), static_cast<int>(bytes.size()));
  text.resize(static_cast<std::size_t>(length));
  return text;
}
std::string Codec::ToBase64(const Bytes& bytes) { return ToBase64(View(bytes)); }

std::optional<Bytes> Codec::FromBase64(std::string_view text) {
  std::string plain;
  for (char c : text) {
    if (c != ' ' && c != '\n' && c != '\r' && c != '\t') plain += c;
  }
  if (plain.size() % 4 != 0) return {};
  std::size_t padding = 0;
  while (padding < 2 && padding < plain.size() && plain[plain.size() - 1 - padding] == '=') ++padding;
  if (plain.find('=') < plain.size() - padding) return {};
  Bytes bytes(plain.size() / 4 * 3);
  if (plain.empty()) return bytes;
  if (EVP_DecodeBlock(bytes.data(), Raw(plain), static_cast<int>(plain.size())) < 0) return {};
  bytes.resize(bytes.size() - padding);
  return bytes;
}

}  // namespace engine
