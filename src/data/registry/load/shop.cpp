/*
 * Loads what is bought, won or given: boxes and their items, market and event shops, gifts,
 * payment products, month cards and rewards. Most loaders pass a table to the common Fill and
 * check that something arrived. Box items have no container of their own but are attached to the
 * boxes, so LoadBoxes must have run before LoadBoxItems. Products are spread over several
 * dictionaries by their type.
 */
#include <algorithm>

#include "data/registry/load/tables.h"
#include "data/tables/ShopTables.h"
#include "engine/script/hook.h"

namespace game::load {

using G = zq_GameData;

SCRIPT_VALUES(zq_GameData, dicBoxData, m_listMarketData, listActShopData, m_dicLimitShop, dicPresent, m_listGiftData1,
              m_dicGiftData1, m_dicShowGiftData, DicPayOnline, DicPayOnline_Ori, DicPayDanji, _dicPayIos,
              m_DicMonthCardData, m_ListMonthCardData, m_dicRewardsData, m_ListRewardsData);

void LoadBoxes() {
  Fill("GachaData", G::dicBoxData, &zq_GachaData::m_strID);
  Complain(G::dicBoxData.empty(), "dicBoxData");
}

void LoadBoxItems() {
  // Three tables feed the same boxes, and items keep the order of the tables and their rows.
  for (const char* table : {"GachaItemKingData", "GachaItemSliverData", "GachaItemCopperData"}) {
    ForRows<zq_GachaItemData>(table, [](Ptr<zq_GachaItemData> row) {
      // An item whose box is unknown is skipped without a message. Nothing here clears m_listItem,
      // so the boxes have to come fresh from LoadBoxes.
      if (const Ptr<zq_GachaData>* box = G::dicBoxData.get(row->m_strBoxID)) (*box)->m_listItem.push_back(row);
    });
  }
}

void LoadMarket() {
  G::m_listMarketData.clear();
  Fill("Marketdata", G::m_listMarketData);
  Complain(G::m_listMarketData.empty(), "m_listMarketData");
}

void LoadEventShops() {
  Fill("ActShopData", G::listActShopData);
  Complain(zq_GameData::text().rows("ActShopData").empty(), "listActShopData");
}

// Not part of LoadData; scripts run it by name, as they do LoadPresents.
void LoadLimitShop() {
  G::m_dicLimitShop.clear();
  Fill("LimitTheShop", G::m_dicLimitShop);
  Complain(G::m_dicLimitShop.empty(), "m_dicLimitShop");
}

void LoadPresents() {
  G::dicPresent.clear();
  Fill("PresentData", G::dicPresent, &zq_PresentData::m_RewardId);
  Complain(G::dicPresent.empty(), "dicPresent");
}

void LoadGifts() {
  Fill("GiftData1", G::m_listGiftData1, G::m_dicGiftData1, &zq_GiftData1::GiftId);
  Complain(G::m_listGiftData1.empty(), "m_listGiftData1");
  Complain(G::m_dicGiftData1.empty(), "m_dicGiftData1");
}

void LoadGiftShelves() {
  Fill("ShowGiftData", G::m_dicShowGiftData, &zq_ShowGiftData::SceneIndex);
  Complain(G::m_dicShowGiftData.empty(), "m_dicShowGiftData");
}

void LoadProducts() {
  Empty("PayData", G::DicPayOnline_Ori, G::DicPayOnline, G::DicPayDanji);
  ForRows<zq_PayData>("PayData", [](Ptr<zq_PayData> row) {
    // m_iType decides the dictionary and m_iIdx is the key in it, so the same index may occur once
    // under each type.
    switch (row->m_iType) {
      case 0:
        G::DicPayOnline.Set(row->m_iIdx, row);
        // A separate record: changes made through DicPayOnline do not show here.
        G::DicPayOnline_Ori.Set(row->m_iIdx, Ptr<zq_PayData>::New(*row));  // keeps the table's values
        return;
      case 1:
        return G::DicPayDanji.Set(row->m_iIdx, row);
      case 2:
        return G::_dicPayIos.Set(row->m_iIdx, row);
      default:
        // A row of an unknown type is logged and dropped, and the next rows are still read.
        Debugger::LogError("payData load Error .....");
    }
  });
  Complain(G::DicPayOnline_Ori.empty(), "DicPayOnline_Ori");
  Complain(G::DicPayOnline.empty(), "DicPayOnline");
  Complain(G::DicPayDanji.empty(), "DicPayDanji");
}

void LoadMonthCards() {
  Fill("MonthCard", G::m_ListMonthCardData, G::m_DicMonthCardData, &MonthCardData::Id);
  SortBy(G::m_ListMonthCardData, &MonthCardData::Id);
  // Turns the order made by SortBy round, so it must stay after it. The dictionary is not
  // affected.
  std::ranges::reverse(G::m_ListMonthCardData);
  Complain(G::m_DicMonthCardData.empty(), "m_DicMonthCardData");
}

void LoadRewards() { Fill("RewardsData", G::m_ListRewardsData, G::m_dicRewardsData, &zq_RewardsData::m_ID); }

}  // namespace game::load
