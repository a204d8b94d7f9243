// The gift pack that is offered on the first visit to a place. Closed in a round it flies into its icon.
#pragma once

#include "payment/places/PlaceGiftPopup.h"

namespace game {

class ViewTiny_MapGift : public PlaceGiftPopup {
 protected:
  const char* Name() const override { return "MapGift"; }
  const Map<std::string, Ptr<MapGifts>>& Offers() const override;
  void GoAway() override;
};

}  // namespace game
