// Web requests that never hold up a frame. A routine waits for one: `co_await request;`
#pragma once

#include <string>
#include <vector>

#include "engine/routine.h"
#include "engine/values.h"

namespace engine {

struct WebOptions {
  std::vector<std::string> headers;  // "Name: value"
  float seconds = 30;                // then it fails
  std::string certificate, key;      // of the client: files in PEM form
  std::string toFile;                // writes the answer there instead of keeping it
};

class WebRequest {
 public:
  // http, https and "file:" addresses. A bad one ends with an error.
  static Ptr<WebRequest> Get(std::string address, WebOptions options = {});
  static Ptr<WebRequest> Post(std::string address, Bytes body, WebOptions options = {});
  static Ptr<WebRequest> Post(std::string address, std::string_view body, WebOptions options = {});
  ~WebRequest();  // an unfinished one is dropped

  bool done() const { return m_ending.over(); }
  Ending ending() const { return m_ending; }
  const std::string& error() const { return m_error; }  // empty when it came through
  int status() const { return m_status; }
  const Bytes& bytes() const { return m_bytes; }
  std::string text() const { return {m_bytes.begin(), m_bytes.end()}; }
  float progress() const;

 private:
  friend struct WebStep;
  struct Work;
  std::shared_ptr<Work> m_work;
  Ending m_ending;
  std::string m_error;
  int m_status = 0;
  Bytes m_bytes;
};

}  // namespace engine
