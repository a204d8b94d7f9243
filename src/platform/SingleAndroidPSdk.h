// What the game asks of the device itself rather than of its store.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/values.h"

namespace game {

struct zq_PayAttr;

struct SingleAndroidPSdk {
  static void initialize();  // the way to it; before that nothing of the device's SDKs is there
  // By the phone bill; see SinglPay::Pay.
  static void Pay(const Ptr<zq_PayAttr>& order, ActionGeneric<int> act);
  static void copy(const std::string& text);  // to the clipboard
  static void showCopiedToast();
  static bool IsUc();
  static void GodKill();  // ends the program
};

}  // namespace game
