// The calendars in which a player signs in day by day: what each day pays, and what a tap on it does. They follow the
// server's date.
#pragma once

#include <vector>

#include "core/Callbacks.h"
#include "engine/fields.h"
#include "engine/values.h"

namespace game {
using namespace engine;

enum class SignNewType : int;
struct ResSignLand;
struct SignDayData;
struct SignRewardsData;

// A day, by what a tap on it does.
struct DayBase {
  virtual ~DayBase() = default;
  virtual void SignEventNotSign() = 0;
  virtual void SignEventSign() = 0;
  virtual void SignEventSigned() = 0;
  virtual void SignEventUnSigned() = 0;
};

struct SignLandBase {
  virtual ~SignLandBase() = default;
  virtual void AnalyticSignDaysData() = 0;  // fills the rest
  std::vector<Ptr<DayBase>> days;
  SignNewType signType{};
  int DaysNum = 0, signId = 0;
};

// Missed, and can be made up; signed; today, and can be signed; still to come.
ENUM(SignLandState, UnSigned, Signed, Sign, NotSign)

class SignLandDays : public DayBase {
 public:
  SignLandDays(const SignDayData& signDay, int signId, int nowDay);
  int Day() const { return _day; }
  SignLandState State() const { return _state; }
  void State(SignLandState state);
  void SetState(int nowDay, int state);  // as the server tells it

  const Ptr<SignRewardsData> dayReward;
  bool isCurDay = false;

  // A tap. `act` runs once it has been signed.
  void BtnSign(ActionGeneric<const SignLandDays&> act);
  void Sign(int type) const;  // today, or -1: for jewels
  void SignEventNotSign() override {}
  void SignEventSign() override;
  void SignEventSigned() override {}
  void SignEventUnSigned() override;

 private:
  void Answered(const ResSignLand& reply) const;
  void Mark(const ResSignLand& reply) const;  // it is signed
  int _day, _signId;
  SignLandState _state = SignLandState::NotSign;
  ActionGeneric<const SignLandDays&> _act;
};

// Missed days can be made up.
struct AllowAddSign : SignLandBase {
  explicit AllowAddSign(int SignID);
  void AnalyticSignDaysData() override;

  // Whether a day can be signed now, in any of them.
  static bool CanSign() { return canSign; }
  static void CanSign(bool value);
  static inline ActionGeneric<bool> SignEvent;  // each time that has been worked out
  static inline ActionDefault act;              // after that

 private:
  static inline bool canSign = false;
};

struct SignLandManager {
  static inline Map<int, Ptr<SignLandBase>> OpenSigns;
  static inline Ptr<SignLandBase> OpenMonthCard;  // none until there are cards
  static void CreateSignInfo();                   // builds those that are open
  static void BuyMonthCard(int id);               // after one has been paid for
};

}  // namespace game
