/*
 * Runs a single fade of the point lights, frame by frame. A rise of the count starts it, Tick
 * steps through fading in, holding and fading out, and the last step switches itself off and
 * clears the count. A fall only updates the remembered value, so the next rise is measured from
 * there.
 */
#include "fishing/fight/lights/Sub_PowerPointerLight.h"

#include "engine/time.h"
#include "engine/widgets.h"

namespace game {

REGISTER(Sub_PowerPointerLight, Component)

void Sub_PowerPointerLight::RefreshPowerPointerNum(int v) {
  _iPowerPoint = v;
  if (v > _iPrePowerPoint) {
    Close();
    if (v != 0) Flash();
  }
  _iPrePowerPoint = v;
}

void Sub_PowerPointerLight::PlayOnce(int powerPoint) {
  Close();
  RunOnce = false;
  if (powerPoint != 0) Flash();
}

void Sub_PowerPointerLight::Reset() {
  Close();
  _iPrePowerPoint = 0;
  RunOnce = false;
}

void Sub_PowerPointerLight::Close() {
  for (const Ref<Widget>& light : arrWidget) light->alpha(0);
}

void Sub_PowerPointerLight::Flash() {
  _iStep = 0;
  RunOnce = true;
}

void Sub_PowerPointerLight::Shine(float alpha) {
  for (std::size_t i = 0; i < arrWidget.size() && static_cast<int>(i) < _iPowerPoint; ++i) {
    arrWidget[i]->alpha(Math::Clamp01(alpha));
  }
}

void Sub_PowerPointerLight::Tick() {
  if (!RunOnce) return;
  // One timer serves the three steps: it counts up while fading in, then is loaded with the next
  // duration and counts down. With 0.25 of the 0.5 seconds left, the lights stand at alpha 0.5.
  _fCalcuAlpha += _iStep == 0 ? Time::delta() : -Time::delta();
  if (_iStep == 0) {
    Shine(_fCalcuAlpha / _fAlphaDurationUp);
    if (_fCalcuAlpha < _fAlphaDurationUp) return;
    _fCalcuAlpha = _fAlphaDurationWait;
    _iStep = 1;
  } else if (_iStep == 1) {
    if (_fCalcuAlpha > 0) return;
    _fCalcuAlpha = _fAlphaDurationDown;
    _iStep = 2;
  } else {
    Shine(_fCalcuAlpha / _fAlphaDurationDown);
    if (_fCalcuAlpha > 0) return;
    _fCalcuAlpha = 0;
    _iStep = -1;
    _iPowerPoint = 0;
    RunOnce = false;
    Close();
  }
}

}  // namespace game
