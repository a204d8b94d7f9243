/*
 * Encrypts bytes with RSA or Triple-DES and reads certificates from files. The RSA key is taken as
 * XML from the EventManager at each call, so one must have been created before. Encryption and
 * DesDecryption turn exceptions into an empty result by way of Logged; the other functions let
 * them through.
 */
#include "web/service/zq_RSAUtils.h"

#include <stdexcept>

#include "core/Debugger.h"
#include "engine/log.h"
#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "web/service/EventManager.h"

namespace game::com::qx::security {

namespace {

// Looks for the end only behind the beginning; if the beginning is missing, `to` becomes npos too
// and one test covers both. In "<Modulus>AQAB</Modulus>" the beginning is at 0 and 9 long, the end
// at 13, which leaves 4 characters.
Bytes Between(std::string_view text, const std::string& begin, const std::string& end) {
  const std::size_t from = text.find(begin);
  const std::size_t to = from == text.npos ? from : text.find(end, from + begin.size());
  if (to == text.npos) throw std::runtime_error("There is no " + begin);
  const auto bytes = Codec::FromBase64(text.substr(from + begin.size(), to - from - begin.size()));
  if (!bytes) throw std::runtime_error("There is no Base64 behind " + begin);
  return *bytes;
}

// <RSAKeyValue><Modulus>…</Modulus><Exponent>AQAB</Exponent></RSAKeyValue>
RsaKey KeyIn(std::string_view xml) {
  return {Between(xml, "<Modulus>", "</Modulus>"), Between(xml, "<Exponent>", "</Exponent>")};
}

// Catches whatever is thrown, but only within `work`: reading the key has to happen inside the
// lambda to be covered.
template <class Work>
std::optional<Bytes> Logged(const std::string& name, Work work) {
  try {
    return work();
  } catch (...) {
    Debugger::Log("ex " + name + ":" + Log::Failure());
    return {};
  }
}

}  // namespace

std::optional<Bytes> zq_RSAUtils::Encryption(const Bytes& raw) {
  return Logged("Encryption",
                [&] { return Cipher::Rsa(raw, KeyIn(networking::EventManager::Instance()->GetRsaXMLStr())); });
}

Bytes zq_RSAUtils::DesEncryption(const Bytes& input, std::string_view key) {
  return Cipher::TripleDes(input, desKey(key));
}

std::optional<Bytes> zq_RSAUtils::DesDecryption(const Bytes& b, std::string_view key) {
  return Logged("DesDecryption", [&] { return Cipher::FromTripleDes(b, desKey(key)); });
}

// A key of 16 characters gets 8 zero bytes, one of 30 loses its last 6. Both directions come
// through here, so the same text opens what it has closed.
Bytes zq_RSAUtils::desKey(std::string_view key) {
  Bytes bytes(key.begin(), key.end());
  bytes.resize(24);
  return bytes;
}

Bytes zq_RSAUtils::PEM(std::string_view type, const Bytes& data) {
  // With the dashes in the label, "CERTIFICATE" doesn't match a longer type that begins with the
  // same word.
  const std::string label = std::string(type) + "-----";
  return Between({reinterpret_cast<const char*>(data.data()), data.size()}, "-----BEGIN " + label, "-----END " + label);
}

Certificate zq_RSAUtils::LoadCertificateFile(const std::string& filename) {
  constexpr std::uint8_t derSequence = 0x30;
  const std::optional<Bytes> bytes = Files::Read(filename);
  if (!bytes) throw std::runtime_error("There is no file " + filename);
  // An empty file has no front() to look at. It goes on to PEM, which throws.
  if (!bytes->empty() && bytes->front() == derSequence) return Certificate::Read(*bytes);
  const bool isKey = std::string_view(reinterpret_cast<const char*>(bytes->data()), bytes->size())
                         .find("-----BEGIN RSA PUBLIC KEY-----") != std::string_view::npos;
  return Certificate::Read(PEM(isKey ? "RSA PUBLIC KEY" : "CERTIFICATE", *bytes));
}

}  // namespace game::com::qx::security
