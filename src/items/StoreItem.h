// What a window shows of one item: picture, name, grade, prices and, once it is tied to an owned item, how much of it
// the player has. Whoever made one may change it.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/fields.h"

namespace game {
using namespace engine;

enum class zq_PropType : int;
struct Equip;
struct zq_PropData;

ENUM(BagViewItemType, Null = -1, Rod, Reel, Lure, Line, DebrisRod, DebrisReel, Chest)
ENUM(BagViewType, Nil, Bag, Shop, SpecialChest, Debris)

struct StoreItem {
  // From a kind of the catalogue and its row; debris from the row of the equipment.
  StoreItem(zq_PropType pt, const zq_PropData& pd);
  // None when no kind that can be sold has the id.
  static Ptr<StoreItem> CreateStoreItemData(std::string_view strShopId);
  // Ties it to what the player has.
  void RefreshMyBagItem(const Equip& propItem, BagViewType type);

  std::string m_strTuBiao;  // the picture
  std::string m_strPropID, m_strModelPath, m_strQuanCheng, m_WaterType;
  BagViewItemType m_viewItemType = BagViewItemType::Rod;
  int m_nShopXuhao = 0;  // its place in the shop; -1: not on sale
  int m_nShowXuhao = 0;
  bool m_bXiaoHaoPin = false;  // used up: the number held matters
  int m_nGrade = 1;
  int m_nBuyAmount = 0;  // of one purchase
  int m_nGoldPrice = 0, m_nJewelPrice = 0, m_nLv = 0;
  int m_nNaiJiu = 0, m_nMaxNaiJiu = 0;  // durability left, and at most
  int m_nHaveAmount = 0, m_nUpg = 0, m_nPriceGoldSell = 0;
  std::optional<int> m_NeedDebris;  // for a rod or reel that is still to be made
};

}  // namespace game
