/*
 * Converts simplified Chinese to traditional with a word list loaded once, on the first call. At
 * each place the longest listed word wins, and letters without an entry pass unchanged. If the
 * file can't be loaded, the text comes back as it was.
 */
#include "ui/text/traditional.h"

#include <algorithm>
#include <unordered_map>

#include "engine/resources.h"
#include "engine/text.h"

namespace game {

namespace {

using engine::Text;

struct Table {
  Table() {
    const auto file = engine::Resources::Load<engine::TextFile>("Config/traditional");
    if (!file) return;
    std::string line = file->text;
    std::ranges::replace(line, '\n', ' ');
    for (const std::string& both : Text::Split(line, " ")) {
      const std::u32string letters = Text::ToUtf32(both);  // the first half simplified, the other one not
      // An entry of four letters is a word of two followed by its replacement of two.
      const std::size_t half = letters.size() / 2;
      // Limits how long a piece the search has to try.
      longest = std::max(longest, half);
      words.emplace(letters.substr(0, half), letters.substr(half));
    }
  }
  std::unordered_map<std::u32string, std::u32string> words;
  std::size_t longest = 0;
};

}  // namespace

std::string Traditional(std::string_view simplified) {
  static const Table table;
  const std::u32string text = Text::ToUtf32(simplified);
  std::u32string out;
  // The length of out is also the place in text, which holds because a word and its replacement
  // are equally long.
  while (out.size() < text.size()) {
    const std::size_t at = out.size();
    for (std::size_t length = std::min(table.longest, text.size() - at); length > 0 && out.size() == at; --length) {
      if (const auto word = table.words.find(text.substr(at, length)); word != table.words.end()) out += word->second;
    }
    if (out.size() == at) out += text[at];
  }
  return Text::FromUtf32(out);
}

}  // namespace game
