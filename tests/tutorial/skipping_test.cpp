// The choice to be taught, and its present.
#include "tutorial/skipping.h"
#include "data/Equip.h"
#include "fishing/FishingScene.h"
#include "net/session/NetLogin.h"
#include "player/profile/SaveData_User.h"
#include "server/answered.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"

namespace game {
namespace {

// Also when the line loses the answer.
TEST_F(FishingScene, WhoHasTakenTheLessonsGetsTheirPresentOnce) {
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  // Eight baits to begin with: the present of 30 makes 38, and a second one would make 68.
  Files::Write(file, R"({"Base":{"Exp":300},"PlayData":{"CastingCnt":3,"CatchCnt":3,"MaxPlaceIdx":1},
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

  // Just the client's flag is put back, so it asks again although the present has been given. The
  // flag has to return to -1 with no reward view and no change of the count.
  zq_UserInfo::UserData()->m_nIsSkipTut = 0;
  KeepLessons();
  ASSERT_TRUE(drive::Until([] { return zq_UserInfo::UserData()->m_nIsSkipTut == -1; }));
  // Waits until no request is open, so that a late answer cannot change the count after the check.
  EXPECT_TRUE(drive::Until([] { return NetLogin::Instance->IsCalm(); }));
  EXPECT_TRUE(isOver());
  EXPECT_EQ(38, spinners());
}

struct LessonsPresent : server::Answered {
  LessonsPresent() : Answered({2024, 3, 7, 11}) {}
  // A bait the player does not own is not in the list and counts as 0.
  int Spinners() const {
    const auto owned = std::ranges::find(player.Data.HaveItems, "Bait_0002_01", &Equip::ID);
    return owned == player.Data.HaveItems.end() ? 0 : (*owned)->Count;
  }
};

// The flag decides at login: nothing before it is -1, 30 at the first login with -1, and no more
// at the next.
TEST_F(LessonsPresent, WaitsForWhoClosedTheGameBeforeItCame) {
  player.Data.PlayData.CatchCnt = 3;
  LogIn();
  EXPECT_EQ(0, Spinners());  // he has declined, or not chosen yet
  player.Data.PlayData.IsSkipTut = -1;
  LogIn();
  EXPECT_EQ(30, Spinners());
  LogIn();
  EXPECT_EQ(30, Spinners());
}

}  // namespace
}  // namespace game
