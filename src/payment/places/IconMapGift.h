// The gift pack that the first visit to a place has offered.
#pragma once

#include "payment/places/PlaceGiftIcon.h"

namespace game {

class IconMapGift : public PlaceGiftIcon {
 protected:
  Gift Present() const override;
  void Sell(const Ptr<zq_RewardsData>& row) override;
  void Hurry(bool hurries) override;

 private:
  Ref<TweenScale> tween_Scale;
  Ref<TweenColor> tween_Color;
  FIELDS(IconMapGift, tween_Scale, tween_Color)
};

}  // namespace game
