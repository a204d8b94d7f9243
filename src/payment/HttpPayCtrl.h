// Every purchase for real money goes through it.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class HttpPayCtrl : public Component {
 public:
  static Ref<HttpPayCtrl> Instance;
  void GetChargePointBuyNum();  // how often each product has been bought

 protected:
  void OnCreated() override { Instance = this; }
};

}  // namespace game
