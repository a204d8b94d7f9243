// The device and its store, where the game runs on IOS. In other packages all of this does nothing.
#pragma once

#include <set>
#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

class zq_TPayMsg;

class SingleIOSPluginS : public Component {
 public:
  // --- Purchases. AppleTradeS hears what comes of them, ApplePayTrackS each of their steps.
  static void ApplePay_Jewel(const Ptr<zq_TPayMsg>& product);
  static void ApplePay_Gift(const Ptr<zq_TPayMsg>& product);
  static void ApplePay_Gift1(const Ptr<zq_TPayMsg>& product);
  static void ApplePay_Query(const Ptr<zq_TPayMsg>& what);  // for what is paid, but not finished
  static void RestoreIosTranscation();
  // The goods are there: the store needn't keep this product's payment any longer. The product is known by its number
  // in the catalogue, and those that it lacks by what has just been checked.
  static void FinishIosTranscation(int product);
  static inline std::string m_strChecked;

  // The player sees that he waits, but not for ever.
  static void CureTime();
  static void EndWaiting();
  // Whether the player has asked for it in this run. True once for each purchase.
  static bool IsAwaited(const std::string& product);
  static inline std::string m_strOrderId;  // of the last purchase, as data collection knows it

  static void InitIosCallBack(const std::string& node, const std::string& operation);
  static void CheckIosNetState(const std::string& node, const std::string& operation);
  static void GetIosNativePayTrackNew(const std::string& operation);

  // --- The store's own windows
  static void InitIosEvaluta(const std::string& node, const std::string& operation);
  static void EvaluateNew();  // asks for a rating
  static void GoToAppStore();
  static void ForceGoAppStore(const std::string& address);

  // --- The device
  static void Vibrate();
  static void GetIosNativeLanguageNew(const std::string& operation);
  static void GetUUID(const std::string& node);  // its "GiveUUID" gets it

 private:
  static void Buy(const char* operation, const zq_TPayMsg& product);
  static inline std::set<std::string> s_awaited;
};

}  // namespace game
