// An older analytics service. The game still names its events, but nothing is sent any more.
#pragma once

#include <string>
#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

// Keeps the calls of an analytics component valid while its reporting methods do nothing with
// their arguments. What still works is the level band, the choice of an id from a configured list
// and two plain getters. zq_DD is the short way in: it looks up the component through Instance and
// does nothing before OnCreated has set that.
class DataESDK : public Component {
 public:
  using Texts = Map<std::string, std::string>;
  // Null until a component has been created, so direct callers must check it; zq_DD::L does so
  // itself.
  static Ref<DataESDK> Instance;

  // This and the reporting methods below have empty bodies: a call has no effect and keeps none of
  // its arguments.
  void Init(std::string_view) {}
  void SetLevelNew(int) {}
  void OnVirtualMoneyChanged(std::string_view, std::string_view, int, int, const Texts& = {}) {}
  void GainVirtualMoney(std::string_view, std::string_view, int, int) {}
  void LostVirtualMoney(std::string_view, std::string_view, int, int) {}
  void BuyItemNew(std::string_view, int, int, std::string_view, std::string_view) {}
  void PaymentSuccess(std::string_view, std::string_view, double, std::string_view) {}
  void GetItem(std::string_view, int, std::string_view) {}
  void ConsumeItemNew(std::string_view, int, std::string_view) {}
  void TaskBegin(std::string_view, int) {}
  void TaskComplete(std::string_view) {}
  void TaskFail(std::string_view, std::string_view) {}
  void LevelBegin(std::string_view) {}
  void LevelComplete(std::string_view) {}
  void LevelFail(std::string_view, std::string_view) {}
  void OnEventCount(std::string_view, int) {}
  void OnEvent(std::string_view, const Texts&) {}
  void OnEvent(std::string_view, std::string_view) {}
  void OnEventBegin(std::string_view, const Texts& = {}) {}
  void OnEventEnd(std::string_view, std::string_view) {}
  void OnEventBegin_Time(std::string_view) {}
  void OnEventEnd_Time(std::string_view) {}
  void AddDataEyeEventEasily(int, std::string_view, std::string_view) {}
  static void SendDataEyeEvent(std::string_view, const Texts&) {}
  void AutoSelectEvent_FailedChest(int) {}

  // These three give an empty string for every argument, so callers must cope with an empty name.
  std::string GetEnergyEventNameNew(int, int) const { return ""; }
  std::string GetItemType(std::string_view) const { return ""; }
  std::string GetItemName(std::string_view) const { return ""; }
  int JudgeLevel() const;  // the player's band: 1 below level 16, 3 above 31
  std::string GetDataeyeAppIdNew(int de) const;
  const std::string& StartLevel() const { return m_strStartLevel; }
  float FishingStartTime() const { return m_fFishingStartTime; }

 protected:
  void OnCreated() override { Instance = this; }

 private:
  // The only member listed in FIELDS; the position in the list is the index that
  // GetDataeyeAppIdNew works out.
  std::string AppIds;  // one for each build, split by ";"
  std::string m_strStartLevel;
  float m_fFishingStartTime = 0;
  FIELDS(DataESDK, AppIds)
};

// Callers need not know whether the component exists. An empty description selects the OnEvent
// overload with a map.
struct zq_DD {
  static void L(std::string_view evt, std::string_view evtDesc = "");
};

struct zq_OldDataEyesCtrl {
  static constexpr bool OldDataEyes = false;  // features skip their reports to it
};

}  // namespace game
