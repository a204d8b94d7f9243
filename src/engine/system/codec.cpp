/*
 * Encodes, digests and packs bytes with OpenSSL and zlib, and reads Base64 and gzip data back. The
 * overloads for Bytes view their argument as text and forward it to the string_view versions. Both
 * gzip directions loop alike: Feed hands zlib input, zlib fills a piece on the stack, and the
 * filled part joins the result. Malformed Base64 comes back as an empty optional, while gzip
 * trouble is thrown.
 */
#include "engine/system/codec.h"

#include <openssl/evp.h>
#include <zlib.h>

#include <algorithm>
#include <limits>
#include <stdexcept>

namespace engine {

namespace {

const unsigned char* Raw(std::string_view bytes) { return reinterpret_cast<const unsigned char*>(bytes.data()); }
std::string_view View(const Bytes& bytes) { return {reinterpret_cast<const char*>(bytes.data()), bytes.size()}; }

// One number tells zlib two things: 15 is a window of 32 KB, and 16 more asks for the gzip
// wrapper.
constexpr int WithGzipHeader = 15 + 16;

// zlib counts in 32 bits, so long data goes in by pieces.
void Feed(z_stream& stream, std::string_view& rest) {
  // Input that zlib has not used up must stay in place, so the next piece waits until avail_in is
  // 0.
  if (stream.avail_in != 0 || rest.empty()) return;
  const std::size_t count = std::min<std::size_t>(rest.size(), std::numeric_limits<uInt>::max());
  stream.next_in = const_cast<unsigned char*>(Raw(rest));
  stream.avail_in = static_cast<uInt>(count);
  rest.remove_prefix(count);
}

// The two marking bytes can lie across a border, one still in the stream and one in the rest, so
// both are joined first.
bool StartsMember(const z_stream& stream, std::string_view rest) {
  const std::string_view here(reinterpret_cast<const char*>(stream.next_in), stream.avail_in);
  return (std::string(here.substr(0, 2)) + std::string(rest.substr(0, 2))).starts_with("\x1f\x8b");
}

}  // namespace

std::string Codec::ToHex(std::span<const std::uint8_t> bytes) {
  constexpr char digits[] = "0123456789abcdef";
  std::string text;
  for (const std::uint8_t byte : bytes) {
    text += digits[byte >> 4];
    text += digits[byte & 15];
  }
  return text;
}

std::string Codec::Md5(std::string_view bytes) {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned int length = 0;
  EVP_Digest(bytes.data(), bytes.size(), digest, &length, EVP_md5(), nullptr);
  return ToHex({digest, length});
}
std::string Codec::Md5(const Bytes& bytes) { return Md5(View(bytes)); }

std::string Codec::ToBase64(std::string_view bytes) {
  // Three bytes become four characters: 5 bytes give (5 + 2) / 3 * 4 = 8. One more holds the zero
  // that OpenSSL writes behind them; the resize drops it.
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
  // An equals sign before the counted padding is refused. Without any, find gives npos, which is
  // not below the size.
  if (plain.find('=') < plain.size() - padding) return {};
  Bytes bytes(plain.size() / 4 * 3);
  if (plain.empty()) return bytes;
  if (EVP_DecodeBlock(bytes.data(), Raw(plain), static_cast<int>(plain.size())) < 0) return {};
  // OpenSSL decodes padding as zero bytes: "TWE=" fills 3 bytes, of which 2 are real.
  bytes.resize(bytes.size() - padding);
  return bytes;
}

Bytes Codec::Gzip(std::string_view bytes) {
  z_stream stream{};
  constexpr int usualMemory = 8;
  if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, WithGzipHeader, usualMemory, Z_DEFAULT_STRATEGY) !=
      Z_OK) {
    throw std::runtime_error("gzip: no memory to compress");
  }
  const std::unique_ptr<z_stream, int (*)(z_stream*)> guard(&stream, &deflateEnd);
  Bytes result;
  unsigned char piece[16384];
  int state = Z_OK;
  while (state != Z_STREAM_END) {
    Feed(stream, bytes);
    stream.next_out = piece;
    stream.avail_out = sizeof piece;
    // Once the last piece is handed over the rest stays empty, so Z_FINISH is repeated until zlib
    // reports the end, as it demands.
    state = deflate(&stream, bytes.empty() ? Z_FINISH : Z_NO_FLUSH);
    result.insert(result.end(), piece, stream.next_out);
  }
  return result;
}
Bytes Codec::Gzip(const Bytes& bytes) { return Gzip(View(bytes)); }

Bytes Codec::Gunzip(std::string_view bytes, std::size_t limit) {
  z_stream stream{};
  if (inflateInit2(&stream, WithGzipHeader) != Z_OK) throw std::runtime_error("gzip: no memory to unpack");
  const std::unique_ptr<z_stream, int (*)(z_stream*)> guard(&stream, &inflateEnd);
  Bytes result;
  unsigned char piece[16384];
  while (true) {
    Feed(stream, bytes);
    stream.next_out = piece;
    stream.avail_out = sizeof piece;
    const int state = inflate(&stream, Z_NO_FLUSH);
    const auto count = static_cast<std::size_t>(stream.next_out - piece);
    // The result never grows past the limit, so the subtraction can't wrap. With a limit of 20000,
    // a first piece of 16384 leaves room for 3616.
    if (count > limit - result.size()) throw std::runtime_error("gzip: the data unpack to more than is allowed");
    result.insert(result.end(), piece, stream.next_out);
    if (state == Z_STREAM_END) {
      // Several members in a row are one text; what else stands behind the last one is padding.
      if (!StartsMember(stream, bytes)) return result;
      // The reset keeps the unread input, so the next member starts where this one ended.
      inflateReset(&stream);
    } else if (state == Z_BUF_ERROR) {
      // Each round offers fresh room for output, so no progress means that the input has run out.
      throw std::runtime_error("gzip: the data end too early");
    } else if (state != Z_OK) {
      throw std::runtime_error(std::string("gzip: ") + (stream.msg ? stream.msg : "the data are broken"));
    }
  }
}
Bytes Codec::Gunzip(const Bytes& bytes, std::size_t limit) { return Gunzip(View(bytes), limit); }

}  // namespace engine
