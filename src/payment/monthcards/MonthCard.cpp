/*
 * Keeps the day cards in step with the server, hands out their daily rewards and sells or renews
 * them. MonthCard makes a MonthCardDay for each row of the game data, and each card holds its
 * record from zq_UserInfo::m_dicMonthCard. New records go in through the CardInfo setter, which
 * also updates the list of waiting rewards and tells the listeners. Answers from the server look
 * the cards up again, because Create may have replaced them in the meantime.
 */
#include "payment/monthcards/MonthCard.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "core/timers/NewDate.h"
#include "data/Equip.h"
#include "data/tables/EventTables.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "events/framework/ActivityDataManager.h"
#include "net/session/AskQuietly.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/monthcards/ViewTiny_MCardRenew.h"
#include "payment/orders/HttpPayCtrl.h"
#include "payment/orders/orders.h"
#include "payment/zq_ProductCollection.h"
#include "payment/zq_TPayMsg.h"
#include "player/zq_UserInfo.h"
#include "shop/store.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

constexpr const char* kEvent = "Yueka";

std::string NameOf(const MonthCardData& card) {
  constexpr int week = 7, month = 30;
  // 7 days gives MonthCard_3, 30 gives MonthCard_1, and any other length MonthCard_2.
  return LocalizationFishS::Get(card.Day == week ? "MonthCard_3" : card.Day == month ? "MonthCard_1" : "MonthCard_2");
}

// What the server has told; a card that it hasn't is one that was never bought.
Ptr<MonthCardInfo> Told(int id) {
  const Ptr<MonthCardInfo> info = zq_UserInfo::m_dicMonthCard.value(id);
  // The empty record isn't put into the dictionary. Its Buy of 0 keeps the card off the waiting
  // list.
  return info ? info : Ptr<MonthCardInfo>::New(MonthCardInfo{id, 0, 0, 0, 0, 0});
}

std::vector<Ptr<MonthCardDay>> All() {
  std::vector<Ptr<MonthCardDay>> all;
  const Ptr<SignLandBase>& cards = SignLandManager::OpenMonthCard;
  // Empty while there is no OpenMonthCard. The result is a new vector, so OnShow can erase from it
  // without touching the cards themselves.
  for (const Ptr<DayBase>& one : cards ? cards->days : std::vector<Ptr<DayBase>>()) {
    all.push_back(one.As<MonthCardDay>());
  }
  return all;
}

Ptr<MonthCardDay> Find(int id) {
  for (const Ptr<MonthCardDay>& card : All()) {
    if (card->CardId == id) return card;
  }
  return nullptr;
}

void OfferRenewal(int id) {
  const Ptr<MonthCardDay> card = Find(id);
  // Tested again because the card may have changed while it stood in the queue. With nothing to
  // show, the turn is ended here; otherwise it ends with the window.
  if (!card || !card->IsRenewable()) return ViewQueue::End_ChangeExecute();
  const Ref<ViewTiny_MCardRenew> window = SingleView<ViewTiny_MCardRenew>::Instance();
  window->Show(card);
  ViewQueue::EndsWith(window);
}

void BeginDay() {
  // Without a bought card no request is sent.
  if (std::ranges::none_of(All(), [](const Ptr<MonthCardDay>& card) { return card->CardInfo()->Buy != 0; })) return;
  AskQuietly<proto::ReqGetMCardData, ResMCard2>([](const ResMCard2& reply) {
    zq_UserInfo::m_dicMonthCard = reply.MonthCards;
    // A card that is missing from the answer gets an empty record, which also takes it off the
    // waiting list.
    for (const Ptr<MonthCardDay>& card : All()) card->CardInfo(Told(card->CardId));
    MonthCard::act();
  });
}

const TabNews news{WelfareRewardUIType::MONTH_CARD, [] { return !MonthCard::CanReceive().empty(); }};

}  // namespace

// --- All of them

void MonthCard::Create() {
  NewDate::Follow(&BeginDay);
  canReceive.clear();  // another player's
  SignLandManager::OpenMonthCard = nullptr;
  // The cards' constructors already call CardInfo, so listeners may be told while OpenMonthCard is
  // still null. It stays null when there are no rows.
  if (!zq_GameData::m_ListMonthCardData.empty()) SignLandManager::OpenMonthCard = Ptr<MonthCard>::New();
}

std::vector<Ptr<MonthCardDay>> MonthCard::OnShow() {
  constexpr int forAYear = 1001003;
  std::vector<Ptr<MonthCardDay>> cards = All();
  std::erase_if(cards, [](const Ptr<MonthCardDay>& card) { return card->CardId == forAYear; });
  return cards;
}

void MonthCard::AnalyticSignDaysData() {
  signType = SignNewType::MonthCard;
  for (const Ptr<MonthCardData>& row : zq_GameData::m_ListMonthCardData) {
    const auto card = Ptr<MonthCardDay>::New(row->Id);
    days.push_back(card);
    // The queue keeps the id, and OfferRenewal finds the card when its turn comes.
    if (card->IsRenewable()) ViewQueue::Begin_Add(QueueType::MCardRenew, [id = row->Id] { OfferRenewal(id); });
  }
}

void MonthCard::RefreshMonthCardDate(int id) {
  AskQuietly<proto::ReqGetMCardData, ResMCard2>([id](const ResMCard2& reply) {
    // The dictionary must be replaced first, as BuySuccess reads the new record from it. Every
    // card is called, but only the one with this id reacts.
    zq_UserInfo::m_dicMonthCard = reply.MonthCards;
    for (const Ptr<MonthCardDay>& card : All()) card->BuySuccess(id);
  });
}

void MonthCard::CanReceive(std::vector<int> value) {
  canReceive = std::move(value);
  ReceiveEvent(canReceive);
  act();
}

// --- One

MonthCardDay::MonthCardDay(int id)
    : CardId(id), CardData(zq_GameData::m_DicMonthCardData.at(id)), Name(NameOf(*CardData)) {
  CardInfo(Told(id));
}

void MonthCardDay::CardInfo(const Ptr<MonthCardInfo>& value) {
  m_info = value;
  std::vector<int> waiting = MonthCard::CanReceive();
  // Removing the id before adding it keeps it from appearing twice. With {1, 2} waiting, card 1
  // with Receive 1 leaves {2}.
  std::erase(waiting, CardId);
  if (value->Buy != 0 && value->Receive == 0) waiting.push_back(CardId);
  // A bought card is announced even when the list is the same, since its days may have changed.
  // One that isn't bought is announced only if it leaves the list.
  if (value->Buy != 0 || waiting != MonthCard::CanReceive()) MonthCard::CanReceive(std::move(waiting));
}

bool MonthCardDay::IsRenewable() const {
  constexpr int lastDays = 5;
  // An OddDay of 1 to 5 passes, 0 and 6 don't. The card also needs a sale product and a sale
  // price.
  return !CardData->ProductSaleId.empty() && CardData->RMBSale != 0 && m_info->OddDay >= 1 &&
         m_info->OddDay <= lastDays;
}

void MonthCardDay::BtnReceive(Result act) {
  _act = std::move(act);
  SignEventSign();
}

void MonthCardDay::SignEventSign() {
  AskSurely<proto::ReqMonthCardReward, ResMCard>(
      {{"Id", std::to_string(CardId)}, {"Day", std::to_string(m_info->NowDay)}}, [id = CardId](const ResMCard& reply) {
        constexpr int given = 1, taken = -1, unknown = 0, notBought = -2;
        if (reply.State == taken) {
          BeginDay();  // the answer that told it was lost
          return CommUIRem::ShowCommonMark("Btn_Got");
        }
        if (reply.State == unknown) return CommUIRem::ShowCommonMark("_MCard_Wrong");
        if (reply.State == notBought) return CommUIRem::ShowCommonMark("_MCard_NotBought");
        const Ptr<MonthCardDay> card = Find(id);
        // Any other state, or a card that no longer exists, ends here without adding items.
        if (reply.State != given || !card) return;
        GoUtilS::RewardEvt(kEvent, "90-Reward", "");
        for (const Ptr<Equip>& item : reply.Equip) {
          zq_UserInfo::Instance().AddItem_Enhance(item, false, card->Name, std::to_string(card->m_info->NowDay));
        }
        const Ptr<MonthCardInfo> info = Told(id);
        // When the dictionary has the record, this marks it there too. Setting it through CardInfo
        // then takes the card off the waiting list before `_act` hears of it.
        info->Receive = 1;
        card->CardInfo(info);
        card->_act(*card, 1);
      });
}

void MonthCardDay::BtnBuy(Result act) {
  // The callback must be in place before the payment starts, because BuySuccess calls whatever
  // `_act` holds.
  Buying(std::move(act));
  SignEventUnSigned();
}

void MonthCardDay::Buying(Result act) {
  _act = std::move(act);
  GoUtilS::RewardEvt(kEvent, "20-PayGo", "");
  ZqUtil::RewardEvtName = kEvent;
}

Ptr<zq_TPayMsg> MonthCardDay::Message() const {
  // Decided once, so that the product, its index and the price belong to the same offer.
  const bool isRenewal = IsRenewable();
  const std::string& product = isRenewal ? CardData->ProductSaleId : CardData->ProductId;
  const auto message = Ptr<zq_TPayMsg>::New();
  message->m_strProductId(product);
  message->m_nPayType = zq_ProductCollection::OutIdx(product);
  message->m_iBuyRMB(isRenewal ? CardData->RMBSale : CardData->RMB);
  message->m_strProductDesc = Name;
  return message;
}

void MonthCardDay::SignEventUnSigned() {
  const Ptr<zq_TPayMsg> message = Message();
  // Message gives the full price, so the money card is deducted here: a price of 30 with an amount
  // of 5 is paid as 25.
  if (PreStart::MoneyCardPay == 1) message->m_iBuyRMB(message->m_iBuyRMB() - ZqUtil::GetMoneyCardAmount());
  HttpPayCtrl::Instance->Pay(message);
}

void MonthCardDay::BuySuccess(int id) {
  if (id != CardId) return;
  CardInfo(Told(id));
  _act(*this, CardData->Jewel != 0 ? 1 : 0);
}

}  // namespace game
