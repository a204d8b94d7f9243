// The light at the anger gauge: it shines for a moment.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class Sub_PowerAdd : public Component {
 public:
  void PlayOnce();

 private:
  Routine Shine();
  Ref<Sprite> m_angerLightTex;
  FIELDS(Sub_PowerAdd, m_angerLightTex)
  OPERATIONS(Sub_PowerAdd, PlayOnce)
};

}  // namespace game
