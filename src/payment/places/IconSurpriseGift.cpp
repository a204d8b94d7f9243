/*
 * Finds the surprise gift of the current place and opens its window on a click. The state is
 * looked up by the place's number as text, so CurPlace must exist whenever the base class
 * refreshes the icon.
 */
#include "payment/places/IconSurpriseGift.h"

#include "data/tables/WorldTables.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "payment/gifts.h"
#include "payment/places/ViewTiny_SurpriseGift.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(IconSurpriseGift, PlaceGiftIcon)

PlaceGiftIcon::Gift IconSurpriseGift::Present() const {
  return {ZqUtil::SurpriseGiftByMapIdx(),
          zq_UserInfo::Dic_SurpriseSpaGift.value(std::to_string(MapSInfo::CurPlace()->m_iNO))};
}

void IconSurpriseGift::Sell(const Ptr<zq_RewardsData>& row) {
  SingleView<ViewTiny_SurpriseGift>::Instance()->Show(row);
}

}  // namespace game
