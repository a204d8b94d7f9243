#include "boot/update/HotUpdate.h"

#include "boot/BuildManagerS.h"
#include "boot/files/ZipHelper.h"
#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "engine/device.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/script/script.h"
#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "net/session/Ask.h"
#include "net/session/ManageNetUI.h"
#include "net/session/Netres.h"
#include "net/transport/NetworkPeer.h"
#include "player/zq_UserInfo.h"
#include "web/GoUtilS.h"

namespace game {

struct DownLoads {
  std::string Zip;
  FIELDS(DownLoads, Zip)
};

namespace {

constexpr const char *LUA_END = ".lua", *FetchedMD5 = "HotMD5";
constexpr int FailuresBeforePrompt = 3, ReportedPeriods = 3;
constexpr float Period = 5;

std::string HotMD5() { return zq_UserInfo::m_MainTen ? zq_UserInfo::m_MainTen->HotMD5 : ""; }

void Report(const std::string& problem) {
  Debugger::LogError(problem);
  GoUtilS::ExEvent(problem);
}

}  // namespace

Ref<HotUpdate> HotUpdate::Instance;

REGISTER(HotUpdate, Component)

HotUpdate::HotUpdate() = default;
HotUpdate::~HotUpdate() = default;

void HotUpdate::OnCreated() {
  Instance = this;
  node()->Persist();  // what scripts have replaced stays replaced for the whole run
  try {
    m_luaEnv = std::make_unique<Script>();
  } catch (...) {
    _strLuaErr = Log::Failure();
    Debugger::LogError("No environment for scripts : " + _strLuaErr);
  }
}

std::string HotUpdate::Path() {
  std::string path = Resources::dataFolder() + "/res/" + std::to_string(BuildManagerS::GetInnerVersion());
  Files::MakeFolder(path);
  return path;
}

void HotUpdate::Check(ActionDefault act) {
  if (!_strLuaErr.empty()) Report("Hot update without an environment for scripts : " + _strLuaErr);
  _act = std::move(act);
  const std::string expected = HotMD5();
  const auto archive = Files::Read(Path_Hot());
  const std::string local = archive ? Codec::Md5(*archive) : "";
  if (zq_Log::HotScript) Debugger::Log("HotMD5 : " + expected + " local : " + local);

  if (!expected.empty() && expected != local) {
    NetLogin::NetErrAct = {this, &HotUpdate::Retry};
    Download();
    start(_WaitHotSuc());
    return;
  }
  // A server that names no archive leaves us the one that we have fetched, as long as it is still the same.
  if (archive && (!expected.empty() || local == Preferences::Text(FetchedMD5))) {
    _FindAndExceAllLua(*archive);
  } else if (archive) {
    Report("The saved scripts have been changed and do not run");
  }
  std::exchange(_act, {})();
}

void HotUpdate::Download() {
  m_askAt = 0;
  Ask<proto::ReqDownLoad, DownLoads>({}, {this, &HotUpdate::Take}, {this, &HotUpdate::AskLater});
}

void HotUpdate::Take(const DownLoads& download) {
  if (_bHotSuc) return;  // asked twice
  const auto archive = Codec::FromBase64(download.Zip);
  if (!archive || Codec::Md5(*archive) != HotMD5()) {
    Report("The fetched scripts are not those that the server has named");
    return AskLater();
  }
  if (!Install(*archive)) return AskLater();
  _FindAndExceAllLua(*archive);
  _bHotSuc = true;
}

// Everything is made ready beside the folder, so that a failure leaves no half of it and the next start asks again.
bool HotUpdate::Install(const Bytes& archive) const {
  const std::string folder = Path(), made = folder + ".new", zip = folder + ".zip";
  Files::Delete(made);
  std::vector<std::string> names;
  if (WriteLocal(zip, archive) && ZipHelper::UnZip(zip, made, names) && Files::Rename(zip, made + "/hot.zip")) {
    if (!Files::Delete(folder)) Debugger::LogError("Delete err :" + folder);
    if (Files::Rename(made, folder)) {
      Preferences::Set(FetchedMD5, HotMD5());
      return true;
    }
  }
  Files::Delete(zip);
  Files::Delete(made);
  GoUtilS::ExEvent("The fetched scripts cannot be unpacked");
  return false;
}

bool HotUpdate::WriteLocal(const std::string& path, const Bytes& bytes) {
  if (Files::Write(path, bytes)) return true;
  Report("WriteAllText exception : " + path + " cannot be written, free are " +
         std::to_string(Device::freeMegabytes()) + " MB");
  return false;
}

// --- Waiting for the download

Routine HotUpdate::_WaitHotSuc() {
  float elapsed = 0;
  while (!_bHotSuc) {
    co_await NextFrame();
    elapsed += Time::delta();
    if (elapsed > Period) {
      elapsed = 0;
      if (++_iTime <= ReportedPeriods) GoUtilS::ExEvent("this player hotupdate timeout 5f");
    }
    if (m_askAt > 0 && Time::real() >= m_askAt) Retry();
  }
  NetLogin::NetErrAct = nullptr;
  std::exchange(_act, {})();
}

// After ever longer pauses, and then only when the player says so.
void HotUpdate::AskLater() {
  if (_bHotSuc) return;
  if (++m_failures % FailuresBeforePrompt == 0) {
    ManageNetUI::ErrorPos = +NetConnStage::Config;
  } else {
    m_askAt = Time::real() + 2 * m_failures;
  }
}

// Without a connection only a new one helps; it brings us here again.
void HotUpdate::Retry() {
  m_askAt = 0;
  const Ref<NetworkPeer> server = NetLogin::Instance->peer;
  if (server->Valid()) {
    Download();
  } else {
    server->SocketReConnect(true);
  }
}

// --- Scripts

void HotUpdate::_FindAndExceAllLua(const Bytes& archive) {
  try {
    const ZipArchive zip(archive);
    for (std::size_t i = 0; i < zip.entries().size(); ++i) {
      const std::string& name = zip.entries()[i].name;
      if (name.ends_with(LUA_END) && ZipArchive::Target(Path(), name)) _ScriptExec(name, zip.Read(i));
    }
  } catch (...) {
    Report("The archive of scripts cannot be read : " + Log::Failure());
  }
}

void HotUpdate::_ScriptExec(const std::string& name, const Bytes& text) {
  if (zq_Log::HotScript) Debugger::Log("script : " + name);
  try {
    if (!m_luaEnv) {
      Debugger::LogError("m_luaEnv == null");
      m_luaEnv = std::make_unique<Script>();
    }
    m_luaEnv->Run({reinterpret_cast<const char*>(text.data()), text.size()}, "chunk");
  } catch (...) {
    Report("Script " + name + " : " + Log::Failure());
  }
}

}  // namespace game
