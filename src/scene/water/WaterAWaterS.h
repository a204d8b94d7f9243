// The surface of the water: a film of pictures, with what it mirrors.
#pragma once

#include <vector>

#include "core/Singletons.h"

namespace game {

class WaterAWaterS : public Component {
 public:
  void LoadOn(std::vector<Ptr<Texture>> texures);
  void Pause();
  void Resume();
  void Init();
  void Fill(int waterIdx);  // with the frames of that kind of water, and lets it flow
};

}  // namespace game
