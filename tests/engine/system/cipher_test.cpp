/*
 * Checks encryption against OpenSSL: Triple DES by a known result and by reading back, RSA by
 * decrypting with the private key that the test made, and certificates by one built and signed
 * here. Input that does not fit has to throw a std::runtime_error.
 */
#include "engine/system/cipher.h"

#include <gtest/gtest.h>
#include <openssl/evp.h>
#include <openssl/rsa.h>
#include <openssl/x509.h>

#include "engine/system/codec.h"

namespace game {
using namespace engine;
namespace {

Bytes Of(std::string_view text) { return {text.begin(), text.end()}; }

TEST(Ciphers, TripleDesReadsBackAndRefusesForeignData) {
  // Triple DES takes 24 bytes of key, three times 8.
  const Bytes key = Of("0123456789abcdefghijklmn");
  // As `openssl enc -des-ede3-ecb` writes it.
  EXPECT_EQ("a2nT/FJ0kEMFSGqeOhC9jA==", Codec::ToBase64(Cipher::TripleDes(Of("fish and chips"), key)));
  // Lengths 0, 8 and 14 cover no data, one full block and a block that needs filling up.
  for (const char* text : {"", "12345678", "fish and chips"}) {
    EXPECT_EQ(Of(text), Cipher::FromTripleDes(Cipher::TripleDes(Of(text), key), key));
  }
  // Seven bytes are no whole number of 8-byte blocks.
  EXPECT_THROW(Cipher::FromTripleDes(Of("1234567"), key), std::runtime_error);
  EXPECT_THROW(Cipher::TripleDes(Of("text"), Of("short key")), std::runtime_error);
}

TEST(Ciphers, RsaIsReadByTheOwnerOfTheKey) {
  const std::unique_ptr<EVP_PKEY, void (*)(EVP_PKEY*)> pair(EVP_RSA_gen(2048), &EVP_PKEY_free);
  RsaKey key;
  for (const auto& [name, bytes] : {std::pair("n", &key.modulus), std::pair("e", &key.exponent)}) {
    // Starting from null makes OpenSSL allocate the number, so it is freed in each round.
    BIGNUM* number = nullptr;
    EVP_PKEY_get_bn_param(pair.get(), name, &number);
    bytes->resize(static_cast<std::size_t>(BN_num_bytes(number)));
    BN_bn2bin(number, bytes->data());
    BN_free(number);
  }
  const Bytes secret = Cipher::Rsa(Of("fish"), key);
  const std::unique_ptr<EVP_PKEY_CTX, void (*)(EVP_PKEY_CTX*)> context(EVP_PKEY_CTX_new(pair.get(), nullptr),
                                                                       &EVP_PKEY_CTX_free);
  Bytes plain(256);
  // Goes in as the room in the buffer and comes out as the length of the text, hence the resize
  // below.
  std::size_t length = plain.size();
  EVP_PKEY_decrypt_init(context.get());
  // Has to match the padding that Cipher::Rsa writes, and must be set after the init call.
  EVP_PKEY_CTX_set_rsa_padding(context.get(), RSA_PKCS1_PADDING);
  ASSERT_EQ(1, EVP_PKEY_decrypt(context.get(), plain.data(), &length, secret.data(), secret.size()));
  plain.resize(length);
  EXPECT_EQ(Of("fish"), plain);

  // A 2048-bit key takes less than 256 bytes at once.
  EXPECT_THROW(Cipher::Rsa(Bytes(300), key), std::runtime_error);
  EXPECT_THROW(Cipher::Rsa(Of("fish"), {}), std::runtime_error);
}

TEST(Ciphers, CertificatesTellTheirNames) {
  const std::unique_ptr<X509, void (*)(X509*)> made(X509_new(), &X509_free);
  const std::unique_ptr<EVP_PKEY, void (*)(EVP_PKEY*)> key(EVP_EC_gen("P-256"), &EVP_PKEY_free);
  X509_NAME_add_entry_by_txt(X509_get_subject_name(made.get()), "CN", MBSTRING_UTF8,
                             reinterpret_cast<const unsigned char*>("鱼"), -1, -1, 0);
  X509_gmtime_adj(X509_getm_notBefore(made.get()), 0);
  X509_gmtime_adj(X509_getm_notAfter(made.get()), 60);
  X509_set_pubkey(made.get(), key.get());
  X509_sign(made.get(), key.get(), EVP_sha256());
  // With null here i2d_X509 allocates the buffer itself; the bytes are copied before it is freed.
  unsigned char* der = nullptr;
  const int length = i2d_X509(made.get(), &der);
  const Bytes bytes(der, der + length);
  OPENSSL_free(der);
  EXPECT_EQ("CN=鱼", Certificate::Read(bytes).subject);
  EXPECT_THROW(Certificate::Read(Of("no certificate")), std::runtime_error);
}

}  // namespace
}  // namespace game
