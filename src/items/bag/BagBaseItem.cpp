/*
 * Adds a lock, a mark for what is worn and the tap to the cell that BagCell fills.
 */
#include "items/bag/BagBaseItem.h"

#include "core/MessageCenter.h"
#include "data/Equip.h"
#include "engine/widgets.h"
#include "items/StoreItem.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"

namespace game {

REGISTER(BagBaseItem, BagCell)

void BagBaseItem::Initialize(BagViewItemType kind, const Ptr<StoreItem>& data, ActionDefault opened) {
  if (!Take(kind, data, std::move(opened))) return;
  m_Lock->sprite = IsGear() ? "Lock" : "Lock2";
  // A rod or reel is locked at level 0, even if the player holds parts; a line or lure while he
  // has no record of it.
  m_Lock->node()->active(IsGear() ? upgLv == 0 : !m_EquipProp);
  isOnEqup->alpha(zq_UserInfo::IsEquipOn(kind, data->m_strPropID) ? 1 : 0);
  btn->onClick = {this, &BagBaseItem::Tapped};
}

void BagBaseItem::Tapped() {
  if (IsGear()) MessageCenter::SendMessage(MsgType::BtnClick, {KeyType::Btn_InBagItem, true});
  GoOnWithLessons();
  OpenPage();
}

}  // namespace game
