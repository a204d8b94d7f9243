/*
 * Puts up a copy of the shop's cell that can't be clicked and has the buy button send the
 * purchase; the button keeps its own copy of the id, which still holds when the shop rebuilds its
 * cells.
 */
#include "events/competitive/worldboss/ViewTiny_WorldBossExchange.h"

#include "engine/widgets.h"
#include "events/competitive/worldboss/ViewTiny_WorldBossStore.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_WorldBossExchange, IView_Tiny)

void ViewTiny_WorldBossExchange::Ask(const Ref<WorldBossStoreItem>& storeItem) {
  Destroy(mItem);
  mItem = storeItem->node()->CopyInto(ItemTF);
  mItem->localPosition(Vec3(0));
  mItem->Get<WorldBossStoreItem>()->Disarm();
  BtnBuy->onClick = [id = storeItem->ShopId()] { WorldBossActivity::BuyWBShopItem(id); };
  Open();
}

void ViewTiny_WorldBossExchange::Out() {
  Destroy(mItem);
  IView_Tiny::Out();
}

}  // namespace game
