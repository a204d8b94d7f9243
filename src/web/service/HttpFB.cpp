/*
 * Posts feedback as JSON and gives the state in the answer to a callback. OnCreated has to run
 * first, as it sets the address; SendFeedBack then starts a routine that looks once a frame
 * whether the request is done.
 */
#include "web/service/HttpFB.h"

#include "core/Debugger.h"
#include "core/U.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/web.h"
#include "net/transport/records/AccountRecords.h"
#include "web/gate/CloudTask.h"
#include "web/service/GlobalConstant.h"

namespace game {

Ref<HttpFB> HttpFB::Instance;
REGISTER(HttpFB, Component)

namespace {

constexpr double TimeOut = 5;

}  // namespace

void HttpFB::OnCreated() {
  Instance = this;
  url = CloudURLS::Local + "feedback";
}

void HttpFB::SendFeedBack(const ReqFeedBack& req, ActionGeneric<int> act) {
  start(Post(U::convert(req), std::move(act)));
}

// Both arguments are taken by value, since the routine goes on after SendFeedBack has returned.
Routine HttpFB::Post(std::string body, ActionGeneric<int> act) {
  Debugger::Log("url : " + url);
  const double begin = Time::real();
  const Ptr<WebRequest> request = WebRequest::Post(url, body, {.headers = GlobalConstant::HTTPPostHeader});
  while (!request->done() && Time::real() < begin + TimeOut) co_await NextFrame();

  // Stays 0 after a timeout, an error or an answer that can't be parsed.
  int state = 0;
  if (request->done() && request->error().empty()) {
    if (const auto answer = U::parse<ResFeedback>(Text::Trim(request->text()))) state = answer->State;
  } else if (request->done()) {
    Debugger::LogError("www fb err :" + request->error());
  }
  act(state);
}

}  // namespace game
