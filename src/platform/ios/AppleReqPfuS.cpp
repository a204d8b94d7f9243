#include "platform/ios/AppleReqPfuS.h"

#include "boot/BuildManagerS.h"
#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "engine/json.h"
#include "engine/text.h"
#include "engine/web.h"
#include "hub/settings/ViewTiny_Set.h"
#include "net/transport/records/AccountRecords.h"
#include "platform/ios/AppleEva.h"
#include "player/zq_UserInfo.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(AppleReqPfuS, Component)

namespace {

void Allow(ReqPfuType type, const ActionDefault& act) {
  switch (type) {
    case ReqPfuType::CDK:
      Debugger::Log("服务器说显示CDK了");
      zq_UserInfo::m_bShowCdkAndPingLun = true;
      if (SingleView<ViewTiny_Set>::IsLifeOn(true)) SingleView<ViewTiny_Set>::Living()->ShowCDK();
      return;
    case ReqPfuType::Evaluate:
      Debugger::Log("服务器说可以跳转到AppStore");
      return AppleEva::Offer();
    case ReqPfuType::EnergyAd:
      return act();
  }
}

}  // namespace

Ref<AppleReqPfuS> AppleReqPfuS::Instance() {
  const Ref<Node> host = PreStart::Instance->m_goEvt();
  const Ref<AppleReqPfuS> one = host->Get<AppleReqPfuS>();
  return one ? one : host->Add<AppleReqPfuS>();
}

void AppleReqPfuS::ReqShow(ReqPfuType type, const ActionDefault& act) {
  if (BuildManagerS::OnPlatform() != PlayPlatform::IOS) return;
  if (_strURL.empty()) return Debugger::Log("No switches for " + EnumName(type));
  start(_ReqServer(type, act));
}

Routine AppleReqPfuS::_ReqServer(ReqPfuType type, ActionDefault act) {
  constexpr float longest = 5;
  const Ptr<WebRequest> request =
      WebRequest::Post(_strURL, ToJson(ReqCDKSwitch{BuildManagerS::GetVersion()}), {.seconds = longest});
  co_await request;
  if (!request->error().empty()) {
    Debugger::LogError("请求评价 error：" + request->error());
    co_return;
  }
  const std::string answer = request->text();
  Debugger::Log("评价响应到的数据： " + answer);
  const auto hides = answer.empty() ? 0 : Text::ToInt(answer);
  if (!hides) {
    Debugger::LogError("This is no switch: " + answer);
    co_return;
  }
  // Adverts have a number of their own, which the answer doesn't tell yet.
  if (*hides == 0 || type == ReqPfuType::EnergyAd) Allow(type, act);
}

}  // namespace game
