#include "platform/SingleAndroidPSdk.h"

#include "boot/PreStart.h"
#include "engine/device.h"
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPSdk.h"
#include "platform/AndroidPayment.h"
#include "platform/SinglPay.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"

namespace game {

void SingleAndroidPSdk::initialize() { PreStart::Instance->node()->Add<AndroidPSdk>(); }

void SingleAndroidPSdk::Pay(const Ptr<zq_PayAttr>& order, ActionGeneric<int> act) {
  constexpr int failed = 1;
  const Ptr<AndroidPayment> carrier = AndroidPSdk::Instance ? AndroidPSdk::Instance->carrier : nullptr;
  if (!carrier) {
    View_Masks::LockSecond(0.2F);
    CommUIRem::ShowTip(LocalizationFishS::Get("_PayError_Request"));
    return act(failed);
  }
  carrier->Pay(order, [act](int state, const std::string&) { act(state); });
}

bool SingleAndroidPSdk::IsUc() { return SinglPay::OnlinePayType == PayType_Online::aligames; }
void SingleAndroidPSdk::GodKill() { Device::Quit(); }

}  // namespace game
