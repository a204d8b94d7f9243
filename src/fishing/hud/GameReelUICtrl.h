// The reel and its input.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class GameReelUICtrl : public Component {
 public:
  static Ref<GameReelUICtrl> Instance;

  bool canCast = true;

  // The hint to cast by pressing.
  bool IsPressToCast() const { return m_isPressToCast; }
  void IsPressToCast(bool value) { m_isPressToCast = value; }

 protected:
  void OnCreated() override { Instance = this; }

 private:
  bool m_isPressToCast = false;
};

}  // namespace game
