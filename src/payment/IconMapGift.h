// The gift pack that the first visit to a place has offered.
#pragma once

#include "payment/PlaceGiftIcon.h"

namespace game {

class IconMapGift : public PlaceGiftIcon {
 protected:
  Gift Present() const override;
  bool IsSold() const override;
  void Sell(const Ptr<zq_RewardsData>& row) override;
};

}  // namespace game
