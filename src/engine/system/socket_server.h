// Many clients at several ports, all served by one thread.
#pragma once

#include <atomic>
#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

#include "engine/system/socket.h"
#include "engine/values.h"

namespace engine {

// What a port offers. Clients are told apart by numbers that are never used again. An exception ends the client's
// connection and is logged.
class Service {
 public:
  virtual ~Service() = default;
  virtual void Joined(int /*client*/) {}
  // Some bytes have come, as many as the network delivered at once.
  virtual void Received(int client, std::span<const std::uint8_t> bytes) = 0;
  // The client has gone by itself, or it does not take what is sent to it.
  virtual void Left(int /*client*/) {}
};

class SocketServer {
 public:
  SocketServer();
  ~SocketServer();
  SocketServer(const SocketServer&) = delete;
  SocketServer& operator=(const SocketServer&) = delete;

  // Gives the port; 0 lets the system choose a free one. The service must live as long as the server.
  int Listen(Service& service, int port = 0, std::string_view address = "127.0.0.1");

  // Waits for something to happen, at most so long (-1: without limit), and deals with it.
  void Step(int milliseconds = -1);
  // Steps until Stop, which any thread may call, also before.
  void Run();
  void Stop();

  // These are called from the thread that steps. Bytes go out in order, without waiting.
  void Send(int client, std::span<const std::uint8_t> bytes);
  // Ends the connection after what has been sent so far.
  void Drop(int client);

 private:
  struct Port {
    Service* service;
    std::unique_ptr<Listener> listener;
  };
  struct Client {
    Service* service = nullptr;
    int socket = -1;
    Bytes out;
    bool dropped = false;
  };
  void Accept(const Port& port);
  bool Read(int number);
  bool Write(Client& client);
  void Remove(int number);

  int m_wake;
  std::atomic<bool> m_stopped{false};
  std::vector<Port> m_ports;
  Map<int, Client> m_clients;
  int m_last = 0;
};

}  // namespace engine
