// The pack that a round has won the right to buy.
#pragma once

#include "payment/places/PlaceGiftIcon.h"

namespace game {

class IconSurpriseGift : public PlaceGiftIcon {
 protected:
  Gift Present() const override;
  void Sell(const Ptr<zq_RewardsData>& row) override;
};

}  // namespace game
