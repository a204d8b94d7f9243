#include "ui/text/builtIn.h"

#include "ui/text/LocalizationFishS.h"

namespace game {

const char* BuiltIn(const char* chinese, const char* english, const char* indonesian) {
  const Language language = LocalizationFishS::ELan();
  if (language == Language::Lan_Indonesia) return indonesian;
  return language == Language::Lan_English ? english : chinese;
}

bool IsChinese() {
  const Language language = LocalizationFishS::ELan();
  return language != Language::Lan_Indonesia && language != Language::Lan_English;
}

}  // namespace game
