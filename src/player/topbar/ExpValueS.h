// The player's level and the way to the next one. The level rises here: one at a time, when the bar is full.
#pragma once

#include "player/topbar/RoleValue.h"

namespace game {

class ExpValueS : public RoleValue {
 public:
  RoleKind kind() const override { return RoleKind::Exp; }
  void ChangeValue(int value, int changeValue, bool isJewel, bool isEnergy) override;
  void ExpValueTo(int v);
  void UpdateExpForReshow();  // at once
  Vec3 GetParticlePoint() const override;

  void LevelTextLabel(int level);
  void LevelPercentLabel(float percent);  // 0 to 1
  float LevelPercentFillAmount() const;
  void LevelPercentFillAmount(float amount);  // kept in the profile too
  static void UploadInfoByLevel(int now_Level);
  // A cast drops what waits in the queue. New levels with their rewards have to come after all.
  static void QueueAgain();

 protected:
  void OnShown() override;

 private:
  Routine SetExpAfter(float nextPercent, bool levelup);
  void MoveBar(float nextPercent);
  void ShowMoving(bool isMoving);
  void LevelUp();
  void QueuePopup(int level);
  static void Celebrate(const Ref<ExpValueS>& bar);
  void ShowMaxLevel(bool isMax);

  Ref<Label> m_lblLevel, m_lblLevelPercent, m_level, m_MaxLevel;
  Ref<Sprite> m_sprLevelPercent;
  Ref<Particles> _psrticle;
  int m_iLastLevel = 0;  // the highest one that has been applied
  int m_CurrExp = -1;    // what the bar shows or moves to; the threshold while a level is due
  int m_RealExp = -1;    // the latest one
  int m_nOldLevel = -1;  // before the rise, for the popup
  bool bFirstCome = true;
  FIELDS(ExpValueS, m_lblLevel, m_lblLevelPercent, m_level, m_MaxLevel, m_sprLevelPercent, _psrticle)
};

}  // namespace game
