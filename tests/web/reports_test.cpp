/*
 * Makes reports through GoUtilS and checks the exact text that goes out, when it goes, and what is
 * kept for later. The fixture puts the player and the clock into a known state and, unless a test
 * brings its own server, answers the web calls itself: bodies land in a list as they are sent, and
 * two fields decide the answer and the error that come back. A test opens the collecting node from
 * a small layout, reports something, lets frames or seconds pass and takes the list. Taking it
 * with Sent() empties it, so the next check starts afresh.
 */
#include <gmock/gmock.h>

#include "core/ToolTime.h"
#include "core/util/dates.h"
#include "engine/device.h"
#include "engine/frame.h"
#include "engine/layout.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/system/http_server.h"
#include "engine/testing.h"
#include "engine/web.h"
#include "net/session/AccountX.h"
#include "net/session/RegistOl.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "shop/store.h"
#include "web/DataColl.h"
#include "web/GameEntryRecords.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::HasSubstr;

namespace {

constexpr const char* Base = R"({"UID":7,"PayID":7,"Exp":0,"Level":1,"ChannelID":100,"ApkVer":0})";

class Reports : public ::testing::Test {
 protected:
  // The UID and the clock set here come back in Base and in the expected ClientTime, so they have
  // to be changed together.
  Reports() {
    drive::Frames();
    zq_UserInfo::Instance().LoadWithNet(SaveData());
    AccountX::UID(7);
    ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 12);
    // The answer is put together at the moment a call goes out. A test may therefore change the
    // answer or the error right after a report without touching the call already made. An empty
    // optional leaves the call without an answer.
    drive::AnswerWeb([this](const drive::WebCall& call) -> std::optional<HttpAnswer> {
      sent.push_back(call.text());
      if (isSilent) return {};
      return HttpAnswer{error, 200, Bytes(answer.begin(), answer.end())};
    });
  }
  // With the service's address, or without one.
  void Open(const std::string& main = "http://main", const std::string& others = "http://others") {
    // The first address fills both collecting attributes, the second one the third; empty strings
    // give a service without addresses.
    const std::string file = Files::NewTemporaryFolder() + "/service.xml";
    Files::Write(file, R"(<node component="GoUtilS RegistOl DataColl" Url_DataCollect=")" + main +
                           R"(" Url_DataCollectSub=")" + main + R"(" Url_Other=")" + others + "\"/>");
    // The node is a copy of the template, so it no longer needs the file. The whole temporary
    // folder goes: everything before the last slash.
    node = Layouts::ReadTemplate(file)->Copy();
    Files::Delete(file.substr(0, file.rfind('/')));
    drive::Frames();
  }
  std::vector<std::string> Sent() { return std::exchange(sent, {}); }

  Ref<Node> node;
  std::vector<std::string> sent;
  std::string answer = "ok", error;
  bool isSilent = false;
};

TEST_F(Reports, TravelAsTheirCodeAndJson) {
  std::vector<std::string> calls;
  HttpServer service([&calls](const HttpCall& call) {
    calls.push_back(call.method + " " + call.headers.value("content-type") + " " + call.headers.value("accept") + " " +
                    call.text());
    return HttpReply{200, "ok", "text/plain", ""};
  });
  // Without the fixture's answers the request travels over a real connection, so that the method
  // and the headers can be checked as well.
  drive::AnswerWeb(nullptr);
  Open(service.address());
  bool confirmed = false;
  GoUtilS::TrySend(
      {GoProtocol::dc, "evt", {R"({"Why":"é"})"}, [&](bool isDone, const GoSendArg::Result&) { confirmed = isDone; }});
  // Waits for the confirmation and not for a number of frames, since a real connection takes its
  // own time.
  ASSERT_TRUE(drive::Until([&] { return confirmed; }));
  EXPECT_THAT(calls, ElementsAre(R"(POST application/json application/json evt={"Why":"é"})"));
}

// Seven reports are made but five bodies arrive: Exp and Energy with a change of 0 send nothing
// here. The texts are compared whole, so the order of the JSON fields counts too.
TEST_F(Reports, CarryTheirValuesInOrder) {
  Open();
  const std::string head = std::string(R"({"PlayerBase":)") + Base, now = R"("ClientTime":"2024-03-07 12:00:00"})";
  GoUtilS::Gold(5, "shop_rod");
  GoUtilS::Evt("GoAqua");
  ZqUtil::RewardEvtEnterName = "ShopIcon";
  GoUtilS::RewardEvt("Yueka", "10-Show");
  GoUtilS::TutEvent("begin", 3, "0");
  GoUtilS::DebrisEvent({"Rod_1", 2, 3, 4, "why"});
  GoUtilS::Exp(0, "nothing");
  GoUtilS::Energy(0, "nothing");
  EXPECT_THAT(Sent(),
              ElementsAre("gold=" + head + R"(,"List":[{"NowGold":0,"ChangeGold":5,"Why":"shop_rod",)" + now + "]}",
                          "evt=" + head + R"(,"MainStage":"GoAqua","MainDesc":"",)" + now,
                          "rewardevt3=" + head +
                              R"(,"EnterName":"ShopIcon","MainStage":"Yueka","MainDesc":"10-Show","ProductId":""})",
                          "tutevent=" + head + R"(,"Stage":"begin","Step":3,"UserTime":"2000-01-01 00:00:00",)" + now,
                          "debris=" + head + R"(,"ID":"Rod_1","UpdLv":2,"Nowdb":3,"Changedb":4,"Why":"why",)" + now));
}

TEST_F(Reports, OfChangesAreKeptUntilTheyAreConfirmed) {
  Open();
  const auto changes = [this] {
    std::vector<std::string> result;
    for (const std::string& body : Sent()) {
      std::string reasons;
      // The searched text has seven characters, so at + 7 is the first letter of a reason. A body
      // that lists the reasons "shop" and "bait" becomes "sb".
      for (std::size_t at = body.find("\"Why\":\""); at != body.npos; at = body.find("\"Why\":\"", at + 1)) {
        reasons += body[at + 7];
      }
      result.push_back(reasons);
    }
    return result;
  };
  answer = "ok ";  // that is a refusal
  GoUtilS::Gold(1, "a");
  // This change waits because the first one is still unconfirmed. Its amount of 0 doesn't drop it
  // from the list.
  GoUtilS::Gold(0, "b");
  answer = "ok";
  EXPECT_THAT(changes(), ElementsAre("a"));
  // The refused change goes out again, now together with the one that waited behind it: first "a",
  // then "ab".
  drive::Frames(4);
  EXPECT_THAT(changes(), ElementsAre("ab"));
  GoUtilS::Gold(1, "c");
  drive::Frames(4);
  EXPECT_THAT(changes(), ElementsAre("c"));

  // While the service cannot be reached nothing goes out, and nothing is lost.
  error = "no way";
  GoUtilS::Energy(1, "d");
  drive::Frames(4);
  EXPECT_FALSE(GoUtilS::NETOK());
  for (int i = 0; i < 3; ++i) GoUtilS::Energy(1, "e");
  EXPECT_THAT(changes(), ElementsAre("d"));
  error = "";
  // Eleven seconds are enough for a probe to find the service again, and the probe is all that
  // goes out. The waiting changes leave with the next one, in the order in which they were made.
  drive::Run(11);
  EXPECT_TRUE(GoUtilS::NETOK());
  EXPECT_THAT(Sent(), ElementsAre("gettime=null"));
  GoUtilS::Energy(1, "f");
  EXPECT_THAT(changes(), ElementsAre("deeef"));
}

TEST_F(Reports, LookForALostServiceOnlyWhenOnline) {
  Open();
  error = "no way";
  GoUtilS::Evt("x");
  Device::network(Network::None);
  // With no network, forty seconds pass without a probe: the single body is the report itself.
  drive::Run(40);
  EXPECT_EQ(1U, Sent().size());
  Device::network(Network::Carrier);
  // The service still fails, so the probes go on. The range leaves room for the moment at which
  // their interval begins.
  drive::Run(21);
  EXPECT_THAT(sent.size(), ::testing::AllOf(::testing::Ge(3U), ::testing::Le(5U)));
}

TEST_F(Reports, WithoutAnAddressFailAtOnceAndBlameNobody) {
  Open("", "");
  int failures = 0;
  const auto count = [&failures](bool isDone, const GoSendArg::Result&) { failures += isDone ? 0 : 1; };
  for (const GoProtocol channel : {GoProtocol::reg, GoProtocol::giftInfo, GoProtocol::dc}) {
    GoUtilS::TrySend({channel, "x", {}, count});
  }
  // No frame has run since the calls, so each callback came during TrySend itself.
  EXPECT_EQ(3, failures);
  EXPECT_TRUE(GoUtilS::NETOK());
  DestroyNow(node);
  // Even with the node gone the callback hears of the failure, so a caller that waits for it isn't
  // left hanging.
  GoUtilS::TrySend({GoProtocol::dc, "x", {}, count});
  GoUtilS::Gold(1, "nobody collects");
  EXPECT_EQ(4, failures);
  EXPECT_THAT(sent, ElementsAre());
}

TEST_F(Reports, OfFaultsGoToBothAddressesWithoutSecrets) {
  Open();
  // The masking reaches into JSON that is embedded in the text: the key stays, its value becomes
  // three stars, and the quotes are escaped afterwards for the outer JSON.
  GoUtilS::ExEvent(R"(broken {"Account":"me"})");
  ASSERT_EQ(2U, sent.size());
  EXPECT_EQ(sent[0], sent[1]);
  EXPECT_THAT(sent[0], HasSubstr(R"("ExWhy":"broken {\"Account\":\"***\"}")"));
  EXPECT_THAT(sent[0], HasSubstr(R"("Ext":null})"));
}

TEST_F(Reports, TellTheServicesTime) {
  Open();
  std::vector<std::string> times;
  const auto ask = [&times] {
    GoUtilS::TryServerTime([&times](const std::string& time) { times.push_back(time); });
    drive::Frames(3);
  };
  // The fraction of the second is cut off before the callback sees the time.
  answer = "2024-05-06 07:08:09.123";
  ask();
  answer = "2024-05-06 07:08:10";
  ask();
  EXPECT_EQ(2U, Sent().size());  // only the answer to a probe is kept
  EXPECT_EQ("2024/05/06", ZqUtil::strServerDateTime());
  error = "gone";
  // A failure is told as an empty string, so the callback runs in this case too.
  ask();
  EXPECT_THAT(times, ElementsAre("2024-05-06 07:08:09", "2024-05-06 07:08:10", ""));

  error = "";
  drive::Run(11);
  ASSERT_TRUE(GoUtilS::NETOK());
  // Clears away the probe that found the service again. Its kept answer serves one of the next two
  // questions, so both are answered at the cost of one request, which makes five times in all.
  Sent();
  ask();
  ask();
  EXPECT_EQ(1U, Sent().size());
  EXPECT_EQ(5U, times.size());
}

TEST_F(Reports, OfRoundsOutliveTheRun) {
  const std::string path = zq_UserInfo::SaveRootPath() + "log_fr.json";
  Open();
  error = "no way";
  FightingResult round;
  round.FishID = "first";
  GoUtilS::FightingResult(round);
  drive::Frames(4);
  // Quitting writes the round that could not be delivered to the file.
  Frame::Quit();
  EXPECT_TRUE(Files::Exists(path));
  DestroyNow(node);

  error = "";
  Open();
  // Opening takes the rounds over and deletes the file, so the same round can't be loaded twice.
  EXPECT_FALSE(Files::Exists(path));
  Sent();
  round.FishID = "second";
  GoUtilS::FightingResult(round);
  EXPECT_THAT(Sent(), ElementsAre(::testing::ContainsRegex("^fr=.*\"first\".*\"second\"")));
}

TEST_F(Reports, OfTheEndNeedNoRound) {
  Open();
  // 61 seconds are reported as two minutes: the minute that has begun counts too.
  drive::Run(61);
  Frame::Quit();
  EXPECT_FALSE(Files::Exists(zq_UserInfo::SaveRootPath() + "log_fr.json"));
  EXPECT_THAT(Sent(), ElementsAre(HasSubstr(R"("OnlineMinutes":2,)")));
}

TEST_F(Reports, OfOldRoundsAreDroppedWhenBrokenOrTooMany) {
  const std::string path = zq_UserInfo::SaveRootPath() + "log_fr.json";
  // The list gets 101 rounds, one written here and 100 from the loop.
  std::string many = R"({"PlayerBase":null,"List":[{})";
  for (int i = 0; i < 100; ++i) many += ",{}";
  for (const std::string& text : {std::string("{"), many + "]}"}) {
    Files::Write(path, text);
    Open();
    EXPECT_FALSE(Files::Exists(path));
    GoUtilS::FightingResult({});
    EXPECT_THAT(Sent(), ElementsAre(HasSubstr(R"("List":[{"Cast":0,)")));
    DestroyNow(node);
  }
}

TEST_F(Reports, OfGatheredFaultsGoOutTogether) {
  Open();
  zq_UserInfo::LoadEnd = false;
  GoUtilS::ExData("early");
  // Faults from before LoadEnd get a report of their own, while the two after it share one, each
  // ended by a line break. So three faults make two reports.
  zq_UserInfo::LoadEnd = true;
  GoUtilS::ExData("late");
  GoUtilS::ExData("later");
  GoUtilS::CheckSaveExData();
  GoUtilS::CheckSaveExData();
  EXPECT_THAT(Sent(), ElementsAre(HasSubstr(R"("ExWhy":"early\n",)"), HasSubstr(R"("ExWhy":"late\nlater\n",)")));
}

TEST_F(Reports, ReadTheRankingOfTitles) {
  Open();
  struct Row {
    const char *answer, *read;
  };
  // An underscore parts the player's own score from the rank, and a comma ends this pair. Stars
  // part the listed players and # the fields of each: "2#h#g#n#9.5#1" is read as ID 2, name n,
  // score 9.5 and rank 1, while "1" is a player with nothing but an ID. Without the own pair the
  // score is "0.00" and the rank -1.
  const Row rows[] = {{R"("12.5_3,1*2#h#g#n#9.5#1")", "12.5 3: 1, 2n9.5=1"},
                      {R"("2#h#g#n#9.5#1")", "0.00 -1: 2n9.5=1"},
                      {"noneUser", "none"},
                      {"no marks", "none"}};
  for (const Row& row : rows) {
    answer = row.answer;
    // Stays "none" when the callback gets no ranking, which is what the last two rows expect.
    std::string read = "none";
    GoUtilS::Instance->TrySendGameEntryGetAll(
        [&read](const Ptr<DataGameEntryWithMe>& ranking) {
          if (!ranking) return;
          read = ranking->MyScore + " " + std::to_string(ranking->MyRankScore) + ":";
          for (const DataGameEntryRes& player : ranking->ResUserInfo) {
            if (!read.ends_with(':')) read += ",";
            read += " " + player.UserID + player.UserName + player.UserScore;
            if (player.UserRankScore != 0) read += "=" + std::to_string(player.UserRankScore);
          }
        },
        1, true, false);
    drive::Frames(3);
    EXPECT_EQ(row.read, read) << row.answer;
  }
  // The list isn't emptied between the rows, so this is the request of the first one. The
  // arguments 1, true and false appear as ListLimitMin, IsToday and IsGoScene, and the UID travels
  // as a string.
  EXPECT_EQ(R"(getTitle={"ListLimitMin":1,"GameName":"RuvOdi","IsToday":true,"UserID":"7","IsGoScene":false})",
            sent[0]);
}

}  // namespace
}  // namespace game
