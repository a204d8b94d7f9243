// Opens the samples of purchase screens, each from its own template.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

class TestCharge : public Component {
 public:
  static void ShowUI(const std::string& name);

 private:
  void Charge() { ShowUI("Charge"); }
  void BuyGod() { ShowUI("BuyGod"); }
  void BuyJewel() { ShowUI("BuyJewel"); }
  OPERATIONS(TestCharge, Charge, BuyGod, BuyJewel)
};

// Goes when its button says so.
class TestSample : public Component {
 public:
  void Close() { Destroy(node()); }
  OPERATIONS(TestSample, Close)
};

}  // namespace game
