/*
 * Reads the word list of the current language from its resource file into plain strings; nothing
 * is kept here, so each call parses the text again.
 */
#include "player/name/prohibited.h"

#include "core/Debugger.h"
#include "core/JSONObject.h"
#include "engine/resources.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

// A missing file gives the same empty list as a file without words; only the log tells them apart.
std::vector<std::string> ProhibitedWords() {
  const std::string path = LangS::GetNickNamePath() + "ProhibiteWord";
  std::vector<std::string> words;
  const Ptr<TextFile> file = Resources::Load<TextFile>(path);
  if (!file) {
    Debugger::LogError("There are no prohibited words in " + path);
    return words;
  }
  for (const JSONObject& word : JSONObject(file->text).GetList("Prohibite")) words.push_back(word.str());
  return words;
}

}  // namespace game
