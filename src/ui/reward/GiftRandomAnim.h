// Draws the eye to a row of gift icons: every 4 s the next one that shows plays its clip and glows.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class GiftRandomAnim : public Component {
 protected:
  void OnShown() override;
  void LateTick() override;

 private:
  void PlayNext();

  std::vector<Ref<Node>> list_gifts;
  std::size_t GiftIndex = 0;
  float _waitPlayGiftAnimTime = 0;
  FIELDS(GiftRandomAnim, list_gifts)
};

}  // namespace game
