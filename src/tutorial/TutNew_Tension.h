// The lesson on the tension bar: a bubble beside it says what to do.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class TutNew_Tension : public Component {
 public:
  Ref<Widget> m_wTensionWidget;  // the bubble, which the bar moves along
  Ref<Node> m_goAngerPoint;
  Ref<Label> m_lblTensionDesc;
};

}  // namespace game
