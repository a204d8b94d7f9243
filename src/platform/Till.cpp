/*
 * Puts a yes-or-no question in the place of a purchase and carries the outcome as signed text to
 * the game server. Pay chains Sign and Send: a Yes becomes a notice, which goes through Post into
 * the coroutine Bring, and results come back through callbacks. Use has to have filled in the
 * secret and the address before, since they are read only when a notice is signed or posted.
 */
#include "platform/Till.h"

#include "boot/PreStart.h"
#include "engine/json.h"
#include "engine/system/cipher.h"
#include "engine/web.h"
#include "payment/orders/HttpPayCall.h"
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPGoogle.h"
#include "platform/Question.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/amounts.h"
#include "web/service/GlobalConstant.h"

namespace game {

namespace {

std::string secret, address;

Ptr<HttpPayCall> Signed(const zq_PayAttr& order) {
  const auto call = Ptr<HttpPayCall>::New();
  call->OrderID = order.strOrderId;
  call->ProductID = order.strProductId;
  call->Price = std::to_string(order.price);
  // The signature is made over these very characters, so this text has to be complete before the
  // next line and unchanged after it.
  call->OriginalJson = ToJson(PayNotice{order.strOrderId, order.strProductId, order.price});
  call->Signature = Cipher::Sign(call->OriginalJson, secret);
  return call;
}

// Jewels are described by their price, which stands below.
std::string NameOf(const zq_PayAttr& order) {
  return order.m_nAddCash > 0 ? LocalizationFishS::Get("_Till_Jewels", {order.m_nAddCash}) : order.productDescription;
}

// An answer that got lost is asked for again; the server takes no notice twice.
Routine Bring(std::string path, std::string notice, int tries, float pause, ActionGeneric<std::string> then) {
  std::string answer;
  // The count includes the first post: with 3 tries and a pause of 1, a notice goes out at once
  // and up to twice more. An empty answer counts as lost, even when it came with status 200.
  for (int i = 0; i < tries && answer.empty(); ++i) {
    if (i > 0) co_await RealSeconds(pause);
    if (Till::server) {
      answer = Till::server(notice);
      continue;
    }
    const Ptr<WebRequest> post = WebRequest::Post(Till::Url(path), notice, {.headers = GlobalConstant::HTTPPostHeader});
    co_await post;
    if (post->status() == 200) answer = post->text();
  }
  then(answer);
}

}  // namespace

bool Till::Use(const std::string& text) {
  const std::size_t at = text.find('@');
  // "key@host:80" splits at 3 into "key" and "host:80". Without an @, or with nothing on one side
  // of it, the earlier values stay as they were.
  if (at == 0 || at == text.npos || at + 1 == text.size()) return false;
  secret = text.substr(0, at);
  address = text.substr(at + 1);
  return true;
}

std::string Till::PriceText(int price) {
  return (AndroidPGoogle::IsGoogle() ? "$" : "¥") + ZqUtil::DoPrice2Yuan(price);
}

std::string Till::Url(std::string_view path) { return "http://" + address + std::string(path); }

void Till::Sign(const Ptr<zq_PayAttr>& order, ActionGeneric<Ptr<HttpPayCall>> then) {
  // The callback runs after No as well, with null, so that a caller can report that the player has
  // cancelled.
  Question::Ask({.title = "_Till_Title",
                 .text = "_Till_Ask",
                 .places = {NameOf(*order), PriceText(order->price)},
                 .yes = "_Till_Pay"},
                [order, then = std::move(then)](bool isPaid) { then(isPaid ? Signed(*order) : nullptr); });
}

void Till::Post(const std::string& path, const std::string& notice, int tries, float pause,
                ActionGeneric<std::string> then) {
  // Bring takes its strings by value, because the coroutine runs on after this call has returned
  // and references would dangle.
  PreStart::GoCoroutine(Bring(path, notice, tries, pause, std::move(then)));
}

void Till::Send(const Ptr<HttpPayCall>& notice, ActionGeneric<bool> then) {
  Post("/demo", ToJson(*notice), 3, 1, [then = std::move(then)](const std::string& answer) {
    // Just this exact word counts. Another answer is not asked for again, for Bring repeats only
    // after an empty one.
    const bool isTaken = answer == "success";
    if (!isTaken) ViewTiny_CommonPrompt::InstantiateSimple("_PayError_Request");
    then(isTaken);
  });
}

void Till::Pay(const Ptr<zq_PayAttr>& order, ActionGeneric<bool> then) {
  Sign(order, [then = std::move(then)](const Ptr<HttpPayCall>& notice) {
    if (notice) Send(notice, then);
  });
}

}  // namespace game
