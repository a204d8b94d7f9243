// Web requests that never hold up a frame. A routine waits for one: `co_await request;`
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/routine.h"
#include "engine/system/http.h"
#include "engine/values.h"

namespace engine {

using WebOptions = HttpOptions;

class WebRequest {
 public:
  // http, https and "file:" addresses. A bad one ends with an error, on a later frame like all others.
  static Ptr<WebRequest> Get(std::string address, WebOptions options = {});
  static Ptr<WebRequest> Post(std::string address, Bytes body, WebOptions options = {});
  static Ptr<WebRequest> Post(std::string address, std::string_view body, WebOptions options = {});
  ~WebRequest();  // an unfinished one is dropped, without waiting for it

  bool done() const { return m_ending.over(); }
  Ending ending() const { return m_ending; }
  const std::string& error() const { return m_answer.error; }  // empty when it came through
  int status() const { return m_answer.status; }
  const std::vector<std::string>& headers() const { return m_answer.headers; }  // "Name: value"
  const Bytes& bytes() const { return m_answer.bytes; }
  std::string text() const { return {bytes().begin(), bytes().end()}; }
  float progress() const;

 private:
  struct Work;
  static Ptr<WebRequest> Start(std::string address, std::optional<Bytes> body, WebOptions options);

  std::shared_ptr<Work> m_work;
  Ending m_ending;
  HttpAnswer m_answer;
};

namespace drive {

struct WebCall {
  std::string address;
  std::optional<Bytes> body;
  WebOptions options;
  std::string text() const { return body ? std::string(body->begin(), body->end()) : ""; }
};
// In tests: from now on all requests go to this function instead of the network, and have its answer in the next frame.
// Without an answer they stay open.
void AnswerWeb(std::function<std::optional<HttpAnswer>(const WebCall& call)> answer);

}  // namespace drive
}  // namespace engine
