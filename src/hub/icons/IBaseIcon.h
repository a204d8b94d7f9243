// The base of the small icons of the house and the fishing screen.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class IBaseIcon : public Component {
 public:
  bool IsShow = false;
  virtual void Show();
  virtual void Hide();
};

}  // namespace game
