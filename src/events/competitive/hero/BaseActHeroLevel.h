// A hero's level to choose from. The last letter of its node's name is its number.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class BaseActHeroLevel : public Component {
 public:
  void Init(int locklevel);  // with a lock when that isn't reached
  void ShowChosen(int levelIndex);
  int i() const { return node()->name().back() - '0'; }

 private:
  Ref<Node> Icon_Lock;  // not in the forecast
  FIELDS(BaseActHeroLevel, Icon_Lock)
};

}  // namespace game
