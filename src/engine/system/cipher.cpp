/*
 * Wraps OpenSSL for encryption with an RSA public key, Triple-DES both ways, the names in a
 * certificate, and signatures by HMAC-SHA256 with random secrets for them. Each operation builds
 * its own OpenSSL objects, held by Own so that they are freed on a throw as well. Failed checks
 * end in a std::runtime_error, mostly through Fail, which adds OpenSSL's reason. Signatures and
 * secrets leave as hex text, the rest of the results as bytes or names.
 */
#include "engine/system/cipher.h"

#include <openssl/bn.h>
#include <openssl/core_names.h>
#include <openssl/crypto.h>
#include <openssl/err.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/param_build.h>
#include <openssl/rand.h>
#include <openssl/rsa.h>
#include <openssl/x509.h>

#include <limits>
#include <memory>
#include <stdexcept>

#include "engine/system/codec.h"

namespace engine {

namespace {

// Free must return void, which is why a BIO below is released by BIO_free_all: BIO_free returns an
// int.
template <class T, void (*Free)(T*)>
struct Freed {
  void operator()(T* thing) const { Free(thing); }
};
template <class T, void (*Free)(T*)>
using Own = std::unique_ptr<T, Freed<T, Free>>;

[[noreturn]] void Fail(const std::string& what) {
  const char* reason = ERR_reason_error_string(ERR_peek_last_error());
  // Emptied, so that a later failure in this thread does not report a reason left over from this
  // one.
  ERR_clear_error();
  throw std::runtime_error(reason ? what + ": " + reason : what);
}

int Length(std::span<const std::uint8_t> bytes) {
  // Half the range leaves room for padding, so the sums of lengths below still fit an int.
  if (bytes.size() > std::numeric_limits<int>::max() / 2) throw std::runtime_error("Too much data for a cipher");
  return static_cast<int>(bytes.size());
}

Bytes RunTripleDes(std::span<const std::uint8_t> bytes, std::span<const std::uint8_t> key, bool encrypts) {
  // OpenSSL gets just a pointer and reads 24 bytes from it, so a shorter key would be read past
  // its end.
  if (key.size() != 24) throw std::runtime_error("A Triple-DES key has 24 bytes");
  const Own<EVP_CIPHER_CTX, EVP_CIPHER_CTX_free> context(EVP_CIPHER_CTX_new());
  // Padding fills up to the next multiple of 8, or adds a whole block: 20 bytes become 24, and 8
  // become 16. When decrypting, a length that is no multiple of 8 fails in the final step.
  Bytes result(bytes.size() + 16);
  int first = 0, last = 0;
  if (EVP_CipherInit_ex(context.get(), EVP_des_ede3_ecb(), nullptr, key.data(), nullptr, encrypts ? 1 : 0) != 1 ||
      EVP_CipherUpdate(context.get(), result.data(), &first, bytes.data(), Length(bytes)) != 1 ||
      EVP_CipherFinal_ex(context.get(), result.data() + first, &last) != 1) {
    Fail("Triple-DES");
  }
  result.resize(static_cast<std::size_t>(first + last));
  return result;
}

std::string NameText(const X509_NAME* name) {
  const Own<BIO, BIO_free_all> memory(BIO_new(BIO_s_mem()));
  // Without the flag taken out here, characters beyond ASCII would appear as escaped bytes instead
  // of UTF-8.
  X509_NAME_print_ex(memory.get(), name, 0, XN_FLAG_RFC2253 & ~ASN1_STRFLGS_ESC_MSB);
  char* text = nullptr;
  const long length = BIO_get_mem_data(memory.get(), &text);
  // The memory has no terminating zero, so the length is needed, and the text is copied before the
  // BIO is freed.
  return {text, static_cast<std::size_t>(length)};
}

}  // namespace

Bytes Cipher::Rsa(std::span<const std::uint8_t> bytes, const RsaKey& key) {
  const Own<BIGNUM, BN_free> n(BN_bin2bn(key.modulus.data(), Length(key.modulus), nullptr));
  const Own<BIGNUM, BN_free> e(BN_bin2bn(key.exponent.data(), Length(key.exponent), nullptr));
  const Own<OSSL_PARAM_BLD, OSSL_PARAM_BLD_free> build(OSSL_PARAM_BLD_new());
  OSSL_PARAM_BLD_push_BN(build.get(), OSSL_PKEY_PARAM_RSA_N, n.get());
  // The builder only refers to n and e until the parameters are made from it, so both numbers must
  // live at least that long.
  OSSL_PARAM_BLD_push_BN(build.get(), OSSL_PKEY_PARAM_RSA_E, e.get());
  const Own<OSSL_PARAM, OSSL_PARAM_free> parameters(OSSL_PARAM_BLD_to_param(build.get()));
  const Own<EVP_PKEY_CTX, EVP_PKEY_CTX_free> reader(EVP_PKEY_CTX_new_from_name(nullptr, "RSA", nullptr));
  EVP_PKEY* read = nullptr;
  if (EVP_PKEY_fromdata_init(reader.get()) != 1 ||
      EVP_PKEY_fromdata(reader.get(), &read, EVP_PKEY_PUBLIC_KEY, parameters.get()) != 1) {
    Fail("RSA key");
  }
  const Own<EVP_PKEY, EVP_PKEY_free> whole(read);
  const Own<EVP_PKEY_CTX, EVP_PKEY_CTX_free> context(EVP_PKEY_CTX_new(read, nullptr));
  std::size_t length = 0;
  // Without an output buffer the last call only tells the size needed. The padding takes at least
  // 11 bytes, so a modulus of 128 bytes leaves room for 117; longer input makes encryption fail.
  if (EVP_PKEY_encrypt_init(context.get()) != 1 ||
      EVP_PKEY_CTX_set_rsa_padding(context.get(), RSA_PKCS1_PADDING) != 1 ||
      EVP_PKEY_encrypt(context.get(), nullptr, &length, bytes.data(), bytes.size()) != 1) {
    Fail("RSA");
  }
  Bytes result(length);
  if (EVP_PKEY_encrypt(context.get(), result.data(), &length, bytes.data(), bytes.size()) != 1) Fail("RSA");
  result.resize(length);
  return result;
}

Bytes Cipher::TripleDes(std::span<const std::uint8_t> bytes, std::span<const std::uint8_t> key) {
  return RunTripleDes(bytes, key, true);
}
Bytes Cipher::FromTripleDes(std::span<const std::uint8_t> bytes, std::span<const std::uint8_t> key) {
  return RunTripleDes(bytes, key, false);
}

Certificate Certificate::Read(std::span<const std::uint8_t> bytes) {
  // d2i_X509 moves the pointer it is given past what it has read, hence a variable of its own.
  const unsigned char* at = bytes.data();
  const Own<X509, X509_free> certificate(d2i_X509(nullptr, &at, Length(bytes)));
  if (!certificate) Fail("certificate");
  return {NameText(X509_get_subject_name(certificate.get())), NameText(X509_get_issuer_name(certificate.get())),
          Bytes(bytes.begin(), bytes.end())};
}

std::string Cipher::Sign(std::string_view text, std::string_view secret) {
  Bytes digest(EVP_MAX_MD_SIZE);
  unsigned int length = 0;
  if (!HMAC(EVP_sha256(), secret.data(), static_cast<int>(secret.size()),
            reinterpret_cast<const unsigned char*>(text.data()), text.size(), digest.data(), &length)) {
    Fail("signature");
  }
  // The buffer has room for the longest digest; SHA-256 fills 32 bytes of it, and only these are
  // written out.
  return Codec::ToHex(std::span(digest).first(length));
}

// Takes as long for a signature that is nearly right, so that nobody can feel his way to it.
bool Cipher::IsSigned(std::string_view text, std::string_view signature, std::string_view secret) {
  const std::string right = Sign(text, secret);
  // The lengths come first, because the comparison reads the same count from both sides. The
  // signature must match the text of ToHex exactly, letter case included.
  return signature.size() == right.size() && CRYPTO_memcmp(signature.data(), right.data(), right.size()) == 0;
}

std::string Cipher::NewSecret() {
  Bytes bytes(32);
  if (RAND_bytes(bytes.data(), static_cast<int>(bytes.size())) != 1) Fail("secret");
  // Sign uses this text itself as the key, not the bytes it stands for.
  return Codec::ToHex(bytes);
}

}  // namespace engine
