/*
 * Chooses the package's store and carrier, and takes payments by the phone bill. Init sets
 * OnlinePayType and SanWangType, on which the questions in the header rest, so it has to run
 * before them. A purchase by index is made into an order with an id from HttpPayCtrl, then takes
 * the same way as a ready order, through SingleAndroidPSdk.
 */
#include "platform/SinglPay.h"

#include "boot/BetaModes.h"
#include "boot/BuildManagerS.h"
#include "core/Debugger.h"
#include "engine/text.h"
#include "payment/orders/HttpPayCtrl.h"
#include "payment/zq_ProductCollection.h"
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPSdk.h"
#include "platform/SingleAndroidPSdk.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"

namespace game {

namespace {

// The stores' own names for channels that have another one here.
constexpr std::pair<std::string_view, std::string_view> kAliases[] = {
    {"nearme.gamecenter", "oppo"}, {"dj.wdj", "wdj"}, {"dj.mzw", "mzw"}, {"yq", "pyw"}};

// "nearme.gamecenter" gives "oppo"; a name without an alias comes back unchanged.
std::string_view Plain(std::string_view name) {
  for (const auto& [alias, meant] : kAliases) {
    if (name == alias) return meant;
  }
  return name;
}

// Case doesn't matter, since the enum's names are lower case: "OPPO" finds oppo.
PayType_Online StoreOf(std::string_view name) {
  Debugger::Log("type : " + std::string(name));
  return EnumFrom<PayType_Online>(Text::Lower(name)).value_or(PayType_Online::nil);
}
PayType_SanWang CarrierOf(std::string_view name) {
  return EnumFrom<PayType_SanWang>(Text::Lower(name)).value_or(PayType_SanWang::nil);
}

// The codes must agree with those that PluginManage::Become gives the phone.
PayType_SanWang CarrierOfPhone() {
  using enum PayType_SanWang;
  const std::string code = AndroidPSdk::GetPhoneModel();
  return code == "123" ? cm : code == "456" ? union_ : code == "789" ? telcom : nil;
}

}  // namespace

void SinglPay::Init(std::string_view sdkType, std::string_view channel) {
  const PayType_SanWang carrier = CarrierOf(sdkType);
  // Both are cleared first, because some branches below return without setting them.
  OnlinePayType = PayType_Online::nil;
  SanWangType = PayType_SanWang::nil;
  switch (BetaModes::SDKMode) {
    case zq_eSDKMode::C_IOS:
      OnlinePayType = StoreOf(sdkType);
      return;
    case zq_eSDKMode::C_One:  // either the store's channel or the phone bill
      SanWangType = carrier;
      if (carrier == PayType_SanWang::nil) OnlinePayType = StoreOf(sdkType);
      return;
    case zq_eSDKMode::A_MergeOne:
      // This returns before the channel is read, so the store stays nil as well.
      if (carrier == PayType_SanWang::nil || carrier == PayType_SanWang::hm) return;
      // A carrier counts only on its own phone. For "cm" with channel "lenovo", a phone with code
      // "123" gets both cm and lenovo, another phone only lenovo.
      if (carrier == CarrierOfPhone()) SanWangType = carrier;
      break;
    default:
      // In the remaining modes the SDK type is ignored: the phone decides the carrier, and the
      // channel the store.
      LoadType_All();
  }
  OnlinePayType = StoreOf(Plain(channel));
}

void SinglPay::InitAndroid() {
  if (BuildManagerS::OnPlatform() == PlayPlatform::Android) AndroidPSdk::Instance->initialize();
}

void SinglPay::LoadType_All() { SanWangType = CarrierOfPhone(); }

void SinglPay::Pay(const Ptr<zq_PayAttr>& order, ActionGeneric<int> act) {
  constexpr float wait = 2;
  View_Masks::LockSecond(wait);
  SingleAndroidPSdk::Pay(order, std::move(act));
}

void SinglPay::Pay(int payIndex, ActionGeneric<int> act) {
  const auto order = Ptr<zq_PayAttr>::New();
  order->index = payIndex;
  order->strProductId = zq_ProductCollection::ProductAt(payIndex);
  order->price = static_cast<int>(zq_TPayMsg::WhatADic.value(order->strProductId));
  if (HttpPayCtrl::Instance) {
    constexpr int failed = 1;
    order->strOrderId = HttpPayCtrl::Instance->_TryUnuseOrder();
    // Without an id the order isn't sent, and the action hears a failure at once. If there is no
    // HttpPayCtrl at all, the order goes out with an empty id.
    if (order->strOrderId.empty()) {
      CommUIRem::ShowTip(LocalizationFishS::Get("_TryAgainLater"));
      return act(failed);
    }
  }
  Pay(order, [id = order->strOrderId, act](int state) {
    // Only a success is reported for the order's id. The instance is tested again because the
    // answer may come much later than the request.
    if (state == 0 && HttpPayCtrl::Instance) HttpPayCtrl::Instance->_SDkCallBack(state, id);
    act(state);
  });
}

bool SinglPay::bChannelOneMM() {
  return SanWangType == PayType_SanWang::mm && BetaModes::SDKMode == zq_eSDKMode::C_One;
}
bool SinglPay::bShowCheseSprite() { return BetaModes::SDKMode != zq_eSDKMode::C_IOS; }

}  // namespace game
