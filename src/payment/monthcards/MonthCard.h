// Cards that are bought for some days and pay something on each of them. The server counts the days; the game asks it
// when a new one begins.
#pragma once

#include <string>
#include <vector>

#include "events/calendar/SignLandManager.h"

namespace game {

class zq_TPayMsg;
struct MonthCardData;
struct MonthCardInfo;

class MonthCardDay : public DayBase {
 public:
  explicit MonthCardDay(int id);
  const int CardId;
  const Ptr<MonthCardData> CardData;
  const std::string Name;

  const Ptr<MonthCardInfo>& CardInfo() const { return m_info; }
  void CardInfo(const Ptr<MonthCardInfo>& value);
  bool IsRenewable() const;  // at its lower price, in its last days

  // `act` runs when it has come: with 1 when there were jewels, else 0. Only the last caller of the two hears of it.
  using Result = ActionGeneric<const MonthCardDay&, int>;
  void BtnBuy(Result act);
  void BtnReceive(Result act);
  void BuySuccess(int id);  // the server has told the cards anew

  // BtnBuy in two steps, for a window whose MoneyCardBar pays.
  Ptr<zq_TPayMsg> Message() const;
  void Buying(Result act);

  void SignEventSign() override;      // takes today's reward
  void SignEventUnSigned() override;  // buys it
  void SignEventNotSign() override {}
  void SignEventSigned() override {}

 private:
  Ptr<MonthCardInfo> m_info;
  Result _act;
};

struct MonthCard : SignLandBase {
  MonthCard() { MonthCard::AnalyticSignDaysData(); }
  void AnalyticSignDaysData() override;
  void RefreshMonthCardDate(int id);               // this card has been bought
  static void Create();                            // at the end of the start
  static std::vector<Ptr<MonthCardDay>> OnShow();  // those that are sold

  // Those whose reward for today waits.
  static const std::vector<int>& CanReceive() { return canReceive; }
  static void CanReceive(std::vector<int> value);
  static inline ActionGeneric<const std::vector<int>&> ReceiveEvent;  // each time they have been set
  static inline ActionDefault act;                                    // after that

 private:
  static inline std::vector<int> canReceive;
};

}  // namespace game
