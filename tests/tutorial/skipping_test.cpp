// The choice to be taught, and its present.
#include "tutorial/skipping.h"
#include "data/Equip.h"
#include "fishing/FishingScene.h"
#include "net/session/NetLogin.h"
#include "player/profile/SaveData_User.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"

namespace game {
namespace {

// Also when the line loses the answer.
TEST_F(FishingScene, WhoHasTakenTheLessonsGetsTheirPresentOnce) {
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(file, R"({"Base":{"Exp":300},"PlayData":{"CastingCnt":3,"CatchCnt":3,"IsSkipTut":-1,"MaxPlaceIdx":1},
      "HaveItems":[{"ID":"Bait_0002_01","UpgLv":1,"Count":8}]})");
  server::Order(server, "player " + file);
  ASSERT_TRUE(Enter());
  const auto spinners = [] {
    const Ptr<Equip> owned = zq_UserInfo::Instance().GetStoredProp("Bait_0002_01");
    return owned ? owned->Count : 0;
  };
  server::Order(server, "once silent ReqIsSkipTut");
  KeepLessons();
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); }));
  drive::Run(1);
  drive::Picture("present");
  EXPECT_EQ(38, spinners());
  const auto isOver = [] { return !SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); };
  ASSERT_TRUE(drive::Until(isOver));
  drive::Run(1);  // the save is told again
  EXPECT_EQ(38, spinners());

  zq_UserInfo::UserData()->m_nIsSkipTut = 0;
  KeepLessons();
  ASSERT_TRUE(drive::Until([] { return zq_UserInfo::UserData()->m_nIsSkipTut == -1; }));
  EXPECT_TRUE(drive::Until([] { return NetLogin::Instance->IsCalm(); }));
  EXPECT_TRUE(isOver());
  EXPECT_EQ(38, spinners());
}

}  // namespace
}  // namespace game
