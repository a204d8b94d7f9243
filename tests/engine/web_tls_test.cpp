/*
 * Tests TLS in both directions: the client must know who vouches for the server, and the server
 * wants a certificate from the client. Identity makes a key and a certificate for each side and
 * writes them as files for WebOptions. TlsServer answers on a thread of its own with a context
 * that accepts only the client's certificate. The number of connections it is given must match
 * those the test really makes, or its destructor waits on.
 */
#include <gtest/gtest.h>
#include <openssl/bio.h>
#include <openssl/evp.h>
#include <openssl/pem.h>
#include <openssl/pkcs12.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>

#include <thread>

#include "engine/system/files.h"
#include "engine/testing.h"
#include "engine/web.h"

namespace game {
using namespace engine;
namespace {

// A key with a certificate for this machine that vouches for itself.
struct Identity {
  explicit Identity(const char* name) : key(EVP_EC_gen("P-256"), &EVP_PKEY_free), certificate(X509_new(), &X509_free) {
    X509* const made = certificate.get();
    X509_set_version(made, X509_VERSION_3);
    ASN1_INTEGER_set(X509_get_serialNumber(made), 1);
    // Valid from a day ago until a day ahead (86400 seconds each way), so the certificate fits
    // whenever the test runs.
    X509_gmtime_adj(X509_getm_notBefore(made), -86400);
    X509_gmtime_adj(X509_getm_notAfter(made), 86400);
    X509_NAME* const subject = X509_get_subject_name(made);
    X509_NAME_add_entry_by_txt(subject, "CN", MBSTRING_UTF8, reinterpret_cast<const unsigned char*>(name), -1, -1, 0);
    // Issuer and subject are the same, so the certificate can serve as its own authority.
    X509_set_issuer_name(made, subject);
    X509_set_pubkey(made, key.get());
    // The client connects to an address and not to a host name, so the certificate has to list
    // that address as an IP entry; the common name would not match it.
    X509_EXTENSION* const address = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, "IP:127.0.0.1");
    X509_add_ext(made, address, -1);
    X509_EXTENSION_free(address);
    // The signature covers all the fields above, so it has to come last.
    X509_sign(made, key.get(), EVP_sha256());
  }
  void WritePem(const std::string& path) const {
    BIO* const file = BIO_new_file(path.c_str(), "w");
    PEM_write_bio_X509(file, certificate.get());
    BIO_free(file);
  }
  void WriteArchive(const std::string& path, const char* password) const {
    PKCS12* const archive = PKCS12_create(password, "client", key.get(), certificate.get(), nullptr, 0, 0, 0, 0, 0);
    BIO* const file = BIO_new_file(path.c_str(), "w");
    i2d_PKCS12_bio(file, archive);
    BIO_free(file);
    PKCS12_free(archive);
  }
  std::unique_ptr<EVP_PKEY, void (*)(EVP_PKEY*)> key;
  std::unique_ptr<X509, void (*)(X509*)> certificate;
};

// Takes a number of connections and answers those that show the expected certificate.
class TlsServer {
 public:
  // Port 0 lets the system pick a free one. The first BIO_do_accept() only binds and listens, and
  // it runs before the thread starts, so address() is usable as soon as the constructor returns.
  TlsServer(const Identity& own, const Identity& client, int connections)
      : m_context(SSL_CTX_new(TLS_server_method())), m_listener(BIO_new_accept("127.0.0.1:0")) {
    SSL_CTX_use_certificate(m_context, own.certificate.get());
    SSL_CTX_use_PrivateKey(m_context, own.key.get());
    X509_STORE_add_cert(SSL_CTX_get_cert_store(m_context), client.certificate.get());
    // Without the second flag a client that shows no certificate would be let in, and the last
    // case of the test would get its answer.
    SSL_CTX_set_verify(m_context, SSL_VERIFY_PEER | SSL_VERIFY_FAIL_IF_NO_PEER_CERT, nullptr);
    BIO_do_accept(m_listener);
    m_thread = std::thread([this, connections] {
      for (int i = 0; i < connections; ++i) Serve();
    });
  }
  ~TlsServer() {
    // The thread uses the listener and the context, so it has to end before they are freed.
    m_thread.join();
    BIO_free_all(m_listener);
    SSL_CTX_free(m_context);
  }
  std::string address() const { return std::string("https://127.0.0.1:") + BIO_get_accept_port(m_listener) + "/"; }

 private:
  void Serve() {
    if (BIO_do_accept(m_listener) <= 0) return;
    // Takes the new connection off the listener, which can then accept the next one. SSL_set_bio()
    // hands it over to the SSL object, and SSL_free() releases it along with that.
    BIO* const connection = BIO_pop(m_listener);
    SSL* const tls = SSL_new(m_context);
    SSL_set_bio(tls, connection, connection);
    char call[4096];
    if (SSL_accept(tls) == 1 && SSL_read(tls, call, sizeof call) > 0) {
      constexpr std::string_view answer = "HTTP/1.1 200 OK\r\nContent-Length: 7\r\n\r\nwelcome";
      SSL_write(tls, answer.data(), static_cast<int>(answer.size()));
      SSL_shutdown(tls);
    }
    SSL_free(tls);
  }

  SSL_CTX* m_context;
  BIO* m_listener;
  std::thread m_thread;
};

TEST(Web, TlsChecksTheServerAndShowsTheClientsCertificate) {
  const std::string folder = Files::NewTemporaryFolder(), authority = folder + "/server.pem", own = folder + "/own.pfx";
  const Identity server("server"), client("client");
  server.WritePem(authority);
  client.WriteArchive(own, "s3cret");
  const std::pair<WebOptions, std::string> cases[] = {
      {{.certificate = own, .password = "s3cret", .authorities = authority}, "welcome"},
      {{.certificate = own, .password = "s3cret"}, ""},  // nobody known vouches for the server
      {{.authorities = authority}, ""},
  };
  // One connection for each of the three cases; a failed handshake uses up one too.
  TlsServer listening(server, client, 3);
  for (const auto& [options, answer] : cases) {
    const auto request = WebRequest::Get(listening.address(), options);
    ASSERT_TRUE(drive::Until([&] { return request->done(); }));
    EXPECT_EQ(answer, request->text());
    EXPECT_EQ(answer.empty(), !request->error().empty()) << request->error();
  }
  // The password does not fit the archive, so this request has no certificate to show. It is not
  // counted among the server's connections.
  const auto wrong = WebRequest::Get(listening.address(), {.certificate = own, .password = "other"});
  ASSERT_TRUE(drive::Until([&] { return wrong->done(); }));
  EXPECT_NE("", wrong->error());
  Files::Delete(folder);
}

}  // namespace
}  // namespace game
