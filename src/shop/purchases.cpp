/*
 * Sends a purchase to the server and books its reply on the player. A successful reply sets the
 * money to its new balance, marks a hot product that has run out, adds the item and tells the
 * player; the caller's callback runs after that. A store window that is open is brought up to
 * date, and none is opened for it.
 */
#include "shop/purchases.h"

#include "core/ToolTime.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/device.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/ShopRecords.h"
#include "player/zq_UserInfo.h"
#include "quests/liveness.h"
#include "quests/quests.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/store.h"
#include "ui/toast/CommUIRem.h"

namespace game {

namespace {

constexpr const char* kReason = "CostLimit";

void PayWith(const StructBuyLimitProduct& reply) {
  const auto purse = Ptr<Equip>::New();
  purse->ID = reply.moneyType == +StoreMoney::Gold ? zq_CommonValue::GOLD_ID : zq_CommonValue::JEWEL_ID;
  // This is the new balance and not the price, so it goes in as a total and replaces the old one.
  purse->Count = reply.property;
  zq_UserInfo::Instance().AddItem_Enhance(purse, true, kReason, reply.equip->ID);
}

// "D_Rod_0002_01" is sold out once the rod's parts are.
void MarkSold(const std::string& item) {
  const Ref<ViewTiny_RandomStore> store = SingleView<ViewTiny_RandomStore>::Living();
  if (!store) return;
  for (const Ptr<zq_Product>& product : store->list_HotProducts) {
    // Searches for part of the id, so that the rod "Rod_0002_01" also finds its parts
    // "D_Rod_0002_01".
    if (product->itemID.find(item) != std::string::npos) product->times = 0;
  }
}

// The store's first present has been taken; the house points to the store once more.
void EndLesson(const StructBuyLimitProduct& reply) {
  // A reference into the player's data, so the assignment at the end is what closes the lesson. It
  // is done once at most, as only a value of 0 gets past the check.
  int& lesson = zq_UserInfo::UserData()->m_nTutLimitShop;
  if (lesson != 0 || reply.equip->ID != "Rod_0002_01") return;
  // The same key holds the last visit for IconLimitShop. Set back by a day, it makes HasNews
  // answer yes from 1 o'clock on.
  Preferences::Set("LimitShop", ToolTime::SerTimeNewest.AddDays(-1).Text());
  lesson = reply.TutLimitShop;
}

void Take(const StructBuyLimitProduct& reply) {
  const bool isHot = reply.state == +StoreResult::HotProduct;
  PayWith(reply);
  // Done before the refresh at the end, so that the list already says sold out by then.
  if (isHot && reply.times < 1) MarkSold(reply.equip->ID);
  if (isHot) EndLesson(reply);
  ZqUtil::RefreshADMCtrl(reply.ResADM, true);
  ZqUtil::ChangeUserLive(reply.Live, reply.LiveWeek);
  // A reply for a hot product holds the total that the player now has, one for a pack only the
  // amount to add.
  zq_UserInfo::Instance().AddItem_Enhance(reply.equip, isHot, kReason, "");
  CommUIRem::ShowCommonMark(isHot ? "_LimitShopBuySuc" : "GoldItemBuyMsg_Success");
  if (!isHot) return;
  if (const Ref<ViewTiny_RandomStore> store = SingleView<ViewTiny_RandomStore>::Living()) store->RefreshHotProducts();
}

}  // namespace

void ZqUtil::BuyLimitProduct(const std::string& shopID, ActionGeneric<const StructBuyLimitProduct&> then) {
  AskSurely<proto::ReqBuyLimitProduct, StructBuyLimitProduct>(
      {{"id", shopID}}, [then = std::move(then)](const StructBuyLimitProduct& reply) {
        const bool isBought = reply.state == +StoreResult::HotProduct || reply.state == +StoreResult::Pack;
        // Take reads the item without asking, so a success without one must stop here. The
        // callback does not run then either.
        if (isBought && !reply.equip) return;  // half an answer changes nothing
        if (isBought) Take(reply);
        then(reply);
      });
}

bool ZqUtil::IsRefused(const ResBuy& reply, std::string_view name, ActionDefault act) {
  constexpr int goldShort = -2;
  // State -2 is short of gold, so that need is passed on; for every other state it is the jewels'.
  return DoBuyError(reply.State, reply.State == goldShort ? reply.GoldNeed : reply.JewelNeed, name, std::move(act));
}

}  // namespace game
