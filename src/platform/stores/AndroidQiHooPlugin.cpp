// The store that wants to hear of the player's every step, and whose word for him runs out.
#include <set>

#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPSdk.h"
#include "platform/AndroidPayment.h"
#include "platform/StoreChannel.h"
#include "platform/stores/arguments.h"
#include "platform/stores/player.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"

namespace game {

namespace {

constexpr const char *kNothing = "无", *kJewels = "钻石";

int Jewels() { return zq_UserInfo::UserData()->m_nCash(); }

// The values are known by their place alone. What the game doesn't have is filled with kNothing,
// since leaving it out would shift all that follows.
JSONObject Order(const zq_PayAttr& order) {
  constexpr int count = 1, jewelsForAYuan = 10;
  return Arguments(kGameTitle, kNothing, kNothing, std::to_string(PlayerId()), PlayerName(), PlayerLevel(), Jewels(),
                   kNothing, kNothing, order.strOrderId, OneMoney(std::to_string(order.price), "1"), order.strProductId,
                   order.productDescription, count, jewelsForAYuan, kJewels, AndroidPSdk::AndroidUrl());
}

// Between them stand what the game doesn't have: zones, professions, parties, friends.
JSONObject Role(const char* event) {
  constexpr int firstBalance = 1;
  return Arguments(event, 0, kNothing, PlayerId(), PlayerName(), "0", kNothing, kNothing, PlayerLevel(), 0, 0,
                   firstBalance, kJewels, Jewels(), 0, kNothing, 0, kNothing, kNothing);
}

// Stands between the store's answer and whoever asked for the payment: an order refused because of
// the login is tried again after a new one, without the caller hearing of the first refusal. It
// also tells the store of the player's steps, from his start to his exit.
class AndroidQiHooPlugin : public AndroidPayment {
 public:
  using AndroidPayment::AndroidPayment;

  void Pay(const Ptr<zq_PayAttr>& order, Paid paid) override {
    AndroidPayment::Pay(order, {this, [this, order, paid](int state, const std::string& id) {
                                  constexpr int invalid = 4009911, expired = 4010201;
                                  // Other states, success among them, go straight to the caller.
                                  // These two hold paid back, because the order can still go
                                  // through after a new login.
                                  if (state != invalid && state != expired) return paid(state, id);
                                  LogInAnew(order, paid);
                                }});
  }

  void Happened(RoleEvent event) override {
    if (event == RoleEvent::Started) {
      // A new player is told of twice, and in this order: first that he was made, then that he
      // entered.
      if (zq_UserInfo::IS_NEW_PLAYER) Tell("createRole");
      Tell("enterServer");
    }
    if (event == RoleEvent::LevelUp) Tell("levelUp");
  }

 protected:
  void OnExit(int state, const std::string&) override {
    // With any other state the game simply goes on.
    if (state != 0) return;
    constexpr float untilItIsHeard = 0.5F;
    Tell("exitServer");
    // The report needs a moment to get out, so the SDK is closed only half a second later, and the
    // game quits after that. Without the pause, the exit could cut the report off.
    AndroidPSdk::Instance->After(untilItIsHeard, {this, [this] {
                                                    Call("myDestroy");
                                                    m_quits();
                                                  }});
  }

 private:
  // Once for an order: who is refused again right after a login won't be accepted the next time either.
  void LogInAnew(const Ptr<zq_PayAttr>& order, const Paid& paid) {
    // The account is the one just refused. It must be gone before StoreChannel::Pay, as this
    // store's route is to log in first.
    StoreChannel::Account.clear();
    // insert is true only for a number that isn't in the set yet. Order "A" is stored and paid
    // again at its first refusal; at its second it is found here, and the message below ends the
    // round. Stored after Pay instead, it could come back before it is known.
    if (m_renewed.insert(order->strOrderId).second) return StoreChannel::Pay(order, paid);
    ViewTiny_CommonPrompt::InstantiateSimple("_PayError_Request");
  }
  void Tell(const char* event) { Call("uploadInfo", Role(event)); }

  // Numbers are never taken out, so an order has its one new login for as long as this object
  // lives.
  std::set<std::string> m_renewed;
};

// The methods that Tell and OnExit call by name are listed here under `others`; a name has to
// change in both places.
const StoreRows qihoo{{
    .bridge = "AndroidQiHooPlugin",
    .channels = {PayType_Online::qihoo},
    .login = {.method = "login",
              .report = [](int state, const std::string&) { return "Qihoo login fail:" + std::to_string(state); }},
    .pay = {.method = "pay",
            .order = &Order,
            .outcome = &ThreeOutcomes,
            .route = PayRoute::LoginFirst,
            .asksAlways = true},
    .exit = {.method = "exit", .way = Leaving::ByDialog},
    .others = {{.method = "switchAccount", .arguments = [] { return Arguments(0); }},
               {.method = "uploadInfo"},
               {.method = "myDestroy"}},
    .make = &Make<AndroidQiHooPlugin>,
}};

}  // namespace

}  // namespace game
