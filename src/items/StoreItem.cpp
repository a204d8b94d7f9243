/*
 * Builds the display record of an item from its catalogue row, then ties it to an owned one.
 * CreateStoreItemData finds the kind and row for an ID, and the constructor copies the fields that
 * suit the kind. RefreshMyBagItem comes afterwards, since it relies on the view type and the
 * consumable flag set there to choose amounts and selling prices.
 */
#include "items/StoreItem.h"

#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

namespace {

using enum zq_PropType;

BagViewItemType PlaceInBag(zq_PropType kind) {
  switch (kind) {
    case PT_Reel:
      return BagViewItemType::Reel;
    case PT_Lure:
      return BagViewItemType::Lure;
    case PT_Line:
      return BagViewItemType::Line;
    case PT_ETC:
      return BagViewItemType::Chest;
    case PT_DebrisRod:
      return BagViewItemType::DebrisRod;
    case PT_DebrisReel:
      return BagViewItemType::DebrisReel;
    default:
      return BagViewItemType::Rod;
  }
}

void TakeRow(StoreItem& item, const zq_PropData& row) {
  item.m_strPropID = row.m_strID;
  item.m_strQuanCheng = LocalizationFishS::Get(row.m_strID);
  item.m_strModelPath = row.m_strModel;
  item.m_strTuBiao = row.m_strIcon;
  item.m_bXiaoHaoPin = zq_PropCommon::IsXiaoHaoPin(row.m_strID);
  item.m_nGrade = row.m_nStar;
}

void TakeGear(StoreItem& item, const zq_PropData& row) {
  item.m_nShowXuhao = item.m_nShopXuhao = row.ShowOrder;
  item.m_WaterType = row.m_strWaterType;
  item.m_NeedDebris = row.NeedDebrisCnt;
  item.m_nBuyAmount = item.m_nNaiJiu = item.m_nMaxNaiJiu = row.m_nMaxNaiJiu;
}

// Lure and line rows share these field names but not the one for the jewel price, so the caller
// passes that in.
template <class Row>
void TakeUsed(StoreItem& item, const Row& row, int jewels) {
  item.m_nGoldPrice = row.m_nGoldBuy;
  item.m_nJewelPrice = jewels;
  item.m_nShowXuhao = row.m_nShowOrder;
  item.m_nShopXuhao = row.m_nShopOrder;
  item.m_nLv = row.m_nLv;
  item.m_nBuyAmount = row.m_nCnt;
}

// Takes the equipment's row: its ID with "D_" in front finds the debris data. Without such data
// the item keeps its defaults, apart from the view type.
void TakeDebris(StoreItem& item, const zq_PropData& row) {
  const Ptr<zq_DebrisData> debris = zq_GameData::GetDebrisDataById("D_" + row.m_strID);
  if (!debris) return;
  TakeRow(item, row);
  // Must follow TakeRow, which has just set the ID and the consumable flag of the whole equipment.
  item.m_strPropID = debris->m_strDebrisId;
  item.m_bXiaoHaoPin = true;
  item.m_nGoldPrice = item.m_nBuyAmount = debris->m_iSaleCnt;
  item.m_nShowXuhao = item.m_nShopXuhao = row.ShowOrder;
  item.m_nLv = debris->m_iLevel;
  item.m_nMaxNaiJiu = row.m_nMaxNaiJiu;
}

// What so many of an item bring that is sold in packs.
template <class Row>
int PriceOf(const Ptr<Row>& row, int count) {
  // A pack count of 0 would divide by zero below.
  if (!row || row->m_nCnt == 0) return 0;
  // Worked out in floats and cut to whole gold only at the end: packs of 20 that sell for 50 make
  // 30 pieces worth 75, where whole-number division would give 2 each and 60.
  return static_cast<int>(static_cast<float>(row->m_nGoldSell) / static_cast<float>(row->m_nCnt) *
                          static_cast<float>(count));
}

}  // namespace

StoreItem::StoreItem(zq_PropType pt, const zq_PropData& pd) : m_viewItemType(PlaceInBag(pt)) {
  if (pt == PT_DebrisRod || pt == PT_DebrisReel) {
    TakeDebris(*this, pd);
    return;
  }
  // Other kinds keep the default fields and, through PlaceInBag, count as rods.
  if (pt != PT_Rod && pt != PT_Reel && pt != PT_Lure && pt != PT_Line && pt != PT_ETC) return;
  TakeRow(*this, pd);
  if (pt == PT_Rod || pt == PT_Reel) TakeGear(*this, pd);
  if (const auto* lure = dynamic_cast<const zq_PropData_Lure*>(&pd)) TakeUsed(*this, *lure, lure->m_nJewelBuy);
  if (const auto* line = dynamic_cast<const zq_PropData_Line*>(&pd)) TakeUsed(*this, *line, line->m_nCashBuy);
}

// The loop doesn't stop at a hit, so if several kinds had the ID, the last in m_arrPropType_shop
// would win.
Ptr<StoreItem> StoreItem::CreateStoreItemData(std::string_view strShopId) {
  Ptr<StoreItem> item;
  for (const zq_PropType kind : zq_PropCommon::m_arrPropType_shop) {
    if (!zq_PropCommon::IsExistProp(kind, strShopId)) continue;
    if (const Ptr<zq_PropData> row = zq_PropCommon::GetPropItem(kind, strShopId))
      item = Ptr<StoreItem>::New(kind, *row);
  }
  return item;
}

void StoreItem::RefreshMyBagItem(const Equip& propItem, BagViewType type) {
  const bool isGear = m_viewItemType == BagViewItemType::Rod || m_viewItemType == BagViewItemType::Reel;
  // Cleared first because the same item can be refreshed again; rods and reels, and debris without
  // data, stay at 0.
  m_nPriceGoldSell = 0;
  if (type == BagViewType::Debris || isGear) {
    m_strQuanCheng = zq_PropCommon::DisplayPropName(propItem.ID, propItem.UpgLv);
  }
  if (type == BagViewType::Debris) {
    m_nHaveAmount = propItem.Count;
    const Ptr<zq_DebrisData> debris = zq_GameData::GetDebrisDataById(propItem.ID);
    if (debris) m_nPriceGoldSell = m_nHaveAmount * debris->m_iSaleCnt;
    return;
  }
  if (m_bXiaoHaoPin) m_nHaveAmount = propItem.Count;
  if (m_bXiaoHaoPin && isGear) {
    m_nUpg = propItem.UpgLv;
    // For consumable gear the owned record's Count is the durability left, not a number of pieces.
    m_nNaiJiu = propItem.Count;
  }
  if (m_viewItemType == BagViewItemType::Lure) {
    // Uses m_nHaveAmount, so the amount has to be taken over above before the price is worked out.
    m_nPriceGoldSell = PriceOf(zq_PropCommon::m_dicPropLure.value(propItem.ID), m_nHaveAmount);
  } else if (m_viewItemType == BagViewItemType::Line) {
    m_nPriceGoldSell = PriceOf(zq_PropCommon::m_dicPropLine.value(propItem.ID), m_nHaveAmount);
  }
}

}  // namespace game
