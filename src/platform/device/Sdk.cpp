/*
 * Finds the operation that a call from the game names, and lets it answer. Each Sdk enters itself
 * in one list when it is built, and Take and Begin search that list through Find. The operation
 * gets an SdkCall, whose Sell leads through Till::Sign and Till::Send and ends in one Answer with
 * the sale's state for paid, cancelled or failed.
 */
#include "platform/device/Sdk.h"

#include <algorithm>

#include "core/Debugger.h"
#include "payment/zq_TPayMsg.h"
#include "platform/Activity.h"
#include "platform/AndroidPSdk.h"
#include "platform/Question.h"
#include "platform/Till.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"

namespace game {

namespace {

// The list is made at the first call, because the Sdk constants of other files may be built before
// anything in this one. It holds bare pointers, so an Sdk has to live as long as calls can come.
std::vector<const Sdk*>& All() {
  static std::vector<const Sdk*> all;
  return all;
}

}  // namespace

// --- Calls

void SdkCall::Answer(int state, const std::string& message) const { Activity::Answer(method, state, message); }

Ptr<zq_PayAttr> SdkSale::Order() const {
  const Ptr<zq_PayAttr> waiting = AndroidPSdk::Waiting(order);
  // A copy, so that what the call says doesn't change the waiting order. Empty texts and a price
  // of 0 mean that the call didn't say, and leave the waiting order's value.
  const auto all = waiting ? Ptr<zq_PayAttr>::New(*waiting) : Ptr<zq_PayAttr>::New();
  if (!order.empty()) all->strOrderId = order;
  if (!product.empty()) all->strProductId = product;
  if (price > 0) all->price = price;
  if (!name.empty()) all->productDescription = name;
  return all;
}

void SdkCall::SellBy(const std::string& code, SdkSale sale) const {
  if (!code.empty()) return Sell(std::move(sale));
  ViewTiny_CommonPrompt::InstantiateSimple("_PayError_NotSold");
  Answer(sale.failed, sale.order);
}

void SdkCall::Sell(SdkSale sale) const {
  const Ptr<zq_PayAttr> order = sale.Order();
  // Order "A1" with "&r" to follow gives "A1&r"; a nameless sale gives "&r" alone.
  const std::string message = (sale.isNameless ? "" : order->strOrderId) + sale.also;
  // The call is copied, since the player answers long after this method has returned.
  Till::Sign(order, [call = *this, sale, message](const Ptr<HttpPayCall>& notice) {
    if (!notice) return call.Answer(sale.cancelled, message);
    Till::Send(notice,
               [call, sale, message](bool isTaken) { call.Answer(isTaken ? sale.paid : sale.failed, message); });
  });
}

void SdkCall::AskToLeave(int stays, int leaves) const {
  Question::Ask({.title = EnumName(SinglPay::OnlinePayType), .text = "_GameExit", .yes = "_Btn_Exit"},
                [call = *this, stays, leaves](bool yes) { call.Answer(yes ? leaves : stays); });
}

// --- The SDK of the package

Sdk::Sdk(std::vector<PayType_Online> channels, std::string java, std::vector<Operation> operations)
    : m_channels(std::move(channels)), m_java(std::move(java)), m_operations(std::move(operations)) {
  All().push_back(this);
}

Sdk::Sdk(PayType_SanWang carrier, std::string java, std::vector<Operation> operations)
    : Sdk(std::vector<PayType_Online>(), std::move(java), std::move(operations)) {
  m_carrier = carrier;
}

Sdk::Sdk(std::string java, std::vector<Operation> operations)
    : Sdk(std::vector<PayType_Online>(), std::move(java), std::move(operations)) {}

bool Sdk::IsInPackage() const {
  // A carrier decides alone. Otherwise the channels do, and an SDK with neither belongs to every
  // package.
  if (m_carrier != PayType_SanWang::nil) return m_carrier == SinglPay::SanWangType;
  return m_channels.empty() || std::ranges::count(m_channels, SinglPay::OnlinePayType) > 0;
}

const Sdk::Operation* Sdk::Find(const std::string& method) {
  for (const Sdk* sdk : All()) {
    // This comes before the names are compared, so SDKs of different packages may share one Java
    // class.
    if (!sdk->IsInPackage()) continue;
    for (const Operation& operation : sdk->m_operations) {
      if (method == sdk->m_java + "." + operation.name) return &operation;
    }
  }
  return nullptr;
}

void Sdk::Take(const SdkCall& call) {
  const Operation* operation = Find(call.method);
  if (!operation) return Debugger::LogError("The package's SDK has no " + call.method);
  // An operation without a function is known but gives no answer, and unlike an unknown one it
  // isn't logged.
  if (operation->answer) operation->answer(call);
}

void Sdk::Begin(const std::string& method) {
  const Operation* operation = Find(method);
  // No call was made, so the arguments are an empty array. An operation marked as unasked needs a
  // function, and one that can do without arguments.
  if (operation && operation->isUnasked) operation->answer({method, JSONObject::arr()});
}

}  // namespace game
