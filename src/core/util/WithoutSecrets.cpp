#include "core/util/WithoutSecrets.h"

#include <string_view>

namespace game {

namespace {

// The ends of names: "RealIMEI" counts too.
constexpr std::string_view kSecret[] = {"Account", "CUID", "IMEI", "Phone", "phone", "Token", "token", "CdkCode"};

// The next quotation mark with exactly so many backslashes before it: those with more belong to the text inside.
std::size_t FindMark(std::string_view text, std::size_t from, std::size_t backslashes) {
  for (std::size_t at = text.find('"', from); at != text.npos; at = text.find('"', at + 1)) {
    std::size_t before = 0;
    while (before < at - from && text[at - before - 1] == '\\') ++before;
    if (before == backslashes) return at - before;
  }
  return text.npos;
}

}  // namespace

std::string WithoutSecrets(std::string json) {
  for (const std::string_view name : kSecret) {
    for (std::size_t at = json.find(name); at != json.npos; at = json.find(name, at)) {
      at += name.size();
      const std::size_t quote = json.find_first_not_of('\\', at);
      if (quote == json.npos || json[quote] != '"') continue;
      const std::string mark = json.substr(at, quote - at + 1);
      if (json.compare(quote + 1, 1 + mark.size(), ":" + mark) != 0) continue;
      at = quote + 2 + mark.size();
      const std::size_t end = FindMark(json, at, mark.size() - 1);
      json.replace(at, (end == json.npos ? json.size() : end) - at, "***");
    }
  }
  return json;
}

}  // namespace game
