/*
 * Makes the bridges for the package's pay types and carries text between them and Activity. Calls
 * leave by invoke or invokeAsync. asyncHook keeps a handler and registers this component's node,
 * whose onResponse later finds the handler by the method's name and runs it. Bridges reach this
 * object through Instance while they start to listen, so it must be created before initialize
 * runs.
 */
#include "platform/AndroidPSdk.h"

#include <stdexcept>

#include "boot/BuildManagerS.h"
#include "core/Debugger.h"
#include "core/JSONObject.h"
#include "engine/log.h"
#include "engine/text.h"
#include "payment/zq_TPayMsg.h"
#include "platform/Activity.h"
#include "platform/AndroidPayment.h"
#include "platform/SinglPay.h"
#include "platform/StoreChannel.h"
#include "platform/Till.h"

namespace game {

Ref<AndroidPSdk> AndroidPSdk::Instance;
REGISTER(AndroidPSdk, Component)

namespace {

Ptr<AndroidPayment> BridgeFor(const StoreRow* row) {
  // A pay type without a row gets no bridge, so whoever uses store or carrier must test it for
  // null.
  if (!row) return nullptr;
  const Ptr<AndroidPayment> bridge = row->make(*row);
  Log::Guard(row->bridge, [&bridge] { bridge->initializeNew(); });
  return bridge;
}

}  // namespace

void AndroidPSdk::initialize() {
  store = BridgeFor(StoreRow::Of(SinglPay::OnlinePayType));
  carrier = BridgeFor(StoreRow::Of(SinglPay::SanWangType));
}

Ptr<zq_PayAttr> AndroidPSdk::Waiting(const std::string& id) {
  if (!Instance) return nullptr;
  // The store is asked first. With an empty id its newest order is returned even if the carrier's
  // is newer.
  const Ptr<zq_PayAttr> order = Instance->store ? Instance->store->Waiting(id) : nullptr;
  return order || !Instance->carrier ? order : Instance->carrier->Waiting(id);
}

// --- Calls and answers

std::string AndroidPSdk::invoke(const std::string& method, const std::string& arguments) const {
  // On any platform but Android the call ends here with an empty answer, and Activity never sees
  // it.
  if (BuildManagerS::OnPlatform() != PlayPlatform::Android) return "";
  Debugger::Log("AndroidPluginSDK.invoke->method: " + method + ", parameters: " + arguments);
  std::string answer;
  Log::Guard("invoke - ", [&] { answer = Activity::Invoke(method, arguments); });
  return answer;
}

void AndroidPSdk::invokeAsync(const std::string& method, const std::string& arguments) const {
  Debugger::Log("AndroidPluginSDK..invokeAsync(" + method + "," + arguments + ")");
  Log::Guard("invokeAsync ex -", [&] { Activity::InvokeAsync(method, arguments); });
}

void AndroidPSdk::asyncHook(const std::string& method, Answer answer, bool isSecret) {
  // Kept before the registration, so that an answer that comes at once finds its handler.
  methodDictionary.Set(method, {std::move(answer), isSecret});
  Activity::RegisterAsync(method, node()->name(), "onResponse");
}

void AndroidPSdk::onResponse(std::string text) {
  Log::Guard("onResponse ex -", [&] {
    const JSONObject answer(text);
    // The state is read as text so that a missing one can be told from one that isn't a number:
    // the first passes the check below, the second throws.
    const std::string method = answer["method"].str(), message = answer["message"].str(), state = answer["state"].str();
    // 0 mostly means success, so that only what is missing may count as 0.
    if (!state.empty() && !Text::ToInt(state)) throw std::runtime_error("an answer without a state of " + method);
    const Listener* listener = methodDictionary.get(method);
    if (!listener) return Debugger::LogError("回调失败,未发现已注册的方法.↑");
    // A copy, because the handler may call asyncHook for the same method and so replace the entry
    // while it runs.
    const Listener heard = *listener;
    Debugger::Log(method + "->state: " + Text::Of(Text::Int(state)) + (heard.isSecret ? "" : ", msg: " + message));
    heard.answer(Text::Int(state), message);
  });
}

std::string AndroidPSdk::AndroidUrl() {
  using enum PayType_Online;
  constexpr std::pair<PayType_Online, const char*> paths[] = {
      {oppo, "/oppopay"}, {qihoo, "/qihoopay"}, {vivo, "/vivopay"}, {aibei, "/aibeipay"}};
  // Only the channels listed above have a path. For others the error is logged and the result is
  // empty.
  for (const auto& [channel, path] : paths) {
    if (channel == SinglPay::OnlinePayType) return Till::Url(path);
  }
  Debugger::LogError("Android type error!->type: " + EnumName(SinglPay::OnlinePayType));
  return "";
}

// --- The device

std::string AndroidPSdk::GetPhoneModel() { return Activity::Query("GetPhoneModel"); }
// Gives 1 on a local network and 0 otherwise, so 0 alone doesn't mean that the device is offline.
int AndroidPSdk::GetNetConnectState() { return Text::Int(Activity::Query("IsWifiConnect")); }
bool AndroidPSdk::IsIncludeOnline() { return Activity::Query("IsIncludeOnline") == "true"; }
std::string AndroidPSdk::OnlineChannelId() { return Activity::Query("OnlineChannelId"); }
std::string AndroidPSdk::GetTelecomChannelId() { return Activity::Query("GetTelecomChannelId"); }
std::string AndroidPSdk::GetIMEI() { return Activity::Query("GetIMEI"); }
int AndroidPSdk::GetFreeSpace() { return Text::Int(Activity::Query("AvailableSpace")); }
int AndroidPSdk::GetBusySpace() { return Text::Int(Activity::Query("BusySpace")); }
int AndroidPSdk::GetTotalSpace() { return Text::Int(Activity::Query("TotalSpace")); }
std::string AndroidPSdk::GetTestStr() { return Activity::Query("TestStr"); }
std::string AndroidPSdk::getMethodSignatureOfMethodInvokerPlugin() {
  return Activity::Query("getMethodSignatureOfMethodInvokerPlugin");
}

}  // namespace game
