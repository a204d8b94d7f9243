// The events that pay for purchases or for spent jewels. Each is a variant that says how the server is asked; what the
// player sees of them is made of RechargePage and RechargeRow.
//
// They ask for their states again whenever a hub opens and after each purchase, or after jewels were spent.
#pragma once

#include <memory>
#include <string_view>

#include "events/framework/ActivityDataBaseData.h"

namespace game {

struct Equip;
struct ResActGetReward;
struct ResActRechargeInfo;
struct RewardActData;

class RechargeData : public ActivityDataBaseData, public std::enable_shared_from_this<RechargeData> {
 public:
  using ActivityDataBaseData::ActivityDataBaseData;
  // Of a tier, as the server says. The first means that something can be done for it, the last that it isn't reached.
  enum State { Open = 0, Reached, Taken, Over, Unreached };

  int CurRechCnt() const { return m_count; }  // in the unit of RewardActData::Recharge; of days the present one, from 0
  std::vector<Ptr<RewardActData>> Tiers() const;
  // By its threshold. Without a word from the server it isn't reached; when the event has ended all others are over.
  SqlDataActivity StateOf(const RewardActData& tier) const;
  bool IsOver() const;
  TimeSpan Left() const;     // never below 0
  ActionDefault DataChange;  // its states are others now

  virtual std::string ReportName() const { return Name(); }

  virtual void Ask() = 0;                            // how far the player is
  virtual void Take(const RewardActData& tier) = 0;  // what that pays; DataChange follows in any case

  void GetItems() override;
  static void AfterPurchase();
  static void AfterSpending();

 protected:
  void Tell(int count, std::vector<SqlDataActivity> tiers);
  void Tell(const ResActRechargeInfo& info);
  void EventFunc() override { DataChange(); }

  template <class Request>
  void AskTiers();
  // The player has what has been won, whether or not anybody shows it.
  using ShowWon = void (*)(const std::vector<Ptr<Equip>>& won);
  template <class Request, class Tier>
  void TakeTier(std::string_view argument, const Tier& tier, std::string_view why, ShowWon show,
                std::string_view step = "90-Reward");
  virtual void Ended(bool isTaken) { static_cast<void>(isTaken); }  // such a request, before its states are told

 private:
  int m_count = 0;
};

// All purchases together.
struct CumulativeRechargeData : RechargeData {
  using RechargeData::RechargeData;
  void Ask() override;
  void Take(const RewardActData& tier) override;
};

// The same in the spring festival.
struct CumulativeRechargeSPData : RechargeData {
  using RechargeData::RechargeData;
  std::string ReportName() const override { return "Leichong"; }  // as the other one
  void Ask() override;
  void Take(const RewardActData& tier) override;
};

// Single purchases. Of what waits one reward comes by itself with each answer; what can't come just then, and what the
// server refuses, waits in its row.
struct SingleReChargeData : RechargeData {
  using RechargeData::RechargeData;
  void Ask() override;
  void Take(const RewardActData& tier) override;

 private:
  void Take(int id, ShowWon show);
  void Ended(bool isTaken) override;
  bool m_comesByItself = true;
  Ptr<ResActRechargeInfo> m_told;  // while one comes: the last answer
};

// Days with a purchase: a tier for each, and the grand prize as the eighth.
struct ContinueReChargeData : RechargeData {
  using RechargeData::RechargeData;
  std::string ReportName() const override { return "Lianchong"; }
  void Ask() override;
  void Take(const RewardActData& tier) override;

 private:
  void TellDays(int today, const std::vector<std::vector<int>>& days);
};

// Spent jewels.
struct CumulativeUserJewelData : RechargeData {
  using RechargeData::RechargeData;
  void Ask() override;
  void Take(const RewardActData& tier) override;
};

}  // namespace game
