// Encryption of small texts, and certificates. Failures are thrown with a clear text.
#pragma once

#include <span>
#include <string>
#include <string_view>

#include "engine/values.h"

namespace engine {

struct RsaKey {
  Bytes modulus, exponent;  // most significant byte first
};

struct Certificate {
  // Of the bytes in DER form.
  static Certificate Read(std::span<const std::uint8_t> bytes);

  std::string subject, issuer;  // "CN=name,O=firm"
  Bytes bytes;
};

struct Cipher {
  // With PKCS #1 v1.5 padding.
  static Bytes Rsa(std::span<const std::uint8_t> bytes, const RsaKey& key);
  // Each block by itself, with PKCS #7 padding. The key has 24 bytes.
  static Bytes TripleDes(std::span<const std::uint8_t> bytes, std::span<const std::uint8_t> key);
  static Bytes FromTripleDes(std::span<const std::uint8_t> bytes, std::span<const std::uint8_t> key);

  // What only those who know the secret can write below a text: 64 lower-case hexadecimal digits (HMAC with SHA-256).
  static std::string Sign(std::string_view text, std::string_view secret);
  static bool IsSigned(std::string_view text, std::string_view signature, std::string_view secret);
  static std::string NewSecret();  // that nobody can guess
};

}  // namespace engine
