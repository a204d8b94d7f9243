#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

// The scene's object for notices.
class NotifyCenter : public Component {
 public:
  static inline Ref<NotifyCenter> Instance;

 protected:
  void OnCreated() override { Instance = this; }
};

}  // namespace game
