// The player's gold and jewels on the aquarium's screens, and the coins of its event; and what flies there.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class AquaValues : public Component {
 public:
  void Show();
  void Fade(float alpha);
  void Arrive(bool isCoin);  // the value pulses

  Ref<Label> MLblGold, MLblJewel, MLblActivityCoin;

 protected:
  void OnCreated() override { Every(1, {this, &AquaValues::Show}); }  // windows above the screen change them too

 private:
  Routine Pulse(bool isCoin);

  Ref<Sprite> MSprActivityCoin;
  Ref<Node> MSprActivityCoinBG;
  FIELDS(AquaValues, MLblGold, MLblJewel, MLblActivityCoin, MSprActivityCoin, MSprActivityCoinBG)
};

// A coin that springs up and flies to its value.
class AquaGoldPos : public Component {
 public:
  enum Kind { Gold = 1, ActivityCoin = 3 };
  void Init(Kind type) { typeCoin = type; }

 protected:
  void OnStarted() override { start(Fly()); }

 private:
  Routine Fly();
  Kind typeCoin = Gold;
};

}  // namespace game
