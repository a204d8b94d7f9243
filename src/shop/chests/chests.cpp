/*
 * Answers what a chest offer costs, in which money and whether it is free, and carries out the
 * server's reply to a purchase. The price questions only read tables, events and the player's
 * data. TakeChest changes state: a refused purchase ends it before anything is booked; otherwise
 * it opens the window, takes the price, adds the items and refreshes what depends on them.
 */
#include "shop/chests/chests.h"

#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "events/framework/activities.h"
#include "hub/notices/GoNot.h"
#include "items/StoreItem.h"
#include "net/transport/records/ShopRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/liveness.h"
#include "quests/quests.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/chests/ViewTiny_OpenBoxAnim.h"
#include "shop/chests/ViewTiny_OpenBoxTenAnim.h"
#include "shop/discounts.h"
#include "shop/purchases.h"
#include "shop/store.h"

namespace game {

namespace {

constexpr int kTellsOthers = 5;  // grade

// Exactly one item gets the window for a single chest; any other number, none included, gets the
// one for many. The callback is set before Show, so it is in place however soon the window ends.
void ShowContent(ChestType type, const std::vector<Ptr<Equip>>& won, const ActionDefault& closed) {
  const Ref<ChestOpening> window = won.size() == 1 ? Ref<ChestOpening>(SingleView<ViewTiny_OpenBoxAnim>::Instance())
                                                   : SingleView<ViewTiny_OpenBoxTenAnim>::Instance();
  window->act = closed;
  window->Show(type, won);
}

void TellOthers(const std::string& item) {
  constexpr int ofChests = 3;
  const Ptr<StoreItem> record = StoreItem::CreateStoreItemData(item);
  if (record && record->m_nGrade >= kTellsOthers) GoNot::SendAllEvent("_Play_Bulletin02", item, ofChests);
}

}  // namespace

Ptr<zq_GachaData> ZqUtil::ChestRow(const ChestOffer& offer) {
  const std::vector<Ptr<zq_GachaData>> rows = zq_GameData::GetBoxTypeDataList(offer.kind);
  return rows.empty() ? nullptr : rows.front();
}

int ZqUtil::ChestPrice(const ChestOffer& offer) {
  const Ptr<zq_GachaData> row = ChestRow(offer);
  // A price of 0 can thus mean a missing row. Whether a chest is free is answered by IsChestFree
  // alone.
  return row ? offer.PriceIn(*row) : 0;
}

int ZqUtil::ChestEventPercent(const ChestOffer& offer) {
  return IsHaveGachaActivity() ? DiscountAt(GetBoxDisCount(), offer.index()) : 100;
}

bool ZqUtil::IsChestFree(const ChestOffer& offer) {
  // The counters run against the kinds: kind 1 reads m_BoxFree03Num and kind 3 reads
  // m_BoxFree01Num. The kind must be 1 to 3, as it indexes the array directly. Only single
  // purchases can be free.
  constexpr int SaveData_User::* counts[] = {&SaveData_User::m_BoxFree03Num, &SaveData_User::m_BoxFree02Num,
                                             &SaveData_User::m_BoxFree01Num};
  return offer.times == 1 && (*zq_UserInfo::UserData()).*counts[offer.kind - 1] > 0;
}

// Relies on the numbering of ChestType: kinds 1, 2 and 3 become the values 3, 4 and 5. Reordering
// either side breaks the match.
ChestType ZqUtil::ChestTypeOf(const ChestOffer& offer) { return static_cast<ChestType>(offer.kind + 2); }

const char* ZqUtil::ChestMoney(const ChestOffer& offer) {
  return offer.costsGold() ? zq_CommonValue::GOLD_ID : zq_CommonValue::JEWEL_ID;
}

bool ZqUtil::TakeChest(const ChestOffer& offer, const ResBuyChest& reply, std::string_view reason, bool areTotals,
                       ActionDefault closed) {
  const ResBuy& base = *reply.Base;
  if (IsRefused(base, "BuyBox")) return false;
  zq_UserInfo& player = zq_UserInfo::Instance();
  if (reply.BoxNum && !reply.BoxNum->RewardID.empty()) {
    player.AddBoxFreeNum(reply.BoxNum->RewardID, reply.BoxNum->RewardCnt);
  }
  ChangeUserLive(reply.Live, reply.LiveWeek);
  ShowContent(ChestTypeOf(offer), reply.GiveEquips, closed);
  // Just one money is charged. A gold price of at least 1 decides for gold; otherwise the jewel
  // price is taken, even if it is 0. Give gets the amount with a minus sign.
  const bool isGold = base.GoldPrice >= 1;
  player.Give(isGold ? zq_CommonValue::GOLD_ID : zq_CommonValue::JEWEL_ID, -(isGold ? base.GoldPrice : base.JewelPrice),
              reason);
  for (const Ptr<Equip>& item : reply.GiveEquips) {
    // The flag decides whether the item's count replaces the player's or is added to it, so it
    // must fit the kind of reply.
    player.AddItem_Enhance(item, areTotals, reason, "");
    TellOthers(item->ID);
  }
  RefreshADMCtrl(reply.ResADM, true);
  if (const auto store = SingleView<ViewTiny_RandomStore>::Living()) store->RefreshHotProducts();  // more parts
  return true;
}

}  // namespace game
