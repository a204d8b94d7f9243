/*
 * Turns the game's wishes to the IOS store and device into named operations with text values, and
 * brings the texts that come back to the nodes that registered for them. What goes out passes
 * IosPlugin::Call, which drops it on other platforms. What comes in passes IosPlugin::Answer,
 * which finds the listener by name, so Register has to come before the answer. A purchase also
 * leaves its product in s_awaited, until IsAwaited takes it out.
 */
#include "platform/ios/SingleIOSPluginS.h"

#include "boot/BuildManagerS.h"
#include "boot/PreStart.h"
#include "core/util/dates.h"
#include "payment/zq_TPayMsg.h"
#include "platform/device/AppStore.h"
#include "platform/ios/IosPlugin.h"
#include "ui/mask/View_Masks.h"
#include "web/TalkingData.h"

namespace game {

REGISTER(SingleIOSPluginS, Component)

// --- The plugin

namespace {

struct Listener {
  std::string node, operation;
};

Map<std::string, Listener>& Listeners() {
  // Built at the first use, so it is ready whatever the order in which the static objects of the
  // program are set up.
  static Map<std::string, Listener> listeners;
  return listeners;
}

// Where all that listens stands.
std::string Managers() { return PreStart::Instance->m_goEvt()->name(); }

}  // namespace

ActionGeneric<std::string, IosPlugin::Values> IosPlugin::host = &AppStore::Take;

void IosPlugin::Call(const std::string& operation, const Values& values) {
  if (BuildManagerS::OnPlatform() == PlayPlatform::IOS) host(operation, values);
}

void IosPlugin::Register(const std::string& name, const std::string& node, const std::string& operation) {
  // The name is both the listener's key and the operation that is called. The listener is stored
  // first, so a host that answers within the call already finds it.
  Listeners().Set(name, {node, operation});
  Call(name);
}

void IosPlugin::Answer(const std::string& name, const std::string& text) {
  // A text under a name that nobody has registered is dropped.
  if (const Listener* const listener = Listeners().get(name)) Node::Send(listener->node, listener->operation, text);
}

// --- Purchases

using Plugin = SingleIOSPluginS;

void Plugin::Buy(const char* operation, const zq_TPayMsg& product) {
  if (BuildManagerS::OnPlatform() != PlayPlatform::IOS) return;
  const std::string &id = product.m_strProductId(), &name = product.m_strProductDesc;
  // Noted before the plugin is called, so that the answer finds the product here.
  s_awaited.insert(id);
  // Product and milliseconds, such as "jewel-1700000000000", so that a later purchase of the same
  // product gets another number.
  m_strOrderId = id + "-" + std::to_string(ZqUtil::GetTimestampMS());
  // The price is kept in hundredths of a yuan: 600 is reported here as 6.0, while the plugin below
  // gets "600".
  TalkingData::OnChargeReq(m_strOrderId, name, product.m_iBuyRMB() / 100.0, "CNY", product.m_nAddCash, "ios");
  CureTime();
  IosPlugin::Call(operation, {id, std::to_string(product.m_iBuyRMB()), std::to_string(product.m_nPayType), name});
}

void Plugin::ApplePay_Jewel(const Ptr<zq_TPayMsg>& product) { Buy("ApplePay_Jewel", *product); }
void Plugin::ApplePay_Gift(const Ptr<zq_TPayMsg>& product) { Buy("ApplePay_Gift", *product); }
void Plugin::ApplePay_Gift1(const Ptr<zq_TPayMsg>& product) { Buy("ApplePay_Gift1", *product); }
void Plugin::ApplePay_Query(const Ptr<zq_TPayMsg>& what) {
  IosPlugin::Call("ApplePay_Query", {what->m_strProductId()});
}
void Plugin::RestoreIosTranscation() { IosPlugin::Call("RestoreIosTranscation"); }
void Plugin::FinishIosTranscation(int product) {
  // m_strChecked is read at this moment, so it must hold the right receipt before the call.
  IosPlugin::Call("FinishIosTranscation", {std::to_string(product), m_strChecked});
}

void Plugin::CureTime() {
  constexpr float longest = 40;
  View_Masks::LockCircleTime(longest);
}
void Plugin::EndWaiting() { View_Masks::LockCircleTime(0); }

// The question uses up the note: erase gives 1 the first time, and 0 after that until the product
// is bought again.
bool Plugin::IsAwaited(const std::string& product) { return s_awaited.erase(product) > 0; }

void Plugin::InitIosCallBack(const std::string& node, const std::string& operation) {
  IosPlugin::Register("InitIosCallBack", node, operation);
}
void Plugin::CheckIosNetState(const std::string& node, const std::string& operation) {
  IosPlugin::Register("CheckIosNetState", node, operation);
}
void Plugin::GetIosNativePayTrackNew(const std::string& operation) {
  IosPlugin::Register("GetIosNativePayTrackNew", Managers(), operation);
}

// --- The store's own windows

void Plugin::InitIosEvaluta(const std::string& node, const std::string& operation) {
  IosPlugin::Register("InitIosEvaluta", node, operation);
}
void Plugin::EvaluateNew() { IosPlugin::Call("EvaluateNew"); }
void Plugin::GoToAppStore() { IosPlugin::Call("GoToAppStore"); }
void Plugin::ForceGoAppStore(const std::string& address) { IosPlugin::Call("ForceGoAppStore", {address}); }

// --- The device

void Plugin::Vibrate() { IosPlugin::Call("Vibrate"); }
void Plugin::GetIosNativeLanguageNew(const std::string& operation) {
  IosPlugin::Register("GetIosNativeLanguageNew", Managers(), operation);
}
void Plugin::GetUUID(const std::string& node) { IosPlugin::Register("GetUUID", node, "GiveUUID"); }

}  // namespace game
