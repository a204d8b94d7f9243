// A shining light, drawn as one texture after another with a pause between two rounds. The node's name says which.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class ControRefreshLightEff : public Component {
 public:
  int waitratio = 70;  // how many frames it pauses

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  std::vector<Ptr<Texture>> texturelist;
  float spacetime = 0.06F, lasttime = 0;  // seconds by frame, and since the last one
  std::size_t pictureindex = 0;
  FIELDS(ControRefreshLightEff, waitratio)
};

}  // namespace game
