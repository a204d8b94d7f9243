// Makes the running program the package of another store, as if it had been started so. `UseBridge` is for rows that
// belong to no package.
#pragma once

#include "platform/AndroidPSdk.h"
#include "platform/AndroidPayment.h"
#include "platform/SinglPay.h"

namespace game {

inline void UsePackage(PayType_Online channel) {
  SinglPay::OnlinePayType = channel;
  if (!AndroidPSdk::Instance) Node::New("Device")->Add<AndroidPSdk>();
  AndroidPSdk::Instance->initialize();
}

inline Ptr<AndroidPayment> UseBridge(const std::string& name) {
  UsePackage(PayType_Online::test);
  const StoreRow* row = StoreRow::Of(name);
  AndroidPSdk::Instance->store = row->make(*row);
  AndroidPSdk::Instance->store->initializeNew();
  return AndroidPSdk::Instance->store;
}

}  // namespace game
