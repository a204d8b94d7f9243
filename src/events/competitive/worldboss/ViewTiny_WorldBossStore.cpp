/*
 * Builds the shop's list from the table of goods and the player's data, on opening and again after
 * a purchase. UpdateUI throws all cells away and copies the template anew; each cell then works
 * out from its item id whether it shows a skin, a part or something whole. A click on a cell only
 * opens the question in ViewTiny_WorldBossExchange, which sends the purchase.
 */
#include "events/competitive/worldboss/ViewTiny_WorldBossStore.h"

#include "data/tables/EquipmentTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/log.h"
#include "engine/widgets.h"
#include "events/competitive/worldboss/ViewTiny_WorldBossExchange.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/equipment/card/DebrisBar.h"
#include "items/equipment/card/GearValues.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/durations.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_WorldBossStore, IView_Tiny)
REGISTER(WorldBossStoreItem, Component)

// --- The list

void ViewTiny_WorldBossStore::In() {
  IView_Tiny::In();
  ScrollView->panel()->depth(mPanel->depth() + 1);
  UpdateUI();
  ScrollView->Reset();
}

void ViewTiny_WorldBossStore::UpdateUI() {
  StoreItem->node()->active(false);
  // Whatever hangs in the grid goes, so the template must stand outside it, and Destroy has to
  // detach a child at once or the loop wouldn't end.
  const Ref<Node> list = Grid->node();
  while (list->childCount() > 0) Destroy(list->Child(0));
  for (const auto& [id, row] : zq_GameData::m_WBShopInfo) {
    if (row->lv > zq_UserInfo::UserData()->m_nLevel()) continue;
    const Ref<Node> cell = StoreItem->node()->CopyInto(list);
    cell->active(true);
    Log::Guard("The boss's shop, " + id, [&] { cell->Get<WorldBossStoreItem>()->Init(*row); });
  }
  Grid->Reposition();
  WBCurrency->text(std::to_string(WorldBossActivity::WBCurrency()));
}

// --- One thing

void WorldBossStoreItem::Init(const WBShopData& item) {
  shopID = item.shopID;
  LabelNum->text("x" + std::to_string(item.count));
  price->text(std::to_string(item.price));
  Buy->onClick = {this, [this] { SingleView<ViewTiny_WorldBossExchange>::Instance()->Ask(this); }};
  MId(item.itemID, item.times);
}

// With its collider off, the copy in the question takes no click and can't ask once more.
void WorldBossStoreItem::Disarm() { Buy->Get<BoxCollider>()->enabled(false); }

void WorldBossStoreItem::MId(const std::string& id, int minutes) {
  const Ptr<EquipSkinData> skin = zq_PropCommon::m_dicPropSkin.value(id);
  const Ptr<zq_DebrisData> part = zq_GameData::GetDebrisDataById(id);
  // A part takes name, icon and grade from the gear it makes, while goPart marks it as a part. A
  // skin has no record, so its grade is looked up by id, and its count is hidden.
  const std::string& shown = part ? part->m_strEqpId : id;
  const Ptr<::game::StoreItem> record = skin ? nullptr : ::game::StoreItem::CreateStoreItemData(shown);
  Name->text(LocalizationFishS::Get(shown));
  Icon->spriteName(skin ? skin->m_strIcon : record ? record->m_strTuBiao : shown);
  goPart->active(static_cast<bool>(part));
  Grade->sprite = record ? StoreInfoS::GradeSprite(record->m_nGrade) : StoreInfoS::GradeSprite(id);
  LabelNum->node()->active(!skin);
  goSkinMark->active(static_cast<bool>(skin));
  constexpr int forEver = -1;
  lblSkinTime->text(minutes == forEver ? LocalizationFishS::Get("Permanent") : ZqUtil::TimeToString(minutes));
  using enum BagViewItemType;
  const bool isGear = record && (record->m_viewItemType == Rod || record->m_viewItemType == Reel);
  equip->active(isGear);
  if (!isGear) return;
  Type->sprite = record->m_WaterType + "Corner";
  Grade2->sprite = "Debris_" + std::to_string(record->m_nGrade);
  SetRodOrReelValue(shown);
}

// How far the player is with it; what he doesn't have yet needs its first parts.
void WorldBossStoreItem::SetRodOrReelValue(const std::string& id) {
  Ptr<Equip> owned = zq_UserInfo::Instance().GetProp(id);
  if (!owned) {
    // A blank Equip that serves only this cell; the player isn't given it.
    owned = Ptr<Equip>::New();
    owned->ID = id;
  }
  const GearRows rows(owned);
  lv->text(std::to_string(owned->UpgLv));
  // Without a next row there is nothing left to reach, and the bar gets no goal.
  Slider->Show(owned->Count, rows.next ? std::optional(rows.next->NeedDebrisCnt) : std::nullopt);
}

}  // namespace game
