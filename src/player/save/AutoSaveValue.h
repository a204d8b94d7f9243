// Saves when the game is put away or ends, and warns when the device runs out of space.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class AutoSaveValue : public Component {
 public:
  static void CheckSpace();

 protected:
  void OnCreated() override;
  void OnPaused(bool paused) override;
  void OnQuit() override;

 private:
  bool m_isShort = false;  // of space
};

}  // namespace game
