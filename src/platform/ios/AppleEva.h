// The store's question for a rating: once a day, until the player has given one or doesn't want to.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

class AppleEva : public Component {
 public:
  static Ref<AppleEva> Instance;
  static void InitEvaluate();               // after the player's data has come
  static void ReqShow();                    // asks him if it is time, and allowed
  static void Offer();                      // as soon as nothing else is on
  void EvaluateCallBack(std::string text);  // called by the plugin by this name

 protected:
  void OnCreated() override { Instance = this; }

 private:
  OPERATIONS(AppleEva, EvaluateCallBack)
};

}  // namespace game
