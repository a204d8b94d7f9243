// TCP sockets that block and can be woken. Failures are thrown as std::system_error.
#pragma once

#include <atomic>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The address of a machine, as "127.0.0.1" or "::1".
struct Address {
  static std::optional<Address> Parse(std::string_view text);
  // All addresses of a name, in the resolver's order. Throws when there are none. May take long.
  static std::vector<Address> LookUp(const std::string& name);

  // This machine's in its network, at once; none without a network.
  static std::optional<Address> Own();

  std::string text;
  bool v6 = false;

  bool operator==(const Address&) const = default;
};

// One connection. Any thread may close it while others wait in it: those get "Operation canceled". Threads share it as
// a std::shared_ptr; the connection's last memory goes with the last of them.
class Socket {
 public:
  Socket();
  ~Socket();
  Socket(const Socket&) = delete;
  Socket& operator=(const Socket&) = delete;

  // Once, on a thread that may wait: as long as the system tries.
  void Connect(const Address& address, int port);
  // Waits for at least one byte; 0 when the other side has ended the connection.
  std::size_t Receive(std::span<std::uint8_t> into);
  // Comes back when all is written.
  void Send(std::span<const std::uint8_t> bytes);
  void Close();
  // To be called before Close: what the other side hasn't got by then doesn't come any more.
  void DropUnsent();

  // From a successful Connect until Close or a failed operation. That the other side has left is no such failure:
  // Receive tells it.
  bool connected() const { return m_connected; }
  // Asks the system whether the connection still stands, without waiting or sending. Throws when it doesn't.
  void Probe();

  // For one Receive or Send; 0 is no limit.
  void timeLimit(int milliseconds) { m_timeLimit = milliseconds; }
  void KeepAlive(int firstMilliseconds, int everyMilliseconds);

 private:
  friend class Listener;
  void Adopt(int accepted);
  void Wait(short events, int milliseconds);
  [[noreturn]] void Fail(const char* what, int error);

  std::atomic<int> m_socket{-1};
  int m_wake = -1;
  std::atomic<int> m_timeLimit{0};
  std::atomic<bool> m_connected{false}, m_closed{false};
};

// Takes connections at a port of this machine; port 0 lets the system choose a free one.
class Listener {
 public:
  explicit Listener(int port = 0, std::string_view address = "127.0.0.1");
  ~Listener();
  Listener(const Listener&) = delete;
  Listener& operator=(const Listener&) = delete;

  int port() const { return m_port; }
  // Waits for a connection; null once the listener has been closed.
  std::shared_ptr<Socket> Accept();
  void Close();

 private:
  friend class SocketServer;
  Listener(std::nullptr_t);
  int m_socket = -1, m_wake = -1, m_port = 0;
};

}  // namespace engine
