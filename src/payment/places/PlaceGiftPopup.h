// Sells a place's gift pack for money, until its time is over or anything has been bought. The two windows that do so
// differ in where the offer comes from and in how they close.
#pragma once

#include "payment/OfferPopup.h"
#include "payment/places/PlaceGift.h"

namespace game {

struct MapGifts;

class PlaceGiftPopup : public OfferPopup {
 public:
  void Show(const Ptr<zq_RewardsData>& row);

 protected:
  virtual const char* Name() const = 0;                               // in reports
  virtual const Map<std::string, Ptr<MapGifts>>& Offers() const = 0;  // by place
  void GoAway() override;                                             // at once

 private:
  Ref<PlaceGift> gift;
  FIELDS(PlaceGiftPopup, gift)
};

}  // namespace game
