/*
 * Loads the nickname parts for the player's language and sorts them into the five lists of the
 * struct.
 */
#include "player/name/zq_NickNameData.h"

#include "core/Debugger.h"
#include "core/JSONObject.h"
#include "engine/resources.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

zq_NickNameData zq_NickNameData::Instance() {
  // In the language that the player reads, whatever the package's mode.
  const std::string folder =
      LangS::Instance ? "Localization/NickName/" + LangS::GetLangFolderStr() : LangS::GetNickNamePath();
  // No separator is added, so both folder texts must already end in one.
  const std::string path = folder + "NickName";
  const Ptr<TextFile> file = Resources::Load<TextFile>(path);
  if (!file) {
    Debugger::LogError("这个昵称路径可能有问题： " + path);
    // All five lists are empty then, so a caller must check before it draws from them.
    return {};
  }
  const JSONObject json(file->text);
  const auto parts = [&json](std::string_view key) {
    std::vector<std::string> texts;
    for (const JSONObject& part : json.GetList(key)) texts.push_back(part.str());
    return texts;
  };
  // The values fill the struct by position, so their order must follow the order in which its
  // members are declared.
  return {parts("FristName"), parts("LastName"), parts("FirstName1"), parts("MidName1"), parts("LastName1")};
}

}  // namespace game
