#include "platform/ios/AppleLang.h"

#include "core/Debugger.h"
#include "platform/ios/SingleIOSPluginS.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(AppleLang, Component)

void AppleLang::OnCreated() { SingleIOSPluginS::GetIosNativeLanguageNew("IosLanguageCallback"); }

void AppleLang::IosLanguageCallback(std::string tag) {
  Debugger::Log("当前ios的语言是： " + tag);
  const std::string language = tag.substr(0, 2);
  if (language == "zh") {
    return LangS::eLan(tag.starts_with("zh-Hans") ? Language::Lan_Chinese : Language::Lan_ChineseTrandition);
  }
  if (language == "en") return LangS::eLan(Language::Lan_English);
  LangS::eLan(Language::Lan_Chinese);
  Debugger::LogError("ios 新语言：");
}

}  // namespace game
