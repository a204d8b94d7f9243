/*
 * Checks blocking sockets over the local machine: large transfers, waits that are ended from
 * outside, time limits, failures and addresses. Pair gives most tests two connected ends, and
 * ErrorOf turns a thrown system error into a code that can be compared. Calls that would block the
 * test run on threads of their own.
 */
#include "engine/system/socket.h"

#include <gtest/gtest.h>

#include <future>
#include <numeric>
#include <system_error>
#include <thread>

#include "engine/values.h"

namespace game {
using namespace engine;
namespace {

// Without an exception the result is std::errc(), which stands for success. Exceptions that are no
// system_error pass through.
template <class F>
std::errc ErrorOf(F action) {
  try {
    action();
  } catch (const std::system_error& failure) {
    return static_cast<std::errc>(failure.code().value());
  }
  return {};
}

// Port 0 lets the system choose a free one. Connecting before Accept works on one thread because
// the listening socket queues the connection. The address must be numeric, as the result of Parse
// is used unchecked.
struct Pair {
  explicit Pair(std::string_view address = "127.0.0.1") : listener(0, address) {
    client->Connect(*Address::Parse(address), listener.port());
    server = listener.Accept();
  }
  Listener listener;
  std::shared_ptr<Socket> client = std::make_shared<Socket>(), server;
};

// Ends when Receive returns 0, so the other side has to close first.
Bytes ReceiveAll(Socket& socket) {
  Bytes result, piece(8192);
  while (const std::size_t count = socket.Receive(piece)) {
    result.insert(result.end(), piece.begin(), piece.begin() + static_cast<long>(count));
  }
  return result;
}

TEST(Sockets, CarryMoreThanTheSystemBuffers) {
  for (const char* address : {"127.0.0.1", "::1"}) {
    Pair pair(address);
    // These 20 MiB do not fit the system buffers, so Send waits for the reader and needs its own
    // thread.
    Bytes sent(20 << 20);
    std::iota(sent.begin(), sent.end(), 0);
    std::thread sender([&] {
      pair.client->Send(sent);
      pair.client->Close();
    });
    EXPECT_TRUE(ReceiveAll(*pair.server) == sent);
    sender.join();
    // Reading the end of the data does not disconnect this side; only the one that closed is.
    EXPECT_TRUE(pair.server->connected());
    EXPECT_FALSE(pair.client->connected());
  }
}

TEST(Sockets, ClosingWakesWhoWaits) {
  Pair quiet, full;
  // Nothing makes sure that the calls are waiting before the sockets close; the result has to be
  // the same either way.
  auto receiving = std::async(std::launch::async, [&] {
    Bytes bytes(10);
    return ErrorOf([&] { quiet.client->Receive(bytes); });
  });
  auto sending = std::async(std::launch::async, [&] {
    // Nobody reads the other end, so Send fills the buffers and then waits.
    const Bytes bytes(50 << 20);
    return ErrorOf([&] { full.client->Send(bytes); });
  });
  auto accepting = std::async(std::launch::async, [&] { return quiet.listener.Accept(); });
  quiet.client->Close();
  full.client->Close();
  quiet.listener.Close();
  EXPECT_EQ(std::errc::operation_canceled, receiving.get());
  EXPECT_EQ(std::errc::operation_canceled, sending.get());
  // A closed listener returns null instead of throwing.
  EXPECT_EQ(nullptr, accepting.get());

  Socket closed;
  closed.Close();
  EXPECT_EQ(std::errc::operation_canceled, ErrorOf([&] { closed.Connect({"127.0.0.1"}, quiet.listener.port()); }));
}

TEST(Sockets, DropWhatIsUnsentWhenAsked) {
  for (const bool drops : {false, true}) {
    Pair pair;
    pair.client->timeLimit(50);
    EXPECT_EQ(std::errc::timed_out, ErrorOf([&] { pair.client->Send(Bytes(50 << 20)); }));
    if (drops) pair.client->DropUnsent();
    pair.client->Close();
    pair.client.reset();
    // A plain close lets the reader take what was already handed to the system and then see a
    // normal end; dropping the rest resets the connection.
    EXPECT_EQ(drops ? std::errc::connection_reset : std::errc(), ErrorOf([&] { ReceiveAll(*pair.server); }));
  }
}

TEST(Sockets, FailuresAreTold) {
  int free = 0;
  {
    Listener listener;
    // The port is free again after this block, so connecting to it below is refused.
    free = listener.port();
    EXPECT_EQ(std::errc::address_in_use, ErrorOf([&] { Listener again(free); }));
  }
  Socket refused;
  EXPECT_EQ(std::errc::connection_refused, ErrorOf([&] { refused.Connect({"127.0.0.1"}, free); }));
  EXPECT_FALSE(refused.connected());
  EXPECT_EQ(std::errc::invalid_argument, ErrorOf([&] { Socket().Connect({"no address"}, free); }));
  // Ports end at 65535.
  EXPECT_EQ(std::errc::invalid_argument, ErrorOf([&] { Socket().Connect({"127.0.0.1"}, 70000); }));
  EXPECT_EQ(std::errc::not_connected, ErrorOf([&] { Socket().Send(Bytes(1)); }));

  // The other side has gone: first writes may still go out, then they fail without ending the program.
  Pair pair;
  pair.client->Probe();
  pair.server.reset();
  const Bytes bytes(1 << 20);
  // The loop has no other way out than the exception from Send.
  const std::errc error = ErrorOf([&] {
    while (true) pair.client->Send(bytes);
  });
  EXPECT_TRUE(error == std::errc::broken_pipe || error == std::errc::connection_reset);
  EXPECT_FALSE(pair.client->connected());
}

TEST(Sockets, AddressesAreReadAndLookedUp) {
  // Different spellings of an address become one short form; the flag is true for IPv6.
  EXPECT_EQ((Address{"::1", true}), Address::Parse("0:0::0001"));
  EXPECT_EQ((Address{"10.0.0.7", false}), Address::Parse("10.0.0.7"));
  // Parse reads numeric addresses only, so even localhost gives nothing; names are for LookUp,
  // which throws when it finds none.
  for (const char* text : {"", "localhost", "10.0.0", "10.0.0.256", "1::2::3"}) EXPECT_FALSE(Address::Parse(text));
  const std::vector<Address> found = Address::LookUp("localhost");
  ASSERT_FALSE(found.empty());
  // Which of the two comes first depends on the system.
  EXPECT_TRUE(found[0].text == "127.0.0.1" || found[0].text == "::1");
  EXPECT_THROW(Address::LookUp("no such name"), std::runtime_error);
}

}  // namespace
}  // namespace game
