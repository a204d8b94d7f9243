// An appearance of the giant fish that all players fight together, and what the server says of it.
#pragma once

#include "events/framework/ActivityBase.h"

namespace game {

struct ResUIBossInfo;
struct WBossRewardData;

ENUM(WBossUpDamabeType, Once = 1, All)

// Somebody who fights it.
struct RankInfo {
  int Num = 0;  // from 1; 0: hasn't fought
  std::string Name;
  int Damage = 0;
  RankInfo() = default;
  RankInfo(int num, std::string name, int damage);
};

class WorldBossActivity : public ActivityBase {
 public:
  explicit WorldBossActivity(ActivityDate date = {}) : ActivityBase(date, LimitActivity::ActivityType::WorldBoss) {}

  std::int64_t BossTotalHP = 0, HPBoss = 0;
  int CurrDamage = 0;             // in this round
  int DamageUpLv = 0;             // how often the player has paid for more damage
  DateTime nextGoToFishingTime;   // from then on he may fight again
  bool IsSkipDamageLvUp = false;  // he doesn't want to be asked before he pays for that,
  bool IsSkipTimeRemove = false;  // or for the end of a wait
  static float DamageFactor();    // by which all damage grows; 1 in other rounds

  // The first one that is open or still to come; or none.
  static Ptr<WorldBossActivity> GetCurrWoldBoss();
  static std::vector<Ptr<WorldBossActivity>> All();

  // --- Of the one that the window has shown last, which the player fights
  static inline Ptr<WorldBossActivity> CurrActivity;
  static inline std::vector<Ptr<WBossRewardData>> data;  // what the places bring at its level
  static inline bool IsDead = false;
  static inline bool IsAddAward = false;  // they bring more today
  static inline RankInfo MRankInfo;       // the player's
  static inline std::vector<RankInfo> RankInfos;
  static inline int WBLv = 0;
  static inline bool CanAutoCast = false;  // the line goes out by itself on arrival

  // The player's coins for its shop. The wheel of the week turns for the same ones.
  static int WBCurrency();
  static void WBCurrency(int count);

  // --- Requests, for the same one
  static void UpdateActivityInfo(const Ptr<WorldBossActivity>& activity);  // how it stands; then the window shows it
  static void EnterScene();                                                // to the fight
  static void UpdateLoadingDamage() { UpLoadDmg(CurrActivity ? CurrActivity->CurrDamage : 0); }
  static void UpLoadDmg(int dmg);
  // Who hasn't said that he knows is asked first.
  static void GetDamageUpLv(WBossUpDamabeType type);
  static void ClearNextGoToFishingTime();
  static void BuyBoost(WBossUpDamabeType type);
  static void RefreshTime();
  static void BuyWBShopItem(const std::string& shopid);

  // --- Its times
  void AdvanceInform() override;
  void WaitOpen() override;
  void OpenActivity() override;
  void OnActivity() override;
  void CloseActivity() override;
  void IsDrivenOff();  // before its end

 private:
  static void GoFishing();
  static Routine UpdateActivityInfoToScrollNotice(DateTime end);
  void Take(const ResUIBossInfo& reply);
  bool IsBeaten = false;   // and closed before its time
  bool m_hasTold = false;  // who has won
};

}  // namespace game
