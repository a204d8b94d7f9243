// The store whose players log in by one of two messengers. The device may know which; else the player chooses.
#include "net/session/login/ViewTiny_WXQQLoad.h"
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPayment.h"
#include "platform/Question.h"
#include "platform/stores/arguments.h"

namespace game {

namespace {

// Login is a short chain: it keeps the callback, asks the device with GetPlatform, and OnPlatform
// takes the answer. State 1 goes straight on with QQ; any other state shows the window, whose
// choice comes back as a number. Both ways meet in WX_QQChoose, which sends the login with that
// number as its one argument. initializeNew has to run before Login, since it registers the
// listener that the answer needs.
class AndroidYingyongbaoPlugin : public AndroidPayment {
 public:
  using AndroidPayment::AndroidPayment;

  void initializeNew() override {
    AndroidPayment::initializeNew();
    Listen("GetPlatform", {this, &AndroidYingyongbaoPlugin::OnPlatform});
  }
  void Login(ActionGeneric<bool> act) override {
    m_loggedIn = std::move(act);
    Call("GetPlatform");
  }

 private:
  void OnPlatform(int state, const std::string&) {
    constexpr int isKnown = 1;
    if (state == isKnown) return WX_QQChoose(ViewTiny_WXQQLoad::QQ);
    Question::MakeWay();
    ViewTiny_WXQQLoad::Instance()->Show({this, &AndroidYingyongbaoPlugin::WX_QQChoose});
  }
  void WX_QQChoose(int messenger) { Send(row.login.method, row.login.entry, Arguments(messenger)); }
};

// Prices come in hundredths and go out as a text in tenths, so 600 is sent as "60". The test price
// "1" is in the same unit, a tenth of a yuan.
JSONObject Order(const zq_PayAttr& order) {
  const std::string tenths = OneMoney(std::to_string(order.price / 10), "1");
  return Arguments(order.strOrderId, tenths, order.strProductId, order.productDescription);
}

const StoreRows yyb{{
    .bridge = "AndroidYingyongbaoPlugin",
    .channels = {PayType_Online::yyb},
    .java = "com.tencent.tmgp.prel.invoke.Invoke",
    .login = {.method = "login", .fields = LoginFields::NicknameAccount},
    .pay = {.method = "pay", .order = &Order, .outcome = &TwoOutcomes, .route = PayRoute::LoginFirst},
    .exit = {.method = "exit"},
    .others = {{.method = "GetPlatform"}},
    .make = &Make<AndroidYingyongbaoPlugin>,
}};

}  // namespace

}  // namespace game
