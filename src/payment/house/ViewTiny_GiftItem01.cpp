/*
 * Fills a gift's cell from an item name and a number, and for rods and reels adds a button that
 * opens a comparison. Init hides the optional parts, draws what suits any item, then branches on
 * the type of the StoreItem that it makes from the name. ShowWater and Compare switch the hidden
 * parts on again where they apply.
 */
#include "payment/house/ViewTiny_GiftItem01.h"

#include <algorithm>

#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/equipment/page/ViewTiny_IconItemCompare.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"

namespace game {

REGISTER(ViewTiny_GiftItem01, IViewItem)

void ViewTiny_GiftItem01::Init(const std::string& name, int count, bool ShowUpg, const Ref<Node>& model) {
  m_sprCorner->node()->active(false);
  if (m_upgradeBg) m_upgradeBg->node()->active(ShowUpg);
  if (btn_EquipDetail) btn_EquipDetail->node()->active(false);
  m_lblName->key(name);
  // With `ShowUpg` the number is a level: a count of 5 gives "x1" here and "5" in m_lblUpgrade.
  m_LblCount->text("x" + std::to_string(ShowUpg ? 1 : count));
  m_sprIconBg->sprite = StoreInfoS::GetPropBg(name);
  m_texIcon->spriteName(name);
  using V = zq_CommonValue;
  // These four names end here, with the icon set by name and no StoreItem made for them.
  if (std::ranges::count(std::initializer_list<std::string_view>{V::EXP_ID, V::GOLD_ID, V::JEWEL_ID, V::ENERGY_ID},
                         name) > 0) {
    return;
  }

  const Ptr<StoreItem> item = StoreItem::CreateStoreItemData(name);
  m_texIcon->spriteName(item->m_strTuBiao);
  if (ShowUpg && m_upgradeBg) m_upgradeBg->sprite = "Debris_" + std::to_string(item->m_nGrade);
  if (ShowUpg && m_lblUpgrade) m_lblUpgrade->text(std::to_string(count));
  switch (item->m_viewItemType) {
    case BagViewItemType::DebrisRod:
    case BagViewItemType::DebrisReel:
      return ShowWater(zq_PropCommon::GetPropItem(zq_PropCommon::TryType(name), name)->m_strWaterType);
    case BagViewItemType::Rod:
    case BagViewItemType::Reel:
      ShowWater(item->m_WaterType);
      if (btn_EquipDetail && model) Compare(name, count, model);
      return;
    default:
      return;
  }
}

void ViewTiny_GiftItem01::ShowWater(const std::string& water) {
  m_sprCorner->node()->active(true);
  m_sprCorner->sprite = water + "Corner2";
  m_LblCorner->key("_" + water);
}

void ViewTiny_GiftItem01::Compare(const std::string& name, int level, const Ref<Node>& model) {
  btn_EquipDetail->node()->active(true);
  // The values are captured by copy, so the handler doesn't depend on Init's arguments, which are
  // gone when the tap comes.
  btn_EquipDetail->onClick = [name, level, model] {
    const auto equip = Ptr<Equip>::New();
    equip->ID = name;
    equip->UpgLv = level;
    ViewTiny_IconItemCompare::Instance()->Open(equip, [model] {
      if (model) model->active(true);
    });
    if (model) model->active(false);
  };
}

}  // namespace game
