#include "items/bag/BagBaseItem.h"

#include "core/MessageCenter.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "engine/widgets.h"
#include "items/BagDataTool.h"
#include "items/StoreItem.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"

namespace game {

REGISTER(BagBaseItem, BagCell)

void BagBaseItem::Initialize(BagViewItemType kind, const Ptr<StoreItem>& data, ActionDefault opened) {
  Take(kind, data);
  m_opened = std::move(opened);
  btn->isEnabled(static_cast<bool>(data));
  if (!data) return lblName->text("");
  ShowFace();
  ShowMarks();
  const bool isUnlocked = m_EquipProp && (!IsGear() || upgLv > 0);
  m_nUpLv->text(m_EquipProp ? std::to_string(upgLv) : "");
  m_nUpLv->node()->active(isUnlocked && IsGear());
  m_Lock->sprite = IsGear() ? "Lock" : "Lock2";
  m_Lock->node()->active(!isUnlocked);
  isOnEqup->alpha(zq_UserInfo::IsEquipOn(kind, data->m_strPropID) ? 1 : 0);
  ShowProgress(BagDataTool::PartsForNext(*data, m_EquipProp));
  btn->onClick = {this, &BagBaseItem::Tapped};
}

void BagBaseItem::Tapped() {
  if (IsGear()) {
    MessageCenter::SendMessage(MsgType::BtnClick, {KeyType::Btn_InBagItem, true});
    Tut_Switch::GoOn(Tut_Switch::sm_bTutUpgrade, &Tut_Switch::TutUpgrade);
    Tut_Switch::GoOn(Tut_Switch::sm_bTutEquipTrial, &Tut_Switch::TutEquipTrial);
  } else {
    Tut_Switch::GoOn(Tut_Switch::sm_bTutEquipLure, &Tut_Switch::TutEquipLure);
  }
  OpenPage(m_opened);
}

}  // namespace game
