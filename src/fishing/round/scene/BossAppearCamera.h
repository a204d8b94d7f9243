// Shows a boss swimming past.
#pragma once

#include <string>
#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

class BossAppearCamera : public Component {
 public:
  void Init(std::string_view bossID);

 private:
  void LoadModelFish();

  std::string m_strBossID;
  // Where the loaded fish is hung. Without it, the fish stays where the loader put it, out of
  // sight.
  Ref<Node> m_tmBossFishParent;
  FIELDS(BossAppearCamera, m_tmBossFishParent)
};

}  // namespace game
