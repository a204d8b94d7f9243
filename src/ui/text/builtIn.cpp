/*
 * Picks among texts compiled into the program by the present language, asked anew at each call.
 */
#include "ui/text/builtIn.h"

#include "ui/text/LocalizationFishS.h"
#include "ui/text/traditional.h"

namespace game {

std::string BuiltIn(const char* chinese, const char* english, const char* indonesian) {
  const Language language = LocalizationFishS::ELan();
  if (language == Language::Lan_Indonesia) return indonesian;
  // Every language but Indonesian and English, None included, ends at the Chinese text, which
  // Spelled converts for traditional readers.
  return language == Language::Lan_English ? english : Spelled(chinese);
}

std::string Spelled(std::string_view chinese) {
  return LocalizationFishS::ELan() == Language::Lan_ChineseTrandition ? Traditional(chinese) : std::string(chinese);
}

bool IsChinese() {
  const Language language = LocalizationFishS::ELan();
  return language != Language::Lan_Indonesia && language != Language::Lan_English;
}

}  // namespace game
