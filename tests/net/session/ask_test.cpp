/*
 * Plays through what becomes of a request when its answer is good, refused, unreadable, late or
 * missing, or when the line is cut. Most tests ask in one of four ways (Ask, AskSurely,
 * AskQuietly, AskPatiently), let time pass with drive::Run and post answers through the scripted
 * server. Callbacks append to a string or count, so one that comes twice or in the wrong order
 * shows. The lengths of the runs matter: an attempt is given up after about 6 seconds, and the
 * tests stop just before or after that.
 */
#include "net/session/Ask.h"

#include "core/MessageCenter.h"
#include "hub/settings/settings.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/AskQuietly.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EquipmentRecords.h"
#include "server/played.h"
#include "ui/mask/View_Masks.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::HasSubstr;

namespace {

struct Asking : PlayerWindows {
  std::string Outcome(const std::function<void()>& answer) {
    std::string outcome;
    Ask<proto::ReqNameModify, ResNameSure>(
        {{"name", "Angler"}}, [&outcome](const ResNameSure& reply) { outcome += "named " + reply.Name; },
        [&outcome](int state) { outcome += "failed " + std::to_string(state); });
    answer();
    // Longer than a request waits for its answer, so that silence has become a failure by now.
    drive::Run(8);
    return outcome;
  }
};

TEST_F(Asking, EndsInARecordOrAFailure) {
  const auto answer = [this](int state, const char* text) {
    return [=, this] { server->Answer<proto::ResNameModify>(state, text); };
  };
  EXPECT_EQ("named Angler", Outcome(answer(1, R"({"Name":"Angler"})")));
  EXPECT_EQ("failed -104", Outcome(answer(-104, "")));
  // State 1 alone isn't enough: a text that doesn't make the record counts as a failure with 0,
  // just like no answer at all.
  EXPECT_EQ("failed 0", Outcome(answer(1, "no record")));
  EXPECT_EQ("failed 0", Outcome([] {}));
}

TEST_F(Asking, TwiceAtOnceGetsBothAnswersInOrder) {
  std::string answers;
  for (const char* who : {"a", "b"}) {
    Ask<proto::ReqTut, std::string>({}, [&answers, who](const std::string& text) { answers += who + text; });
  }
  // Both requests are on their way before the first answer comes. The answers carry no name of
  // their own, so the order of asking is all that tells them apart.
  drive::Frames();
  server->Answer<proto::ResTut>(1, "1");
  server->Answer<proto::ResTut>(1, "2");
  drive::Frames(3);
  EXPECT_EQ("a1b2", answers);
}

// Whatever a request's constructor makes of them.
TEST_F(Asking, HandsOverWhatIsGiven) {
  const auto sent = [this](auto ask) {
    // The request leaves with the next frame, so its text can only be read after one.
    ask();
    drive::Frames();
    return server->last;
  };
  EXPECT_THAT(sent([] { Ask<proto::ReqSetting, SettingInfo>({{"music", "0"}}, {}); }),
              HasSubstr(R"("SubArg":{"music":"0"})"));
  EXPECT_THAT(sent([] { Ask<proto::ReqEquipItem, ResEquipItem>({{"EquipID", "Rod"}}, {}); }),
              HasSubstr(R"("MainArg":{"EquipID":"Rod"})"));
  EXPECT_THAT(sent([] { Ask<proto::ReqRefreshAllLive, std::string>({}, {}); }), HasSubstr(R"("MainArg":null)"));
  EXPECT_THAT(sent([] { Ask<proto::ReqHook, std::string>(5, {}); }), HasSubstr(R"("I":5)"));
}

TEST_F(Asking, ALateAnswerIsNotTheNextOnes) {
  std::string outcome;
  const auto ask = [&outcome](const char* who) {
    Ask<proto::ReqNamePrice, std::string>(
        {}, [&outcome, who](const std::string& text) { outcome += who + text; },
        [&outcome, who](int) { outcome += std::string(who) + " failed "; });
  };
  ask("a");
  // By now "a" has failed, but its place in the queue has to stay. If it were given up, the late
  // "1 " would go to "b" and "2" to nobody.
  drive::Run(7);
  ask("b");
  drive::Frames();
  server->Answer<proto::ResNamePrice>(1, "1 ");
  server->Answer<proto::ResNamePrice>(1, "2");
  drive::Frames(3);
  EXPECT_EQ("a failed a1 b2", outcome);
}

// It comes while the second attempt waits, which then stays without one. Nobody wants late ones of this kind otherwise.
TEST_F(Asking, SurelyIsOverWithALateAnswer) {
  // A late refusal has to end it just as a late success does.
  for (const int state : {1, -104}) {
    std::string outcome;
    AskSurely<proto::ReqTutTrial, std::string>(
        Arguments{}, [&outcome](const std::string& text) { outcome += text; },
        [&outcome](int refusal) { outcome += "failed " + std::to_string(refusal); });
    // The first attempt has run out and the second is waiting, which is why the session isn't calm
    // yet.
    drive::Run(7);
    EXPECT_FALSE(NetLogin::Instance->IsCalm());
    server->Answer<proto::ResTutTrial>(state, "1");
    // Long enough for the second attempt to run out as well, which must not be told as a failure.
    // The answer "2" after it must not be heard either.
    drive::Run(15);
    server->Answer<proto::ResTutTrial>(state, "2");
    drive::Frames(3);
    EXPECT_EQ(state == 1 ? "1" : "failed -104", outcome);
    EXPECT_TRUE(NetLogin::Instance->IsCalm());
  }
}

// The game takes in one message a frame, so it may do so when the line has gone.
TEST_F(Asking, SurelyIsOverWithAnAnswerFromBeforeTheLineWasCut) {
  std::string outcome;
  AskSurely<proto::ReqNamePrice, std::string>(Arguments{}, [&outcome](const std::string& text) { outcome += text; });
  // 5.9 and 0.3 make 6.2 seconds: the line goes while the first attempt still waits, and the
  // attempt runs out without it. The answer posted then must still count, and take the waiting
  // mask away.
  drive::Run(5.9F);
  server->valid = false;
  drive::Run(0.3F);
  server->Answer<proto::ResNamePrice>(1, "1");
  drive::Run(2);
  EXPECT_EQ("1", outcome);
  EXPECT_FALSE(View_Masks::IsShowWait());
}

// The player waits for it. If the next lines are cut too, it may be what ends them, and a question is the first to go.
TEST_F(Asking, WhatWentIntoALineThatIsCutIsAskedAgainOnTheNextOnes) {
  AskSurely<proto::ReqNamePrice, std::string>(Arguments{}, {});
  AskQuietly<proto::ReqRefreshAllLive, std::string>({});
  Ask<proto::ReqRewardMainQuest, std::string>({}, {});
  drive::Run(1);
  const auto onTheNextLine = [this] {
    // Throws away what was noted before and sets the seconds back, so that the list holds only
    // what this line brings, all at second 0.
    server->Taken();
    server->Happens<proto::PeerConnected>();
    drive::Frames();
    return server->Taken();
  };
  // On the first two new lines all three are asked again, in their old order and after the
  // greeting.
  for (int line = 0; line < 2; ++line) {
    EXPECT_THAT(onTheNextLine(), ElementsAre("Connection 0", "NamePrice 0", "RefreshAllLive 0", "RewardMainQuest 0"));
  }
  // The quiet question is now dropped after three sendings, the other two after four. The fourth
  // line thus carries the greeting alone.
  EXPECT_THAT(onTheNextLine(), ElementsAre("Connection 0", "NamePrice 0", "RewardMainQuest 0"));
  EXPECT_THAT(onTheNextLine(), ElementsAre("Connection 0"));
}

TEST_F(Asking, SurelyFailsWhenTheFirstAnswerCantBeReadAndTheSecondStaysAway) {
  int failures = 0;
  AskSurely<proto::ReqNamePrice, std::string>(Arguments{}, {}, [&failures](int) { ++failures; });
  drive::Run(1);
  server->AnswerText<proto::ResNamePrice>("unreadable");
  // The unreadable answer at second 1 starts the second attempt, and 8 more seconds let that one
  // run out. Both together may count as only one failure.
  drive::Run(8);
  EXPECT_EQ(1, failures);
  EXPECT_TRUE(NetLogin::Instance->IsCalm());
}

// The save isn't in doubt by it either.
TEST_F(Asking, QuietlyAndPatientlyAreOverWithALateAnswer) {
  std::string answers;
  const auto learn = [&answers](const std::string& text) { answers += text; };
  server->Taken();
  AskQuietly<proto::ReqRefreshAllLive, std::string>(learn);
  AskPatiently<proto::ReqLimitShopInfo, std::string>(learn);
  // After 6 seconds the patient one asks a second time and the quiet one doesn't, as the list at
  // the end shows. Neither has given up listening at 8.
  drive::Run(8);
  // The second round of answers finds nobody waiting, so " again" must not appear.
  for (const char* more : {"", " again"}) {
    server->Answer<proto::ResRefreshAllLive>(1, std::string("quietly") + more);
    server->Answer<proto::ResLimitShopInfo>(1, std::string(" patiently") + more);
    drive::Run(10);
  }
  EXPECT_EQ("quietly patiently", answers);
  EXPECT_THAT(server->Taken(), ElementsAre("RefreshAllLive 0", "LimitShopInfo 0", "LimitShopInfo 6"));
}

// Otherwise he reads of a lost connection while his reward comes.
TEST_F(Asking, SurelyTellsThePlayerOnlyOfTwoLostAnswers) {
  for (const bool hasLine : {true, false}) {
    server->valid = hasLine;
    AskSurely<proto::ReqNamePrice, std::string>(Arguments{}, {});
    const Ref<Node> catcher = View_Masks::Instance->node()->FindDeep("m_tmNetCollider");
    // Gathered over every frame, so that a single one without the catcher in its place, between
    // the attempts, would make it false.
    bool isBlocked = true;
    // Ends after the first attempt has run out but before the second has, so the player must not
    // have been told anything yet. The 6 seconds below complete the second.
    for (int frame = 0; frame < 390; ++frame) {
      drive::Frames();
      isBlocked &= catcher->localPosition().y == 0;
    }
    EXPECT_TRUE(isBlocked) << "between the two attempts, too";
    EXPECT_FALSE(Popups()->Find("UIReminder"));
    drive::Run(6);
    EXPECT_TRUE(Popups()->Find("UIReminder"));
    drive::Run(2);
  }
}

// The game then asks for the mails too, and some of these answers stay away.
TEST_F(PlayedWindows, ASlowServerTellsTheSaveOnlyOnce) {
  peer().losesOneIn = 1;
  int saves = 0;
  MessageCenter::AddMsgListener(MsgType::SaveAgain, [&saves] { ++saves; });
  for (int doubt = 1; doubt <= 5; ++doubt) {
    NetLogin::Doubt();
    // Time for the lost answers to be asked for again. The count must then be exactly that of the
    // doubts, so neither a repeated request nor the mails may announce a save of their own.
    drive::Run(15);
    EXPECT_EQ(doubt, saves);
  }
}

TEST_F(PlayedWindows, ASettingIsKeptByTheServer) {
  ASSERT_TRUE(Settings().m_bBgMusic);
  ZqUtil::ChangeBgMusic(false);
  // Three frames take the request to the server and its answer back. Both sides are then compared:
  // the game's own setting and the save that the server keeps.
  drive::Frames(3);
  EXPECT_FALSE(Settings().m_bBgMusic);
  EXPECT_EQ(0, save().SettingInfo->Music);
}

}  // namespace
}  // namespace game
