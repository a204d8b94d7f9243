/*
 * Shows the head, parts and values of an offered rod or reel, or of the one being worn, using the
 * rows of a trial if GetUserTrial returns one.
 */
#include "items/equipment/page/UI_EquipSimpleInfo.h"

#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "items/BagDataTool.h"
#include "items/StoreItem.h"
#include "items/equipment/card/AttributeBars.h"
#include "items/equipment/card/DebrisBar.h"
#include "items/equipment/card/ItemHead.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"

namespace game {

REGISTER(UI_EquipSimpleInfo, Component)

void UI_EquipSimpleInfo::OpenItemInfo(BagViewItemType type, const Ptr<Equip>& equip) {
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  // Without an offer, any type but Rod counts as a reel. The worn item has to be among the
  // player's own, since shown is read without a null check.
  const std::string& id = equip ? equip->ID : type == BagViewItemType::Rod ? worn.RodID : worn.ReelID;
  const Ptr<Equip> shown = equip ? equip : zq_UserInfo::Instance().GetProp(id);
  const Ptr<StoreItem> item = equip ? StoreItem::CreateStoreItemData(id) : BagDataTool::GetStoreBase(type, id);
  const Ptr<Trial> trial = zq_PropCommon::GetUserTrial(shown);
  const GearRows rows(shown, trial);
  head->Show(*rows.now);
  // Hidden for an offer and during a trial, though filled in either case.
  debris->node()->active(!equip && !trial);
  debris->Show(shown->Count, rows.next ? std::optional(rows.next->NeedDebrisCnt) : std::nullopt);
  bars->Show(GearValues(rows.now, rows.next, shown, *item), LvUpType::Upgrade);
}

}  // namespace game
