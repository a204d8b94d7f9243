// The player's account at the social service, which is switched off in the game.
#include <gmock/gmock.h>

#include "core/zq_EventManager.h"
#include "engine/layout.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/testing.h"
#include "engine/web.h"
#include "net/session/AccountX.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "social/friends/SocialCtrl.h"

namespace game {
namespace {

// Plays the social service against a fake web that returns whatever `answer` holds, so changing
// that string changes the next reply. The player's save and UID are set first, because the login
// text is checked against them. Then friends are requested with four different replies, and a
// recommendation is read from JSON and written back.
TEST(SocialService, LetsThePlayerIn) {
  drive::Frames();
  Resources::assets(SOURCE_DIR "/assets");
  zq_UserInfo::Instance().LoadWithNet(SaveData());
  zq_UserInfo::LoadEnd = true;
  AccountX::UID(7);
  std::string asked, answer = R"({"UID":7,"JudgeState":1,"MyFriends":{"Friends":[{"PlayerInfo":{"Name":"Ann"}}]}})";
  drive::AnswerWeb([&](const drive::WebCall& call) -> std::optional<HttpAnswer> {
    // Other requests go through the same handler, so the filter keeps them from overwriting the
    // login text.
    if (call.text().starts_with("login=")) asked = call.text();
    return HttpAnswer{"", 200, Bytes(answer.begin(), answer.end())};
  });
  const std::string file = Files::NewTemporaryFolder() + "/service.xml";
  Files::Write(file, R"(<node component="GoUtilS SocialCtrl" Url_Other="http://social"/>)");
  // Nothing else starts the service: the login must go out within half a second of this copy.
  const Ref<Node> service = Layouts::ReadTemplate(file)->Copy();
  drive::Run(0.5F);
  EXPECT_THAT(asked, ::testing::StartsWith(R"(login={"UID":7,"PlayerInfo":{"UID":7,)"));
  EXPECT_TRUE(SocialCtrl::SocialOK);
  EXPECT_EQ("Ann", SocialCtrl::Instance->CacheRes->MyFriends->Friends.at(0)->PlayerInfo->Name);

  std::vector<int> results;
  const auto ask = [&](const char* text) {
    answer = text;
    SocialCtrl::GoGoGo("friends", {{{"1", 2}}}, [&results](int state) { results.push_back(state); });
    drive::Run(0.5F);
  };
  ask(R"({"UID":8,"JudgeState":1})");  // somebody else
  ask(R"({"UID":7,"JudgeState":5})");  // the player is told why
  ask("timeout");
  ask("");
  // Four replies give two results: those with the wrong UID and with JudgeState 5 never reach the
  // callback.
  EXPECT_THAT(results, ::testing::ElementsAre(SocialCtrl::TimedOut, SocialCtrl::Failed));

  const Ptr<RecommendsItemData> one = RecommendsItemData::Read(R"({"t1":9,"t2":"Ann","t4":12,"t5":true})");
  EXPECT_EQ(FriendRecommendApplyState::AlreadySend, one->applyState);
  // The input has no t3, yet it is written as an empty string in its place.
  EXPECT_EQ(R"({"t1":9,"t2":"Ann","t3":"","t4":12,"t5":true})", one->Text());
}

}  // namespace
}  // namespace game
