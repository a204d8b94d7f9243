// Brings the two texts that everything else needs: the data tables and the string table. Both are packaged; the
// player's own copies are used when they hold the packaged texts, and are renewed when they do not.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/fields.h"
#include "engine/object.h"

namespace game {

// What a download carries.
ENUM(ConfigDown, None, Data, Font, All)

class LoadConfig : public Component {
 public:
  static Ref<LoadConfig> Instance;

  // The chosen texts, until the start-up has read them; also the form of a download.
  struct TConf {
    std::string Zip, ZipData, ZipFont, ZipAll, MD5, Data, Font, FontMD5;
    FIELDS(TConf, Zip, ZipData, ZipFont, ZipAll, MD5, Data, Font, FontMD5)
  };
  TConf& Config() { return m_config; }

  // The steps of the start-up, in this order.
  void ReadDFMD5();
  void ConfigData_Hot();
  void ConfigFont_Hot();

  // Whether the text that the server wants has to be downloaded.
  ConfigDown ConfigData();
  ConfigDown ConfigFont();
  static ConfigDown IsReqConfig(ConfigDown data, ConfigDown font);
  static inline ConfigDown MConfigDown = ConfigDown::None;

  // The answers to a download; false changes nothing.
  bool BC(std::string_view src);
  bool BC_Data_Single(std::string_view src, bool save);
  bool BC_Font_Single(std::string_view src, bool save);
  ActionDefault ActOk;  // once, after a download

  static constexpr const char *DataPath_In = "Config/dataIn", *FontPath_In = "Config/fontIn",
                              *DFMD5Path_In = "Config/dfMD5";
  // The player's copies.
  static std::string DataPath_Out();
  static std::string FontPath_Out();

 protected:
  void OnStarted() override { Instance = this; }

 private:
  struct Kind;
  static const Kind kData, kFont;
  void Choose(const Kind& kind);
  void ReadIn(const Kind& kind);
  ConfigDown Check(const Kind& kind);
  bool Take(const Kind& kind, std::string_view src, bool save);
  void Keep(const Kind& kind, const std::string& text, bool save);

  TConf m_config;
};

}  // namespace game
