// What comes of an order: the server is asked until it knows of the payment, and the goods arrive.
#include <algorithm>

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "engine/log.h"
#include "engine/text.h"
#include "net/session/Ask.h"
#include "net/session/AskQuietly.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EventRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/GiftSave.h"
#include "payment/gifts.h"
#include "payment/mall/ViewTiny_PayMall.h"
#include "payment/orders/FaHuoXiTong.h"
#include "payment/orders/HttpPayCtrl.h"
#include "payment/orders/View_PayUICtrl.h"
#include "payment/zq_TPayMsg.h"
#include "player/zq_UserInfo.h"
#include "shop/ViewTiny_RandomStore.h"
#include "ui/window/UI_ViewPool.h"
#include "web/TalkingData.h"

namespace game {

namespace {

constexpr int ReqMaxCount = 10;
constexpr float IntervalTime = 2;

enum Status { Unread = 0, Unheard = 6, Paid = 8, Failed = 10, PaidSilently = 11, PaidByCard = 21 };

void ChangeRechargeNum(int more) {
  SaveData_User& player = *zq_UserInfo::UserData();
  player.RechargeNum(player.RechargeNum() + more);
}

void SetMoneyCard(int amount) {
  Ptr<MoneycardSave>& card = zq_UserInfo::UserData()->MoneyCard;
  if (!card) card = Ptr<MoneycardSave>::New();
  card->Amount = amount;
}

template <class Result>
void Give(const Result& result) {
  Debugger::Log(Text::Format("发货->type:{0},productId:{1}", {result.Type, result.ProductID}));
  // Whatever fails in showing it, the player has paid.
  Log::Guard("GiveReward", [&] {
    FaHuoXiTong::Instance->GiveReward(result.Type, result.ProductID, result.GiveEquips, result.TotalEquips,
                                      result.GiftInfo);
  });
  ChangeRechargeNum(result.RechargeNum);
  NetLogin::Doubt();  // the save may have been told in between, with all of it
}

// A question that can be put again: as long as its answer may have got lost with the goods in it, it stays the same
// one, and the server tells them again. When one is lost, the next order's comes in its place: each says what it is
// about.
template <class Request, class Result>
ActionDefault Asking(const std::string& id, const Arguments& what, const ActionGeneric<const Result&>& answered,
                     const ActionDefault& failed) {
  return [id, question = Request(what), isAsked = Ptr<bool>::New(false), answered, failed] {
    const auto request = Ptr<Request>::New(question);
    if (std::exchange(*isAsked, true)) request->RePack();
    SendSurely<Request>(
        request,
        [id, answered, failed](const std::vector<Any>& texts) {
          Ptr<Result> result = FromJson<Result>(texts.at(0).value<std::string>());
          if (!result) {
            Debugger::LogError("Parse json data failed: " + ClassOf<Result>().name);
            result = Ptr<Result>::New();
            result->OrderID = id;
            NetLogin::Doubt();  // the goods may have been in it
          }
          answered(*result);
          if (result->OrderID != id) failed();
        },
        failed);
  };
}

}  // namespace

// --- One order

void HttpPayCtrl::_SDkCallBack(int state, const std::string& orderId) {
  m_orders[orderId].state = state;
  if (state == 0) start(ShowSoon(orderId));
  AskResult(orderId);
}

// A lost answer takes its time, and who sees nothing pays once more.
Routine HttpPayCtrl::ShowSoon(std::string id) {
  co_await RealSeconds(0.5F);
  if (!m_orders[id].isOver) ShowWait();
}

void HttpPayCtrl::ShowWait() {
  if (!m_view) m_view = node()->Add<View_PayUICtrl>();
  m_view->Wait();
}

void HttpPayCtrl::AskResult(const std::string& id) {
  m_orders[id].ask =
      Asking<proto::ReqPayResult, ResPayResult>(id, {{"UserID", std::to_string(_UserId)}, {"OrderID", id}},
                                                {this, &HttpPayCtrl::PayResult}, {this, [this, id] { Wait(id); }});
  AskNow(id);
}

void HttpPayCtrl::AskNow(const std::string& id) {
  Order& order = m_orders[id];
  order.since = m_given;
  const ActionDefault ask = order.ask;
  ask();
}

void HttpPayCtrl::Wait(const std::string& id) {
  Order& order = m_orders[id];
  if (order.isOver || std::exchange(order.isResting, true)) return;
  if (++order.asked > ReqMaxCount) return End(id);  // it comes with the next start
  if (order.state == 0) ShowWait();
  start(AskAgain(id));
}

Routine HttpPayCtrl::AskAgain(std::string id) {
  co_await RealSeconds(IntervalTime);  // a paused round stops the other clock
  m_orders[id].isResting = false;
  if (m_orders[id].isOver) co_return;
  m_orders[id].ask ? AskNow(id) : AskResult(id);
}

void HttpPayCtrl::End(const std::string& id) {
  m_orders[id].isOver = true;
  m_orders[id].ask = nullptr;
  const bool isWaiting =
      std::ranges::any_of(m_orders, [](const auto& one) { return one.second.state == 0 && !one.second.isOver; });
  if (m_view && !isWaiting) m_view->Leave();
}

void HttpPayCtrl::PayResult(const ResPayResult& result) {
  Order* const order = m_orders.get(result.OrderID);
  if (!order || order->isGiven) return;  // told twice
  const bool usesCard = order->moneyCard == 1;
  switch (result.Status) {
    case Unheard:
      Debugger::Log("PayResult: 服务器未收到支付回调");
      order->ask = nullptr;  // a new question
      return Wait(result.OrderID);
    case Paid:
    case PaidSilently:
    case PaidByCard:
      // Another order's goods have come since it was asked: what it says the player has now may be what he had before.
      if (order->since != m_given && order->ask) return AskNow(result.OrderID);
      ++m_given;
      order->isGiven = true;
      End(result.OrderID);
      GetChargePointBuyNum();
      Give(result);
      ZqUtil::MapGiftCtrl(result.ProductID, result.MapGift);
      ZqUtil::SurpriseGiftCtrl(result.ProductID, result.SurpriseGift);
      if (result.Status == Paid) TalkingData::OnChargeSuc(result.OrderID);
      if (usesCard) RefreshMoneyCard();
      return;
    case Failed:
      Debugger::Log("PayResult: 支付失败");
      order->product.clear();  // it can be bought anew
      End(result.OrderID);
      return RefreshMoneyCard();  // the money may be there now
    default:
      Debugger::LogError("PayResult status error:" + std::to_string(result.Status));
      End(result.OrderID);
  }
}

void HttpPayCtrl::TestPay(int state, const std::string& orderId, const std::string& productId,
                          const std::string& price) {
  m_orders[orderId].state = state;
  game::Ask<proto::ReqTestPay, ResPayResult>(
      {{"UserID", std::to_string(_UserId)}, {"OrderID", orderId}, {"ProductID", productId}, {"Price", price}},
      {this, &HttpPayCtrl::PayResult}, {this, [this, orderId](int) { End(orderId); }});
}

// --- The money card

void HttpPayCtrl::MoneyCardPay(const Ptr<zq_PayAttr>& order) {
  const std::string id = order->strOrderId;
  m_orders[id].state = kByCard;
  m_orders[id].ask = Asking<proto::ReqMoneyCardPay, ResMoneyCardPay>(id,
                                                                     {{"PayType", "2"},
                                                                      {"UserID", std::to_string(_UserId)},
                                                                      {"OrderID", id},
                                                                      {"ProductID", order->strProductId},
                                                                      {"Price", std::to_string(order->price)}},
                                                                     {this,
                                                                      [this](const ResMoneyCardPay& result) {
                                                                        if (result.Status != Unread) {
                                                                          SetMoneyCard(result.MoneyCardAmount);
                                                                        }
                                                                        PayResult(result);
                                                                      }},
                                                                     {this, [this, id] { Wait(id); }});
  AskNow(id);
}

void HttpPayCtrl::RefreshMoneyCard() {
  AskSurely<proto::ReqMoneyCardPay, ResMoneyCardPay>(
      {{"PayType", "1"}, {"UserID", std::to_string(_UserId)}, {"OrderID", ""}, {"ProductID", ""}, {"Price", ""}},
      [](const ResMoneyCardPay& result) { SetMoneyCard(result.MoneyCardAmount); });
}

// --- All orders

void HttpPayCtrl::FindOrder() {
  const auto found = [this](const std::vector<ResFindOrder>& orders) {
    for (const ResFindOrder& order : orders) {
      if (std::exchange(m_orders[order.OrderID].isGiven, true)) continue;
      ++m_given;
      End(order.OrderID);
      Give(order);
      TalkingData::OnChargeSuc(order.OrderID);
    }
    if (!orders.empty()) GetChargePointBuyNum();
  };
  AskSurely<proto::ReqFindOrder, std::vector<ResFindOrder>>({{"UserID", std::to_string(_UserId)}}, {this, found});
}

void HttpPayCtrl::GetChargePointBuyNum() {
  AskQuietly<proto::ReqChargeBuyNum, ResCPBuyNum>([](const ResCPBuyNum& counts) {
    zq_UserInfo::UserData()->ChargePointBuyNum = Ptr<ResCPBuyNum>::New(counts);
    // Who promises twice as many for the first purchase mustn't do so again.
    if (SingleView<ViewTiny_RandomStore>::IsLifeOn(true)) {
      SingleView<ViewTiny_RandomStore>::Living()->RefreshJewelProducts();
    }
    if (SingleView<ViewTiny_PayMall>::IsLifeOn(true)) SingleView<ViewTiny_PayMall>::Living()->Refresh();
  });
}

void HttpPayCtrl::GetResExpendState(ActionDefault actGo) {
  game::Ask<proto::ReqJewelExpend, ResExpendState>(
      {},
      [actGo](const ResExpendState& spent) {
        zq_UserInfo::UserData()->ResExpend = Ptr<ResExpendState>::New(spent);
        actGo();
      },
      [actGo](int) { actGo(); });
}

}  // namespace game
