/*
 * Looks up prices and amounts by offer name. GP takes the list's row only in the C_One mode, and
 * otherwise goes by PackOf to the gift table, with PriceOf putting in some stores' own prices.
 * SPT, Amount and Whole use the list in every mode and never ask the table.
 */
#include "payment/GiftPriceData.h"

#include <algorithm>
#include <cmath>

#include "boot/BetaModes.h"
#include "data/tables/OtherTables.h"
#include "data/zq_GameData.h"
#include "platform/SinglPay.h"

namespace game {

std::vector<ListGiftPrice> GiftPriceData::m_ListGiftPrice;

namespace {

// The pointer leads into the list itself, so it holds only until the list is changed.
const ListGiftPrice* Find(std::string_view name) {
  const auto& rows = GiftPriceData::m_ListGiftPrice;
  const auto row = std::ranges::find(rows, name, &ListGiftPrice::name);
  return row == rows.end() ? nullptr : &*row;
}

// 0 means that the name has no pack, and GP then leaves the table alone.
int PackOf(std::string_view name) {
  using G = GiftPriceData;
  if (name == G::TengLongGift) return 33;
  if (name == G::TengLongGiftTwo) return 34;
  if (name == G::GreenHandGift) return SinglPay::OnlinePayType == PayType_Online::qihoo ? 18 : 60;
  if (name == G::FailedGift) return 29;
  if (name == G::ExpEGift) return 3;
  return name == G::SpecialRepairsTime ? 22 : 0;
}

// Some stores have prices of their own for one pack.
int PriceOf(std::string_view name, const Ptr<zq_GiftData>& pack) {
  using enum PayType_Online;
  // This comes before the pack is looked at, so these prices hold even when the table has no such
  // pack.
  if (name == GiftPriceData::TengLongGift) {
    const PayType_Online store = SinglPay::OnlinePayType;
    if (store == mi || store == baidu) return 38;
    if (store == lenovo || store == kupai || store == samsung) return 39;
  }
  return pack ? pack->PriceRatio : 0;
}

}  // namespace

float GiftPriceData::GP(Name name, bool bOld) {
  const int number = PackOf(name);
  if (const ListGiftPrice* const row = Find(name); row && BetaModes::SDKMode == zq_eSDKMode::C_One) {
    return bOld ? row->oldPrice : row->price;
  }
  const Ptr<zq_GiftData> pack = number != 0 ? zq_GameData::GetGiftData(number) : nullptr;
  // The old price comes from the pack's Price, without the stores' exceptions; a name found
  // nowhere costs 0.
  return static_cast<float>(bOld ? (pack ? pack->Price : 0) : PriceOf(name, pack));
}

int GiftPriceData::SPT(Name name) {
  const ListGiftPrice* const row = Find(name);
  return row ? static_cast<int>(std::ceil(row->price)) : 0;
}

float GiftPriceData::Amount(Name name, float otherwise) {
  const ListGiftPrice* const row = Find(name);
  // Only the list's price is held at 0 or above; the fallback is returned as given.
  return row ? std::max(row->price, 0.0F) : otherwise;
}

int GiftPriceData::Whole(Name name, int otherwise) {
  // A price of 2.3 in the list gives 3, one of -1 gives 0, and a whole fallback stays what it was.
  return static_cast<int>(std::ceil(Amount(name, static_cast<float>(otherwise))));
}

}  // namespace game
