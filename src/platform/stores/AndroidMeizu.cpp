/*
 * Describes the store of channel mz in one row, and adds adverts to the usual payment. The two
 * advert methods are listed in the row under the same constants that Show sends, so a name changes
 * in one place. OnPaid can follow a payment that didn't succeed with the advert over the whole
 * screen.
 */
#include "platform/stores/AndroidMeizu.h"

#include "engine/system/codec.h"
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPSdk.h"
#include "platform/stores/arguments.h"
#include "player/zq_UserInfo.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

constexpr const char *kBanner = "showBannerAd", *kWholeScreen = "showInterstitialAd";

void Show(const char* advert) {
  // The cast gives nothing where the running store is of another kind, and the call is dropped.
  if (const auto store = AndroidPSdk::Store().As<AndroidMeizu>()) store->Call(advert);
}

JSONObject Order(const zq_PayAttr& order) {
  return Arguments(std::to_string(zq_UserInfo::UserData()->m_iUID), order.strOrderId, order.strProductId,
                   order.productDescription, OneMoney(YuanText(order.price), "0.01"));
}

const StoreRows mz{{
    .bridge = "AndroidMeizu",
    .channels = {PayType_Online::mz},
    .login = {.method = "login", .entry = Entry::Sync},
    .pay = {.method = "pay", .order = &Order, .isWhole = true, .route = PayRoute::AtOnce},
    .exit = {.method = "exit"},
    .others = {{.method = kBanner}, {.method = kWholeScreen}},
    .make = &Make<AndroidMeizu>,
}};

}  // namespace

void AndroidMeizu::ShowBannerAd() { Show(kBanner); }
void AndroidMeizu::ShowIntertitialAd() { Show(kWholeScreen); }

std::string AndroidMeizu::MD5Encrypt(const std::string& text) { return Codec::Md5(text); }
int AndroidMeizu::ConvertDateTimeInt(DateTime time) {
  // One minute past midnight on 1 January 1970 gives 60; no time zone is taken off.
  return static_cast<int>((time - DateTime(1970, 1, 1)).totalSeconds());
}

void AndroidMeizu::OnPaid(int state, const std::string& message) {
  // The base class handles the result first, whatever it is. The advert needs both a state other
  // than 0 and the setting at 1.
  AndroidPayment::OnPaid(state, message);
  if (state == 0 || zq_UserInfo::Instance().ADShow.m_iShowInterstitialPay != 1) return;
  ShowIntertitialAd();
  GoUtilS::Evt("MZIntertitialAdCannelPay", "1");
}

}  // namespace game
