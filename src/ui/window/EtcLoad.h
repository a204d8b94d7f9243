// Brings, at the start of the game, the shared widget that all screens need.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class EtcLoad : public Component {
 protected:
  void OnStarted() override;

 private:
  Routine Load();
};

}  // namespace game
