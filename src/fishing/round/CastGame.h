// An exercise in tapping: a circle shrinks, and the tap has to come while it is within the ring that is shown. Whatever
// carries the template gets it; nothing hangs on the result.
#pragma once

#include "core/Singletons.h"

namespace game {

class CastGame : public Component {
 public:
  static constexpr float EXTREMITY_SCALE = 1, END_SCALE = 0.32F, MIN_SCALE = 0.52F, MAX_SCALE = 0.72F;

  Ref<Node> _goCastParent, _tmPointCircle, _tmExcellentArea, _tmGoodArea, _goExcellentEffect, _goExcellentLabelEffect;
  Ref<Widget> _WidgetExcellentEffect, _WidgetExcellentLable;

  bool _isInnerOrOut = false;  // the ring's inside is right, else what lies between it and the edge
  bool _bIsExcellentOrGood = false;
  float _fAreaScale = 1;  // the ring's

  void _ScaleCtrl();

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void Judge();
  Routine Flash();
  float _fShrinkSpeed = 0, _fPointCircleScale = 2;
  bool _bIsAction = false;
  FIELDS(CastGame, _goCastParent, _tmPointCircle, _tmExcellentArea, _tmGoodArea, _goExcellentEffect,
         _goExcellentLabelEffect, _WidgetExcellentEffect, _WidgetExcellentLable)
};

}  // namespace game
