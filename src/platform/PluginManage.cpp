#include "platform/PluginManage.h"

#include "boot/BuildManagerS.h"
#include "core/Debugger.h"
#include "engine/log.h"
#include "engine/text.h"
#include "platform/SinglPay.h"

namespace game {

REGISTER(PluginManage, Component)

void PluginManage::OnCreated() {
  const std::vector<std::string> package = Text::Split(textSDKType, ";"), version = Text::Split(textCurrVersion, ";");
  if (package.size() < 2) Debugger::LogError("Load Version And SDKType Err:" + textSDKType);
  BuildManagerS::InitConfig(package.front(), package.size() > 1 ? package[1] : "", version.front());
  SinglPay::Init(BuildManagerS::GetSDKTypeNew(), BuildManagerS::GetChannelNew());
}

void PluginManage::Load() { NOT_BUILT(); }

}  // namespace game
