/*
 * Takes the texts out of a reply's message, and packs and unpacks the reply text itself.
 */
#include "net/transport/wire/Envelopes.h"

#include <stdexcept>

#include "engine/system/codec.h"

namespace game {

std::vector<std::string> ResMsg::Texts() const {
  std::vector<std::string> texts;
  // An absent ArgO counts as an empty list and gives no texts.
  for (const Any& one : ArgO.value_or(std::vector<Any>())) texts.push_back(one.value<std::string>());
  return texts;
}

// Compression comes first because its output is binary, which Base64 then turns into text; Unwrap
// goes the other way round.
std::string ReplyText::Wrap(std::string_view json) { return Codec::ToBase64(Codec::Gzip(json)); }

std::string ReplyText::Unwrap(std::string_view data) {
  const std::optional<Bytes> packed = Codec::FromBase64(data);
  if (!packed) throw std::runtime_error("the reply is no Base64 text");
  const Bytes json = Codec::Gunzip(*packed);
  return {json.begin(), json.end()};
}

}  // namespace game
