// What the server does by itself: pushes, letters and what it puts off, in a test's own time and over the real ports.
#include "server/Realm.h"

#include <gmock/gmock.h>

#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "net/transport/records/SocialRecords.h"
#include "server/Later.h"
#include "server/client.h"
#include "server/played.h"

namespace game {
namespace {

using ::testing::ElementsAre;

// Tries out what happens without a request from the player. A handler for things put off writes
// into this list what it was given and when that was due, and the tests move the clock to see it
// run, in a frame or at a login. Pushes are collected by a scripted Lines whose list of who is
// here the test changes between deliveries. The last test asks for the runs of an event that
// repeats. The list outlives a test, so it is cleared at the start of the one that uses it.
std::vector<std::string> done;

// Registered before the tests run, and found by its name. It notes the time at which the thing was
// due, not the time at which it is done.
const server::AtTime noting("test note", [](server::Request& request, const server::Due& due) {
  done.push_back(std::string(due.text) + due.time.Text(" HH:mm"));
  zq_MailData letter;
  letter.Title = std::string(due.text);
  letter.BaseItem1Id = "Ie_gold_01";
  letter.BaseItem1Count = 500;
  request.Mail(letter);
});

TEST_F(PlayedWindows, WhatIsPutOffIsDoneInTimeOrAtTheNextLogin) {
  done.clear();
  server::Request request(peer().realm, peer().player, ToolTime::SerTimeNewest);
  request.Later(noting, "soon", request.now.AddSeconds(1000));
  // The same handler and text replace what was waiting: 12:16:40 becomes 12:01.
  request.Later(noting, "soon", request.now.AddMinutes(1));  // moves it
  request.Later(noting, "tomorrow", request.now.AddDays(1));
  drive::Run(1);
  EXPECT_TRUE(done.empty());
  // It is 12:02 now, and the next frame does what was due at 12:01.
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddMinutes(2);
  drive::Run(0.2F);
  EXPECT_THAT(done, ElementsAre("soon 12:01"));
  ASSERT_EQ(1U, zq_GameData::m_dicMailData.size()) << "he is told of the letter at once";
  EXPECT_EQ(500, zq_GameData::m_dicMailData.at("1")->BaseItem1Count);

  // A silent peer no longer passes the time on to the realm, so three days go by and nothing is
  // done until the login.
  peer().isSilent = true;  // away
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddDays(3);
  drive::Run(0.2F);
  EXPECT_EQ(1U, done.size());
  LogIn();
  EXPECT_THAT(done, ElementsAre("soon 12:01", "tomorrow 12:00"));
  EXPECT_EQ(3U, save().MailInfo->size()) << "with the one that everybody gets";
}

}  // namespace
}  // namespace game

namespace game::server {
namespace {

// What one player does to another one who is away waits for his line, and a login makes it needless.
TEST(ServerPushes, FollowTheReplyAndWaitForALostLine) {
  Players players("");
  const Tables tables;
  Chance chance{1};
  Realm realm(players, tables, chance);
  struct : Lines {
    std::vector<int> here{10101};
    std::vector<std::string> told;
    std::vector<int> Here() const override { return here; }
    void Tell(int uid, const std::string& handler, const std::string& content) override {
      told.push_back(std::to_string(uid) + " " + handler + " " + content);
    }
  } lines;
  realm.lines = &lines;
  Request request(realm, players.Add(), {});
  Player& friendOfHis = players.Add();
  // One request can push to several players. The friend, 10102, isn't here, so his push is kept.
  request.For(friendOfHis).Push("A", "1");
  request.Push("B", "2");
  // Reaches only those who are here. The friend never gets this one, as the count of three at the
  // end shows.
  realm.PushToAll("C", "3");
  EXPECT_TRUE(lines.told.empty()) << "the reply comes first";
  realm.Deliver();
  EXPECT_THAT(lines.told, ElementsAre("10101 B 2", "10101 C 3"));
  lines.here.push_back(friendOfHis.UID);
  realm.Deliver();
  EXPECT_EQ("10102 A 1", lines.told.back());
  lines.here.pop_back();
  request.For(friendOfHis).Push("D", "4");
  // Drops what waits for him, so "D" doesn't come when his line is back.
  realm.Forget(friendOfHis.UID);
  lines.here.push_back(friendOfHis.UID);
  realm.Deliver();
  EXPECT_EQ(3U, lines.told.size());
}

TEST(Activities, ComeAgainAndAgain) {
  Activities events;
  const auto sale = Ptr<Activity>::New();
  sale->kind = CallBoardCSProtocal::BoxActivity;
  sale->start = "2024-03-01 00:00:00";
  sale->days = 3;
  sale->every = 14;
  events.Add(sale);
  const struct {
    DateTime now;
    const char* start;  // of the run that is on, or comes next
    bool isOn;
  } cases[] = {{{2024, 2, 1}, "2024-03-01", false},
               {{2024, 3, 1}, "2024-03-01", true},
               {{2024, 3, 4}, "2024-03-15", false},
               {{2024, 4, 13, 23}, "2024-04-12", true}};
  // Three days in every fourteen from 1 March: 1 to 3 March, 15 to 17 March, 29 to 31 March, 12 to
  // 14 April. So 4 March is already between two runs, and 13 April at 23:00 is inside one.
  for (const auto& [now, start, isOn] : cases) {
    const auto run = events.Next(CallBoardCSProtocal::BoxActivity, now);
    ASSERT_TRUE(run);
    EXPECT_EQ(start, run->start.Text("yyyy-MM-dd")) << now.Text();
    EXPECT_EQ(isOn, events.Running(CallBoardCSProtocal::BoxActivity, now).has_value()) << now.Text();
  }
  // The event was added as a pointer, so this changes the one that the list holds. Without a
  // repeat nothing comes after its only run.
  sale->every = 0;
  EXPECT_FALSE(events.Next(CallBoardCSProtocal::BoxActivity, {2024, 3, 4}));
}

}  // namespace
}  // namespace game::server
