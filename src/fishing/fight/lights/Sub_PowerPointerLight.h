// Lights for the points of power: when points are added, as many fade in, hold and fade out once.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class Sub_PowerPointerLight : public Component {
 public:
  void RefreshPowerPointerNum(int v);
  void PlayOnce(int powerPoint);
  void Reset();
  void Close();

  std::vector<Ref<Widget>> arrWidget;
  float _fAlphaDurationUp = 0.2F, _fAlphaDurationWait = 0.2F, _fAlphaDurationDown = 0.5F;

 protected:
  void OnCreated() override { Close(); }
  void Tick() override;

 private:
  void Flash();
  void Shine(float alpha);

  float _fCalcuAlpha = 0;
  int _iStep = -1;  // 0 fades in, 1 holds, 2 fades out
  int _iPowerPoint = 0, _iPrePowerPoint = 0;
  bool RunOnce = false;
  FIELDS(Sub_PowerPointerLight, arrWidget, _fAlphaDurationUp, _fAlphaDurationWait, _fAlphaDurationDown)
  OPERATIONS(Sub_PowerPointerLight, RefreshPowerPointerNum, PlayOnce, Reset, Close)
};

}  // namespace game
