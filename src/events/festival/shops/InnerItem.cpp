/*
 * Runs one offer of an event shop: it shows the costs, tells whether the player can pay, asks the
 * server for the exchange and takes in the answer. InnerItem holds the common path, and the
 * derived rows supply their looks and their check of the coins. m_isAsking spans the time from the
 * tap until Rest and keeps the button off meanwhile.
 */
#include "events/festival/shops/InnerItem.h"

#include <algorithm>
#include <utility>

#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "events/festival/shops/EventShop.h"
#include "events/festival/shops/InnerItemBIC.h"
#include "events/festival/shops/offers.h"
#include "items/cells/ItemSmallPrefab.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/ShopRecords.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/toast/CommUIRem.h"

namespace game {

REGISTER(InnerItem, Component)
REGISTER(InnerItemExchange, InnerItem)
REGISTER(InnerItemCollect, InnerItem)
REGISTER(CNGreenItem, InnerItem)

namespace {

using V = zq_CommonValue;
constexpr int kReceived = 1;

// What the player has now. Gold and jewels are right where they stand beside the rest.
void Take(const ResForfunteWheel& reply, std::string_view reason, int event) {
  const auto take = [reason, code = std::to_string(event)](const Ptr<Equip>& item) {
    zq_UserInfo::Instance().AddItem_Enhance(item, true, reason, code);
  };
  for (const Ptr<Equip>& item : reply.AllEquips) {
    // Gold and jewels are skipped here and taken from Base below, so neither is entered twice.
    // Base must not be null, which the caller has checked.
    if (item->ID != V::GOLD_ID && item->ID != V::JEWEL_ID) take(item);
  }
  for (const auto& [id, count] : {std::pair(V::GOLD_ID, reply.Base->Gold), std::pair(V::JEWEL_ID, reply.Base->Jewel)}) {
    const auto money = Ptr<Equip>::New();
    money->ID = id;
    money->Count = count;
    take(money);
  }
}

}  // namespace

void InnerItem::Initialize(Ptr<ActShopData> offer) {
  actShopData = std::move(offer);
  button->onClick = {this, &InnerItem::ExchangeReward};
  // The cells are filled first, because RefreshCoins writes into them.
  CreateInnerItem();
  RefreshCoins();
}

void InnerItem::RefreshCoins() {
  ShowCoins();
  const bool isOwned = HasNothingNew(*actShopData, zq_UserInfo::m_dicEquipSkin);
  if (isOwned) button->SetText("_Owned");
  // The shop can refresh its rows during a request; m_isAsking then keeps this button off.
  button->isEnabled(!m_isAsking && !isOwned && CanExchange());
}

int InnerItem::Held(const std::string& coin) { return zq_UserInfo::UserData()->m_DCoinS.value(coin); }
int InnerItem::Held(int kind) const { return Held(zq_GameData::ReturnCurrCoinsID(actShopData->ActType, kind)); }
Ref<EventShop> InnerItem::Shop() const { return node()->Above<EventShop>(); }

// --- The exchange

void InnerItem::ExchangeReward() {
  const Ref<EventShop> shop = Shop();
  if (m_isAsking) return;
  if (shop->IsOver()) return CommUIRem::ShowCommonMark("活动已过期");
  m_isAsking = true;
  button->isEnabled(false);
  if (locksTouches) m_lock.emplace();

  // The page may close before the answer comes. So row and shop are tested before use, and the
  // reason and offer are copied, which lets the goods be taken in without the row.
  const Ref<InnerItem> row = this;
  const auto rest = [row] {
    if (row) row->Rest();
  };
  const auto answered = [row, rest, shop, why = reason, offer = actShopData](const ResForfunteWheel& reply) {
    // Without Base, or with a State other than 1, nothing is taken in.
    if (!reply.Base || reply.Base->State != 1) {
      return CommUIRem::ShowCommonMark("CoinNotEnough", "", rest);
    }
    for (const Ptr<Equip>& coin : reply.Moneys) zq_UserInfo::Instance().AddItem_Enhance(coin, true, "", "");
    // The coins have been updated by now, so the new counts show. This row's own button waits for
    // Rest.
    if (shop) shop->RefreshCoins();
    Take(reply, why, offer->ActType);
    const auto popup = ViewTiny_MainQuestReward::Instance();
    popup->IsUpPanel = true;
    popup->Show(reply.Equips, kReceived, false, false, true, rest);
    // The touch lock goes once the popup is up, while m_isAsking lasts until rest runs.
    if (row) row->m_lock.reset();
  };
  AskSurely<proto::ReqActShop, ResForfunteWheel>(actShopData->Idx, answered, [rest](int) { rest(); });
}

void InnerItem::Rest() {
  // This has to be cleared before RefreshCoins, which reads it.
  m_isAsking = false;
  m_lock.reset();
  RefreshCoins();
}

// --- What the rows look like

void InnerItemExchange::CreateInnerItem() {
  InnerItemBIC::Fill(gridMoney, actShopData->m_arrMoneyItem, Held(1));
  InnerItemBIC::Fill(grid, actShopData->m_arrRewardItem, 0);
}

void InnerItemExchange::ShowCoins() {
  const std::size_t costs = std::min(actShopData->m_arrMoneyItem.size(), gridMoney.size());
  // Only the last cost that has a cell gets the count: with two costs and four cells that is
  // gridMoney[1].
  if (costs > 0) gridMoney[costs - 1]->LableItemExchangeCtrl(Held(1));
}

bool InnerItemExchange::CanExchange() const {
  const auto& costs = actShopData->m_arrMoneyItem;
  // Only a single cost is checked here: 20 coins against a price of 30 turn the button off. With
  // none or several, the server's answer decides.
  return costs.size() != 1 || Held(1) >= costs[0].Cont;
}

void InnerItemCollect::CreateInnerItem() {
  // The grid shows the costs; the rewards appear in the shop's box.
  InnerItemBIC::Fill(grid, actShopData->m_arrMoneyItem, 0);
  reward->sprite = actShopData->GiftIcon;
  buttonReward->onClick = {this, [this] { Shop()->ShowReward(*actShopData); }};
}

void CNGreenItem::CreateInnerItem() {
  const auto& rewards = actShopData->m_arrRewardItem;
  itemCNGreenPrefab->festival = "cng";
  if (rewards.empty()) return itemCNGreenPrefab->Init("Empty", 0, false, 0, false, true);
  itemCNGreenPrefab->Init(rewards[0].ID, rewards[0].Cont, false, rewards[0].Time, false, true);
}

int CNGreenItem::Needed(std::size_t cost) const {
  const auto& costs = actShopData->m_arrMoneyItem;
  // A place past the last cost needs 0, so it doesn't stand in the way of the exchange.
  return cost < costs.size() ? costs[cost].Cont : 0;
}

void CNGreenItem::ShowCoins() {
  for (std::size_t i = 0; i < m_lblNeedNum.size(); ++i) {
    m_lblNeedNum[i]->text(std::to_string(Needed(i)));
    m_lblCurrNum.at(i)->text(std::to_string(Held(static_cast<int>(i) + 1)));
  }
}

bool CNGreenItem::CanExchange() const {
  for (std::size_t i = 0; i < m_lblNeedNum.size(); ++i) {
    // Cost i is paid with coin kind i + 1: with costs 5 and 3, holding 5 and 2 fails at the
    // second.
    if (Held(static_cast<int>(i) + 1) < Needed(i)) return false;
  }
  return true;
}

}  // namespace game
