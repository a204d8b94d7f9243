/*
 * Runs one tapping exercise and then destroys its own node. OnCreated draws the speed, the ring's
 * size and the side of the ring that is right; Tick shrinks the circle until a tap or the lower
 * limit leads to Judge. Judge clears _bIsAction, which stops Tick. A hit plays Flash before the
 * node goes, a miss removes it at once.
 */
#include "fishing/round/CastGame.h"

#include "engine/math.h"
#include "engine/time.h"
#include "engine/touch.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace game {

REGISTER(CastGame, Component)

void CastGame::OnCreated() {
  _bIsAction = true;
  _goCastParent->active(true);
  // Drawn once, so each Tick takes off the same amount. A draw of 1.5 with a frame of 0.02 s gives
  // 0.03, and the way from 2 down to 0.32 takes 56 frames.
  _fShrinkSpeed = Random::Range(1.0F, 2.0F) * Time::delta();
  _fPointCircleScale = 2;
  _tmPointCircle->localScale(_fPointCircleScale);
  _tmExcellentArea->localScale(1);
  _tmGoodArea->localScale(1);
  _goExcellentEffect->active(false);
  _goExcellentLabelEffect->active(false);
  _WidgetExcellentEffect->alpha(0);
  _WidgetExcellentLable->alpha(0);
  _WidgetExcellentLable->node()->localScale(1);
  _isInnerOrOut = Random::Range(0, 2) == 0;
  _ScaleCtrl();
  (_isInnerOrOut ? _tmExcellentArea : _tmGoodArea)->localScale(_fAreaScale);
}

void CastGame::_ScaleCtrl() { _fAreaScale = Random::Range(MIN_SCALE, MAX_SCALE); }

void CastGame::Tick() {
  if (!_bIsAction) return;
  if (_fPointCircleScale <= END_SCALE) return Judge();
  _fPointCircleScale -= _fShrinkSpeed;
  _tmPointCircle->localScale(_fPointCircleScale);
  const auto& fingers = Touch::fingers();
  const bool isTapped = !fingers.empty() && fingers.front().phase == TouchPhase::Began;
  // A tap while the circle is still larger than 1 is ignored rather than judged as a miss.
  if (_fPointCircleScale <= EXTREMITY_SCALE && isTapped) Judge();
}

void CastGame::Judge() {
  _bIsAction = false;
  _goCastParent->active(false);
  // With a ring of 0.6, a circle of 0.5 wins inside and 0.7 wins outside; 0.6 itself wins both
  // ways. Running down to END_SCALE without a tap fails either test.
  _bIsExcellentOrGood = _isInnerOrOut ? _fPointCircleScale > END_SCALE && _fPointCircleScale <= _fAreaScale
                                      : _fPointCircleScale >= _fAreaScale && _fPointCircleScale < EXTREMITY_SCALE;
  if (_bIsExcellentOrGood) {
    start(Flash());
  } else {
    DestroyNow(node());
  }
}

// The waits add up to 1.7 seconds. The node must outlive them, since the tweens work on its parts.
Routine CastGame::Flash() {
  _goExcellentEffect->active(true);
  _goExcellentLabelEffect->active(true);
  _WidgetExcellentEffect->alpha(0.5F);
  _goExcellentEffect->localScale(_fPointCircleScale);
  Tween::Scale(_goExcellentEffect, 1, 0.3F);
  Tween::Alpha(_WidgetExcellentEffect, 1, 0.3F);
  co_await Seconds(0.2F);
  Tween::Alpha(_WidgetExcellentEffect, 0, 0.3F);
  Tween::Alpha(_WidgetExcellentLable, 1, 0.5F);
  co_await Seconds(1);
  Tween::Scale(_WidgetExcellentLable->node(), 5, 0.1F);
  Tween::Alpha(_WidgetExcellentLable, 0, 0.1F);
  co_await Seconds(0.5F);
  DestroyNow(node());
}

}  // namespace game
