#include "core/Debugger.h"
#include "engine/json.h"
#include "events/competitive/Race.h"
#include "net/session/CommonRes.h"
#include "net/transport/records/AccountRecords.h"
#include "social/FriendList.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;

namespace {

class Pushes : public UiScene {
 protected:
  Pushes() { Debugger::useLog = true; }
  static void Push(std::string name, std::optional<std::string> content) {
    CommonRes::Receive(ToJson(ResCommonData{std::move(name), std::move(content)}));
  }
};

TEST_F(Pushes, OnlyHandlersAreMadeByName) {
  for (const char* name : {"", "NoSuchClass", "NetLogin", "CommonRes", "ResCommonData"}) {
    drive::ForgetLines();
    Push(name, "{}");
    EXPECT_TRUE(drive::Logged("No handler for the push")) << name;
  }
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
  drive::Back();
  drive::Run(1);
  ASSERT_TRUE(prompt);
  Click(prompt->m_btnA);
  EXPECT_THAT(drive::Left(), ElementsAre("quit"));
}

}  // namespace
}  // namespace game
