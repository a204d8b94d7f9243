// The tension bar against the world boss and in the close style of fighting: straight, and it stays in its place.
#pragma once

#include "fishing/fight/tension/TensionBar.h"

namespace game {

class SubCtrl_WorldBossTension : public TensionBar {
 public:
  SubCtrl_WorldBossTension() { vReelOnMax = {0, -100, 0}; }
  static inline Ref<SubCtrl_WorldBossTension> _instance;

 protected:
  void OnCreated() override { _instance = this; }
  const MarkPlaces& AngerMarks() const override;
  void Renew() override;
  void Animate(float reeled) override { Dip(reeled > 0, 1); }
  bool EndsTheFight() override;
  Routine ShowSlackLoss() override;

 private:
  Routine Lighting();
};

}  // namespace game
