// Every text that the player reads, by its key in the string table.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/fields.h"
#include "engine/object.h"
#include "engine/text.h"

namespace game {
using namespace engine;

struct zq_MapData;

ENUM(Language, None, Lan_Chinese, Lan_ChineseTrandition, Lan_English, Lan_Indonesia)
ENUM(LangMode, SingleLang, MultiLang)

struct LocalizationFishS {
  using Args = std::vector<engine::Text::Value>;

  // The text in the present language with its places filled: "{0}", "{1:0.00}" by the arguments, "{_Other_Key}" by that
  // key's text. A missing key gives the key itself, and a place that cannot be filled stays as it stands.
  static std::string Get(std::string_view key, const Args& args = {});
  static bool IsExists(std::string_view key);
  static bool IsFontDicEmpty();
  // The fallback when the key is missing.
  static std::string PreFont(std::string_view key, std::string_view fallback);

  static void LoadFont(std::string_view json);
  static void ChangeLocalization();
  static Language ELan();
  static bool IsEnglish() { return ELan() == Language::Lan_English; }

  static std::string GetFishWeight(float weight, bool postFix);                                      // kilograms
  static std::string GetLengthOfLineDis(float fDist) { return GetLengthOfLineDisNew(fDist, true); }  // metres
  static std::string GetLengthOfLineDisNew(float fDist, bool unit);
  static std::string GetLengthOfLineDistanceInt(float fDist);
  static std::string GetLengthOfFishNew(float length, bool unit);
  static std::string GetRealCurrency(double amount);
  static std::string GetDateNow();
  static std::string GetShortDate(std::string_view date);
  static std::string GetLoadingWord(bool complete);
  static std::string GetVersionWord();
};

// The table in the present language, as scripts know it. They can replace its operations too.
struct LocalizationInEditorMode {
  static std::string Get(std::string_view key, const std::vector<std::string>& args);
  static std::string FormatNew(const Map<std::string, std::string>& dictionary, std::string_view format,
                               const std::vector<std::string>& args);
  static bool IsExistsNew(std::string_view key) { return LocalizationFishS::IsExists(key); }
  static bool IsEmpty() { return LocalizationFishS::IsFontDicEmpty(); }
  static void SetDictionary(Map<std::string, std::string> dictionary, Language language);
  static void AddScriptKey();  // for scripts, whenever a table has been installed
  static void AddScriptKey2(std::string_view key, std::string_view value);
};

// A number by a pattern of "0", "#", "," and "." as in "###,##0.0", or "n0".
std::string FormatNumber(double value, std::string_view pattern);

// The scene's language component: its language, and the folders, atlases and fonts that depend on it.
class LangS : public Component {
 public:
  static Ref<LangS> Instance;
  static constexpr const char* strChinese = "ChineseSimplified";
  static constexpr const char* strTraditional = "ChineseTraditional";
  static constexpr const char* strEnglish = "English";
  static constexpr const char* strIndonesian = "Indonesian";
  static constexpr const char* kChosen = "SelLanguage";  // the player's own choice, kept on the device

  static Language eLan();
  static void eLan(Language language);
  static LangMode eMode();
  static Language ReturnLang(std::string_view name);

  static std::string GetLangFolderStr();  // "English/Font/"
  static Ptr<Texture> ResTex(std::string_view name);
  static std::string GetNickNamePath();
  static void LocalizeMultiLang(Callback<void()> onEnd);

 protected:
  void OnCreated() override;

 private:
  LangMode _eMode = LangMode::SingleLang;
  Language _eLan = Language::Lan_Chinese;  // None: the device's
  FIELDS(LangS, _eMode, _eLan)
};

}  // namespace game
