// Finds blocked words in a text, such as a new name.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

class ProhibitedWord {
 public:
  // The blocked words; empty ones are left out.
  void createTree(const std::vector<std::string>& arr);
  // Adds to `words` what it finds: from each place the shortest blocked word, so that matches may overlap.
  void searchWord(std::string_view content);

  // The text with "*" for the last character of each blocked word. It goes on behind what it has compared, and so
  // misses a word that begins inside a false start.
  std::string ExchangeWord(std::string_view content) const;

  std::vector<std::string> words;

 private:
  std::vector<std::string> m_blocked;  // the shortest first
};

}  // namespace game
