/*
 * Takes the surprise gift's offers from the player's data; the base class does the rest.
 */
#include "payment/places/ViewTiny_SurpriseGift.h"

#include "player/zq_UserInfo.h"

namespace game {

REGISTER(ViewTiny_SurpriseGift, PlaceGiftPopup)

const Map<std::string, Ptr<MapGifts>>& ViewTiny_SurpriseGift::Offers() const {
  return zq_UserInfo::Dic_SurpriseSpaGift;
}

}  // namespace game
