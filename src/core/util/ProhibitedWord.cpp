#include "core/util/ProhibitedWord.h"

#include <algorithm>

namespace game {

void ProhibitedWord::createTree(const std::vector<std::string>& arr) {
  m_blocked.insert(m_blocked.end(), arr.begin(), arr.end());
  std::erase(m_blocked, "");
  std::ranges::sort(m_blocked, {}, &std::string::size);
}

void ProhibitedWord::searchWord(std::string_view content) {
  for (; !content.empty(); content.remove_prefix(1)) {
    const auto found = std::ranges::find_if(m_blocked, [&](const auto& word) { return content.starts_with(word); });
    if (found != m_blocked.end()) words.push_back(*found);
  }
}

}  // namespace game
