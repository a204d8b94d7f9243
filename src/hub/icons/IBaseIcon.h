// The small icons of the house and the fishing screen. They come and go, and their bar closes the gaps.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class IBaseIcon : public Component {
 public:
  bool IsShow = false;
  virtual void Show() { Appear(true); }
  virtual void Hide() { Appear(false); }

 private:
  void Appear(bool shown);
};

}  // namespace game
