/*
 * Feeds server pushes, each a handler's name with a text as content, to the game and checks what
 * they change. The first tests hand them straight to CommonRes::Receive without a socket. The
 * later ones start the game against a local server and also cover a login from a second client and
 * a second start in one process. Handlers leave their effect in static flags, instances and player
 * data, so the checks read those.
 */
#include "core/Debugger.h"
#include "core/MessageCenter.h"
#include "core/ToolTime.h"
#include "engine/json.h"
#include "events/competitive/Race.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"
#include "fishing/FishingScene.h"
#include "net/session/CommonRes.h"
#include "net/session/NetLogin.h"
#include "net/session/RegistOl.h"
#include "net/transport/records/AccountRecords.h"
#include "player/profile/SaveData_User.h"
#include "social/FriendList.h"
#include "social/FriendSave.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;

namespace {

class Pushes : public UiScene {
 protected:
  Pushes() { Debugger::useLog = true; }
  // Missing content (nullopt) and empty content stay different: LogoutAccount shows its prompt
  // only for the second.
  static void Push(std::string name, std::optional<std::string> content) {
    CommonRes::Receive(ToJson(ResCommonData{std::move(name), std::move(content)}));
  }
};

TEST_F(Pushes, OnlyHandlersAreMadeByName) {
  // NetLogin and CommonRes are real classes but handle no push, so their names must be turned down
  // like an unknown one. The log is emptied in each round, or the line for one name would satisfy
  // the check for the next.
  for (const char* name : {"", "NoSuchClass", "NetLogin", "CommonRes", "ResCommonData"}) {
    drive::ForgetLines();
    Push(name, "{}");
    EXPECT_TRUE(drive::Logged("No handler for the push")) << name;
  }
  // Neither text may throw out of Receive or set a flag; the two states below then raise one flag
  // each.
  CommonRes::Receive("no JSON");
  Push("Mainten", "nor this");  // fails inside the handler
  EXPECT_FALSE(FriendList::IsMaintain || Race::IsMaintain);
  Push("Mainten", R"({"S":-991})");
  EXPECT_TRUE(FriendList::IsMaintain);
  Push("Mainten", R"({"S":-990})");
  EXPECT_TRUE(Race::IsMaintain);
}

TEST_F(Pushes, AccountUsedElsewhereEndsTheGame) {
  Push("LogoutAccount", std::nullopt);
  EXPECT_FALSE(ViewTiny_CommonPrompt::Instance);
  Push("LogoutAccount", "");
  drive::Run(1);
  const ViewTiny_CommonPrompt::Self prompt = ViewTiny_CommonPrompt::Instance;
  ASSERT_TRUE(prompt);
  // The back key must leave the prompt standing; its button is what ends the game.
  drive::Back();
  drive::Run(1);
  ASSERT_TRUE(prompt);
  Click(prompt->m_btnA);
  EXPECT_THAT(drive::Left(), ElementsAre("quit"));
}

// While the notice stands an answer may be missing, or the line break.
TEST_F(StartedGame, LeavesThePlayerToTheOtherDevice) {
  ASSERT_TRUE(Start());
  server::PlainClient other(server.port());
  other.LogIn({zq_UserInfo::UserData()->m_iUID, 0, RegistOl::Get_RegInfo()});
  ASSERT_TRUE(drive::Until([] { return ViewTiny_CommonPrompt::Instance != nullptr; }));
  // Even in doubt about its login, the game must not log in again while the notice stands, or the
  // other client's next call would no longer be answered with OK.
  NetLogin::Doubt();
  drive::Run(1);
  EXPECT_EQ(+StateUnit::OK, other.Call(requests::ReqNamePrice).Msg->State);
  server::Order(server, "once close ReqHeartBeat");
  ASSERT_TRUE(drive::Until([] { return !NetLogin::Instance->IsKnown(); }));
  drive::Run(10);  // the heartbeat misses its answers
  EXPECT_EQ(+StateUnit::OK, other.Call(requests::ReqNamePrice).Msg->State);
}

// The server tells him what others do as soon as it knows him; the game has his save some steps later.
TEST_F(StartedGame, TakesAFriendsGiftThatComesBeforeTheSave) {
  Resources::assets(SOURCE_DIR "/assets");
  URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(server.port()));
  Scene::Load("Start");
  ASSERT_TRUE(drive::Until([] { return NetLogin::IsLogin() && !zq_UserInfo::LoadEnd; }));
  server::Order(server, R"(push PushFriendEnergy {"UID":7,"EndTime":"2099-01-01 00:00:00"})");
  std::this_thread::sleep_for(std::chrono::milliseconds(100));  // on its way
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
  const auto& gifts = zq_UserInfo::UserData()->ListEnergyRecv;
  // Exactly one: the gift is neither lost when the save is loaded nor entered twice.
  EXPECT_EQ(1, std::ranges::count(gifts, 7, [](const Ptr<FriendEnergy>& gift) { return gift->UID; }));
}

// What is kept for the whole class of a thing would belong to the player before.
TEST_F(StartedGame, BeginsAnewInTheSameProcess) {
  ASSERT_TRUE(Start());
  const int level = zq_UserInfo::UserData()->m_nLevel();
  const server::RunningServer other(Files::NewTemporaryFolder(), SOURCE_DIR "/assets/Config/dataIn.json");
  server::Order(other, "player " SOURCE_DIR "/tests/server/hero.json");
  ASSERT_TRUE(Start(other.port()));
  EXPECT_LT(level, zq_UserInfo::UserData()->m_nLevel());

  const auto event = Ptr<ActivityItemData>::New();
  event->returnenum = +CallBoardCSProtocal::LuckyWheel;
  // Two seconds ahead, so that the start falls within the five seconds run below.
  event->starttime = ToolTime::SerTimeNewest.AddSeconds(2);
  event->overtime = event->starttime.AddDays(1);
  event->ShowLevel_Max = event->Participatelevel_Max = 100;
  Commondata_Act::NewActivityData = {event};
  ActivityDataManager::InitActData();
  // Static, because the listener captures nothing and is not removed when the test ends.
  static int news = 0;
  MessageCenter::AddMsgListener(MsgType::GetData, [] { ++news; });
  drive::Run(5);
  EXPECT_LT(0, news) << "an event has begun";
}

}  // namespace
}  // namespace game
