// The fish's hit points on the fishing screen, with the damage that has been dealt.
#pragma once

#include "core/Singletons.h"

namespace game {

ENUM(FISHINFO_STATE, Nil, In, Out, Down)

class Sub_PosPoin;

class SubCtrl_HpSDamage : public Only<SubCtrl_HpSDamage> {
 public:
  void In();
  void Out();
  void SetFishingInfoState(FISHINFO_STATE state);
  void HPValueTo();
  double HPValue() const { return m_hpValue; }
  void HPValue(double value) { m_hpValue = value; }
  void Recore_HpUpdate();
  void HpProgressAnimCtrl();
  void RestoreRateDmgAndTime();
  void ChangeRateDmgAndTime(float rateDmg, float rateDmgTime);
  void PersionHPValueTo();
  void SprhpLigntCtrl(bool isShow);
  void UpdateInfo_Down();

  float RateDmg = 1, RateDmgOriginal = 1;
  float m_iRateDmgTime = 0.5F, m_iRateDmgTimeOriginal = 0.5F;
  Ref<Sprite> m_sprFishState;
  Ref<Sub_PosPoin> m_subPosPointer;

 protected:
  void Created() override;
  void Tick() override;

 private:
  double m_hpValue = 1;
};

}  // namespace game
