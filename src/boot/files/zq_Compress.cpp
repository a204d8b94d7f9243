/*
 * Packs and unpacks texts with gzip. Each call runs through one wrapper that catches exceptions,
 * so a caller sees a failure only as an empty result.
 */
#include "boot/files/zq_Compress.h"

#include "core/Debugger.h"
#include "engine/log.h"
#include "engine/system/codec.h"
#include "engine/text.h"
#include "net/transport/wire/Envelopes.h"

namespace game {

namespace {

template <class Action>
auto Try(const Action& action) -> decltype(action()) {
  try {
    return action();
  } catch (...) {
    Debugger::LogError("Exception : " + Log::Failure());
    // The empty value of whatever type the action returns, Bytes or text.
    return {};
  }
}

std::string TextOf(const Bytes& bytes) { return {bytes.begin(), bytes.end()}; }

}  // namespace

Bytes zq_Compress::CompressStrToByte(std::string_view str) {
  return Try([str] { return Codec::Gzip(str); });
}

Bytes zq_Compress::CompressIt(const Bytes& data) {
  return Try([&data] { return Codec::Gzip(data); });
}

std::string zq_Compress::Decompress(const Bytes& data) {
  return Try([&data] { return TextOf(Codec::Gunzip(data)); });
}

std::string zq_Compress::Decompress(std::string_view data, bool) {
  return Try([data] { return ReplyText::Unwrap(data); });
}

std::string zq_Compress::UnZip(std::string_view value) {
  return Try([value] {
    Bytes packed;
    // Only the low 8 bits of a unit are kept: 0x0141 would become 0x41, so the text must hold
    // units up to 255.
    for (const char16_t unit : Text::ToUtf16(value)) packed.push_back(static_cast<std::uint8_t>(unit));
    const Bytes bytes = Codec::Gunzip(packed);
    // Each unpacked byte becomes a character of its own; the bytes are not read as UTF-8.
    return Text::FromUtf16(std::u16string(bytes.begin(), bytes.end()));
  });
}

}  // namespace game
