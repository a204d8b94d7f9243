// The gift pack that a round has won the right to buy.
#pragma once

#include "ui/window/IView.h"

namespace game {

struct zq_RewardsData;

class ViewTiny_SurpriseGift : public IView_Tiny {
 public:
  void Show(const Ptr<zq_RewardsData>& gift);
};

}  // namespace game
