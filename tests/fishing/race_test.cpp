// A race at the water: the lesson against robots, which needs no other players.
#include "events/competitive/Race.h"
#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "events/competitive/RaceRankItem.h"
#include "events/competitive/ViewInner_InGameRaces.h"
#include "events/competitive/ViewTiny_RaceTime.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/QuickRound.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"

namespace game {
namespace {

TEST_F(QuickRound, ARaceShowsItsBoard) {
  ASSERT_TRUE(Start());
  const DateTime end = ToolTime::SerTimeNewest.AddMinutes(5);
  RaceInfoDetail lesson;
  lesson.RaceID = 1;
  lesson.Type = RaceType::INTEGRATION;
  lesson.TimeEnd = end;
  Race::Begin(lesson);
  Race::DateTimeMyEnd = end;  // as soon as the lesson has begun
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  drive::Run(2);
  drive::Picture("race");
  const Ref<ViewInner_InGameRaces> board = SingleView<ViewInner_InGameRaces>::Living();
  ASSERT_TRUE(board);
  const auto part = [&board](const char* name) { return board->node()->FindDeep(name); };
  EXPECT_EQ("0", part("m_lblMaxCur")->Get<Label>()->text());
  EXPECT_TRUE(drive::Tap(part("m_btnOpen")));
  drive::Run(1);
  drive::Picture("race list");
  EXPECT_EQ(5U, part("m_tmBoard")->AllBelow<RaceRankItem>().size());
  EXPECT_TRUE(drive::Tap(part("m_btnClose")));
  drive::Run(1);

  ASSERT_TRUE(Land());
  drive::Run(8);
  PutAwayTheDrop();
  drive::Picture("race catch");
  EXPECT_TRUE(drive::Tap(IViewInGame_Success::Current()->node()->Below<CatchCard>(Node::Inactive)->m_btnSell->node()));
  EXPECT_TRUE(drive::Until([] { return IsReady(); }));
  drive::Run(3);
  drive::Picture("race after");
  EXPECT_GT(board->_newWeight, 0);
  EXPECT_EQ(RaceRankItem::ScoreText(board->_newWeight), part("m_lblMaxCur")->Get<Label>()->text());

  Tut_Switch::sm_bTutRaceOpen = false;
  Race::DateTimeMyEnd = Race::DateTimeRaceEnd = ToolTime::SerTimeNewest;
  drive::Run(1);
  drive::Picture("race over");
  ASSERT_TRUE(SingleView<ViewTiny_RaceTime>::IsLifeOn(true));
  const Ref<Node> yes = SingleView<ViewTiny_RaceTime>::Living()->node()->FindDeep("m_btnOK");
  EXPECT_TRUE(drive::Until([&yes] { return drive::Tap(yes); }));  // the catch may still wait for its answer
  EXPECT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
  EXPECT_FALSE(board);
  EXPECT_EQ(RaceType::Null, Race::Type);
}

}  // namespace
}  // namespace game
