// A small web server: for the local game server's notices, records and downloads, and for tests.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <thread>

#include "engine/system/socket_server.h"

namespace engine {

struct HttpCall {
  std::string method;                     // "GET"
  std::string path;                       // "/notices?id=5", as it was sent
  Map<std::string, std::string> headers;  // names in lower case
  Bytes body;

  std::string text() const { return {body.begin(), body.end()}; }
};

struct HttpReply {
  int status = 200;
  std::string body{};
  std::string type = "application/json";
  std::string location{};  // of what has moved
};

// Answers each call by a function; nothing leaves the client without an answer.
class HttpService : public Service {
 public:
  using Answer = std::function<std::optional<HttpReply>(const HttpCall& call)>;
  HttpService(SocketServer& server, Answer answer) : m_server(server), m_answer(std::move(answer)) {}

  void Received(int client, std::span<const std::uint8_t> bytes) override;
  void Left(int client) override { m_waiting.erase(client); }

 private:
  void Refuse(int client, int status);

  SocketServer& m_server;
  Answer m_answer;
  Map<int, std::string> m_waiting;  // what has come of a call that is not complete
};

// One on a thread of its own; the function is called there.
class HttpServer {
 public:
  explicit HttpServer(HttpService::Answer answer);
  ~HttpServer();
  int port() const { return m_port; }
  // "http://127.0.0.1:4711"
  std::string address() const { return "http://127.0.0.1:" + std::to_string(m_port); }

 private:
  SocketServer m_server;
  HttpService m_service;
  int m_port;
  std::thread m_thread;
};

}  // namespace engine
