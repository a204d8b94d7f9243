/*
 * Sends requests for a code, and for the check of one, to `host`, and brings the answers to a
 * single handler on the main thread. The handler is looked up when an answer arrives, so it must
 * be set before the first request, and a newer one also gets the answers to older requests.
 */
#include "platform/SMS.h"

#include <algorithm>
#include <array>

#include "boot/BuildManagerS.h"
#include "engine/frame.h"
#include "engine/math.h"
#include "platform/SinglPay.h"
#include "ui/toast/CommUIRem.h"

namespace game {

namespace {

SmsService::Answer handler;

// The phone is this machine: the message shows on the screen.
void StandIn(const SmsService::Request& request, const SmsService::Reply& reply) {
  // Kept between calls, so a check is made against the latest code sent; a new request makes the
  // former code void.
  static SmsService::Request sent;
  if (request.action == SmsAction::GetCode) {
    sent = request;
    sent.code = std::to_string(Random::Range(1000, 10000));
    CommUIRem::ShowTip(sent.code);
    return reply(true, "");
  }
  // Before the first request the stored code is empty, and an empty input must not match it. The
  // number must also be the one that the code was sent to.
  reply(!sent.code.empty() && request.code == sent.code && request.phone == sent.phone, "");
}

void Ask(SmsService::Request request) {
  // Read before the request is moved away, since the answer has to name what was asked.
  const SmsAction action = request.action;
  SmsService::host(std::move(request), [action](bool succeeded, const std::string& words) {
    // The words are copied because the service's reference may be gone when the main thread gets
    // here.
    Frame::OnMain([action, succeeded, words] { handler(action, succeeded, words); });
  });
}

}  // namespace

ActionGeneric<SmsService::Request, SmsService::Reply> SmsService::host = &StandIn;

bool SMS::IsShow() {
  constexpr std::array offering{PayType_Online::aibei, PayType_Online::taptap, PayType_Online::yidong,
                                PayType_Online::game, PayType_Online::official};
  return BuildManagerS::OnPlatform() == PlayPlatform::IOS || std::ranges::count(offering, SinglPay::OnlinePayType) > 0;
}

void SmsService::setHandler(Answer answer) { handler = std::move(answer); }

void SmsService::getCode(std::string_view phone, std::string_view zone) {
  Ask({SmsAction::GetCode, std::string(phone), std::string(zone), ""});
}

void SmsService::commitCode(std::string_view phone, std::string_view zone, std::string_view code) {
  Ask({SmsAction::CommitCode, std::string(phone), std::string(zone), std::string(code)});
}

}  // namespace game
