// The gift pack that a round has won the right to buy.
#pragma once

#include "payment/places/PlaceGiftPopup.h"

namespace game {

class ViewTiny_SurpriseGift : public PlaceGiftPopup {
 protected:
  const char* Name() const override { return "SurpriseGift"; }
  const Map<std::string, Ptr<MapGifts>>& Offers() const override;
};

}  // namespace game
