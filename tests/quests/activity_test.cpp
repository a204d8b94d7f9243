// Activity points and their chests, with a server in this process.
#include "engine/touch.h"
#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "hub/house/UI_HouseMenu.h"
#include "quests/activity/LiveBox.h"
#include "quests/activity/ViewTiny_Liveness.h"
#include "quests/liveness.h"
#include "ui/mask/View_Masks.h"
#include "ui/reward/BoxReward.h"

namespace game {
namespace {

TEST_F(StartedGame, ActivityPointsOpenChests) {
  // The day has 60 points with its chest of 20 already taken, the week 210 points with none taken.
  // That leaves two chests to collect.
  const std::string_view save = R"({"Base":{"Level":12,"Exp":8000,"Gold":50},"PlayData":{"CastingCnt":90,"CatchCnt":80,
    "CatchCntSTwo":9,"IsSkipTut":1,"MaxPlaceIdx":3},"Live":{"Date":"2024-03-07 08:00:00","LiveNum":60,"Load":1,"Daily":2,
    "Reward":{"20":-1}},"LiveWeek":{"Date":"2024-03-07 08:00:00","LiveNum":210,"Reward":{}}})";
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(file, Bytes(save.begin(), save.end()));
  server::Order(server, "player " + file);
  ASSERT_TRUE(Start());
  drive::Run(3);
  EXPECT_EQ(2, ZqUtil::ReceiveLiveReward());
  ASSERT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("btn_Liveness")));
  // Holds the function and not its result, so each call gives the window as it is then, or none.
  const auto window = SingleView<ViewTiny_Liveness>::Living;
  ASSERT_TRUE(drive::Until([&] { return window() && window()->Running() && !View_Masks::IsLock(); }));
  drive::Run(1);
  drive::Picture("activity");
  // Finds the button by row and position, counted from 0. Of the day's chests, 1 can be taken and
  // 2 is still closed.
  const auto chest = [&](const char* row, std::size_t i) {
    return window()->node()->FindDeep(row)->Child(i)->FindDeep("m_btn");
  };
  const Vec2 closed = Screen::ToPixels(drive::Place(chest("m_dayBoxes", 2)).units);
  // Press and release arrive without a frame between them, as with a very quick tap. It must still
  // count and show what the closed chest holds.
  Touch::Press(closed);
  Touch::Release(closed);  // within one frame
  drive::Run(1);
  EXPECT_EQ(1, window()->node()->Below<BoxReward>()->Get<Widget>()->alpha());
  drive::Picture("activity_inside");
  drive::Tap(chest("m_dayBoxes", 1));
  // The chest brings 1000 gold on top of the 50 in the save.
  EXPECT_TRUE(drive::Until([] { return zq_UserInfo::UserData()->m_nGold() == 1050; }));
  drive::Run(1.5F);
  drive::Picture("activity_taken");
  // One fewer than at the start: the chest just taken no longer counts.
  EXPECT_EQ(1, ZqUtil::ReceiveLiveReward());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
