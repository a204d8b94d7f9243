// Offers the gift for the first purchase: for a quest, after a lost fish, and when jewels have been bought. Closed at
// the water it flies into its icon.
#pragma once

#include "ui/window/IView.h"

namespace game {

class FirstPayGift;

class ViewTiny_FirstPay : public IView_Tiny {
 public:
  void In() override;
  void Out() override;
  void OnTinyEscape() override;
  void Leave();  // the player declines

 private:
  bool m_isLeaving = false;
  Ref<FirstPayGift> gift;
  FIELDS(ViewTiny_FirstPay, gift)
  OPERATIONS(ViewTiny_FirstPay, Leave)
};

}  // namespace game
