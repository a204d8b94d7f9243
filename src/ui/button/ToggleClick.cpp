#include "core/Debugger.h"
#include "engine/object.h"

namespace game {
using namespace engine;

// Beside a button in a template: tells the log of its clicks.
class ToggleClick : public Component {
 public:
  void OnClick() override { Debugger::Log("Click:" + node()->name()); }
};

REGISTER(ToggleClick, Component)

}  // namespace game
