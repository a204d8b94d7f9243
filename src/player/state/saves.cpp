// The local copy of the player's state: four files, each written whole.
#include "aquarium/sim/UAquaData.h"
#include "boot/BuildManagerS.h"
#include "core/ToolTime.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "player/save/DataProtectS.h"
#include "player/save/zq_FishingPlayData.h"
#include "player/zq_UserInfo.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

// Runs one step of the save; a failure is told and the others go on.
void Step(const std::string& failed, const std::function<void()>& write) {
  // Catches exceptions of any type. An early return inside the step ends that step alone.
  try {
    write();
  } catch (...) {
    zq_UserInfo::ExEvt(failed + Log::Failure());
  }
}

void WriteFile(const std::string& path, std::string_view text) {
  if (!Files::Write(path, text)) throw std::runtime_error("cannot write " + path.substr(path.rfind('/') + 1));
}

void WriteScrambled(const std::string& path, const JSONObject& json) {
  WriteFile(path, DataProtectS::EncryptTextStr(json.ToString()));
}

// The seconds already counted are taken off, so they aren't lost at the next load: 12:00:30 with
// 30 counted is stored as 12:00:00.
std::string LastTime(DateTime last, int counted) { return last.AddSeconds(-counted).Text("yyyy/MM/dd HH:mm:ss"); }

}  // namespace

std::string zq_UserInfo::SaveRootPath() {
  const std::string path = Resources::dataFolder() + "/" + std::to_string(PlayerUID) + "/";
  // Done at each call, so a writer can rely on the folder. Each player id has its own.
  Files::MakeFolder(path);
  return path;
}

void zq_UserInfo::_SaveX(std::string_view evt) {
  if (_bOnSaving) return ExEvt("Save Repeat-" + std::string(evt));
  // The guard exists before the flag is raised, so every way out lowers it again, even if making
  // the folder throws.
  struct Guard {
    bool& flag;
    ~Guard() { flag = false; }
  } guard{_bOnSaving};
  _bOnSaving = true;
  const std::string folder = SaveRootPath();

  Step("Save UserInfo-", [&] { SaveProfile(folder); });
  Step("Save PlayData-", [&] {
    if (!_FishingPlayData) return ExEvt("Save PlayData-nil");
    const JSONObject json = JSONObject::obj();
    _FishingPlayData->DataToJsonNew(json);
    WriteScrambled(folder + "d_sub.wtf", json);
  });
  Step("Save Aqua-", [&] { SaveX_Aqua(); });
  Step("SaveVersion:", [&] {
    const std::string& version = BuildManagerS::GetVersion();
    if (version.empty()) return ExEvt("Save ver-GetNil");
    WriteFile(folder + "d_ver.wtf", version);
  });
  // Last, because the steps above report their failures through ExEvt, which also goes to GoUtilS.
  GoUtilS::CheckSaveExData();
}

void zq_UserInfo::SaveProfile(const std::string& folder) {
  if (!_FishingUserInfo) return ExEvt("Save UserInfo-nil");
  SaveData_User& profile = *_FishingUserInfo;
  // Cleans the list before it is turned into JSON. This and the two times change the live profile
  // even when the write is refused below.
  RemoveDuplicateData();
  profile.m_dateLastTime(LastTime(m_dateLast, m_iEnergySecond));
  profile.m_dateChristmasLastTime(LastTime(m_dateChristmasLast, m_iChristmasSecond));
  // A state that lost experience must not replace a better copy.
  if (m_iStartExp == -1 || m_iStartExp > profile.m_iExp()) return ExEvt("Save UserInfo-exBoom");
  const JSONObject json = JSONObject::obj();
  profile.DataToJsonNew(json);
  WriteScrambled(folder + "d_main.wtf", json);
}

void zq_UserInfo::SaveX_Aqua() {
  if (!_AquaData) return ExEvt("Save Aqua-nil");
  const JSONObject json = JSONObject::obj();
  _AquaData->Write(json);
  // Asks for the folder itself, so it can also run apart from _SaveX.
  WriteScrambled(SaveRootPath() + "d_aqua.wtf", json);
}

std::optional<JSONObject> zq_UserInfo::ShuateJson(const std::string& path) {
  // Reports the reason with the bare file name and gives nullopt, which turns into the empty
  // result, so each check can fail in one line.
  const auto fail = [&path](const std::string& reason) {
    ExEvt(Text::Format("Load:{0}>{1}", {reason, path.substr(path.rfind('/') + 1)}));
    return std::nullopt;
  };
  const std::optional<std::string> text = Files::ReadText(path);
  if (!text) return fail("cannot be read");
  if (text->empty()) return fail("Read-Nil");
  const std::optional<std::string> plain = DataProtectS::DecryptTextStr(*text);
  // Checked before parsing, so a failed decryption is told apart from text that decrypts but is no
  // valid JSON.
  if (!plain || plain->empty()) return fail("Decrypt-Nil");
  try {
    return JSONObject(*plain);
  } catch (const std::exception& failure) {
    return fail(failure.what());
  }
}

}  // namespace game
