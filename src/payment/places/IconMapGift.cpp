/*
 * Finds the gift of the stage entered last and opens its window on a click. The base class decides
 * from the row and its state whether the icon shows.
 */
#include "payment/places/IconMapGift.h"

#include "engine/tween.h"
#include "engine/widgets.h"
#include "payment/gifts.h"
#include "payment/places/ViewTiny_MapGift.h"
#include "player/zq_UserInfo.h"
#include "scene/place/ScenePlace.h"
#include "shop/store.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(IconMapGift, PlaceGiftIcon)

PlaceGiftIcon::Gift IconMapGift::Present() const {
  return {ZqUtil::MapGiftByMapIdx(), zq_UserInfo::m_dicMapSpaGift.value(std::to_string(ScenePlace::LastEnterStageIdx))};
}

void IconMapGift::Sell(const Ptr<zq_RewardsData>& row) {
  // Set before Show, which sends its first report right away.
  ZqUtil::RewardEvtEnterName = "MapGiftIcon";
  SingleView<ViewTiny_MapGift>::Instance()->Show(row);
}

}  // namespace game
