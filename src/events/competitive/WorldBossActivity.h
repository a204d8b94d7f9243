// An appearance of the giant fish that all players fight together.
#pragma once

#include "events/framework/ActivityBase.h"

namespace game {

class WorldBossActivity : public ActivityBase {
 public:
  explicit WorldBossActivity(ActivityDate date = {}) : ActivityBase(date, LimitActivity::ActivityType::WorldBoss) {}
  static inline Ptr<WorldBossActivity> CurrActivity;  // the one that the player fights
  static inline bool CanAutoCast = false;             // the line goes out by itself on arrival
  std::int64_t BossTotalHP = 0, HPBoss = 0;
  int CurrDamage = 0;           // in this round
  int DamageUpLv = 0;           // how often the player has paid for more damage
  void UpdateLoadingDamage();   // tells the server
  static float DamageFactor();  // by which all damage grows; 1 in other rounds
  // The first one that is open or still to come; or none.
  static Ptr<WorldBossActivity> GetCurrWoldBoss();
};

}  // namespace game
