/*
 * Turns keys into texts of the current language and writes numbers, weights, lengths and dates to
 * suit it. LoadFont keeps the whole table, and Translate makes the dictionary from one of its
 * columns; ChangeLocalization does that again from the kept table. Get finds a key's text and has
 * Format fill the places in braces. The language itself lies with LangS, whose eLan is asked anew
 * each time, so it must be set before Translate runs.
 */
#include "ui/text/LocalizationFishS.h"

#include <cmath>

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "data/registry/DataText.h"
#include "engine/device.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/script/hook.h"
#include "engine/texture.h"
#include "engine/widgets.h"
#include "ui/text/builtIn.h"
#include "ui/text/traditional.h"
#include "web/GoUtilS.h"

namespace game {

Ref<LangS> LangS::Instance;
REGISTER(LangS, Component)

namespace {

using engine::Text;

// The table with all languages; the dictionary has the texts of one.
std::string& Source() {
  // Made at the first call, so code that runs during start-up cannot come too early for it.
  static std::string json;
  return json;
}

std::unique_ptr<Map<std::string, std::string>>& Dictionary() {
  // Null until a table has been loaded; IsFontDicEmpty tests just that, so a loaded table without
  // rows does not count as empty.
  static std::unique_ptr<Map<std::string, std::string>> dictionary;
  return dictionary;
}

// Both kinds of Chinese read the same column, and Translate converts the text for the traditional
// one. Without a language there is no column: the dictionary becomes empty and keys are shown as
// they are.
const char* ColumnOf(Language language) {
  switch (language) {
    case Language::Lan_Chinese:
    case Language::Lan_ChineseTrandition:
      return "t2";
    case Language::Lan_English:
      return "t3";
    case Language::Lan_Indonesia:
      return "t5";
    case Language::None:
      return nullptr;
  }
  return nullptr;
}

// What stands between two braces: an argument by its number, or another key.
std::string Filled(const Map<std::string, std::string>& dictionary, std::string_view place,
                   const LocalizationFishS::Args& args) {
  const std::string whole = "{" + std::string(place) + "}";
  // Only a leading digit makes it an argument. Another key's text is put in as it stands, its own
  // braces unfilled, and what cannot be found stays visible with its braces.
  if (place.empty() || place[0] < '0' || place[0] > '9') {
    const std::string* text = dictionary.get(place);
    return text ? *text : whole;
  }
  const std::size_t colon = place.find(':');
  // The number ends at the first comma or colon: "0,5:0.00" means argument 0 with the pattern
  // "0.00", and the width 5 has no effect.
  const int index = Text::Int(place.substr(0, std::min(colon, place.find(','))), -1);
  if (index < 0 || index >= static_cast<int>(args.size())) return whole;
  const Text::Value& value = args[static_cast<std::size_t>(index)];
  if (colon == std::string_view::npos || !value.number) return value.text;
  return FormatNumber(*value.number, place.substr(colon + 1));
}

// The hooks take arguments as plain texts, so their numbers are lost here and ArgsOf has to read
// them again.
std::vector<std::string> TextsOf(const LocalizationFishS::Args& args) {
  std::vector<std::string> texts;
  for (const Text::Value& value : args) texts.push_back(value.text);
  return texts;
}

// The way back: what reads as a number still fits a pattern of digits.
LocalizationFishS::Args ArgsOf(const std::vector<std::string>& texts) {
  LocalizationFishS::Args args(texts.begin(), texts.end());
  for (Text::Value& value : args) value.number = Text::ToDouble(value.text);
  return args;
}

std::string Format(const Map<std::string, std::string>& dictionary, std::string_view format,
                   const LocalizationFishS::Args& args) {
  SCRIPT_HOOK(LocalizationInEditorMode, FormatNew, dictionary, format, TextsOf(args));
  std::string out;
  // Copies up to the next brace, fills the place and goes on behind it. What was filled in is not
  // searched again, so an argument may hold braces itself. If the closing brace is absent, the
  // rest from the open one on is dropped.
  while (!format.empty()) {
    const std::size_t open = format.find('{');
    out += format.substr(0, open);
    if (open == std::string_view::npos) return out;
    const std::size_t close = format.find('}', open);
    if (close == std::string_view::npos) {
      Debugger::LogError("LocalizationInEditorMode.Format: fail, not found '}', format=" + std::string(format));
      return out;
    }
    out += Filled(dictionary, format.substr(open + 1, close - open - 1), args);
    format.remove_prefix(close + 1);
  }
  return out;
}

void Translate(const DataText& table) {
  const Language language = LocalizationFishS::ELan();
  Map<std::string, std::string> dictionary;
  if (const char* column = ColumnOf(language)) {
    for (const DataRow row : table.rows("StringData")) {  // the last row of a key counts
      const std::string text = Cell(row, column).asText();
      dictionary.Set(Cell(row, "t1").asText(), language == Language::Lan_ChineseTrandition ? Traditional(text) : text);
    }
  }
  LocalizationInEditorMode::SetDictionary(std::move(dictionary), language);
  // Script keys go into the current dictionary, so they can only follow once the new one is set,
  // and must be added again at every change of language. A failure there is reported and leaves
  // the table's texts in use.
  try {
    LocalizationInEditorMode::AddScriptKey();
  } catch (...) {
    const std::string problem = "AddScriptKey ex : " + Log::Failure();
    Debugger::LogError(problem);
    GoUtilS::ExEvent(problem);
  }
}

bool ShowsFeet(Language language) { return language == Language::Lan_English || language == Language::Lan_Indonesia; }
constexpr double kFeet = 3.28084;

}  // namespace

// Patterns such as "n0" go to the general formatter; others are read as a picture of digits.
// 1234.5 with "#,##0.0#" is first fixed to two places, "1234.50"; one zero may go, as only one
// place is required, and the comma in the pattern groups the rest: "1,234.5".
std::string FormatNumber(double value, std::string_view pattern) {
  if (pattern.size() == 2 && std::string_view("nNfFdD").find(pattern[0]) != std::string_view::npos) {
    return Text::Format("{0:" + std::string(pattern) + "}", {value});
  }
  const std::size_t point = pattern.find('.');
  const std::string_view whole = pattern.substr(0, point);
  const std::string_view part = point == std::string_view::npos ? "" : pattern.substr(point + 1);
  const auto places = [](std::string_view text, std::string_view of) {
    int count = 0;
    for (char c : text) count += of.find(c) != std::string_view::npos;
    return count;
  };
  std::string digits = Text::Fixed(std::abs(value), places(part, "0#"));
  const std::size_t split = std::min(digits.find('.'), digits.size());
  std::string left = digits.substr(0, split), right = split < digits.size() ? digits.substr(split + 1) : "";
  while (static_cast<int>(right.size()) > places(part, "0") && right.ends_with('0')) right.pop_back();
  const auto least = static_cast<std::size_t>(places(whole, "0"));
  // A pattern without a 0 before the point drops a lone zero: 0.5 with "#.0" gives ".5".
  if (left == "0" && least == 0) left.clear();
  if (left.size() < least) left.insert(0, least - left.size(), '0');
  if (whole.find(',') != std::string_view::npos) {
    // Goes from right to left, so a comma put in does not shift the places still to come:
    // "1234567", "1234,567", "1,234,567".
    for (std::size_t i = left.size(); i > 3; i -= 3) left.insert(i - 3, ",");
  }
  // A value rounded to nothing loses its sign: -0.001 with "0.00" gives "0.00".
  const bool zero = (left + right).find_first_not_of("0,") == std::string::npos;
  return (value < 0 && !zero ? "-" : "") + left + (right.empty() ? "" : "." + right);
}

// --- The table

void LocalizationFishS::LoadFont(std::string_view json) {
  std::string problem;
  const DataText table(std::string(json), problem);
  // Thrown before anything is stored, so after a bad table the former one and its dictionary stay
  // in use.
  if (!problem.empty()) throw std::runtime_error("The string table cannot be read: " + problem);
  Source() = json;
  Translate(table);
}

// Expects an earlier LoadFont. The kept table was read without a problem there, so none is looked
// for here.
void LocalizationFishS::ChangeLocalization() {
  std::string problem;
  Translate(DataText(Source(), problem));
}

void LocalizationInEditorMode::SetDictionary(Map<std::string, std::string> dictionary, Language language) {
  SCRIPT_HOOK(LocalizationInEditorMode, SetDictionary, dictionary, language);
  Dictionary() = std::make_unique<Map<std::string, std::string>>(std::move(dictionary));
}

std::string LocalizationInEditorMode::Get(std::string_view key, const std::vector<std::string>& args) {
  return LocalizationFishS::Get(key, ArgsOf(args));
}

std::string LocalizationInEditorMode::FormatNew(const Map<std::string, std::string>& dictionary,
                                                std::string_view format, const std::vector<std::string>& args) {
  return Format(dictionary, format, ArgsOf(args));
}

void LocalizationInEditorMode::AddScriptKey() { SCRIPT_HOOK(LocalizationInEditorMode, AddScriptKey); }

// Before a table is loaded the pair is dropped. Later it replaces the table's text for that key,
// until the next Translate builds a new dictionary.
void LocalizationInEditorMode::AddScriptKey2(std::string_view key, std::string_view value) {
  SCRIPT_HOOK(LocalizationInEditorMode, AddScriptKey2, key, value);
  if (Dictionary()) Dictionary()->Set(key, std::string(value));
}

// An unknown key is itself taken as the text and its places are filled, so a ready sentence may be
// passed too. Without a dictionary the key comes back untouched.
std::string LocalizationFishS::Get(std::string_view key, const Args& args) {
  SCRIPT_HOOK(LocalizationInEditorMode, Get, key, TextsOf(args));
  if (!Dictionary()) return std::string(key);
  const std::string* text = Dictionary()->get(key);
  return Format(*Dictionary(), text ? std::string_view(*text) : key, args);
}

bool LocalizationFishS::IsExists(std::string_view key) {
  SCRIPT_HOOK(LocalizationInEditorMode, IsExistsNew, key);
  return Dictionary() && Dictionary()->contains(key);
}
bool LocalizationFishS::IsFontDicEmpty() {
  SCRIPT_HOOK(LocalizationInEditorMode, IsEmpty);
  return !Dictionary();
}
// An unknown key is recognised by Get giving it back unchanged, so a text that equals its key also
// yields the fallback.
std::string LocalizationFishS::PreFont(std::string_view key, std::string_view fallback) {
  const std::string text = Get(key);
  return text == key ? std::string(fallback) : text;
}
Language LocalizationFishS::ELan() { return LangS::eLan(); }

// --- Weights, lengths, dates

std::string LocalizationFishS::GetFishWeight(float weight, bool postFix) {
  const Language language = ELan();
  if (language == Language::None) {
    Debugger::LogError("什么鬼语言");
    return "";
  }
  // Only English converts: 1.5 becomes 3.306 and is shown as "3.31". The unit is whatever the
  // dictionary has under "_kilo".
  const double shown = static_cast<double>(weight) * (language == Language::Lan_English ? 2.204 : 1);
  return FormatNumber(shown, "0.00") + (postFix ? " " + Get("_kilo") : "");
}

// 1000 is shown as "3,280.8ft" in English and Indonesian. With no language the number stays in
// metres and has no unit, even when one is asked for.
std::string LocalizationFishS::GetLengthOfLineDisNew(float fDist, bool unit) {
  const Language language = ELan();
  const bool feet = ShowsFeet(language);
  const char* name = !unit || language == Language::None ? "" : feet ? "ft" : "米";
  return FormatNumber(static_cast<double>(fDist) * (feet ? kFeet : 1), "###,##0.0") + name;
}

// Has no switch for the unit; with no language it is "m".
std::string LocalizationFishS::GetLengthOfLineDistanceInt(float fDist) {
  const Language language = ELan();
  const bool feet = ShowsFeet(language);
  const char* name = language == Language::None ? "m" : feet ? "ft" : "米";
  return FormatNumber(static_cast<double>(fDist) * (feet ? kFeet : 1), "###,##0") + name;
}

// With a language set, 0.25 gives "25.00 cm". Without one, lengths up to 0.3 are shown in inches,
// "9.8 in", and longer ones in feet: 0.5 gives "1.64 ft".
std::string LocalizationFishS::GetLengthOfFishNew(float length, bool unit) {
  const double metres = length;
  if (ELan() != Language::None) return FormatNumber(metres * 100, "0.00") + (unit ? " cm" : "");
  if (metres <= 0.3) return FormatNumber(metres / 0.01 / 2.54, "0.0") + (unit ? " in" : "");
  return FormatNumber(metres * kFeet, "0.00") + (unit ? " ft" : "");
}

std::string LocalizationFishS::GetRealCurrency(double amount) { return FormatNumber(amount, "n0"); }
std::string LocalizationFishS::GetDateNow() { return DateTime::Now().Text("yyyy/MM/dd"); }

std::string LocalizationFishS::GetShortDate(std::string_view date) {
  // Eight characters are taken for year, month and day run together and are split without a check.
  // Others have to parse as a date, or the result is empty.
  if (date.size() == 8) {
    return std::string(date.substr(0, 4)) + "/" + std::string(date.substr(4, 2)) + "/" + std::string(date.substr(6));
  }
  const auto moment = DateTime::Parse(date);
  return moment ? moment->Text("yyyy/MM/dd") : "";
}

// These words stand in the code, so they can be shown before a table is loaded.
std::string LocalizationFishS::GetLoadingWord(bool complete) {
  switch (ELan()) {
    case Language::Lan_Chinese:
    case Language::Lan_ChineseTrandition:
      return complete ? "加载完成" : "游戏加载中";
    case Language::Lan_English:
      return complete ? "Load Complete" : "Loading";
    case Language::Lan_Indonesia:
      return complete ? "Pemuatan berhasil" : "Memuat permainan";
    case Language::None:
      return "";
  }
  return "";
}

std::string LocalizationFishS::GetVersionWord() {
  switch (ELan()) {
    case Language::Lan_Chinese:
    case Language::Lan_ChineseTrandition:
      return "v.";
    case Language::Lan_English:
      return "Version";
    case Language::Lan_Indonesia:
      return "Versi sekarang";
    case Language::None:
      return "";
  }
  return "";
}

// --- The language

namespace {

struct Folder {
  Language language;
  const char* name;
};
constexpr Folder kFolders[] = {{Language::Lan_Chinese, "Chinese/Font/"},
                               {Language::Lan_ChineseTrandition, "Trandition/Font/"},
                               {Language::Lan_English, "English/Font/"},
                               {Language::Lan_Indonesia, "Indonesia/"}};

// What layout files ask for: key="_Sell" and <English font="22"/>.
const bool isWorded = [] {
  // Runs at start-up and only stores functions. Language and dictionary are asked when a text is
  // wanted, so a later change of language is followed.
  Wording::languages = {"English", "Indonesian"};
  Wording::language = [] {
    const Language language = LocalizationFishS::ELan();
    return language == Language::Lan_English             ? "English"
           : language == Language::Lan_Indonesia         ? "Indonesian"
           : language == Language::Lan_ChineseTrandition ? "Traditional"
                                                         : "";
  };
  Wording::text = [](std::string_view key) { return LocalizationFishS::Get(key); };
  Wording::spelled = &Spelled;
  return true;
}();

}  // namespace

void LangS::OnCreated() {
  Instance = this;
  // A language already set is kept; else the saved choice counts, and after it the device's
  // language.
  if (_eLan == Language::None) _eLan = ReturnLang(Preferences::Text(kChosen, Device::language()));
}

// With IsGoogleLang the saved choice goes before _eLan. If there is none, the device's language is
// saved as the choice, but only if it is one of the three compared here; otherwise _eLan counts.
// Before the component exists the result may be None.
Language LangS::eLan() {
  if (PreStart::IsGoogleLang) {
    if (Preferences::Text(kChosen).empty()) {
      const std::string device = Device::language();
      if (device == strChinese || device == strEnglish || device == strTraditional) Preferences::Set(kChosen, device);
    }
    if (const std::string chosen = Preferences::Text(kChosen); !chosen.empty()) return ReturnLang(chosen);
  }
  return Instance ? Instance->_eLan : Language::None;
}

// With IsGoogleLang the argument is not used: _eLan is taken from the saved choice, so that has to
// be written first.
void LangS::eLan(Language language) {
  if (!Instance) return;
  if (!PreStart::IsGoogleLang) {
    Instance->_eLan = language;
  } else if (const std::string chosen = Preferences::Text(kChosen); !chosen.empty()) {
    Instance->_eLan = ReturnLang(chosen);
  }
}

LangMode LangS::eMode() { return Instance ? Instance->_eMode : LangMode::SingleLang; }

// Any unknown name means English, so the result is never None.
Language LangS::ReturnLang(std::string_view name) {
  if (name == strChinese) return Language::Lan_Chinese;
  if (name == strIndonesian) return Language::Lan_Indonesia;
  return name == strTraditional ? Language::Lan_ChineseTrandition : Language::Lan_English;
}

// Without a language this logs an error and gives an empty part, and ResTex then looks directly in
// "Language/Texture/".
std::string LangS::GetLangFolderStr() {
  for (const Folder& folder : kFolders) {
    if (folder.language == eLan()) return folder.name;
  }
  Debugger::LogError("你让我去哪里找多语言资源。。");
  return "";
}

Ptr<Texture> LangS::ResTex(std::string_view name) {
  return Resources::Load<Texture>("Language/Texture/" + GetLangFolderStr() + std::string(name));
}

std::string LangS::GetNickNamePath() {
  return eMode() == LangMode::MultiLang ? "Localization/NickName/" + GetLangFolderStr() : "Prohibite/";
}

void LangS::LocalizeMultiLang(Callback<void()> onEnd) {
  // One atlas and one typeface serve all languages here.
  onEnd();
}

}  // namespace game
