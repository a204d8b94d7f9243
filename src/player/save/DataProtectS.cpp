/*
 * Turns a text into its MD5, a two-digit offset and the scrambled bytes in Base64, and back again.
 * Walk serves both directions, and the MD5 of the plain text shows on reading whether the result
 * is whole. The functions without _E first decide whether scrambling applies.
 */
#include "player/save/DataProtectS.h"

#include <array>

#include "core/Debugger.h"
#include "engine/system/codec.h"

namespace game {

namespace {

// Part of the file format: both must never change.
constexpr std::array<std::uint8_t, 100> EncryptTable = {
    22,  96,  201, 211, 187, 159, 110, 182, 57,  172, 32,  245, 61,  70,  6,   158, 135, 110, 60,  232,
    142, 59,  52,  188, 41,  56,  113, 195, 85,  95,  200, 60,  169, 31,  178, 23,  62,  104, 250, 98,
    122, 4,   229, 134, 150, 19,  61,  102, 217, 218, 64,  88,  147, 101, 242, 110, 141, 213, 13,  20,
    253, 29,  193, 29,  138, 105, 58,  92,  224, 81,  155, 41,  78,  55,  239, 229, 183, 91,  62,  40,
    238, 143, 7,   43,  57,  148, 142, 198, 13,  155, 236, 157, 210, 140, 155, 150, 210, 204, 76,  81,
};
// Goes into the text as two digits, so it must lie between 10 and 99. DecryptTextStr_E walks with
// the offset it finds there, not with this one.
constexpr int Offset = 37;

constexpr std::size_t DigestLength = 32, HeadLength = DigestLength + 2;

// Walks over the bytes and back: doing it twice undoes it.
void Walk(Bytes& bytes, int offset) {
  std::size_t at = 0;
  for (std::size_t i = 0; i < bytes.size(); ++i) {
    // The place depends on i and offset but not on the bytes, so a second walk meets the same
    // table entries. Offset 37 gives the places 37, 75, 14, 54 and so on.
    at = (at + i + static_cast<std::size_t>(offset)) % EncryptTable.size();
    bytes[i] ^= EncryptTable[at];
  }
}

bool IsDigit(char c) { return c >= '0' && c <= '9'; }

}  // namespace

Ref<AOA> AOA::Instance;

REGISTER(AOA, Component)

std::string DataProtectS::EncryptTextStr(std::string_view text) {
  return AOA::DataProtect() ? EncryptTextStr_E(text) : std::string(text);
}

std::string DataProtectS::EncryptTextStr_E(std::string_view text) {
  Bytes bytes(text.begin(), text.end());
  Walk(bytes, Offset);
  return Codec::Md5(text) + std::to_string(Offset) + Codec::ToBase64(bytes);
}

std::optional<std::string> DataProtectS::DecryptTextStr(std::string_view text) {
  // An MD5 in hex cannot begin with a brace, so the two forms are never confused.
  return text.starts_with('{') ? std::string(text) : DecryptTextStr_E(text);
}

std::optional<std::string> DataProtectS::DecryptTextStr_E(std::string_view text) {
  const auto fail = [](const std::string& why) {
    Debugger::LogError(why);
    return std::nullopt;
  };
  // Even an empty text is written as 34 characters, the digest and the offset.
  if (text.size() < HeadLength) return fail("DecryptFail:short,text.Length" + std::to_string(text.size()));
  const char tens = text[DigestLength], ones = text[DigestLength + 1];
  if (!IsDigit(tens) || !IsDigit(ones)) return fail("DecryptFail:dec fail");
  std::optional<Bytes> bytes = Codec::FromBase64(text.substr(HeadLength));
  if (!bytes) return fail("DecryptFail:dec fail");
  // The digits '3' and '7' give 3 * 10 + 7 = 37.
  Walk(*bytes, (tens - '0') * 10 + ones - '0');
  const std::string made = Codec::Md5(*bytes);
  const std::string_view received = text.substr(0, DigestLength);
  if (made != received) return fail("DecryptTextFail:md5 fail:recv=" + std::string(received) + " make=" + made);
  return std::string(bytes->begin(), bytes->end());
}

}  // namespace game
