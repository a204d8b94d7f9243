/*
 * Splits one text at its bars into a list of texts per language and looks them up by language.
 */
#include "ui/text/zq_LocalizationFormatList.h"

#include "engine/text.h"

namespace game {

void zq_LocalizationFormatList::Parsing(std::string_view script) {
  langs.clear();
  std::vector<std::string> pieces = engine::Text::Split(script, "|");
  std::string name;
  std::vector<std::string> texts;
  for (std::size_t i = 1; i < pieces.size(); ++i) {
    if (!pieces[i].starts_with('@')) {
      texts.push_back(std::move(pieces[i]));
      continue;
    }
    // For the header's example this files an empty list under no name at @en, then one and two
    // under en at @zh.
    langs.Set(name, std::exchange(texts, {}));
    name = pieces[i].substr(1);
  }
  if (!texts.empty()) langs.Set(name, std::move(texts));
}

const std::vector<std::string>* zq_LocalizationFormatList::Get(std::string_view lang_type) const {
  const std::vector<std::string>* texts = langs.get(lang_type);
  return texts ? texts : langs.get("");
}

}  // namespace game
