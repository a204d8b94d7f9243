/*
 * Both searches take the first hit in a list sorted by length, which makes it the shortest. One
 * collects the words it finds, the other returns a masked copy.
 */
#include "core/util/ProhibitedWord.h"

#include <algorithm>

#include "engine/text.h"

namespace game {
using namespace engine;

void ProhibitedWord::createTree(const std::vector<std::string>& arr) {
  m_blocked.insert(m_blocked.end(), arr.begin(), arr.end());
  std::erase(m_blocked, "");
  // Sorted anew at each call, since calls add to the list.
  std::ranges::sort(m_blocked, {}, &std::string::size);
}

void ProhibitedWord::searchWord(std::string_view content) {
  for (; !content.empty(); content.remove_prefix(1)) {
    const auto found = std::ranges::find_if(m_blocked, [&](const auto& word) { return content.starts_with(word); });
    if (found != m_blocked.end()) words.push_back(*found);
  }
}

std::string ProhibitedWord::ExchangeWord(std::string_view content) const {
  std::u32string text = Text::ToUtf32(content);
  std::string part;
  for (char32_t& c : text) {
    part += Text::FromUtf32({&c, 1});
    // The part grows while some word begins with it. With "bad" blocked, "b" and "ba" go on, and
    // "bad" turns the text into "ba*".
    const auto found = std::ranges::find_if(m_blocked, [&](const auto& word) { return word.starts_with(part); });
    if (found == m_blocked.end()) {
      part.clear();
    } else if (*found == part) {  // the shortest stand first
      c = U'*';
      part.clear();
    }
  }
  return Text::FromUtf32(text);
}

}  // namespace game
