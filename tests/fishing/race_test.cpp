// A race at the water: the lesson against robots, which needs no other players.
#include "events/competitive/Race.h"
#include "core/ToolTime.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "events/competitive/RaceRankItem.h"
#include "events/competitive/ViewInner_InGameRaces.h"
#include "events/competitive/ViewTiny_RaceInfos.h"
#include "events/competitive/ViewTiny_RaceTime.h"
#include "events/competitive/zq_EquipChallenge.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/QuickRound.h"
#include "player/profile/SaveData_User.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

TEST_F(QuickRound, ARaceShowsItsBoard) {
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(file, R"({"Base":{"Level":14,"Exp":8000},"PlayData":{"CastingCnt":90,"CatchCnt":80,"IsSkipTut":1,
    "MaxPlaceIdx":1,"TutRace":"2024-01-01 10:00:00"},"Race":{"1":{"Rank":3}},"FreeGiftInfo":{"lv_5":{"State":1}},
    "Record":[{"ID":"Fish_01_01_08","Grade":4,"RewardGrade":5,"Weight":9,"Catches":3}]})");  // the first has a lesson
  // The order is given before Start(), as GearChallenge does too, so that the round begins with
  // this player and not with the one the server would otherwise serve.
  server::Order(server, "player " + file);
  ASSERT_TRUE(Start());
  // Five minutes is far more than the steps below take, so the race cannot run out by itself; its
  // end is forced further down by moving the end times to the present.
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
  // The Ref is kept until the end of the test. It turns false once the board is destroyed, which
  // is how the last lines tell that leaving the race has removed it.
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

  // Land() returns as soon as the round is in GameLanding_R, before the result can be used, so the
  // run after it gives the result window time to come up.
  ASSERT_TRUE(Land());
  drive::Run(8);
  PutAwayTheDrop();
  drive::Picture("race catch");
  EXPECT_TRUE(drive::Tap(IViewInGame_Success::Current()->node()->Below<CatchCard>(Node::Inactive)->m_btnSell->node()));
  EXPECT_TRUE(drive::Until([] { return IsReady(); }));
  drive::Run(3);
  drive::Picture("race after");
  // Checked before the label: the board began at "0", so the comparison alone could also hold for
  // a catch that was never counted.
  EXPECT_GT(board->_newWeight, 0);
  EXPECT_EQ(RaceRankItem::ScoreText(board->_newWeight), part("m_lblMaxCur")->Get<Label>()->text());

  Tut_Switch::sm_bTutRaceOpen = false;
  // Both end times move to the present server time, which lets the race run out within moments
  // instead of after five minutes.
  Race::DateTimeMyEnd = Race::DateTimeRaceEnd = ToolTime::SerTimeNewest;
  // What the catch has earned may still show.
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_RaceTime>::IsLifeOn(true); }));
  drive::Run(1);
  drive::Picture("race over");
  const Ref<Node> yes = SingleView<ViewTiny_RaceTime>::Living()->node()->FindDeep("m_btnOK");
  EXPECT_TRUE(drive::Until([&yes] { return drive::Tap(yes); }));  // the catch may still wait for its answer
  EXPECT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
  EXPECT_FALSE(board);
  EXPECT_EQ(RaceType::Null, Race::Type);
}

// By way of the bag, or the places' globe.
TEST_F(QuickRound, WhoFishesElsewhereLeavesTheRace) {
  ASSERT_TRUE(Start());
  RaceInfoDetail race;
  race.RaceID = 7;
  race.Type = RaceType::AllWeight;
  race.TimeEnd = ToolTime::SerTimeNewest.AddMinutes(5);
  // The callback fails the test if it is ever run. It is queued before Begin() because it stands
  // for a popup that was already waiting when the race started, and which must not open at the
  // water.
  ViewQueue::Begin_Add(QueueType::Board, [] { ADD_FAILURE() << "a popup that waited in the house"; });
  Race::Begin(race);
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  drive::Run(1);
  ASSERT_TRUE(SingleView<ViewInner_InGameRaces>::Living());
  Tut_Switch::sm_bTutRaceOpen = true;
  Tut_Switch::tutIndex = 4;  // the lesson waits for the race's end
  // Opening and closing the list must leave tutIndex at 4. If looking on moved the index, the
  // lesson would go on before its race had ended.
  const Ref<ViewTiny_RaceInfos> list = SingleView<ViewTiny_RaceInfos>::Instance();
  list->Show();
  drive::Run(1);
  EXPECT_EQ(4, Tut_Switch::tutIndex) << "who only looks races on";
  list->Close();
  drive::Run(1);
  Race::IsMyTimeOut = true;  // or he would be asked
  ZqUtil::GoFishing(1, false, true, "");
  // The wait for Loading comes first because the old round may still count as ready just after
  // GoFishing(). Without it the next wait could succeed at once, and the checks would look at the
  // race that is being left.
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "Loading"; }));
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  EXPECT_EQ(RaceType::Null, Race::Type);
  EXPECT_FALSE(Tut_Switch::sm_bTutRaceOpen);
  EXPECT_FALSE(SingleView<ViewInner_InGameRaces>::Living());
}

// The row says which fish it is. The reward waits until the server has counted the victory, which it does once.
class GearChallenge : public QuickRound, public ::testing::WithParamInterface<const char*> {};
// The second order cuts the connection at the first report of the catch. The report has to be made
// again, and the counts below must come out the same as in the undisturbed run.
INSTANTIATE_TEST_SUITE_P(, GearChallenge, ::testing::Values("normal", "once close ReqFishingResult"));

TEST_P(GearChallenge, CountsOnBothSides) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/hero.json");
  ASSERT_TRUE(Start());
  zq_EquipChallenge::Begin(zq_GameData::m_EquipChallengeAr.at(0).m_EquipChallenge.at(0));
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  server::Order(server, GetParam());
  ASSERT_TRUE(Land());
  EXPECT_EQ("Fish_01_01_10", zq_UserInfo::m_latestFishRes->ID);
  // A copy, so that the ID and the count stay readable after the challenge, whatever becomes of
  // m_latestFishRes by then.
  const Equip won = *zq_UserInfo::m_latestFishRes->DropEquip.at(0);
  // A drop's ID may carry a leading "D_" that the owned item lacks: "D_X" is looked up as "X", and
  // an ID without it is used whole. Nothing owned counts as 0, so a first piece can be compared
  // like any other.
  const auto owned = [item = won.ID.starts_with("D_") ? won.ID.substr(2) : won.ID] {
    const Ptr<Equip> one = zq_UserInfo::Instance().GetProp(item);
    return one ? one->Count : 0;
  };
  // Taken before the reward is received. With 2 owned and a prize of 1, the last line expects 3; a
  // prize granted twice would give 4.
  const int before = owned();
  const auto player = [] { return zq_UserInfo::UserData(); };
  // The victory's count is waited for first. The next two values are read without waiting, so they
  // must be there by the time it is.
  ASSERT_TRUE(drive::Until([&player] { return player()->m_nChaTime == 1; }));
  EXPECT_EQ(2, player()->m_nOcean);
  EXPECT_EQ(11, player()->m_nAHLockLevel);
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); }));
  drive::Run(1);
  drive::Picture("gear won");
  ASSERT_TRUE(drive::Tap(SingleView<ViewTiny_MainQuestReward>::Living()->node()->FindDeep("m_Receive")));
  EXPECT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
  EXPECT_EQ(InGameSceneType::Ordinary, UISceneManager::Instance->sceneType);
  drive::Run(3);  // the save comes again after a cut
  EXPECT_EQ(before + won.Count, owned());
}

}  // namespace
}  // namespace game
