// Stands in the aquarium's scene, where the back key reaches it.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class Manager_AquaUIS : public Component {
 public:
  static inline Ref<Manager_AquaUIS> Instance;  // none outside the aquarium
  void OnSceneEscape();                         // back by one screen

 protected:
  void OnCreated() override { Instance = this; }
};

}  // namespace game
