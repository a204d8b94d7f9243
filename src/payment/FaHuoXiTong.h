// Delivers what the player has paid for.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class FaHuoXiTong : public Component {
 public:
  static Ref<FaHuoXiTong> Instance;
  void LoadPayData();  // the catalogue of products

 protected:
  void OnCreated() override { Instance = this; }
};

}  // namespace game
