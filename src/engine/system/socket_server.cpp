/*
 * Serves all clients from one thread: Step lists every descriptor anew, waits in poll, takes new
 * connections, then reads and writes for the clients to which something happened. Services are
 * called from inside Step and may use Send and Drop there, as neither takes a client out of
 * m_clients; that is left to Remove, at the end of the client's turn. A dropped client therefore
 * stays listed until its connection ends or fails.
 */
#include "engine/system/socket_server.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/resource.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <system_error>

#include "engine/log.h"

namespace engine {

namespace {

// A client that leaves more than this unread is dropped.
constexpr std::size_t MostUnsent = 256 << 20;

// Clients may not use up the numbers that files need.
std::size_t MostClients() {
  rlimit numbers{};
  ::getrlimit(RLIMIT_NOFILE, &numbers);
  // A limit of 1024 gives 768. Dividing first keeps an unlimited value, the highest number there
  // is, from overflowing.
  return numbers.rlim_cur / 4 * 3;
}

}  // namespace

SocketServer::SocketServer() : m_wake(::eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC)) {
  if (m_wake < 0) throw std::system_error(errno, std::generic_category(), "eventfd");
}

SocketServer::~SocketServer() {
  for (const auto& [number, client] : m_clients) ::close(client.socket);
  ::close(m_wake);
}

int SocketServer::Listen(Service& service, int port, std::string_view address) {
  m_ports.push_back({&service, std::make_unique<Listener>(port, address)});
  return m_ports.back().listener->port();
}

void SocketServer::Run() {
  while (!m_stopped) Step();
}

void SocketServer::Stop() {
  // Set before the wake, so that Run finds it when poll returns. The eventfd is never read, so a
  // Stop that comes first is not lost either.
  m_stopped = true;
  const std::uint64_t one = 1;
  [[maybe_unused]] const auto written = ::write(m_wake, &one, sizeof one);
}

void SocketServer::Step(int milliseconds) {
  std::vector<pollfd> all{{m_wake, POLLIN, 0}};
  for (const Port& port : m_ports) all.push_back({port.listener->m_socket, POLLIN, 0});
  // These must stand in the same order as the entries added below: with two ports, numbers[0]
  // belongs to all[3]. Clients that join during this step wait for the next one.
  const std::vector<int> numbers = m_clients.keys();
  for (const auto& [number, client] : m_clients) {
    // A socket with room is always writable; asking for POLLOUT with nothing to send would keep
    // poll from ever waiting.
    all.push_back({client.socket, static_cast<short>(client.out.empty() ? POLLIN : POLLIN | POLLOUT), 0});
  }
  if (::poll(all.data(), all.size(), milliseconds) <= 0) return;

  // Counted once, as a service may add a port from Joined, and the places in the list must still
  // fit.
  const std::size_t ports = m_ports.size();
  for (std::size_t i = 0; i < ports; ++i) {
    if (all[1 + i].revents != 0) Accept(m_ports[i]);
  }
  for (std::size_t i = 0; i < numbers.size(); ++i) {
    const int happened = all[1 + ports + i].revents;
    if (happened == 0) continue;
    // Errors and hang-ups also go to Read, where recv tells what they are.
    const bool lives = (happened & ~POLLOUT) == 0 || Read(numbers[i]);
    Client* client = m_clients.get(numbers[i]);
    if (client && (!lives || !Write(*client))) Remove(numbers[i]);
  }
}

void SocketServer::Accept(const Port& port) {
  // Copied out, since a Listen from within Joined could move m_ports and leave the reference
  // dangling.
  Service* const service = port.service;
  const int listener = port.listener->m_socket;
  const std::size_t most = MostClients();
  while (true) {
    const int socket = ::accept4(listener, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
    if (socket < 0) return;
    // Still accepted and closed at once: left in the queue, it would make every poll return
    // immediately.
    if (m_clients.size() >= most) {
      Log::Warning("server: there are too many clients");
      ::close(socket);
      continue;
    }
    const int on = 1;
    ::setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    const int number = ++m_last;
    m_clients.Add(number, {service, socket, {}, false});
    if (!Log::Guard("server", [&] { service->Joined(number); })) Drop(number);
  }
}

// False when nothing more will come.
bool SocketServer::Read(int number) {
  std::uint8_t bytes[65536];
  const Client& client = m_clients.at(number);
  const ssize_t count = ::recv(client.socket, bytes, sizeof bytes, 0);
  if (count < 0) return errno == EAGAIN || errno == EINTR;
  if (count == 0) return false;
  // Read and thrown away, only to notice when the other side ends.
  if (client.dropped) return true;
  const std::span<const std::uint8_t> received(bytes, static_cast<std::size_t>(count));
  if (!Log::Guard("server", [&] { client.service->Received(number, received); })) Drop(number);
  return true;
}

// False when the client takes nothing more.
bool SocketServer::Write(Client& client) {
  while (!client.out.empty()) {
    const ssize_t count = ::send(client.socket, client.out.data(), client.out.size(), MSG_NOSIGNAL);
    if (count < 0) return errno == EAGAIN || errno == EINTR;
    client.out.erase(client.out.begin(), client.out.begin() + count);
  }
  // The client's last bytes are still read: closing now could take back what it has not yet received.
  if (client.dropped) ::shutdown(client.socket, SHUT_WR);
  return true;
}

void SocketServer::Remove(int number) {
  // Taken out before Left is called, so a Send or Drop from there finds no client and does
  // nothing.
  const Client client = std::move(m_clients.at(number));
  m_clients.erase(number);
  ::close(client.socket);
  // Dropped clients are not reported: a service that calls Drop clears its own records, as
  // HttpService::Refuse does.
  if (!client.dropped) Log::Guard("server", [&] { client.service->Left(number); });
}

void SocketServer::Send(int number, std::span<const std::uint8_t> bytes) {
  Client* client = m_clients.get(number);
  if (!client || client->dropped) return;
  // If bytes are waiting already, Step writes these after them as soon as the socket has room.
  const bool isFirst = client->out.empty();
  // What waits never exceeds the limit, so the difference can't wrap below zero.
  if (bytes.size() > MostUnsent - client->out.size()) {
    Log::Warning("server: a client does not read what it is sent");
    return Drop(number);
  }
  client->out.insert(client->out.end(), bytes.begin(), bytes.end());
  // A failure shows at the next step.
  if (isFirst) Write(*client);
}

void SocketServer::Drop(int number) {
  Client* client = m_clients.get(number);
  if (!client || client->dropped) return;
  client->dropped = true;
  Write(*client);
}

}  // namespace engine
