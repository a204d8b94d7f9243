/*
 * Settles at creation which package this is, and from that its store and carrier. The texts are
 * split and given to BuildManagerS first, because SinglPay::Init chooses by what BuildManagerS
 * then returns. Load later starts the SDKs. Calls to customer service reach `serviceHost` only
 * once StartQYSDK has run.
 */
#include "platform/PluginManage.h"

#include <cstdlib>

#include "boot/BetaModes.h"
#include "boot/BuildManagerS.h"
#include "core/Debugger.h"
#include "engine/log.h"
#include "engine/text.h"
#include "platform/Activity.h"
#include "platform/SinglPay.h"
#include "platform/SingleAndroidPSdk.h"

namespace game {

REGISTER(PluginManage, Component)

void PluginManage::OnCreated() {
  // This comes before the split because Become rewrites textSDKType and may change the SDK mode.
  // An empty variable counts as unset.
  if (const char* given = std::getenv("FISHING_PACKAGE"); given && *given) Become(given);
  const std::vector<std::string> package = Text::Split(textSDKType, ";"), version = Text::Split(textCurrVersion, ";");
  // The start goes on all the same, with the type alone and an empty channel.
  if (package.size() < 2) Debugger::LogError("Load Version And SDKType Err:" + textSDKType);
  BuildManagerS::InitConfig(package.front(), package.size() > 1 ? package[1] : "", version.front());
  SinglPay::Init(BuildManagerS::GetSDKTypeNew(), BuildManagerS::GetChannelNew());
  // In this mode a carrier takes the place of the store, so a missing store deserves no warning.
  const bool isCarriers = BetaModes::SDKMode == zq_eSDKMode::C_One && SinglPay::IsCanDanjiPayNew();
  if (SinglPay::IsOnlyDanjiPayNew() && !isCarriers) {
    Log::Warning("There is no store or carrier " + textSDKType);  // the game's own log begins later
  }
}

// "oppo" becomes "oppo;oppo" and keeps the build's SDK mode. "cm;lenovo" stays as it is, switches
// to A_MergeOne and gives the phone the code "123", which SinglPay reads as the carrier cm.
void PluginManage::Become(const std::string& package) {
  const std::size_t mark = package.find(';');
  textSDKType = mark == package.npos ? package + ";" + package : package;
  if (package == "ios") {
    BuildManagerS::platform = PlayPlatform::IOS;
    BetaModes::SDKMode = zq_eSDKMode::C_IOS;
  }
  if (mark == package.npos) return;
  BetaModes::SDKMode = zq_eSDKMode::A_MergeOne;
  constexpr std::pair<std::string_view, const char*> phones[] = {{"cm", "123"}, {"union", "456"}, {"telcom", "789"}};
  for (const auto& [carrier, code] : phones) {
    if (package.substr(0, mark) == carrier) Activity::phoneModel = code;
  }
}

void PluginManage::Load() {
  SingleAndroidPSdk::initialize();
  SinglPay::InitAndroid();
}

// --- Customer service

ActionGeneric<std::string> PluginManage::serviceHost;

namespace {

bool hasService = false;

void AskService(const char* operation) {
  if (hasService) PluginManage::serviceHost(operation);
}

}  // namespace

void PluginManage::StartQYSDK() {
  hasService = true;
  AskService("getInstance");
}
void PluginManage::InitQYSDK() { AskService("InitSDK"); }
void PluginManage::OpenOfficial() { AskService("OpenOfficial"); }

}  // namespace game
