// A scene for testers: the house makes room for it and comes back afterwards.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

class TestScene : public Component {
 public:
  void Leave();

 protected:
  void OnCreated() override;
  OPERATIONS(TestScene, Leave)
};

// A button's way to one of them.
class TestSceneOpener : public Component {
 public:
  void Open();

 private:
  std::string scene;
  FIELDS(TestSceneOpener, scene)
  OPERATIONS(TestSceneOpener, Open)
};

}  // namespace game
