// The gift pack that the first visit to a place has offered.
#pragma once

#include "payment/places/PlaceGiftIcon.h"

namespace game {

class IconMapGift : public PlaceGiftIcon {
 protected:
  Gift Present() const override;
  void Sell(const Ptr<zq_RewardsData>& row) override;
  bool Hurries() const override { return true; }
};

}  // namespace game
