/*
 * Shows the bundle's icon while its function is open, the water is ocean and the bundle can still
 * be had. The conditions are tested anew in each LateTick, so the icon follows them without
 * listening for messages.
 */
#include "payment/bundle/IconCheap.h"

#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "events/framework/EventHub.h"
#include "payment/gifts.h"
#include "scene/place/MapSInfo.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(IconCheap, IBaseIcon)

void IconCheap::OnCreated() {
  Get<ClickDad>()->onClick = [] { EventHub::Open(WelfareRewardUIType::SUPREMACYGIFT, "CheapGiftIcon"); };
}

void IconCheap::OnShown() {
  Hide();
  LateTick();
}

void IconCheap::LateTick() {
  const bool isWanted = zq_GameData::CanOpenFun("aqua") && MapSInfo::IsOceanWater() && ZqUtil::GetCheap01();
  if (isWanted != IsShow) isWanted ? Show() : Hide();
}

}  // namespace game
