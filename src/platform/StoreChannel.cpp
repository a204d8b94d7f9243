#include "platform/StoreChannel.h"

#include <algorithm>
#include <cstdlib>

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "engine/device.h"
#include "engine/frame.h"
#include "engine/text.h"
#include "payment/zq_TPayMsg.h"
#include "platform/SinglPay.h"
#include "platform/Till.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

constexpr PayType_Online kWithLogin[] = {PayType_Online::mi,       PayType_Online::oppo,   PayType_Online::qihoo,
                                         PayType_Online::aligames, PayType_Online::baidu,  PayType_Online::vivo,
                                         PayType_Online::mz,       PayType_Online::huawei, PayType_Online::wdj,
                                         PayType_Online::m4399,    PayType_Online::yyb,    PayType_Online::samsung};

// How the failure window tells one phone maker's failures apart. Some codes come with either sign.
int HuaweiCancelCode(int state) {
  switch (std::abs(state)) {
    case 1007:
      return 2;
    case 13:
      return 13;
    default:
      break;
  }
  switch (state) {
    case 7004:
      return 1;
    case 7001:
      return 15;
    case 7006:
      return 16;
    case 7014:
      return 14;
    case 907135002:
      return 17;
    default:
      return 0;
  }
}

int CancelCode(int state) {
  if (SinglPay::OnlinePayType == PayType_Online::huawei) return HuaweiCancelCode(state);
  return state == 1 ? 1 : 0;
}

bool TakeAnswer(int state, const std::string& message) {
  constexpr int noAccount = 3;
  PreStart::UserLoginCancel = CancelCode(state);
  if (state != 0) {
    PreStart::SDKLoginFailCode = state;
    GoUtilS::ExEvent(EnumName(SinglPay::OnlinePayType) + " login fail:" + std::to_string(state));
    return false;
  }
  const std::vector<std::string> parts = Text::Split(message, "&");
  if (parts.empty() || parts[0].empty()) {
    PreStart::UserLoginCancel = noAccount;
    return false;
  }
  StoreChannel::Account = parts[0];
  StoreChannel::Nickname = parts.size() > 1 ? parts[1] : "";
  StoreChannel::ChannelAccount = parts.size() > 2 ? parts[2] : StoreChannel::Nickname;
  return true;
}

}  // namespace

ActionGeneric<StoreChannel::Answer> StoreChannel::host = [](const Answer& answer) { answer(0, Device::id() + "&"); };

bool StoreChannel::HasLogin() { return std::ranges::count(kWithLogin, SinglPay::OnlinePayType) > 0; }

void StoreChannel::Login(ActionGeneric<bool> act) {
  if (!HasLogin()) return Debugger::Log("No login at " + EnumName(SinglPay::OnlinePayType));
  host([act = std::move(act)](int state, const std::string& message) {
    Frame::OnMain([act, state, message] { act(TakeAnswer(state, message)); });
  });
}

void StoreChannel::Pay(const Ptr<zq_PayAttr>& order, ActionGeneric<int, std::string> paid) {
  if (SinglPay::OnlinePayType != PayType_Online::demo) {
    return Debugger::Log("No till at " + EnumName(SinglPay::OnlinePayType));
  }
  constexpr int unsure = -1;  // the server may have heard of it all the same
  Till::Pay(order, [id = order->strOrderId, paid = std::move(paid)](bool isTaken) { paid(isTaken ? 0 : unsure, id); });
}

}  // namespace game
