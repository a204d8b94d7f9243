// What the game asks of the device itself rather than of its store.
#pragma once

#include "core/Callbacks.h"

namespace game {

struct SingleAndroidPSdk {
  static void initialize();  // the way to it; before that nothing of the device's SDKs is there
  // By the phone bill; see SinglPay::Pay.
  static void Pay(int payIndex, ActionGeneric<int> act);
  static bool IsUc();
  static void GodKill();  // ends the program
};

}  // namespace game
