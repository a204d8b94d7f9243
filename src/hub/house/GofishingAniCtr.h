// The sign over the boat that calls the player to the water.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class GofishingAniCtr : public Component {
 public:
  void GofishingAniTrue();  // it swings, once

 protected:
  void OnCreated() override;

 private:
  Routine Rest();
  void Stop();

  Ref<ClipPlayer> aniTop, aniLine;
  std::vector<Ref<Renderer>> m_Mesh;  // the first one has the words
  FIELDS(GofishingAniCtr, aniTop, aniLine, m_Mesh)
};

}  // namespace game
