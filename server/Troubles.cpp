/*
 * Turns lines of text into a list of orders and tells, request by request, which of them applies.
 * Order parses a whole line before it touches the list, so a line it refuses changes nothing; Meet
 * takes the oldest order that fits.
 */
#include "server/Troubles.h"

#include <algorithm>

#include "engine/text.h"

namespace game::server {

bool Troubles::Order(std::string_view line) {
  std::vector<std::string> words = Text::Split(Text::Trim(line), " ");
  const auto take = [&words] {
    std::string word = words.empty() ? "" : words.front();
    if (!words.empty()) words.erase(words.begin());
    return word;
  };
  Trouble trouble;
  trouble.once = words.front() == "once";
  if (trouble.once) take();
  const auto kind = EnumFrom<TroubleKind>(take());
  if (!kind) return false;
  trouble.kind = *kind;
  if (*kind == TroubleKind::slow || *kind == TroubleKind::state) {
    const auto number = Text::ToInt(take());
    // A number beyond the range of int is refused and not cut short.
    if (!number || *number != static_cast<int>(*number)) return false;
    trouble.number = static_cast<int>(*number);
  }
  trouble.request = take();
  if (!words.empty()) return false;
  if (*kind == TroubleKind::normal) {
    m_troubles.clear();
  } else {
    m_troubles.push_back(trouble);
  }
  return true;
}

Trouble Troubles::Meet(std::string_view request) {
  const auto met = std::find_if(m_troubles.begin(), m_troubles.end(), [request](const Trouble& trouble) {
    return trouble.request.empty() || trouble.request == request;
  });
  if (met == m_troubles.end()) return {};
  // Copied first, since erase ends what met points to.
  const Trouble trouble = *met;
  if (trouble.once) m_troubles.erase(met);
  return trouble;
}

}  // namespace game::server
