// Stands on the content of a window that fills the screen. On one lower than usual it shrinks, so that the top bar
// covers nothing; on a higher one it stays right below the bar, and a list that ends at the lower edge is longer.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class BelowTopBar : public Component {
 public:
  static constexpr float Bar = 104;  // how high the top bar is

 protected:
  void OnCreated() override;

 private:
  void Stretch(float more);
};

}  // namespace game
