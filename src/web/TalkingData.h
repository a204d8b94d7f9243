// The analytics service that hears of sessions, levels and purchases. Testers' builds tell it nothing.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

// Its SDK. This platform has none: `host` hears the calls, if there is one.
struct AnalyticsSdk {
  struct Call {
    std::string operation;
    std::vector<std::string> arguments;
  };
  static ActionGeneric<Call> host;
};

class TalkingData : public Component {
 public:
  static Ref<TalkingData> Instance;
  static inline std::optional<std::string> m_Account;  // the player's number, once loading has ended
  static bool TalkingDataCtrl();                       // whether anything is told at all

  static void OnStart();
  static void OnEnd();
  static void SetAccount();
  static void SetLevel(int level);

  static void OnChargeReq(const std::string& orderId, const std::string& iapId, double currencyAmount,
                          const std::string& currencyType, double virtualCurrencyAmount,
                          const std::string& paymentType);
  static void OnChargeSuc(const std::string& orderId);
  static void OnReward(double virtualCurrencyAmount, const std::string& reason);

  static void OnBeginNew(const std::string& missionId);
  static void OnComp(const std::string& missionId);
  static void OnFailedNew(const std::string& missionId, const std::string& cause);

 protected:
  void OnCreated() override { Instance = this; }
  void OnStarted() override;
  void OnPaused(bool paused) override;
  void OnQuit() override;

 private:
  std::string AppId;
  FIELDS(TalkingData, AppId)
};

}  // namespace game
