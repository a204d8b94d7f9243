// The tension bar of ordinary rounds: an arc that dips and shakes with the reel.
#pragma once

#include "fishing/fight/tension/TensionBar.h"

namespace game {

class AngerParticles;

class SubCtrl_STension : public TensionBar {
 public:
  // The bar that serves this round; the other one is put away. None before the fight's screen has come.
  static Ref<ISubCtrl_Tension> Instance();

  void JudgeBegin_TensionEffect() override;
  void Out() override;
  void TutFollowSpan(bool isDown) override;

 protected:
  void OnCreated() override { _instance = this; }
  const MarkPlaces& AngerMarks() const override;
  float MarkHeight() override;
  void Renew() override;
  void Animate(float reeled) override;
  bool EndsTheFight() override;
  Routine ShowSlackLoss() override;

 private:
  void Shake(float x, float y);
  void ShakeWithReel();

  static inline Ref<SubCtrl_STension> _instance;
  int pos = 0;  // frames of reeling by which the shaking grows
  Vec3 m_vAngle{0};
  float fMark_Y = 0, lightTimer = 0;
  Ref<Sprite> m_sprReel;
  Ref<AngerParticles> mAngerpar;
  FIELDS(SubCtrl_STension, m_sprReel, mAngerpar)
};

}  // namespace game
