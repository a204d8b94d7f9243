// Leaves that fall now and then, but not while a fish is on the hook.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class SceneLeafCtr02 : public Component {
 public:
  Ref<Node> leaf1, leaf2;
  float time = 5;  // seconds for which they fall
  bool isPlayLf1 = false;

 protected:
  void OnStarted() override;
  void Tick() override;

 private:
  void Show(bool isShown);
  Routine First();
  Routine PlayLeaf(int wait);
  Routine Second();
  FIELDS(SceneLeafCtr02, leaf1, leaf2, time)
};

}  // namespace game
