/*
 * Carries out web requests on threads beside the game and brings their answers back to the main
 * thread. Start makes a request and the Work it shares with its thread; Finish queues the answer,
 * which the main thread then stores before it ends the request.
 */
#include "engine/web.h"

#include "engine/device.h"
#include "engine/frame.h"
#include "engine/log.h"
#include "engine/system/threads.h"

namespace engine {

namespace {

std::function<std::optional<HttpAnswer>(const drive::WebCall&)> standIn;

}  // namespace

// What a request shares with its thread. Only the main thread looks at the request itself.
struct WebRequest::Work {
  HttpWatch watch;
  // Null once the request is destroyed; a late answer is then discarded.
  WebRequest* request = nullptr;

  static void Finish(const std::shared_ptr<Work>& work, HttpAnswer answer) {
    // Captures are const here, so the answer lies behind a pointer, from which it can still be
    // moved.
    Frame::OnMain([work, answer = std::make_shared<HttpAnswer>(std::move(answer))] {
      if (!work->request) return;
      work->request->m_answer = std::move(*answer);
      work->request->m_ending.End();
    });
  }
};

Ptr<WebRequest> WebRequest::Start(std::string address, std::optional<Bytes> body, WebOptions options) {
  const Ptr<WebRequest> request = Ptr<WebRequest>::New();
  const auto work = request->m_work = std::make_shared<Work>();
  work->request = request.get();
  // Has to come before the address is moved away below.
  Device::onLeave((body ? "post " : "get ") + address);
  if (standIn) {
    if (auto answer = standIn({std::move(address), std::move(body), std::move(options)})) {
      Work::Finish(work, std::move(*answer));
    }
    return request;
  }
  try {
    RunBeside([work, address = std::move(address), body = std::move(body), options = std::move(options)] {
      HttpAnswer answer;
      try {
        answer = RunHttp(address, body, options, work->watch);
      } catch (...) {
        answer = {Log::Failure(), 0, {}};
      }
      Work::Finish(work, std::move(answer));
    });
  } catch (...) {
    // If the thread can't be started, the caller still gets a request, which ends with the error
    // and status 0.
    Work::Finish(work, {Log::Failure(), 0, {}});
  }
  return request;
}

Ptr<WebRequest> WebRequest::Get(std::string address, WebOptions options) {
  return Start(std::move(address), std::nullopt, std::move(options));
}
Ptr<WebRequest> WebRequest::Post(std::string address, Bytes body, WebOptions options) {
  return Start(std::move(address), std::move(body), std::move(options));
}
Ptr<WebRequest> WebRequest::Post(std::string address, std::string_view body, WebOptions options) {
  return Post(std::move(address), Bytes(body.begin(), body.end()), std::move(options));
}

WebRequest::~WebRequest() {
  if (!m_work) return;
  m_work->request = nullptr;
  m_work->watch.dropped = true;
  m_ending.End();
}

// A failed request also gives 1, since being done is asked first.
float WebRequest::progress() const { return done() ? 1 : m_work ? m_work->watch.progress.load() : 0; }

void drive::AnswerWeb(std::function<std::optional<HttpAnswer>(const WebCall& call)> answer) {
  standIn = std::move(answer);
}

}  // namespace engine
