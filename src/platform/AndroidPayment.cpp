/*
 * Turns wishes to log in, switch account, pay or quit into the SDK calls that a StoreRow
 * describes, and keeps their callbacks until answers come. initializeNew registers the handlers
 * with AndroidPSdk, which must exist by then, and Send passes calls out through the same object.
 * Login, switch and exit hold one callback each, while purchases wait in a list from which
 * EndOrder takes them by id. StoreRows objects fill the table of rows that the lookups search.
 */
#include "platform/AndroidPayment.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "engine/frame.h"
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPSdk.h"
#include "platform/StoreChannel.h"
#include "shop/store.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

constexpr const char* kSwitch = "switchAccount";

std::vector<StoreRow>& AllRows() {
  // Built on first use, so StoreRows objects in other files can add to it during static
  // initialization, in whatever order they are constructed.
  static std::vector<StoreRow> rows;
  return rows;
}

template <class Condition>
const StoreRow* FindRow(Condition condition) {
  // The first match wins. The result points into the vector and bridges keep a reference to it, so
  // no rows may be added once one is in use: growth could move them.
  const auto row = std::ranges::find_if(AllRows(), condition);
  return row == AllRows().end() ? nullptr : &*row;
}

struct Member {
  std::string account, nickname;
};

// What is missing is empty.
Member ReadMember(LoginFields fields, const std::string& message) {
  // With "a&b&c", NicknameAccount gives account "c" and nickname "a&b", TokenAccount gives account
  // "b&c", and the default gives account "a" and nickname "b&c". Without a mark the default takes
  // the whole text as the account, while the other two find no account.
  const std::size_t first = message.find('&'), last = message.rfind('&');
  const auto behind = [&message](std::size_t mark) { return mark == message.npos ? "" : message.substr(mark + 1); };
  switch (fields) {
    case LoginFields::NicknameAccount:
      return {behind(last), message.substr(0, last)};
    case LoginFields::TokenAccount:
      return {behind(first), ""};
    default:
      return {message.substr(0, first), behind(first)};
  }
}

}  // namespace

// --- Rows

StoreRows::StoreRows(std::initializer_list<StoreRow> rows) { AllRows().insert(AllRows().end(), rows); }

const StoreRow* StoreRow::Of(PayType_Online channel) {
  return FindRow([channel](const StoreRow& row) { return std::ranges::count(row.channels, channel) > 0; });
}
const StoreRow* StoreRow::Of(PayType_SanWang carrier) {
  // Ruled out first, because nil would match any row whose own carrier is nil.
  if (carrier == PayType_SanWang::nil) return nullptr;
  return FindRow([carrier](const StoreRow& row) { return row.carrier == carrier; });
}
const StoreRow* StoreRow::Of(const std::string& bridge) {
  return FindRow([&bridge](const StoreRow& row) { return row.bridge == bridge; });
}

// --- Calls

void AndroidPayment::initializeNew() {
  // An empty method name in the row means that the store has no such call, so there is nothing to
  // listen for.
  if (*row.login.method) Listen(row.login.method, {this, &AndroidPayment::OnLogin}, true);
  if (*row.pay.method) Listen(row.pay.method, {this, &AndroidPayment::OnPaid});
  if (*row.exit.method) Listen(row.exit.method, {this, &AndroidPayment::OnExit});
  for (const OtherCall& call : row.others) {
    if (call.method == std::string_view(kSwitch)) {
      Listen(kSwitch, {this, &AndroidPayment::OnSwitched}, true);
    } else if (call.isAnswered) {
      // Registers the method with an empty handler, which Ask replaces when somebody wants the
      // answer.
      Listen(call.method, nullptr, true);
    }
  }
}

void AndroidPayment::Listen(const std::string& method, Paid answer, bool isSecret) {
  // The full name must be put together just as in Send, since answers are matched to handlers by
  // it.
  AndroidPSdk::Instance->asyncHook(std::string(row.java) + "." + method, std::move(answer), isSecret);
}

void AndroidPayment::Send(const std::string& method, Entry entry, const JSONObject& arguments) {
  const std::string whole = std::string(row.java) + "." + method;
  const Ref<AndroidPSdk>& hub = AndroidPSdk::Instance;
  // Even a Sync call's direct result is dropped here. What the game acts on comes through the
  // listeners.
  entry == Entry::Sync ? static_cast<void>(hub->invoke(whole, arguments.ToString()))
                       : hub->invokeAsync(whole, arguments.ToString());
}

void AndroidPayment::Call(const std::string& method) {
  // Only calls listed in the row can be sent. The entry also decides between the sync and async
  // way and supplies the default arguments.
  const auto call = std::ranges::find(row.others, method, &OtherCall::method);
  if (call == row.others.end()) return Debugger::LogError(std::string(row.bridge) + " has no call " + method);
  Send(method, call->entry, call->arguments ? call->arguments() : JSONObject::arr());
}

void AndroidPayment::Call(const std::string& method, const JSONObject& arguments) {
  const auto call = std::ranges::find(row.others, method, &OtherCall::method);
  if (call == row.others.end()) return Debugger::LogError(std::string(row.bridge) + " has no call " + method);
  Send(method, call->entry, arguments);
}

void AndroidPayment::Ask(const std::string& method, Paid answer) {
  // Listens before it calls, so that a quick answer isn't lost to the previous handler.
  Listen(method, std::move(answer), true);
  Call(method);
}

void AndroidPayment::Happened(RoleEvent event) {
  for (const OtherCall& call : row.others) {
    if (std::ranges::count(call.at, event) > 0) Call(call.method);
  }
}

// --- Who plays

void AndroidPayment::Login(ActionGeneric<bool> act) {
  m_loggedIn = std::move(act);
  // A store that logs in unasked is sent nothing. If its result is already known, it is passed on
  // through Frame::OnMain; otherwise the callback waits for OnLogin.
  if (!row.login.isUnasked) return Send(row.login.method, row.login.entry);
  if (m_isLoggedIn) Frame::OnMain(ActionDefault(this, [this] { RunOnce(m_loggedIn, *m_isLoggedIn); }));
}

void AndroidPayment::OnLogin(int state, const std::string& message) {
  const LoginCall& login = row.login;
  const bool isAccepted = std::ranges::count(login.success, state) > 0;
  const Member member = isAccepted ? ReadMember(login.fields, message) : Member();
  PreStart::UserLoginCancel = login.reason ? login.reason(state, message) : 0;
  if (!isAccepted) {
    PreStart::SDKLoginFailCode = state;
    const std::string report = login.report ? login.report(state, message) : "";
    if (!report.empty()) GoUtilS::ExEvent(report);
  }
  // The account decides, not the state: an accepted state whose message holds no account counts as
  // not logged in.
  const bool isLoggedIn = !member.account.empty();
  if (isLoggedIn) {
    StoreChannel::Account = member.account;
    StoreChannel::Nickname = StoreChannel::ChannelAccount = member.nickname;
  }
  // Kept before the check for a callback, because an unasked login may come first and Login then
  // needs its result.
  m_isLoggedIn = isLoggedIn;
  if (!m_loggedIn) return GoUtilS::ExEvent("m_actLogin == null");
  RunOnce(m_loggedIn, isLoggedIn);
}

void AndroidPayment::SwitchAccount(ActionGeneric<bool> act) {
  m_switched = std::move(act);
  Call(kSwitch);
}

void AndroidPayment::OnSwitched(int state, const std::string& message) {
  // The message is the new account, so state 0 with an empty message is a failure and leaves the
  // old account in place.
  const bool isSwitched = state == 0 && !message.empty();
  if (isSwitched) StoreChannel::Account = message;
  RunOnce(m_switched, isSwitched);
}

// --- Purchases

void AndroidPayment::Pay(const Ptr<zq_PayAttr>& order, Paid paid) {
  const JSONObject arguments = row.pay.order(*order);
  // Empty arguments are the row's sign that the store doesn't sell this product. The order then
  // never enters the waiting list.
  if (arguments.type() == JSONObject::Type::EMPTY) {
    constexpr int failed = 1;
    ViewTiny_CommonPrompt::InstantiateSimple("_PayError_NotSold");
    return paid(failed, order->strOrderId);
  }
  // Must come before Send: if the store answers during the call, EndOrder has to find the order
  // already waiting.
  Await(order, std::move(paid));
  Send(row.pay.method, row.pay.entry, arguments);
}

void AndroidPayment::Await(const Ptr<zq_PayAttr>& order, Paid paid) { m_orders.push_back({order, std::move(paid)}); }

void AndroidPayment::OnPaid(int state, const std::string& message) {
  // "A7&x" gives the id "A7" and the detail "x". Without a mark, or where the row says isWhole,
  // the whole message is the id and the detail is empty.
  const std::size_t mark = row.pay.isWhole ? message.npos : message.find('&');
  const std::string outcome = row.pay.outcome ? row.pay.outcome(state) : "";
  if (!outcome.empty()) {
    GoUtilS::RewardEvt(ZqUtil::RewardEvtName, outcome, mark == message.npos ? "" : message.substr(mark + 1));
  }
  EndOrder(state, message.substr(0, mark));
}

void AndroidPayment::EndOrder(int state, const std::string& id, const std::optional<std::string>& told) {
  const auto found = Find(id);
  if (found == m_orders.end()) return Debugger::Log("Nobody waits for the order " + id);
  // Copied and erased before the callback runs, because the callback may start another purchase
  // and change the list. A second answer with the same id then finds nobody.
  const Order order = *found;
  m_orders.erase(found);
  order.paid(state, told.value_or(order.what->strOrderId));
}

std::vector<AndroidPayment::Order>::const_iterator AndroidPayment::Find(const std::string& id) const {
  // New orders are added at the back, so the last is the newest. The test for an empty list keeps
  // the step back from end() valid.
  if (id.empty()) return m_orders.empty() ? m_orders.end() : m_orders.end() - 1;
  return std::ranges::find_if(m_orders, [&id](const Order& order) { return order.what->strOrderId == id; });
}

Ptr<zq_PayAttr> AndroidPayment::Waiting(const std::string& id) const {
  const auto found = Find(id);
  return found == m_orders.end() ? nullptr : found->what;
}

// --- The end

void AndroidPayment::Exit(ActionDefault quits) {
  m_quits = std::move(quits);
  // Without an exit call in the row nothing is sent, and the callback is merely kept.
  if (*row.exit.method) Send(row.exit.method, row.exit.entry);
}

void AndroidPayment::OnExit(int state, const std::string&) {
  if (state == row.exit.leaves) m_quits();
}

}  // namespace game
