/*
 * Runs the whole start of the game, from the Start scene to UIMain, against a real server inside
 * the test process. PreStart::GameLoadPercent is the thread through it: it grows in seventeenths,
 * and tests use it to wait for a step, to measure the pace or to explain a failure. Other tests
 * break or redirect steps with script hooks, take the server away and bring it back, or look at
 * the loading screen itself. In each case the address has to be set before the Start scene is
 * loaded. The last test stands apart and only reads version and channel strings.
 */
#include "boot/BetaModes.h"
#include "boot/BuildManagerS.h"
#include "boot/PreStart.h"
#include "boot/View_GameStartLoading.h"
#include "engine/device.h"
#include "engine/resources.h"
#include "engine/script/script.h"
#include "engine/testing.h"
#include "engine/widgets.h"
#include "net/session/AccountX.h"
#include "net/session/Ask.h"
#include "net/session/URL.h"
#include "net/transport/NetworkPeer.h"
#include "player/zq_UserInfo.h"
#include "server/client.h"
#include "tutorial/Tut_Switch.h"
#include "ui/mask/View_Masks.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/window/UISceneManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <map>

namespace game {
using ::testing::ElementsAre;
using ::testing::HasSubstr;

namespace {

// The scene's name alone is not enough: the loading view must be gone and touches free, or a test
// would go on while the start is still finishing.
bool HasArrived() { return Scene::active() == "UIMain" && !View_GameStartLoading::Instance && !View_Masks::IsLock(); }

// The whole start, from the first scene on, with a server in this process.
class Start : public ::testing::Test {
 protected:
  // The server is built first because its port is needed for the address below, and the scene is
  // loaded last because the start then uses that address.
  Start() : server(Files::NewTemporaryFolder(), SOURCE_DIR "/assets/Config/dataIn.json") {
    Resources::assets(SOURCE_DIR "/assets");
    URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(server.port()));
    Scene::Load("Start");
    drive::Frames(1);
  }
  server::RunningServer server;
};

TEST_F(Start, LeadsToTheMainScene) {
  ASSERT_TRUE(View_GameStartLoading::Instance && View_Masks::Instance);
  // The bar never goes back, and steps that wait for nothing follow one another in every second frame.
  // The one after a wait can be done in the very frame in which the wait ends.
  std::map<long, std::int64_t> advances;
  float shown = 0;
  const bool arrived = drive::Until([&] {
    // Progress times 17, rounded, is the number of the step, so 8/17 is stored under 8 despite the
    // inexact float. The frame is noted only when the value changes.
    if (PreStart::GameLoadPercent != shown) advances[std::lround(PreStart::GameLoadPercent * 17)] = Time::frame();
    EXPECT_GE(PreStart::GameLoadPercent, shown);
    shown = PreStart::GameLoadPercent;
    return HasArrived();
  });
  ASSERT_TRUE(arrived) << shown;
  EXPECT_EQ(1, shown);
  // Steps 8 to 10 must each come two frames after the one before. A step that was skipped has no
  // entry, and at() then throws and fails the test.
  for (long step = 8; step <= 10; ++step) EXPECT_EQ(2, advances.at(step) - advances.at(step - 1)) << step;

  EXPECT_GT(AccountX::UID(), 0);
  EXPECT_TRUE(PreStart::CanDailyVitStart && !Tut_Switch::sm_bFirstInGame);
  EXPECT_TRUE(UI_ViewPool::Find("UI_House"));
  EXPECT_EQ(1, Preferences::Int("UserInGame"));
  EXPECT_THAT(drive::Lines(LogKind::Error), ElementsAre());
}

// Also those to heartbeats: a slow line is no dead one.
TEST_F(Start, LetsThePlayerInThoughAllAnswersComeLate) {
  server::Order(server, "slow 12000");
  EXPECT_TRUE(drive::Until(HasArrived));
}

TEST_F(Start, GoesOnWithoutAStepThatFails) {
  Script script;
  // Each of the six steps is replaced by one that raises an error with its own name. Arriving
  // shows that a failed step is passed over, and the log line that a replacement did run.
  script.Run(R"(
    for _, step in ipairs {"WaitLogin", "_Load_Sound", "_Load_Water", "_LoadTutorial", "_LoadLesson", "GetFreeGift"} do
      hook("PreStart", step, function() error(step .. " is broken") end)
    end)",
             "faults");
  EXPECT_TRUE(drive::Until(HasArrived)) << PreStart::GameLoadPercent;
  EXPECT_TRUE(drive::Logged("_Load_Water is broken"));
}

TEST_F(Start, GoesOnWhereAScriptLeadsIt) {
  Script script;
  // The sound step hands _Account to _NextJudge instead of going its usual way, and WaitLogin
  // merely counts. A count of one means that the login is neither left out nor gone through twice.
  script.Run(R"(
    accounts = 0
    hook("PreStart", "_Load_Sound", function(self) self:_NextJudge(function() self:_Account() end) end)
    hook("PreStart", "WaitLogin", function() accounts = accounts + 1 end)
    function count() return accounts end)",
             "detour");
  EXPECT_TRUE(drive::Until(HasArrived)) << PreStart::GameLoadPercent;
  EXPECT_EQ(1, script.Call("count").value<int>());
}

TEST_F(Start, AddsTheManagersInTheirOrder) {
  ASSERT_TRUE(drive::Until([] { return PreStart::GameLoadPercent >= 4.0F / 17; }));
  std::vector<std::string> names;
  for (const Component* manager : PreStart::Instance->m_goEvt()->components()) names.push_back(ClassNameOf(*manager));
  // A missing name gives the size of the list, because find then returns the end. The last
  // comparison rules that out for HttpPayCtrl, and the chain of smaller positions rules it out for
  // the others.
  const auto at = [&names](const char* name) { return std::ranges::find(names, name) - names.begin(); };
  EXPECT_LT(at("ViewEffectCtrl"), at("AutoSaveValue"));
  EXPECT_LT(at("AutoSaveValue"), at("OtherBundle"));
  EXPECT_LT(at("OtherBundle"), at("ViewQueue"));
  EXPECT_LT(at("ViewQueue"), at("FaHuoXiTong"));
  EXPECT_LT(at("FaHuoXiTong"), at("HttpPayCtrl"));
  EXPECT_LT(at("HttpPayCtrl"), std::ssize(names));
}

TEST_F(Start, ShowsItsProgressOnABarThatOnlyMovesForward) {
  const Ref<View_GameStartLoading> screen = View_GameStartLoading::Instance;
  const Ref<Slider> bar = screen->node()->Below<Slider>();
  const Ref<Label> word = screen->node()->FindDeep("m_lblDesc")->Get<Label>();
  std::vector<float> values;
  // The second value is smaller and must leave the bar at 0.3, and 18/17 must stop at 1. The text
  // is emptied each time, so every call has to write it anew, even the one that does not move the
  // bar.
  for (const float fraction : {0.3F, 0.2F, 0.5F, 18 / 17.0F}) {
    word->text("");
    screen->UpdateProgress_GameLoad(fraction);
    values.push_back(bar->value());
    EXPECT_FALSE(word->text().empty());
  }
  EXPECT_THAT(values, ElementsAre(0.3F, 0.3F, 0.5F, 1.0F));
  screen->SetIDNew(47);
  EXPECT_EQ("id:AE", screen->node()->FindDeep("m_lblID")->Get<Label>()->text());
}

struct Shape : ::testing::WithParamInterface<std::pair<int, int>> {
  Shape() { drive::ScreenSize(GetParam().first, GetParam().second); }
};
// The order of the bases matters: Shape sets the screen's size before Start loads the first scene,
// so the layout is made for that size.
struct StartOnAnyScreen : Shape, Start {};
INSTANTIATE_TEST_SUITE_P(, StartOnAnyScreen, ::testing::Values(std::pair(540, 1200), std::pair(640, 960)));

TEST_P(StartOnAnyScreen, TellsTheVersion) {
  drive::Frames(2);
  const Ref<Node> version = View_GameStartLoading::Instance->node()->FindDeep("m_lblVersion");
  // Positions count from the middle of the screen, so half the height is its upper edge. With a
  // height of 1200 the label must be at 570, give or take 1.
  EXPECT_NEAR(30, Screen::height() / 2 - version->position().y, 1);
}

// The server goes away at some step and comes back.
class ServerThatGoes : public ::testing::Test {
 protected:
  ServerThatGoes() : folder(Files::NewTemporaryFolder()) { Resources::assets(SOURCE_DIR "/assets"); }
  void OpenServer() {
    // A server that is still there is destroyed before the new one is made. The folder stays the
    // same, so saved data survives, but the port can change and the address is set again.
    server.emplace(folder);
    URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(server->port()));
  }
  // A player answers what is asked.
  static bool AnswersPrompts() {
    const Ref<ViewTiny_CommonPrompt> prompt = ViewTiny_CommonPrompt::Instance;
    if (!prompt || !prompt->Running()) return false;
    drive::Run(0.5F);  // it pops up
    // The prompt is checked again because it can have gone during the half second.
    return prompt && drive::Tap(prompt->node()->FindDeep("m_btnA"));
  }

  std::string folder;
  std::optional<server::RunningServer> server;
};

// The parameter is the step at which the server goes away; 0 means that it is not there from the
// beginning.
struct BrokenStart : ServerThatGoes, ::testing::WithParamInterface<int> {};

TEST_P(BrokenStart, GoesOnWhenTheServerIsBack) {
  if (GetParam() > 0) {
    OpenServer();
  } else {
    URL::Use(ServerMode::Local, "127.0.0.1:1");
  }
  Scene::Load("Start");
  // Step 5, for example, waits for 5/17 or about 0.29. For 0 the condition holds at once.
  ASSERT_TRUE(drive::Until([] { return PreStart::GameLoadPercent >= static_cast<float>(GetParam()) / 17; }));
  server.reset();
  drive::Run(3);
  OpenServer();
  // The comma runs AnswersPrompts for its effect alone; only HasArrived decides when the wait
  // ends.
  EXPECT_TRUE(drive::Until([] { return AnswersPrompts(), HasArrived(); })) << PreStart::GameLoadPercent;
}

INSTANTIATE_TEST_SUITE_P(AtStep, BrokenStart, ::testing::Values(0, 2, 5, 8));

// The heartbeat notices it, and what is asked meanwhile gets its answer.
TEST_F(ServerThatGoes, IsFoundAgainWithoutAWordInTheGame) {
  OpenServer();
  Scene::Load("Start");
  ASSERT_TRUE(drive::Until(HasArrived));
  server.reset();
  drive::Run(2);
  OpenServer();
  // The loss has to be noticed first. Without this wait the next one could be satisfied by the old
  // connection.
  ASSERT_TRUE(drive::Until([] { return !NetLogin::Instance->IsKnown(); }));
  ASSERT_TRUE(drive::Until([] { return NetLogin::Instance->peer->Valid(); }));
  int music = -1;
  Ask<proto::ReqSetting, SettingInfo>({{"music", "0"}}, [&music](const SettingInfo& answer) { music = answer.Music; });
  // Also ends when a prompt appears, so that the check below fails at once and not after a long
  // wait. Since music starts at -1, a 0 can only come from the answer.
  EXPECT_TRUE(drive::Until([&] { return music == 0 || ViewTiny_CommonPrompt::Instance; }));
  EXPECT_FALSE(ViewTiny_CommonPrompt::Instance);
}

TEST(BuildInformation, ReadsTheVersionAndTheChannel) {
  const struct {
    const char *version, *channel;
    int inner, id;
  } cases[] = {{"1.2.3", "oppo", 10203, 90004}, {"2.10", "nearme.gamecenter", 21000, 90004},
               {"3", "OPPO", 30000, 100},       {"1.2.3.4", "match", 12345, 1039},
               {"1.x", "", 12345, 100},         {"", "appstore", 12345, 30001}};
  // Each part of a version has two digits: 1.2.3 gives 1 * 10000 + 2 * 100 + 3 = 10203, and
  // missing parts count as zero. Four parts or a letter give 12345. Channel names depend on case,
  // as OPPO does not get the id of oppo.
  for (const auto& each : cases) {
    BuildManagerS::InitConfig("", each.channel, each.version);
    EXPECT_EQ(each.inner, BuildManagerS::GetInnerVersion()) << each.version;
    EXPECT_EQ(each.id, BuildManagerS::GetChannelId()) << each.channel;
  }
}

}  // namespace
}  // namespace game
