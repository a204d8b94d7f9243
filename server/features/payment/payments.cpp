#include "server/features/payment/payments.h"

#include <algorithm>

#include "core/util/numbers.h"
#include "data/constants/zq_CommonValue.h"
#include "data/zq_MailData.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/system/cipher.h"
#include "engine/system/codec.h"
#include "engine/text.h"
#include "payment/orders/HttpPayCall.h"
#include "quests/QuestType.h"
#include "server/Answers.h"
#include "server/Later.h"
#include "server/features/payment/Products.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

enum OrderState { Paid = 1, Delivered, OnCard };

struct Order {
  std::string id, product;
  int price = 0, card = 0;  // what the store has taken, and the money card has paid
  int state = 0;
  std::int64_t by = 0;          // when the player asked for the goods, by his clock
  Map<std::string, int> given;  // what came
  Ptr<ResPayResult> told;       // the rest of the reply
  FIELDS(Order, id, product, price, card, state, by, given, told)
};

struct Payments {
  int ids = 0;  // that have been given out
  std::vector<Order> orders;
  Map<std::string, int> bought;  // by product
  FIELDS(Payments, ids, orders, bought)

  Order* Find(std::string_view id) {
    const auto found = std::ranges::find(orders, id, &Order::id);
    return found == orders.end() ? nullptr : &*found;
  }
};

struct StoreSecret {
  std::string text;
  FIELDS(StoreSecret, text)
};

// Changes what is noted of the player's orders; it is kept when this goes.
class Book {
 public:
  explicit Book(Request& request) : m_request(request), m_payments(request.player.Note<Payments>()) {}
  ~Book() { Keep(); }
  Book(const Book&) = delete;
  Book& operator=(const Book&) = delete;
  Payments* operator->() { return &m_payments; }
  void Keep() {
    m_request.player.Note(m_payments);
    m_request.players.Changed(m_request.player);
  }

 private:
  Request& m_request;
  Payments m_payments;
};

// --- Numbers of orders: the player's, a letter, the time and a counter. None is given twice, also when the players'
// files are lost, so that nobody has to remember them.

constexpr char kMark = 'T';
constexpr std::size_t kTimeDigits = 14;

// The player whose order it would be, or 0.
int OwnerOf(std::string_view id) {
  const std::size_t mark = id.find(kMark);
  constexpr std::size_t longest = 40;
  if (mark == 0 || mark == id.npos || id.size() > longest || id.size() <= mark + 1 + kTimeDigits) return 0;
  const auto areDigits = [](std::string_view text) {
    return std::ranges::all_of(text, [](char letter) { return letter >= '0' && letter <= '9'; });
  };
  if (!areDigits(id.substr(0, mark)) || !areDigits(id.substr(mark + 1))) return 0;
  const auto owner = Text::ToInt(id.substr(0, mark)).value_or(0);
  return owner > 0 && owner <= INT32_MAX ? static_cast<int>(owner) : 0;
}

std::vector<std::string> GiveNumbers(Request& request) {
  constexpr int most = 10;
  Book book(request);
  std::vector<std::string> ids;
  // The true time: the game's may have been set back.
  const std::string begin = std::to_string(request.player.UID) + kMark + DateTime::UtcNow().Text("yyyyMMddHHmmss");
  for (int i = std::clamp(request.Int("Count"), 0, most); i > 0; --i)
    ids.push_back(begin + std::to_string(++book->ids));
  return ids;
}

// --- The money

int& Card(SaveData& save) {
  if (!save.MoneyCardSave) save.MoneyCardSave = Ptr<MoneycardSave>::New();
  return save.MoneyCardSave->Amount;
}

void TellOfCard(Request& request) {
  zq_MailData letter;
  letter.From = "_Mail_Harbour";
  letter.Title = "_Mail_OnCard";
  letter.Content = "_Mail_OnCard_Text";
  request.Mail(letter);
}

void PutOnCard(Request& request, Order& order) {
  Log::Info("Order " + order.id + " can't be delivered: its money is on the player's card");
  order.state = OrderState::OnCard;
  int& card = Card(request.save);
  card = Sum(card, Sum(order.price, order.card));
  TellOfCard(request);
}

// The card pays what is missing. What can't be bought for this money is on the card afterwards.
void Settle(Request& request, const PayNotice& notice) {
  Book book(request);
  if (book->Find(notice.OrderID)) return;
  const std::optional<Product> product = Products::Find(request, notice.ProductID);
  Order order;
  order.id = notice.OrderID;
  order.product = notice.ProductID;
  order.price = notice.Price;
  order.state = OrderState::Paid;
  const int missing = product ? product->price - notice.Price : 0;  // below 0 when the price has fallen meanwhile
  if (!product || product->isSold || missing > Card(request.save)) {
    PutOnCard(request, order);
  } else {
    order.card = missing;
    Card(request.save) -= missing;
    if (product->paid) product->paid(request);
  }
  book->orders.push_back(std::move(order));
}

const AtTime settling("payment", [](Request& request, const Due& due) {
  if (const auto notice = FromJson<PayNotice>(due.text)) Settle(request, *notice);
});

// --- The goods

// What the player hasn't got yet. False when nobody sells it any more.
bool Deliver(Request& request, Book& book, Order& order) {
  const std::optional<Product> product = Products::Find(request, order.product);
  if (!product) {
    PutOnCard(request, order);
    return false;
  }
  order.state = OrderState::Delivered;  // first: whatever fails below must not give anything twice
  order.by = request.asked.TS;
  RefillEnergy(request.save.Base, request.now);
  order.told = Ptr<ResPayResult>::New();
  for (const zq_QuestItem& item : product->goods) {
    request.Give(item.ID, item.Cont);
    order.given[item.ID] += item.Cont;
    if (item.ID == zq_CommonValue::MONEYCARD) TellOfCard(request);  // he could use only a part
  }
  ++book->bought[order.product];
  constexpr int yuan = 100;
  order.told->Type = static_cast<int>(product->kind);
  order.told->RechargeNum = (product->price + yuan - 1) / yuan;
  request.save.Base.RechargeNum += order.told->RechargeNum;
  request.Count(QuestType::paymoney, order.product, 0, product->price);
  if (product->delivered) product->delivered(request, *order.told);
  book.Keep();  // the next order may ask how often something has been bought
  return true;
}

// With what the player has now, so that it can be told again.
ResPayResult Told(Request& request, const Order& order, int status) {
  ResPayResult reply = *order.told;
  reply.Status = status;
  reply.OrderID = order.id;
  reply.ProductID = order.product;
  for (const auto& [id, count] : order.given) {
    const auto given = Ptr<Equip>::New();
    given->ID = id;
    given->Count = count;
    reply.GiveEquips.push_back(given);
    reply.TotalEquips.push_back(request.Told(id, count));
  }
  return reply;
}

// --- What the game asks

enum PayStatus { Unheard = 6, Bought = 8, Failed = 10, BoughtByCard = 21 };
enum ReceiptStatus { Given = 0, GivenBefore = 3, Invalid = -1, NotNow = -300 };

ResPayResult Only(int status, const std::string& id) {
  ResPayResult reply;
  reply.Status = status;
  reply.OrderID = id;
  return reply;
}

// The same question came before, and its answer may have been lost.
bool IsAskedAgain(const Request& request, const Order& order) {
  return order.state == OrderState::Delivered && request.Has("repack") && order.by == request.asked.TS;
}

ResPayResult TellResult(Request& request) {
  const std::string id = request.Text("OrderID");
  Book book(request);
  Order* const order = book->Find(id);
  if (!order) return Only(OwnerOf(id) == request.player.UID ? Unheard : Failed, id);
  const bool isHis = order->state == OrderState::Paid ? Deliver(request, book, *order) : IsAskedAgain(request, *order);
  return isHis ? Told(request, *order, Bought) : Only(Failed, id);
}

std::vector<ResFindOrder> FindLost(Request& request) {
  Book book(request);
  std::vector<ResFindOrder> found;
  for (Order& order : book->orders) {
    Log::Guard("order " + order.id, [&] {
      const bool isHis = order.state == OrderState::Paid ? Deliver(request, book, order) : IsAskedAgain(request, order);
      if (!isHis) return;
      const ResPayResult told = Told(request, order, Bought);
      found.push_back({told.Type, told.OrderID, told.ProductID, told.RechargeNum, told.GiveEquips, told.TotalEquips,
                       told.GiftInfo});
    });
  }
  return found;
}

ResMoneyCardPay PayByCard(Request& request) {
  constexpr int cardAlone = 2;
  ResMoneyCardPay reply;
  const auto tell = [&](const ResPayResult& result) {
    static_cast<ResPayResult&>(reply) = result;
    reply.MoneyCardAmount = Card(request.save);
    return reply;
  };
  if (request.Int("PayType") != cardAlone) return tell({});
  const std::string id = request.Text("OrderID"), name = request.Text("ProductID");
  Book book(request);
  if (const Order* const known = book->Find(id)) {
    return tell(IsAskedAgain(request, *known) ? Told(request, *known, BoughtByCard) : Only(Failed, id));
  }
  const std::optional<Product> product = Products::Find(request, name);
  if (OwnerOf(id) != request.player.UID || !product || product->isSold || product->price > Card(request.save)) {
    return tell(Only(Failed, id));
  }
  Order& order = book->orders.emplace_back();
  order.id = id;
  order.product = name;
  order.card = product->price;
  Card(request.save) -= product->price;
  if (product->paid) product->paid(request);
  Deliver(request, book, order);
  return tell(Told(request, order, BoughtByCard));
}

// Some stores take the money for a transaction that the server has opened. None for what isn't this player's to pay.
ResAiBeiOrder OpenTransaction(Request& request) {
  const std::string id = request.Text("cporderid");
  Book book(request);
  const bool isOpen = OwnerOf(id) == request.player.UID && !book->Find(id);
  return {isOpen ? "transaction " + id : "", ""};
}

struct Receipt {
  std::string Encode;
  FIELDS(Receipt, Encode)
};

// On IOS the store's notice comes by way of the game, as a receipt.
ResPayResult CheckReceipt(Request& request) {
  const auto receipt = FromJson<Receipt>(request.Text("IosVerifyReq"));
  const Bytes bytes = Codec::FromBase64(receipt ? receipt->Encode : "").value_or(Bytes());
  const std::string notice(bytes.begin(), bytes.end());
  const std::string answer = TakeNotice(request.realm, notice, request.now);
  if (answer != "success") return Only(answer.empty() ? NotNow : Invalid, "");
  Book book(request);
  Order* const order = book->Find(FromJson<PayNotice>(FromJson<HttpPayCall>(notice)->OriginalJson)->OrderID);
  if (!order) return Only(NotNow, "");  // we shall hear of it later, or it is another player's
  if (order->state == OrderState::Paid && Deliver(request, book, *order)) return Told(request, *order, Given);
  ResPayResult reply = Only(GivenBefore, order->id);
  reply.ProductID = order->product;  // which the game finishes at the store
  return reply;
}

// For developers of the game. Nobody gets goods by it.
ResPayResult Test(Request& request) { return Only(Failed, request.Text("OrderID")); }

ResCPBuyNum TellCounts(Request& request) {
  const auto count = [&](const char* product) { return TimesBought(request.player, product); };
  return {count("Jewel_01_Android"), count("Jewel_02_Android"), count("Jewel_03_Android"),
          count("Jewel_04_Android"), count("Jewel_05_Android"), count("Jewel_06_Android")};
}

const Answers answers = {{requests::ReqGetOrderList, GiveNumbers},
                         {requests::ReqPayResult, TellResult, Again::Asked},
                         {requests::ReqFindOrder, FindLost, Again::Asked},
                         {requests::ReqMoneyCardPay, PayByCard, Again::Asked},
                         {requests::ReqGetAiBeiOrder, OpenTransaction},
                         {requests::ReqPayResultIos, CheckReceipt},
                         {requests::ReqTestPay, Test},
                         {requests::ReqChargeBuyNum, TellCounts}};

std::string Refuse(const std::string& why) {
  Log::Warning("A payment was refused: " + why);
  return "refused";
}

std::vector<Products::Finder>& Finders() {
  static std::vector<Products::Finder> all;
  return all;
}

}  // namespace

int TimesBought(const Player& player, const std::string& product) {
  return player.Note<Payments>().bought.value(product);
}

std::string KeptSecret(Realm& realm) {
  auto kept = realm.Note<StoreSecret>();
  if (kept.text.empty()) {
    kept.text = Cipher::NewSecret();
    realm.Note(kept);
  }
  return kept.text;
}

std::string TakeNotice(Realm& realm, const std::string& text, DateTime now) {
  constexpr std::size_t longest = 10'000;
  if (text.size() > longest) return Refuse("its notice is too long");
  const auto call = FromJson<HttpPayCall>(text);
  if (!call || !Cipher::IsSigned(call->OriginalJson, call->Signature, KeptSecret(realm))) {
    return Refuse("nobody has signed it");
  }
  const auto notice = FromJson<PayNotice>(call->OriginalJson);
  if (!notice || notice->Price <= 0) return Refuse("no money came");
  Player* const player = realm.players.Find(OwnerOf(notice->OrderID));
  if (!player) return Refuse("there is no such player");
  Request request(realm, *player, now);
  auto payments = player->Note<Payments>();
  if (const Order* const known = payments.Find(notice->OrderID)) {
    const bool isTheSame = known->product == notice->ProductID && known->price == notice->Price;
    if (!isTheSame) return Refuse("another one has this number");
    return realm.players.Save(*player) ? "success" : "";
  }
  if (!Products::Find(request, notice->ProductID)) return Refuse("there is no such product");
  if (realm.paymentsLate > 0) {
    request.Later(settling, call->OriginalJson, now.AddSeconds(realm.paymentsLate));
  } else {
    Settle(request, *notice);
  }
  // Whoever hears of success won't ask again.
  return realm.players.Save(*player) ? "success" : "";
}

Products::Products(Finder find) { Finders().push_back(find); }

std::optional<Product> Products::Find(Request& request, const std::string& id) {
  for (const Finder find : Finders()) {
    if (auto product = find(request, id)) return product;
  }
  return {};
}

}  // namespace game::server
