/*
 * Chooses, checks and stores the data text and the string text by their MD5. At start-up ReadDFMD5
 * puts the packaged hashes into Preferences, which the two Hot steps need to judge the player's
 * copies; a copy that differs gives way to the packaged text. Later ConfigData and ConfigFont
 * compare with the server's hashes, IsReqConfig joins their answers into one download choice, and
 * the BC methods unpack and check what has arrived. An accepted text replaces the one in m_config.
 */
#include "boot/files/LoadConfig.h"

#include "boot/files/zq_Compress.h"
#include "core/U.h"
#include "engine/device.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "player/zq_UserInfo.h"
#include "web/GoUtilS.h"

namespace game {

Ref<LoadConfig> LoadConfig::Instance;
REGISTER(LoadConfig, Component)

// The data text and the string text are handled alike.
struct LoadConfig::Kind {
  ConfigDown need;
  const char *resource, *copy, *preference, *missing;
  // A member pointer, so that one method can pick Data or Font out of any TConf.
  std::string TConf::* text;
  // Points at the server's hash instead of holding it, so a value that is set later is seen at the
  // check.
  std::string* serverMd5;

  std::string path() const {
    // The UID is read on each call: for player 12 the data copy is 12/data.kelb below the data
    // folder, and another player gets another folder.
    return Resources::dataFolder() + "/" + std::to_string(zq_UserInfo::PlayerUID) + "/" + copy;
  }
};

const LoadConfig::Kind LoadConfig::kData{
    ConfigDown::Data, DataPath_In,          "data.kelb", "DataMD5_In", "config_data DataPath_In not exist!!! ",
    &TConf::Data,     &zq_UserInfo::DataMD5};
const LoadConfig::Kind LoadConfig::kFont{
    ConfigDown::Font, FontPath_In,          "font.kelb", "FontMD5_In", "config_font fontPath_In not exist!!! ",
    &TConf::Font,     &zq_UserInfo::FontMD5};

namespace {

struct Md5File {
  std::string DataMD5, FontMD5;
  FIELDS(Md5File, DataMD5, FontMD5)
};

// An empty text matches nothing: it is what a failed write leaves.
bool Matches(std::string_view text, std::string_view md5) { return !text.empty() && Codec::Md5(text) == md5; }

void Report(const std::string& fault) {
  GoUtilS::ExEvent(fault);
  Log::Error(fault);
}

// Packaged texts are saved with this byte-order mark, downloaded ones without.
const std::string kMark = "\xEF\xBB\xBF";

bool Save(const std::string& path, const char* copy, const std::string& text) {
  const bool saved = Files::Write(path, text);
  if (!saved) Report(std::string(copy) + " write fail " + path);
  return saved;
}

}  // namespace

std::string LoadConfig::DataPath_Out() { return kData.path(); }
std::string LoadConfig::FontPath_Out() { return kFont.path(); }

// --- The start-up

void LoadConfig::ReadDFMD5() {
  const Ptr<TextFile> file = Resources::Load<TextFile>(DFMD5Path_In);
  if (!file) {
    Report("没有读取到dtmd5.json");
    // Without the list of hashes there is nothing to compare with, so both packaged texts are
    // taken at once and ReadIn works out their hashes itself.
    ReadIn(kData);
    ReadIn(kFont);
    return;
  }
  Md5File md5;
  ReadJson(file->text, md5);
  Preferences::Set(kData.preference, md5.DataMD5);
  Preferences::Set(kFont.preference, md5.FontMD5);
}

void LoadConfig::ConfigData_Hot() { Choose(kData); }
void LoadConfig::ConfigFont_Hot() { Choose(kFont); }

void LoadConfig::Choose(const Kind& kind) {
  // A copy that cannot be read becomes an empty text, which Matches refuses, so the packaged text
  // is used.
  std::string saved = Files::ReadText(kind.path()).value_or("");
  if (Matches(saved, Preferences::Text(kind.preference))) {
    m_config.*kind.text = std::move(saved);
  } else {
    ReadIn(kind);
  }
}

// The packaged text, also into the player's copy.
void LoadConfig::ReadIn(const Kind& kind) {
  const Ptr<TextFile> file = Resources::Load<TextFile>(kind.resource);
  if (!file) return Report(std::string(kind.missing) + kind.resource);
  m_config.*kind.text = file->text;
  // The hash is taken of the text without the mark, and is stored only after the write succeeded;
  // a failed write leaves the old preference.
  if (Save(kind.path(), kind.copy, kMark + file->text)) Preferences::Set(kind.preference, Codec::Md5(file->text));
}

// --- What the server wants

ConfigDown LoadConfig::ConfigData() { return Check(kData); }
ConfigDown LoadConfig::ConfigFont() { return Check(kFont); }

// The saved copy, or else the packaged text, may be what the server has.
ConfigDown LoadConfig::Check(const Kind& kind) {
  const std::string saved = Files::ReadText(kind.path()).value_or("");
  if (Matches(saved, *kind.serverMd5)) {
    m_config.*kind.text = saved;
    return ConfigDown::None;
  }
  const Ptr<TextFile> file = Resources::Load<TextFile>(kind.resource);
  // Only here is a download asked for: neither the copy nor the packaged text has the server's
  // hash, or the latter is missing.
  if (!file || !Matches(file->text, *kind.serverMd5)) return kind.need;
  m_config.*kind.text = file->text;
  // The result of the write does not matter here, because the text is already in m_config and
  // needs no download.
  Save(kind.path(), kind.copy, kMark + file->text);
  return ConfigDown::None;
}

// None with None gives None, None with Font gives Font, and Data with None gives Data. Every other
// pair, such as Data with Font, gives All. The choice also stays in MConfigDown.
ConfigDown LoadConfig::IsReqConfig(ConfigDown data, ConfigDown font) {
  const bool noData = data == ConfigDown::None;
  if (noData && (font == ConfigDown::None || font == ConfigDown::Font)) {
    MConfigDown = font;
  } else {
    MConfigDown = data == ConfigDown::Data && font == ConfigDown::None ? ConfigDown::Data : ConfigDown::All;
  }
  return MConfigDown;
}

namespace {

Ptr<LoadConfig::TConf> Unpack(std::string_view packed) {
  return U::parse<LoadConfig::TConf>(zq_Compress::Decompress(packed));
}

}  // namespace

// Nothing is kept unless both texts have come.
bool LoadConfig::BC(std::string_view src) {
  // This hash covers the packed bytes as they came, while Take checks the text after unpacking.
  if (!Matches(src, zq_UserInfo::AllMD5)) return false;
  const Ptr<TConf> all = Unpack(src);
  // The download is packed twice: the outer layer holds ZipData and ZipFont, and each of these
  // unpacks to a TConf of its own.
  const Ptr<TConf> data = all ? Unpack(all->ZipData) : nullptr, font = all ? Unpack(all->ZipFont) : nullptr;
  if (!data || !font || data->Data.empty() || font->Font.empty()) {
    Log::Error("config BC error : the texts cannot be unpacked");
    return false;
  }
  Keep(kData, data->Data, true);
  Keep(kFont, font->Font, true);
  return true;
}

bool LoadConfig::BC_Data_Single(std::string_view src, bool save) { return Take(kData, src, save); }
bool LoadConfig::BC_Font_Single(std::string_view src, bool save) { return Take(kFont, src, save); }

bool LoadConfig::Take(const Kind& kind, std::string_view src, bool save) {
  const Ptr<TConf> part = Unpack(src);
  // The hash is checked before Keep, so a wrong or broken answer touches neither m_config nor the
  // saved copy.
  if (!part || !Matches((*part).*kind.text, *kind.serverMd5)) return false;
  Keep(kind, (*part).*kind.text, save);
  return true;
}

void LoadConfig::Keep(const Kind& kind, const std::string& text, bool save) {
  m_config.*kind.text = text;
  // The preference is not changed with the copy, so at the next start-up Choose uses this text
  // only if it matches the hash stored there.
  if (save) Save(kind.path(), kind.copy, text);
}

}  // namespace game
