// Which scene shows.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

// Names the scene that it stands in: "Main", "InGame" or "Aqua"; "wait" between two scenes.
class SceneType : public Component {
 public:
  static inline std::string Current = "wait";

 protected:
  void OnCreated() override { Current = m_strScene; }
  void OnDestroyed() override { Current = "wait"; }

 private:
  std::string m_strScene;
  FIELDS(SceneType, m_strScene)
};

}  // namespace game
