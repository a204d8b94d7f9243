// Every purchase for real money goes through it:
//
//   HttpPayCtrl::Instance->Pay(zq_TPayMsg::For(pack->m_ID, pack->m_NowPrice, pack->m_ID));
//
// It makes an order of it, lets the store take the money, and asks the server until that knows of it and has given the
// goods, which FaHuoXiTong shows. What a run doesn't live to see comes with the next start. Windows with the player's
// money card leave all of this to MoneyCardBar.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/object.h"
#include "payment/orders/LocalOrder.h"

namespace game {
using namespace engine;

class View_PayUICtrl;
class zq_TPayMsg;
struct ResPayResult;
struct zq_PayAttr;

class HttpPayCtrl : public Component {
 public:
  static Ref<HttpPayCtrl> Instance;

  void Pay(const Ptr<zq_TPayMsg>& tPayMsg, std::string_view giftShowPlace = "");
  static Ptr<zq_PayAttr> ParsePayAttr(const zq_TPayMsg& tPayMsg);

  // --- What the server says of orders
  // Asks for the order's result until there is one. The player sees that he waits when the state is 0, which means
  // paid, also while no answer comes.
  void _SDkCallBack(int state, const std::string& orderId);
  void FindOrder();  // all that are paid and haven't come
  // For developers: asks the server to take an order for paid, which ours refuses.
  void TestPay(int state, const std::string& orderId, const std::string& productId, const std::string& price);
  void GetChargePointBuyNum();  // how often each product has been bought
  void GetResExpendState(ActionDefault actGo = {});

  // --- The numbers for orders, which the server gives out in advance
  void _LoadLocalOrder();
  void _NeedOrder();
  void GetOrderList(int iNeedOrderNum);
  std::string _TryUnuseOrder();  // empty when there is none
  void TestGetOrderList();       // for developers: asks and throws away
  void _AutoSaveLocalOrder() const;

 protected:
  void OnCreated() override;
  void OnStarted() override;
  void OnDestroyed() override;

 private:
  struct Order {
    std::string product;     // none when the payment has failed
    int state = -1;          // as the store has told it: 0 when it has the money; or kByCard
    int moneyCard = 0;       // as PreStart::MoneyCardPay
    int asked = 0;           // how often without a result
    int since = 0;           // how many others had been given when it was asked
    bool isResting = false;  // until the next question
    bool isOver = false;     // nobody asks any more
    bool isGiven = false;    // its goods are here
    ActionDefault ask;       // the same question again
  };

  static constexpr int kByCard = 20;

  Routine Begin();
  bool IsOnItsWay(const std::string& product) const;
  void OnLoaded() { m_isLoaded = true; }
  void GoPay(const Ptr<zq_PayAttr>& order);
  void MoneyCardPay(const Ptr<zq_PayAttr>& order);
  void RefreshMoneyCard();
  void AskResult(const std::string& id);
  void AskNow(const std::string& id);
  Routine AskAgain(std::string id);
  void Wait(const std::string& id);
  Routine ShowSoon(std::string id);
  void ShowWait();
  void PayResult(const ResPayResult& result);
  void End(const std::string& id);

  Ptr<LocalOrder> _localOrder;
  int _UserId = -1;  // whose numbers these are
  bool m_isLoaded = false;
  Map<std::string, Order> m_orders;  // of this run
  int m_given = 0;
  Ref<View_PayUICtrl> m_view;
};

}  // namespace game
