/*
 * Makes non-blocking TCP sockets behave as blocking ones that another thread can wake. Receive and
 * Send try the system call first and, when it would block, wait in poll for the socket and for an
 * eventfd together. Close sets m_closed and then writes to the eventfd; nothing reads that again,
 * so it stays readable and ends later waits too. A Listener is woken in the same way.
 */
#include "engine/system/socket.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <system_error>

namespace engine {

namespace {

[[noreturn]] void Throw(const std::string& what, int error) {
  throw std::system_error(error, std::generic_category(), what);
}

struct SystemAddress {
  sockaddr_storage storage{};
  socklen_t length = 0;

  SystemAddress(std::string_view text, int port) {
    // Cut to 16 bits, 65536 would become 0, which bind takes as any free port.
    if (port < 0 || port > 65535) Throw("port " + std::to_string(port), EINVAL);
    const std::string address(text);
    auto* v4 = reinterpret_cast<sockaddr_in*>(&storage);
    auto* v6 = reinterpret_cast<sockaddr_in6*>(&storage);
    if (::inet_pton(AF_INET, address.c_str(), &v4->sin_addr) == 1) {
      v4->sin_family = AF_INET;
      v4->sin_port = htons(static_cast<std::uint16_t>(port));
      length = sizeof *v4;
    } else if (::inet_pton(AF_INET6, address.c_str(), &v6->sin6_addr) == 1) {
      v6->sin6_family = AF_INET6;
      v6->sin6_port = htons(static_cast<std::uint16_t>(port));
      length = sizeof *v6;
    } else {
      Throw("address \"" + address + "\"", EINVAL);
    }
  }
  const sockaddr* get() const { return reinterpret_cast<const sockaddr*>(&storage); }
  int family() const { return storage.ss_family; }
};

std::optional<Address> Read(const sockaddr* address) {
  char text[INET6_ADDRSTRLEN];
  const void* number = nullptr;
  if (address->sa_family == AF_INET) number = &reinterpret_cast<const sockaddr_in*>(address)->sin_addr;
  if (address->sa_family == AF_INET6) number = &reinterpret_cast<const sockaddr_in6*>(address)->sin6_addr;
  if (!number || !::inet_ntop(address->sa_family, number, text, sizeof text)) return {};
  return Address{text, address->sa_family == AF_INET6};
}

int NewSocket(int family) {
  const int made = ::socket(family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
  if (made < 0) Throw("socket", errno);
  return made;
}

int NewWake() {
  const int made = ::eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC);
  if (made < 0) Throw("eventfd", errno);
  return made;
}

void Set(int socket, int level, int option, int value) { ::setsockopt(socket, level, option, &value, sizeof value); }

// The write can only be refused for a full counter, and then the eventfd is readable anyway.
void Wake(int wake) {
  const std::uint64_t one = 1;
  [[maybe_unused]] const auto written = ::write(wake, &one, sizeof one);
}

}  // namespace

std::optional<Address> Address::Parse(std::string_view text) {
  try {
    // There and back through the system's form gives one spelling: "0:0:0:0:0:0:0:1" becomes
    // "::1", so that comparing two addresses compares their numbers.
    return Read(SystemAddress(text, 0).get());
  } catch (const std::system_error&) {
    return {};
  }
}

std::vector<Address> Address::LookUp(const std::string& name) {
  addrinfo hints{};
  // Without a socket type, each address would come once for every type.
  hints.ai_socktype = SOCK_STREAM;
  addrinfo* found = nullptr;
  const int failure = ::getaddrinfo(name.c_str(), nullptr, &hints, &found);
  if (failure == EAI_SYSTEM) Throw("look up \"" + name + "\"", errno);
  // These failures have numbers of their own that are no errno, so they come as a plain
  // std::runtime_error. Catching that gets both kinds, as std::system_error derives from it.
  if (failure != 0) throw std::runtime_error("look up \"" + name + "\": " + ::gai_strerror(failure));
  const std::unique_ptr<addrinfo, void (*)(addrinfo*)> guard(found, &::freeaddrinfo);
  std::vector<Address> result;
  for (const addrinfo* at = found; at; at = at->ai_next) {
    if (auto address = Read(at->ai_addr)) result.push_back(std::move(*address));
  }
  return result;
}

std::optional<Address> Address::Own() {
  ifaddrs* found = nullptr;
  if (::getifaddrs(&found) != 0) return {};
  const std::unique_ptr<ifaddrs, void (*)(ifaddrs*)> guard(found, &::freeifaddrs);
  for (const ifaddrs* at = found; at; at = at->ifa_next) {
    // An interface may have no address at all, hence the test for null.
    const bool isUsed = at->ifa_addr && (at->ifa_flags & IFF_UP) != 0 && (at->ifa_flags & IFF_LOOPBACK) == 0;
    if (isUsed && at->ifa_addr->sa_family == AF_INET) return Read(at->ifa_addr);
  }
  return {};
}

// --- Socket

Socket::Socket() : m_wake(NewWake()) {}

void Socket::Adopt(int accepted) {
  m_socket = accepted;
  m_connected = true;
  Set(accepted, IPPROTO_TCP, TCP_NODELAY, 1);
}

// Only here is the descriptor given back: its number could otherwise be somebody else's while a thread still waits.
Socket::~Socket() {
  if (m_socket >= 0) ::close(m_socket);
  ::close(m_wake);
}

void Socket::Fail(const char* what, int error) {
  m_connected = false;
  // After Close, calls fail with whatever the shutdown caused, such as EPIPE; the caller is told
  // ECANCELED instead.
  Throw(what, m_closed ? ECANCELED : error);
}

// Coming back doesn't promise that the socket is ready, only that trying again makes sense. The
// caller's 0 means no limit, but poll would take it as no waiting, so it becomes -1.
void Socket::Wait(short events, int milliseconds) {
  pollfd both[2] = {{m_socket, events, 0}, {m_wake, POLLIN, 0}};
  int ready = 0;
  do {
    ready = ::poll(both, 2, milliseconds > 0 ? milliseconds : -1);
  } while (ready < 0 && errno == EINTR);
  if (ready < 0) Fail("poll", errno);
  if (m_closed) Fail("socket", ECANCELED);
  if (ready == 0) Fail("socket", ETIMEDOUT);
}

void Socket::Connect(const Address& address, int port) {
  const SystemAddress to(address.text, port);
  if (m_closed) Fail("connect", ECANCELED);
  if (m_socket >= 0) Fail("connect", EISCONN);
  m_socket = NewSocket(to.family());
  Set(m_socket, IPPROTO_TCP, TCP_NODELAY, 1);
  if (::connect(m_socket, to.get(), to.length) != 0) {
    if (errno != EINPROGRESS) Fail("connect", errno);
    // POLLOUT comes when the attempt is over, whether it worked or not; SO_ERROR then tells which.
    // The time limit for Receive and Send doesn't count here.
    Wait(POLLOUT, 0);
    int error = 0;
    socklen_t length = sizeof error;
    ::getsockopt(m_socket, SOL_SOCKET, SO_ERROR, &error, &length);
    if (error != 0) Fail("connect", error);
  }
  m_connected = true;
  // Close may have run in the meantime, perhaps before there was a socket to shut down. It sets
  // m_closed before it clears m_connected, so either this test sees it, or Close clears
  // m_connected after the line above.
  if (!m_closed) return;
  ::shutdown(m_socket, SHUT_RDWR);
  Fail("connect", ECANCELED);
}

std::size_t Socket::Receive(std::span<std::uint8_t> into) {
  if (m_socket < 0) Fail("receive", ENOTCONN);
  while (true) {
    if (m_closed) Fail("receive", ECANCELED);
    const ssize_t count = ::recv(m_socket, into.data(), into.size(), MSG_DONTWAIT);
    if (count > 0) return static_cast<std::size_t>(count);
    // After Close a count of 0 comes from our own shutdown and must not look like the other side's
    // end; the next round throws ECANCELED.
    if (count == 0 && !m_closed) return 0;
    if (count < 0 && errno != EAGAIN && errno != EINTR) Fail("receive", errno);
    if (!m_closed) Wait(POLLIN, m_timeLimit);
  }
}

void Socket::Send(std::span<const std::uint8_t> bytes) {
  if (m_socket < 0) Fail("send", ENOTCONN);
  while (!bytes.empty()) {
    if (m_closed) Fail("send", ECANCELED);
    // A lost connection would otherwise raise SIGPIPE, which ends the process by default.
    const ssize_t count = ::send(m_socket, bytes.data(), bytes.size(), MSG_DONTWAIT | MSG_NOSIGNAL);
    if (count >= 0) {
      // The system may take only a part: of 100 bytes perhaps 60, and the next round offers the
      // other 40.
      bytes = bytes.subspan(static_cast<std::size_t>(count));
    } else if (errno == EAGAIN) {
      Wait(POLLOUT, m_timeLimit);
    } else if (errno != EINTR) {
      Fail("send", errno);
    }
  }
}

void Socket::Close() {
  // Set before the wake, so that a woken thread finds it.
  m_closed = true;
  m_connected = false;
  Wake(m_wake);
  if (m_socket >= 0) ::shutdown(m_socket, SHUT_RDWR);
}

void Socket::DropUnsent() {
  // Lingering for zero seconds makes the final close discard unsent bytes and reset the
  // connection, where the system would otherwise go on delivering them.
  const linger none{1, 0};
  ::setsockopt(m_socket, SOL_SOCKET, SO_LINGER, &none, sizeof none);
}

// Failures go through Throw and not Fail, so connected() keeps its value. Reading SO_ERROR also
// clears it: a pending error is told once.
void Socket::Probe() {
  if (m_closed) Throw("probe", ECANCELED);
  if (m_socket < 0) Throw("probe", ENOTCONN);
  int error = 0;
  socklen_t length = sizeof error;
  if (::getsockopt(m_socket, SOL_SOCKET, SO_ERROR, &error, &length) != 0) error = errno;
  if (error != 0) Throw("probe", error);
  // Zero bytes put nothing on the wire, yet the call fails when the connection can no longer be
  // written to.
  if (::send(m_socket, nullptr, 0, MSG_DONTWAIT | MSG_NOSIGNAL) < 0 && errno != EAGAIN) Throw("probe", errno);
}

void Socket::KeepAlive(int firstMilliseconds, int everyMilliseconds) {
  if (m_socket < 0) Throw("keep alive", ENOTCONN);
  Set(m_socket, SOL_SOCKET, SO_KEEPALIVE, 1);
  // The system counts in whole seconds and refuses 0: 2500 becomes 2, and 400 becomes 1.
  Set(m_socket, IPPROTO_TCP, TCP_KEEPIDLE, std::max(1, firstMilliseconds / 1000));
  Set(m_socket, IPPROTO_TCP, TCP_KEEPINTVL, std::max(1, everyMilliseconds / 1000));
}

// --- Listener

Listener::Listener(std::nullptr_t) : m_wake(NewWake()) {}

// Once the constructor it delegates to is done, the object counts as made: if anything below
// throws, the destructor still closes both descriptors.
Listener::Listener(int port, std::string_view address) : Listener(nullptr) {
  SystemAddress at(address, port);
  m_socket = NewSocket(at.family());
  Set(m_socket, SOL_SOCKET, SO_REUSEADDR, 1);
  if (::bind(m_socket, at.get(), at.length) != 0 || ::listen(m_socket, SOMAXCONN) != 0) {
    Throw("listen at " + std::string(address) + " port " + std::to_string(port), errno);
  }
  ::getsockname(m_socket, reinterpret_cast<sockaddr*>(&at.storage), &at.length);
  // For port 0 the system has chosen the number by now, so it is read back from the socket.
  m_port = ntohs(at.family() == AF_INET6 ? reinterpret_cast<sockaddr_in6*>(&at.storage)->sin6_port
                                         : reinterpret_cast<sockaddr_in*>(&at.storage)->sin_port);
}

Listener::~Listener() {
  if (m_socket >= 0) ::close(m_socket);
  ::close(m_wake);
}

std::shared_ptr<Socket> Listener::Accept() {
  // Made first, so that a failure to get its eventfd comes before a connection is taken.
  const auto connection = std::make_shared<Socket>();
  while (true) {
    pollfd both[2] = {{m_socket, POLLIN, 0}, {m_wake, POLLIN, 0}};
    if (::poll(both, 2, -1) < 0 && errno != EINTR) Throw("poll", errno);
    if (both[1].revents != 0) return nullptr;
    const int accepted = ::accept4(m_socket, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
    if (accepted >= 0) {
      connection->Adopt(accepted);
      return connection;
    }
    // The client may have gone again before it was accepted; that is no failure of the listener,
    // and the wait starts over.
    if (errno != EAGAIN && errno != EINTR && errno != ECONNABORTED) Throw("accept", errno);
  }
}

// Only wakes Accept, which returns null from then on. The port stays taken until the destructor.
void Listener::Close() { Wake(m_wake); }

}  // namespace engine
