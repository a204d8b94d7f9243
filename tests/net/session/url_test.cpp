/*
 * Checks which host, port and notice address URL gives for each server mode, first read from a
 * scene node and then set by hand. URL keeps its state in statics, so every case replaces what the
 * one before has left.
 */
#include "net/session/URL.h"

#include <gtest/gtest.h>

#include "engine/layout.h"
#include "engine/system/files.h"
#include "engine/testing.h"
#include "net/transport/records/AccountRecords.h"

namespace game {
namespace {

// Nothing stands between port and domain, so port 9 with a domain reads as "9game.example".
std::string Target() { return URL::ConnAddr() + ":" + std::to_string(URL::Port()) + URL::Domian(); }

TEST(Addresses, FollowTheModeOfTheScene) {
  struct Row {
    const char *mode, *target, *notices;
    bool byRoute;
  };
  // Each address attribute in the file below has its own value, so the expected text tells which
  // one was picked.
  const Row rows[] = {{"Local", "1.0.0.1:7668", "http://1.0.0.5:8206/recvNotice", false},
                      {"OnlineTest", "1.0.0.2:7668", "http://1.0.0.6:8206/recvNotice", false},
                      {"OnlineRealease", "1.0.0.3:8001", "http://1.0.0.6:8206/recvNotice", true},
                      {"OnlineGoogle", "1.0.0.4:7780", "http://1.0.0.4:8206/recvNotice", true}};
  const std::string folder = Files::NewTemporaryFolder();
  for (const Row& row : rows) {
    const std::string file = folder + "/" + row.mode + ".xml";
    Files::Write(file,
                 std::string(R"(<node component="URL" LOCAL_IP="1.0.0.1" TEST_IP="1.0.0.2" ROUTE_IP="1.0.0.3" )") +
                     R"(GOOGLE_IP="1.0.0.4" LOCAL_NOTICE_IP="1.0.0.5" NOTICE_IP="1.0.0.6" _serverMode=")" + row.mode +
                     "\"/>");
    const Ref<Node> node = Layouts::ReadTemplate(file)->Copy();
    EXPECT_EQ(row.target, Target());
    EXPECT_EQ(row.notices, URL::GetNoticeRecvUrl());
    EXPECT_EQ(row.byRoute, URL::IsOL());
    // Replaces the target for the moment; Init must bring back what the scene gave.
    URL::ReInitAddr({1, 9, "2.0.0.1", "", "", "game.example"});
    EXPECT_EQ("2.0.0.1:9game.example", Target());
    URL::Init();
    EXPECT_EQ(row.target, Target());
    DestroyNow(node);
  }
  Files::Delete(folder);
}

TEST(Addresses, CanBeGivenForARun) {
  // Refused are a missing host or port, port 0, one above 65535 and one with a letter behind its
  // digits.
  for (const char* wrong : {"", "7668", ":7668", "host", "host:", "host:0", "host:70000", "host:7x"}) {
    EXPECT_FALSE(URL::Use(ServerMode::Local, wrong)) << wrong;
  }
  EXPECT_TRUE(URL::Use(ServerMode::Local, "127.0.0.1:5"));
  EXPECT_EQ("127.0.0.1:5", Target());
  EXPECT_TRUE(URL::Use(ServerMode::OnlineRealease, "route.example:6"));
  // In this mode the given name becomes the domain and the address stays empty, hence the leading
  // colon.
  EXPECT_EQ(":6route.example", Target());
  EXPECT_TRUE(URL::IsOL());
}

}  // namespace
}  // namespace game
