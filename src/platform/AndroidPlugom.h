// What every package can ask of the device, whatever its store.
#pragma once

#include <string>
#include <vector>

namespace game {

class JSONObject;

struct AndroidPlugom {
  static constexpr const char* Class = "com.qx.fishing.kelb3d.invoke.MethodInvokerCommonPlugin";

  static void vibrateNew(int milliseconds);
  static void vibratePatternNew(const std::vector<int>& milliseconds, int repeatFrom);  // -1: once
  static void vibrateCancel();
  static void alert(const std::string& text);
  static void copy(const std::string& text);
  // The device has its own words for these.
  static void showCopiedToast();
  static void showToast();  // a purchase that can't be made
  static void getPhoneModel();

  // An answer of the kind {"state": 0, "message": "{…}"}.
  static void decodeProtocol(const std::string& answer, int& state, JSONObject& message);
};

}  // namespace game
