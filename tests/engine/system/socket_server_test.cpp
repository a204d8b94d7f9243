/*
 * Runs one server with two echo services on a second thread while forty clients talk to it from
 * the test thread. The services' counts are written where the server runs, so they are read only
 * after that thread has been joined.
 */
#include "engine/system/socket_server.h"

#include <gtest/gtest.h>

#include <thread>

#include "engine/testing.h"

namespace game {
using namespace engine;
namespace {

// Sends back what it gets; "!" fails, and "." ends the connection after an answer.
struct Echo : Service {
  explicit Echo(SocketServer& server) : server(server) {}
  void Joined(int) override { ++joined; }
  void Received(int client, std::span<const std::uint8_t> bytes) override {
    // The exception ends this connection alone; its text goes to the log, and Left is not called.
    if (bytes[0] == '!') throw std::runtime_error("bad client");
    server.Send(client, bytes);
    // The answer sent just before still reaches the client, which then reads the end.
    if (bytes[0] == '.') server.Drop(client);
  }
  void Left(int client) override { left.push_back(client); }

  SocketServer& server;
  int joined = 0;
  std::vector<int> left;
};

TEST(SocketServers, ServeManyClientsAndOutliveBadOnes) {
  SocketServer server;
  Echo first(server), second(server);
  const int ports[] = {server.Listen(first), server.Listen(second)};
  std::thread thread([&] { server.Run(); });

  std::vector<std::unique_ptr<Socket>> clients;
  for (int i = 0; i < 40; ++i) {
    clients.push_back(std::make_unique<Socket>());
    // Even clients reach the first service and odd ones the second, 20 each.
    clients.back()->Connect({"127.0.0.1"}, ports[i % 2]);
  }
  Bytes answer(10);
  // Returns how many bytes came back; 0 means the server has closed the connection.
  const auto ask = [&](Socket& client, std::uint8_t question) {
    client.Send(Bytes{question});
    return client.Receive(answer);
  };
  for (std::size_t i = 0; i < clients.size(); ++i) {
    const auto question = static_cast<std::uint8_t>('A' + i);
    ASSERT_EQ(1U, ask(*clients[i], question));
    EXPECT_EQ(question, answer[0]);
  }
  EXPECT_EQ(0U, ask(*clients[0], '!'));
  EXPECT_EQ(1U, ask(*clients[2], '.'));
  EXPECT_EQ(0U, clients[2]->Receive(answer));
  clients[4].reset();
  EXPECT_EQ(1U, ask(*clients[6], 'z'));

  server.Stop();
  // The server may have stopped before it noticed that client 4 left, so the test then steps it by
  // hand until Left has been called.
  thread.join();
  while (first.left.empty()) server.Step();
  EXPECT_EQ(20, first.joined);
  EXPECT_EQ(20, second.joined);
  EXPECT_EQ(1U, first.left.size());  // those that were dropped did not leave
  EXPECT_TRUE(second.left.empty());
  EXPECT_TRUE(drive::Logged("server: bad client"));
}

}  // namespace
}  // namespace game
