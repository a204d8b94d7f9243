/*
 * Stages failures of the connection by hand and checks which prompt the player gets, what its
 * button sets off and when the prompt goes away again. A test sets the static state of NetLogin
 * and ManageNetUI, lets some time run, and then reads or clicks the prompt through its shared
 * Instance. As that state outlives a test, the fixture sets it anew before each one.
 */
#include "net/session/ManageNetUI.h"

#include "boot/files/LoadConfig.h"
#include "net/session/NetLogin.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/stage.h"
#include "ui/window/TinyPanelMgr.h"

namespace game {
namespace {

using Prompt = ViewTiny_CommonPrompt;

class ConnectionPrompts : public UiScene {
 protected:
  ConnectionPrompts() {
    ManageNetUI::CanShowConnErrUI = true;
    NetLogin::NetErrAct = [this] { ++retries; };
  }
  // The handler holds this, so it must go with the fixture, or a later failure would count into an
  // object that is gone.
  ~ConnectionPrompts() override { NetLogin::NetErrAct = nullptr; }

  // As the session does in each frame.
  static void Fail(NetConnStage stage) {
    NetLogin::EConnStage = stage;
    ManageNetUI::ErrorPos = +stage;
    if (ManageNetUI::CanShowErrUI()) ManageNetUI::ShowErrUI();
    drive::Run(3);
  }
  // Empty text stands for no running prompt, which is what the Game row in the table below
  // expects.
  static std::string Code() {
    const Prompt::Self prompt = Prompt::Instance;
    return prompt && prompt->Running() ? prompt->m_lblError->text() : "";
  }

  int retries = 0;
};

TEST_F(ConnectionPrompts, EachStageHasItsCodeAndIsTriedAgain) {
  // The codes do not follow the order of the stages: Bind has 4, while RegistOL has 5 and Config
  // 6.
  const std::pair<NetConnStage, const char*> stages[] = {{NetConnStage::ConnectRoute, "(Error#1)"},
                                                         {NetConnStage::RouteServer, "(Error#2)"},
                                                         {NetConnStage::ConnectOL, "(Error#3)"},
                                                         {NetConnStage::RegistOL, "(Error#5)"},
                                                         {NetConnStage::Config, "(Error#6)"},
                                                         {NetConnStage::Bind, "(Error#4)"},
                                                         {NetConnStage::Game, ""}};
  for (const auto& [stage, code] : stages) {
    retries = 0;
    Fail(stage);
    EXPECT_EQ(code, Code()) << EnumName(stage);
    if (!*code) continue;
    EXPECT_FALSE(ManageNetUI::CanShowErrUI());  // not a second one
    Click(Prompt::Instance->m_btnA);
    EXPECT_EQ(1, retries) << EnumName(stage);
    EXPECT_TRUE(ManageNetUI::CanShowConnErrUI && ManageNetUI::ErrorPos == 0);
    drive::Run(1);
    EXPECT_FALSE(Prompt::Instance);
  }
}

TEST_F(ConnectionPrompts, ConnectionTakesAwayOnlyWhatTellsOfItsLoss) {
  Prompt::RepeatLoginTips("elsewhere");
  // A handle of its own, as Instance moves on to the newer prompt that Fail brings up.
  const Prompt::Self other = Prompt::Instance;
  drive::Run(1);
  Fail(NetConnStage::ConnectOL);
  const Prompt::Self shown = Prompt::Instance;
  EXPECT_NE(other, shown);
  ManageNetUI::ResetErrFlag();
  drive::Run(1);
  EXPECT_FALSE(shown);
  EXPECT_TRUE(other && other->Running());

  // One that is still to come does not come any more.
  ManageNetUI::ErrorPos = +NetConnStage::ConnectOL;
  ManageNetUI::ShowErrUI();
  ManageNetUI::ResetErrFlag();
  drive::Run(4);
  // The one left is the first prompt. The loss was shown and reset before a frame ran, so its
  // prompt must not have joined the queue.
  EXPECT_EQ(1, TinyPanelMgr::QueueSize());
}

TEST_F(ConnectionPrompts, RouteServerIsAskedAgain) {
  const auto answer = Ptr<ResAddr>::New();
  answer->State = 2;
  answer->R = "Maintenance until noon";
  bool asked = false;
  ManageNetUI::RouteErr([&asked] { asked = true; }, answer);
  drive::Run(1);
  EXPECT_EQ("Maintenance until noon", Prompt::Instance->m_lblContent->text());
  EXPECT_FALSE(ManageNetUI::CanShowConnErrUI);
  // The back key must not dismiss this prompt, since the request is repeated by its button alone;
  // hence the check that it still exists.
  drive::Back();
  drive::Run(1);
  ASSERT_TRUE(Prompt::Instance);
  Click(Prompt::Instance->m_btnA);
  EXPECT_TRUE(asked && ManageNetUI::CanShowConnErrUI);
}

TEST_F(ConnectionPrompts, ConfigurationIsMissedOnlyWhereItIsAwaited) {
  const Ref<LoadConfig> config = Node::New("Config")->Add<LoadConfig>();
  drive::Frames();
  // No ActOk is set yet, so nobody waits for the configuration: the error brings no prompt and
  // leaves the flag as it was.
  ManageNetUI::ConfigDataErr(-3, {});
  EXPECT_FALSE(Prompt::Instance);
  EXPECT_TRUE(ManageNetUI::CanShowConnErrUI);
  config->ActOk = [] {};
  int fetched = 0;
  ManageNetUI::ConfigDataErr(-3, [&fetched] { ++fetched; });
  drive::Run(1);
  EXPECT_EQ("获取数据出错，请重新获取  状态码：-3", Prompt::Instance->m_lblContent->text());
  Click(Prompt::Instance->m_btnA);
  EXPECT_EQ(1, fetched);
}

}  // namespace
}  // namespace game
