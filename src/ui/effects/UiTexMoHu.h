// Shows on its picture what the main camera sees, blurred, behind a window.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class UiTexMoHu : public Component {
 protected:
  void OnStarted() override;
  void Tick() override;

 private:
  Ref<Camera> c, mirCam;
  Ptr<Texture> rt;
};

}  // namespace game
