// The bridge to the international store. It gives a signed receipt for each payment, and the game itself brings that to
// the server: a receipt stays in the player's folder until the server has had it, also over the end of the game.
#include "platform/AndroidPGoogle.h"

#include <algorithm>

#include "core/Debugger.h"
#include "engine/json.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "payment/orders/HttpPayCall.h"
#include "payment/orders/HttpPayCtrl.h"
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPayment.h"
#include "platform/FaceBook.h"
#include "platform/StoreChannel.h"
#include "platform/Till.h"
#include "platform/stores/arguments.h"
#include "platform/stores/player.h"
#include "shop/store.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

// --- The receipts that the server hasn't had yet

class Receipts {
 public:
  // The player's number goes into the path as the object is made: player 42 has
  // ".../42/receipts.json". So make one only when the player is known; it stays with his folder
  // from then on.
  Receipts() : m_file(Resources::dataFolder() + "/" + std::to_string(PlayerId()) + "/receipts.json") {}

  std::vector<HttpPayCall> All() const {
    const Ptr<std::vector<HttpPayCall>> kept =
        FromJson<std::vector<HttpPayCall>>(Files::ReadText(m_file).value_or("[]"));
    // A missing file was read as "[]" above; a text that gives no list comes out as an empty one
    // too.
    return kept ? *kept : std::vector<HttpPayCall>();
  }
  void Keep(const HttpPayCall& receipt) const {
    // Receipts are the same if their OrderID is. The older one is taken out first, so a receipt
    // that is brought again at a later start isn't kept twice.
    std::vector<HttpPayCall> all = Without(receipt);
    all.push_back(receipt);
    Save(all);
  }
  void Forget(const HttpPayCall& receipt) const { Save(Without(receipt)); }

 private:
  std::vector<HttpPayCall> Without(const HttpPayCall& receipt) const {
    std::vector<HttpPayCall> all = All();
    std::erase_if(all, [&receipt](const HttpPayCall& one) { return one.OrderID == receipt.OrderID; });
    return all;
  }
  void Save(const std::vector<HttpPayCall>& all) const {
    if (!Files::Write(m_file, ToJson(all))) Debugger::LogError("These receipts can't be kept: " + m_file);
  }
  std::string m_file;
};

// --- The bridge

class GoogleBridge : public AndroidPayment {
 public:
  using AndroidPayment::AndroidPayment;

  void Login(ActionGeneric<bool> act) override {
    FaceBook::Login([act](bool isLoggedIn) {
      // The account is set before act runs, so that whatever act starts can use it. A failed login
      // leaves the old one alone.
      if (isLoggedIn) StoreChannel::Account = FaceBook::faceBookUserId;
      act(isLoggedIn);
    });
  }

  void Happened(RoleEvent event) override {
    AndroidPayment::Happened(event);
    if (event != RoleEvent::Started) return;
    // The loop goes over a list already read from the file, so Bring can rewrite the file
    // meanwhile.
    for (const HttpPayCall& receipt : Receipts().All()) {
      // These orders can be from an earlier run, so their success goes to HttpPayCtrl and not to
      // EndOrder as in OnPaid. The number is copied, since the list is gone when the answer comes.
      Bring(receipt, [id = receipt.OrderID] {
        if (HttpPayCtrl::Instance) HttpPayCtrl::Instance->_SDkCallBack(0, id);
      });
    }
  }

 protected:
  // "number&purchase&signature"; the purchase names our order.
  void OnPaid(int state, const std::string& message) override {
    // Cut at the first and the last '&' only, so one inside the purchase does no harm:
    // "7&{x&y}&sig" gives "7", "{x&y}" and "sig". Without any '&' the whole text is the number.
    // With just one, both places are equal, and purchase and signature stay empty.
    const std::size_t first = std::min(message.find('&'), message.size()), last = message.rfind('&');
    HttpPayCall receipt;
    receipt.GoogleOrderID = message.substr(0, first);
    if (last != message.npos && last > first) {
      receipt.OriginalJson = message.substr(first + 1, last - first - 1);
      receipt.Signature = message.substr(last + 1);
    }
    GoUtilS::RewardEvt(ZqUtil::RewardEvtName, TwoOutcomes(state), receipt.OriginalJson);
    const Ptr<PayNotice> purchase = FromJson<PayNotice>(receipt.OriginalJson);
    receipt.OrderID = purchase ? purchase->OrderID : "";
    // An order still waiting here fills in product and price. Without one the receipt goes out
    // with only the number that the purchase named, if it named one.
    if (const Ptr<zq_PayAttr> order = Waiting(receipt.OrderID)) {
      receipt.OrderID = order->strOrderId;
      receipt.ProductID = order->strProductId;
      receipt.Price = std::to_string(OneMoney(order->price, 1));
    }
    // Success is not the end yet: EndOrder runs only after the server has said "success".
    if (state == 0) return Bring(receipt, {this, [this, id = receipt.OrderID] { EndOrder(0, id); }});
    // Nothing was paid. The server is told, whatever it says.
    Till::Post(kPath, ToJson(receipt), 1, 0, {});
    EndOrder(state, receipt.OrderID);
  }

 private:
  // The receipt is written to the file before it is sent, so it is still there at the next start
  // if the game ends during the tries.
  void Bring(const HttpPayCall& receipt, ActionDefault accepted) {
    constexpr int tries = 10;
    constexpr float pause = 2;
    const Receipts receipts;
    receipts.Keep(receipt);
    // The callback holds copies, as it runs after this method has returned. The copied Receipts
    // also keeps its path, so Forget works on the same file as Keep.
    Till::Post(kPath, ToJson(receipt), tries, pause, [receipts, receipt, accepted](const std::string& answer) {
      if (answer.empty()) return;  // at the next start
      // Any text from the server settles the receipt, a refusal too; only silence keeps it. Just
      // "success" runs accepted, and for the rest the player sees a message.
      receipts.Forget(receipt);
      if (answer == "success") return accepted();
      ViewTiny_CommonPrompt::InstantiateSimple("something wrong with purchase,please contact customer service.");
    });
  }

  static constexpr const char* kPath = "/google";
};

// The price passes OneMoney with 1 here as in OnPaid, so the store and the server hear of the same
// amount.
JSONObject Order(const zq_PayAttr& order) {
  return Arguments(order.strOrderId, order.strProductId, std::to_string(OneMoney(order.price, 1)),
                   order.productDescription);
}

const StoreRows google{{
    .bridge = "AndroidPGoogle",
    .channels = {PayType_Online::google},
    .pay = {.method = "pay", .order = &Order, .route = PayRoute::AtOnce},
    .exit = {.method = "exit", .entry = Entry::Sync, .way = Leaving::ByPromptThenCall},
    .make = &Make<GoogleBridge>,
}};

}  // namespace

}  // namespace game
