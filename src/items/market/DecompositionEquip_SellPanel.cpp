/*
 * Fills the rows of gear that can be taken apart and decides what a tap on one does. A row fetches
 * the player's own copy in Initialize and keeps it for Tapped, so a changed copy needs Initialize
 * again, as EquipLock does after the reply. The market window switches the lock mode by message,
 * which a row hears only while it is shown; OnShown therefore also reads the mode from the window.
 * In that mode a tap asks the server about the lock, otherwise it passes several refusals before
 * the confirming popup opens.
 */
#include "items/market/DecompositionEquip_SellPanel.h"

#include <algorithm>

#include "core/MessageCenter.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "items/StoreItem.h"
#include "items/market/MarketItem.h"
#include "items/market/ViewTiny_DecompositionEquip.h"
#include "items/market/ViewTiny_Decomposition_MakeSure.h"
#include "net/session/AskSurely.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(DecompositionEquip_SellPanel, MarketPanel)
REGISTER(DecompositionEquipItem_Sell, MarketCell)

namespace {

// The lock has been turned over.
void TakeLocked(const Equip& item) {
  // The entry is replaced, not changed in place, so a row's m_EquipProp keeps pointing to the old
  // copy until it is fetched again.
  for (Ptr<Equip>& owned : zq_UserInfo::UserData()->m_listProp) {
    if (owned->ID == item.ID) owned = Ptr<Equip>::New(item);
  }
}

}  // namespace

void DecompositionEquipItem_Sell::Initialize(const Ptr<StoreItem>& data) {
  // Stores mainData, which Tapped and EquipLock read later.
  MarketCell::Initialize(data);
  item->Show(*data);
  m_EquipProp = zq_UserInfo::Instance().GetProp(data->m_strPropID);
  const bool isMade = m_EquipProp && m_EquipProp->UpgLv != 0;
  const std::optional<int> need = BagDataTool::PartsForNext(*data, m_EquipProp);
  const int count = m_EquipProp ? m_EquipProp->Count : 0;
  m_nUpLv->text(isMade ? std::to_string(m_EquipProp->UpgLv) : "");
  m_DebrisBg->sprite = "Debris_" + std::to_string(data->m_nGrade);
  spr_Lock->node()->active(!isMade);
  spr_EquipLock->node()->active(m_EquipProp && m_EquipProp->Lock != 0);
  // There is no bar when the number of parts is absent or zero, which also keeps the division
  // below from a zero. With 12 parts of 40 the bar stands at 0.3 and the label reads 12/40;
  // without a number it reads just 12.
  DebrisSlider->node()->active(need && *need > 0);
  if (need && *need > 0) DebrisSlider->SetSilently(static_cast<float>(count) / static_cast<float>(*need));
  m_Debris->text(std::to_string(count) + (need ? "/" + std::to_string(*need) : ""));
  btn->onClick = {this, &DecompositionEquipItem_Sell::Tapped};
}

void DecompositionEquipItem_Sell::OnShown() {
  MessageCenter::AddMsgListener(MsgType::BtnClick, {this, &DecompositionEquipItem_Sell::HandleMessage});
  const Ref<ViewTiny_DecompositionEquip> market = SingleView<ViewTiny_DecompositionEquip>::Living();
  ChangeLockState(market && market->isInLock);  // it may have missed the change
}
void DecompositionEquipItem_Sell::OnHidden() {
  MessageCenter::RemoveMsgListener(MsgType::BtnClick, {this, &DecompositionEquipItem_Sell::HandleMessage});
}
void DecompositionEquipItem_Sell::HandleMessage(KeyValuesUpdate v) {
  if (v.Key == KeyType::Btn_DecomLock) ChangeLockState(v.Value_Bool);
}
void DecompositionEquipItem_Sell::ChangeLockState(bool isinlock) {
  isInLock = isinlock;
  // One sprite serves both modes: large and higher up while taps lock, small and low otherwise.
  // Whether it is visible was settled in Initialize.
  spr_EquipLock->node()->localPosition(isinlock ? Vec3(0, 34, 0) : Vec3(0, -49, 0));
  spr_EquipLock->width(isinlock ? 70 : 24);
  spr_EquipLock->height(isinlock ? 70 : 24);
}

void DecompositionEquipItem_Sell::Tapped() {
  View_Masks::LockSecond(0.2F);
  const auto tell = [](const char* key) { CommUIRem::ShowTip(LocalizationFishS::Get(key)); };
  const std::string& id = mainData->m_strPropID;
  const bool isRod = mainData->m_viewItemType == BagViewItemType::Rod;
  if (!m_EquipProp || (m_EquipProp->UpgLv == 0 && m_EquipProp->Count == 0)) return tell("Market_Tips_02");
  // This comes before the check for a lock, or a tap on a locked piece would be refused even in
  // lock mode.
  if (isInLock) return EquipLock();
  if (BagDataTool::IsEquipLock(id)) return tell("Market_Tips_06");
  if (zq_UserInfo::IsEquipOn(mainData->m_viewItemType, id)) return tell("Market_Tips_01");
  if (BagDataTool::GetCountEachType(isRod ? zq_PropType::PT_Rod : zq_PropType::PT_Reel) < 2) {
    return tell(isRod ? "Market_Tips_09" : "Market_Tips_10");
  }
  SingleView<ViewTiny_Decomposition_MakeSure>::Instance()->Initialize(mainData);
}

void DecompositionEquipItem_Sell::EquipLock() {
  const Arguments what{{"MsgType", "EquipLock"}, {"ItemId", mainData->m_strPropID}};
  AskSurely<proto::ReqDecompositionEquip, Equip>(what,
                                                 [cell = Ref<DecompositionEquipItem_Sell>(this)](const Equip& reply) {
                                                   // The save is updated even if the row has gone by
                                                   // now, and before Initialize, which reads the piece
                                                   // from there.
                                                   TakeLocked(reply);
                                                   if (cell) cell->Initialize(cell->mainData);
                                                 });
}

}  // namespace game
