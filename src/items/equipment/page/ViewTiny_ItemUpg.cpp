/*
 * Shows the result of a step up as a chain of animations. Open fills the card and starts it; when
 * the card is done it calls AttributeAnim, which shows one row and passes itself on as that row's
 * next step.
 */
#include "items/equipment/page/ViewTiny_ItemUpg.h"

#include <algorithm>

#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "items/BagDataTool.h"
#include "items/StoreItem.h"
#include "items/equipment/card/BaseBagAttributeItem.h"
#include "items/equipment/card/BaseItemInfo.h"
#include "items/equipment/card/DebrisBar.h"
#include "items/equipment/card/ItemHead.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_ItemUpg, IView_Tiny)

Ref<ViewTiny_ItemUpg> ViewTiny_ItemUpg::Instance() { return SingleView<ViewTiny_ItemUpg>::Instance(); }

void ViewTiny_ItemUpg::OnCreated() {
  IView_Tiny::OnCreated();
  for (const Ref<BaseBagAttributeItem>& row : Attributes) row->node()->active(false);
}

void ViewTiny_ItemUpg::Open(const StoreItem& itemData, const Equip& equip, const Ptr<zq_PropData>& data,
                            const Ptr<zq_PropData>& nextLvData, LvUpType upLvType, std::vector<Value> values) {
  m_need = nextLvData->NeedDebrisCnt;
  m_upLvType = upLvType;
  m_values = std::move(values);
  attributeList = BagDataTool::GetAttributeNames(itemData.m_viewItemType);
  card->head->Show(*data);
  card->head->Held(upLvType != LvUpType::Synthetic);
  card->debris->Show(equip.Count, m_need);
  IView_Tiny::Open();
  // Set before InitData, which starts the card with this as its follow-up.
  card->act = {this, &ViewTiny_ItemUpg::AttributeAnim};
  card->InitData(upLvType, equip.Count, m_need, nextLvData->Lv, 0);
}

void ViewTiny_ItemUpg::AttributeAnim() {
  // The shortest list ends the chain: with 6 rows, 4 values and 5 names it stops after 4.
  if (AttributeIndex >= std::min({Attributes.size(), m_values.size(), attributeList.size()})) return;
  const Ref<BaseBagAttributeItem> row = Attributes[AttributeIndex];
  const Value& value = m_values[AttributeIndex];
  const std::string name = LocalizationFishS::Get(attributeList[AttributeIndex]);
  // Moved on before the row starts, so that the row's call back finds the next value.
  ++AttributeIndex;
  row->node()->active(true);
  row->NextAttributeAnim = {this, &ViewTiny_ItemUpg::AttributeAnim};
  row->InitData(value.last, value.cur, value.allMax, value.max, value.lastFill, value.fill, name, m_upLvType);
}

void ViewTiny_ItemUpg::UpdateDebrisNum() {
  // From 10 down to 7 it shows 9, 8 and 7, then stops. The test is for equality, so the count must
  // begin above its goal.
  card->debris->Show(--lastDebrisNum, m_need);
  if (lastDebrisNum == nowNum) CancelCalls();
}

void ViewTiny_ItemUpg::Out() {
  ActOut();
  IView_Tiny::Out();
}

}  // namespace game
