// The stores that only sell: who plays there is a guest.
#include "hub/settings/zq_SettingData.h"
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPayment.h"
#include "platform/stores/arguments.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

constexpr const char* kLenovoCodes[] = {"9", "5", "2", "4", "6", "7", "15", "11", "13", "14", "19", "18", "16", "17"};

JSONObject LenovoOrder(const zq_PayAttr& order) {
  const std::string price = InBeta(std::to_string(order.price / 100), "0.01");
  return Arguments(order.strOrderId, order.strProductId, CodeAt(kLenovoCodes, order.index), price,
                   std::to_string(zq_UserInfo::SetData->IPlayerID()));
}

const StoreRows lenovo{{
    .bridge = "AndroidPLenovo",
    .channels = {PayType_Online::lenovo},
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerLenovoPayment",
    .pay = {.method = "pay", .order = &LenovoOrder, .isWhole = true},
    .exit = {.method = "exit"},
    .others = {{.method = "popWindow", .entry = Entry::Sync}},
}};

}  // namespace

}  // namespace game
