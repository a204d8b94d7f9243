// Light under the finger that touches the reel.
#pragma once

#include "engine/tween.h"
#include "engine/widgets.h"

namespace game {
using namespace engine;

class ReelActive : public Component {
 public:
  void Show();  // where a finger has just come down; until it is lifted
  void Hide();

 protected:
  void Tick() override;

 private:
  void FadeTo(float alpha, float seconds);
  bool bTouch = false;
  Ref<Widget> m_Alpha;
  Tween tween;
  FIELDS(ReelActive, m_Alpha)
};

}  // namespace game
