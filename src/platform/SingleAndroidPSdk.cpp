/*
 * Carries out requests to the device and hands phone-bill orders to the carrier's bridge. That
 * bridge hangs on the AndroidPSdk component, which initialize adds to PreStart's node, so PreStart
 * must exist by then.
 */
#include "platform/SingleAndroidPSdk.h"

#include "boot/BuildManagerS.h"
#include "boot/PreStart.h"
#include "engine/device.h"
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPSdk.h"
#include "platform/AndroidPayment.h"
#include "platform/AndroidPlugom.h"
#include "platform/SinglPay.h"
#include "ui/mask/View_Masks.h"

namespace game {

void SingleAndroidPSdk::initialize() { PreStart::Instance->node()->Add<AndroidPSdk>(); }

void SingleAndroidPSdk::Pay(const Ptr<zq_PayAttr>& order, ActionGeneric<int> act) {
  constexpr int failed = 1;
  // Null both before initialize and when the package has no carrier; either way the player sees a
  // toast and the action hears 1.
  const Ptr<AndroidPayment> carrier = AndroidPSdk::Instance ? AndroidPSdk::Instance->carrier : nullptr;
  if (!carrier) {
    View_Masks::LockSecond(0.2F);
    AndroidPlugom::showToast();
    return act(failed);
  }
  // The order id in the answer is dropped, as this action takes only a state.
  carrier->Pay(order, [act](int state, const std::string&) { act(state); });
}

void SingleAndroidPSdk::copy(const std::string& text) {
  // Before the component exists, and on other platforms, the engine's own clipboard is used.
  const bool isByPlugin = AndroidPSdk::Instance && BuildManagerS::OnPlatform() == PlayPlatform::Android;
  isByPlugin ? AndroidPlugom::copy(text) : Device::clipboard(text);
}
void SingleAndroidPSdk::showCopiedToast() { AndroidPlugom::showCopiedToast(); }

bool SingleAndroidPSdk::IsUc() { return SinglPay::OnlinePayType == PayType_Online::aligames; }
void SingleAndroidPSdk::GodKill() { Device::Quit(); }

}  // namespace game
