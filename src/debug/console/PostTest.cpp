/*
 * Sends web requests from four buttons and reports the outcome in toasts and in the log. Three of
 * them build a request and leave the waiting to Await, which gives up after ten seconds; the
 * fourth runs PostWWWReq, which waits for its own request and looks at the status too. Addresses
 * are put together from Base, except a whole one given for the GET.
 */
#include "debug/console/PostTest.h"

#include <algorithm>

#include "boot/BuildManagerS.h"
#include "core/Debugger.h"
#include "core/U.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "engine/text.h"
#include "engine/time.h"
#include "net/session/URL.h"
#include "net/transport/wire/Envelopes.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/toast/CommUIRem.h"
#include "web/gate/Cloud.h"

namespace game {

REGISTER(PostTest, Component)

namespace {

// Measured on the real clock, from a start that was also taken from Time::real.
std::string Seconds(double since) { return Text::Of(static_cast<float>(Time::real() - since)); }

}  // namespace

void PostTest::OnCreated() {
  m_btnGet->onClick = {this, &PostTest::GetReq};
  m_btnPost->onClick = {this, &PostTest::Post};
  m_btnPostH->onClick = {this, &PostTest::PostFishing};
  m_btnNewPost->onClick = {this, &PostTest::NewPost};
}

// The gate's service; without one the service of notices, which every run has.
std::string PostTest::Base() {
  if (!CloudURLS::Local.empty()) return CloudURLS::Local;
  const std::string notices = URL::GetNoticeSendUrl();
  // Keeps everything up to and including the last slash: "a/b/c" becomes "a/b/". Without a slash
  // rfind gives npos, which wraps to 0 when 1 is added, so the result is empty.
  return notices.substr(0, notices.rfind('/') + 1);
}

void PostTest::GetReq() {
  // An address with a scheme is used as it stands; anything else is appended to Base.
  const bool isWhole = urlGet.find("://") != std::string::npos;
  start(Await(WebRequest::Get(isWhole ? urlGet : Base() + urlGet)));
}

void PostTest::PostRequest(const std::string& text) { start(Await(WebRequest::Post(Base() + "test", text))); }

void PostTest::PostFishing() {
  // Without the cloud controller nothing is sent and no toast appears.
  if (!CloudCtrlS::Instance) return;
  const auto player = Ptr<RequestOne>::New();
  player->UID = zq_UserInfo::UserData()->m_iUID;
  player->ChannelID = BuildManagerS::GetChannelId();
  player->ApkVer = BuildManagerS::GetInnerVersion();
  RequestM request;
  request.BaseInfo = player;
  request.SubArg = Map<std::string, Any>{{"placeName", zq_AllPlaceSubData::GetPlaceName2()}};
  PostRequestH(U::convert(request));
}

void PostTest::PostRequestH(const std::string& text) {
  start(Await(WebRequest::Post(Base() + "m", text, {.headers = {"code: m"}})));
}

Routine PostTest::Await(Ptr<WebRequest> request) {
  constexpr float longest = 10;
  const double began = Time::real();
  // The limit adds up frame times, while the toast reports real time, so the two can differ. A
  // request that is done is taken before the limit is looked at.
  for (float waited = 0; !request->done(); waited += Time::delta()) {
    if (waited > longest) {
      CommUIRem::ShowCommonMark("_TenCantGet");
      co_return;
    }
    co_await NextFrame();
  }
  if (!request->error().empty()) {
    CommUIRem::ShowCommonMark("www err : " + request->error());
    co_return;
  }
  CommUIRem::ShowCommonMark("www suc time : " + Seconds(began));
  for (const std::string& header : request->headers()) {
    // Both bounds guard headers without a colon. "A: b" gives the key "A" and the value "b"; a
    // plain "A" gives the key "A" and an empty value.
    const std::size_t colon = std::min(header.find(':'), header.size());
    const std::string value(Text::Trim(header.substr(std::min(colon + 1, header.size()))));
    Debugger::Log("res header key : " + header.substr(0, colon) + " , value : " + value + " ");
  }
}

Routine PostTest::PostWWWReq() {
  const double began = Time::real();
  const Ptr<WebRequest> request = WebRequest::Post(
      Base() + "test", "1", {.headers = {"Content-Type: application/json", "CLEARANCE: " + clearance}, .seconds = 0});
  // Unlike Await, this has no ten-second limit of its own.
  co_await request;
  constexpr int fine = 200;
  Debugger::Log("Status Code: " + std::to_string(request->status()));
  // Only 200 counts as success; even a 204 is shown as an error, with its code.
  if (request->status() != fine) {
    CommUIRem::ShowCommonMark("www err : " + request->error() + "  code : " + std::to_string(request->status()));
    co_return;
  }
  CommUIRem::ShowCommonMark("www suc time : " + Seconds(began));
  Debugger::Log("NEW post text: " + request->text());
}

}  // namespace game
