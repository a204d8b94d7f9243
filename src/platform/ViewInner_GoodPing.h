// Asks whether the player likes the game: who does may rate it in the store, who doesn't may write to the makers.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewInner_GoodPing : public IViewInner {
 public:
  void Out() override;

 private:
  void Complain();
  void Rate();
  FIELDS(ViewInner_GoodPing)
  OPERATIONS(ViewInner_GoodPing, Complain, Rate)
};

}  // namespace game
