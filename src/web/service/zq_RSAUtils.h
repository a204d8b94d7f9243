// Encryption of what goes to the web service.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/system/cipher.h"

namespace game::com::qx::security {
using namespace engine;

struct zq_RSAUtils {
  // For the holder of the service's key (see EventManager). Nothing, and a line in the log, when it can't be done.
  static std::optional<Bytes> Encryption(const Bytes& raw);

  // Triple-DES. Reading fails like Encryption, writing throws.
  static Bytes DesEncryption(const Bytes& input, std::string_view key);
  static std::optional<Bytes> DesDecryption(const Bytes& b, std::string_view key);
  static Bytes desKey(std::string_view key);  // cut or filled with zeros to 24 bytes

  // The bytes between the lines that begin and end this type of thing. Throws when there are none.
  static Bytes PEM(std::string_view type, const Bytes& data);
  // From a file in DER or PEM form. Throws when there is none in it.
  static Certificate LoadCertificateFile(const std::string& filename);
};

}  // namespace game::com::qx::security
