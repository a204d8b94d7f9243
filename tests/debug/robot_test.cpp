// The testers' robot and panel at the water.
//   ROUNDS=100 build/fishing-tests --gtest_filter='*RobotAtEachPlace*'    so many rounds at each place, with a report
//   ALL_FISH=1 in front of it lets all species bite in turn, wherever they live; FISH=Fish_135_01_01 only this one.
#include <cstdlib>
#include <iostream>

#include "data/zq_GameData.h"
#include "debug/AutoRobotCtrl.h"
#include "debug/TestFishForTop.h"
#include "debug/Tools.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "fishing/Angler.h"
#include "fishing/Veteran.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/transport/records/FishingRecords.h"
#include "player/profile/SaveData_User.h"
#include "server/Answers.h"
#include "server/played.h"
#include "ui/button/ClickDad.h"

namespace game {
namespace {

using Robot = AutoRobotCtrl;

// What a run of Play came to. The losses are ready to print behind the counts: each entry starts
// with a space, names the fish and says how it got away.
struct Played {
  int caught = 0, lost = 0;
  double seconds = 0;
  std::string losses;
};

struct RobotAtTheWater : Angler {
  RobotAtTheWater() { TestFishForTop::bEnhanceTestFishId = false; }  // another test may have chosen one
  // Frames until it has ended so many rounds, or hangs somewhere.
  static Played Play(int rounds) {
    // The limit isn't for the whole run: the clock starts again whenever a round ends, so a long
    // run may last far longer than this.
    constexpr double longest = 150;  // seconds a round
    const double began = Time::real();
    Played played;
    FSMRule last = Round();
    // The loop ends with enough rounds or after too long a wait, and doesn't say which. Callers
    // have to compare caught plus lost with the rounds they asked for. With 0 rounds it returns at
    // once.
    for (double since = began; played.caught + played.lost < rounds && Time::real() - since < longest;) {
      drive::Frames();
      const FSMRule now = Round();
      // Only a change of state counts, so a landing that stays for many frames is one catch. As
      // the state at the start is taken as the last one, a landing left over from before isn't
      // counted either.
      if (now == last) continue;
      last = now;
      // The top bar is away, above the screen.
      if (now == FSMRule::GameFighting_R)
        EXPECT_LT(568, ViewInner_CommTops::Instance()->m_btnBack->node()->position().y);
      // Landing and defeat are the two ends of a round; the other states just pass by and leave
      // the clock alone.
      if (now != FSMRule::GameLanding_R && now != FSMRule::GameDefeat_R) continue;
      since = Time::real();
      if (now == FSMRule::GameLanding_R) {
        ++played.caught;
      } else {
        ++played.lost;
        // A fish at the full distance has run off. Every other defeat is put down as a broken
        // line, so that wording also covers whatever else may end a round.
        const bool isFar = TargetFishing::m_fVirDist >= TargetFishing::m_fMaxDist;
        played.losses += " " + zq_UserInfo::m_latestFishRes->ID + (isFar ? " ran off" : " broke the line");
      }
    }
    played.seconds = Time::real() - began;
    return played;
  }
};

TEST_F(RobotAtTheWater, FishesAsThePanelSays) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/hero.json");
  Tools::Open();
  ASSERT_TRUE(Enter(5));
  const Ref<TestFishForTop> panel = TestFishForTop::Instance;
  ASSERT_TRUE(panel);
  // Taps again each frame until one gets through, then gives the panel a moment to react before
  // the next.
  const auto tap = [&panel](const char* name) {
    // The robot casts at once, which takes the player's hand away for a moment.
    EXPECT_TRUE(drive::Until([&] { return drive::Tap(panel->node()->FindDeep(name)); })) << name;
    drive::Run(0.3F);
  };
  EXPECT_FALSE(drive::Tap(panel->node()->FindDeep("list")));  // folded up
  EXPECT_TRUE(drive::Tap(Node::FindActive("fold")));
  tap("list");
  drive::Picture("panel");
  // Each picker gets the same treatment: open it, choose the second row, and see that its label
  // shows the choice and its list has closed.
  for (const char* picker : {"Time", "Scene", "Weather", "Nature", "Player skill", "Fish skill"}) {
    const Ref<Node> list = Node::FindActive(picker);
    EXPECT_TRUE(drive::Tap(list->Below<ClickDad>()));
    drive::Frames(2);
    drive::Picture(picker);
    const Ref<Node> row = list->FindDeep("grid")->Child(1);
    // The text has to be read before the tap, as the list closes with it.
    const std::string chosen = row->Below<Label>()->text();
    EXPECT_TRUE(drive::Tap(row)) << picker;
    EXPECT_EQ(chosen, list->FindDeep("lblCurrSkill")->Get<Label>()->text());
    EXPECT_FALSE(list->FindDeep("grid")->active());
  }
  const Ref<Node> fish = panel->node()->FindDeep("_grid"), levels = panel->node()->FindDeep("fishLvGrid");
  // The counts are asserted, not just expected, because the children taken by index below would
  // not be there in a shorter list.
  ASSERT_EQ(16U, fish->childCount());  // with those of events
  EXPECT_TRUE(drive::Tap(fish->Child(3)));
  ASSERT_EQ(5U, levels->childCount());
  // The fifth entry is labelled with five stars, while the fish that bites further down has Grade
  // 4: the label counts from one, the grade from zero.
  EXPECT_TRUE(drive::Tap(levels->Child(4)));
  EXPECT_EQ("[F1995E]5星", panel->node()->FindDeep("lblFishLv")->Get<Label>()->text());
  tap("list");
  tap("_lblOpen");
  tap("_Switch_ContinueFight");
  // The robot comes last because it casts at once; by then the species, its stars and the endless
  // fight have to be set.
  tap("_Switch_Robot");
  EXPECT_TRUE(Robot::Switch_Robot && Robot::Switch_ConFight && TestFishForTop::bEnhanceTestFishId);

  const int gold = zq_UserInfo::UserData()->m_nGold();
  const Played played = Play(2);
  EXPECT_EQ(2, played.caught) << played.losses;
  EXPECT_EQ("Fish_02_02_04", zq_UserInfo::m_latestFishRes->ID);
  EXPECT_EQ(4, zq_UserInfo::m_latestFishRes->Grade);
  // Play returns in the very frame in which the second landing shows. Waiting for the next cast
  // proves that the robot goes on, and the gold is compared only after that.
  ASSERT_TRUE(drive::Until([] { return Round() == FSMRule::GameWait_R; }));  // it goes on
  EXPECT_LT(gold, zq_UserInfo::UserData()->m_nGold());
  EXPECT_FALSE(drive::Logged("already have"));
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  EXPECT_EQ("Rod_0005_01", worn.RodID);  // its table wants what this player doesn't have
  // The errors allowed are those about gear that could not be put on. The check also holds when
  // nothing was logged.
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::Each(::testing::HasSubstr("装备失败")));
}

// What it asks for is lost on the way, first the bite, then the sale; then the line itself.
TEST_F(RobotAtTheWater, GoesOnWhenTheLineFails) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/hero.json");
  ASSERT_TRUE(Enter(5));
  Robot::Switch_QuestStop = Robot::Switch_Robot = Robot::Switch_ConFight = true;
  // The three troubles follow each other in one visit, without a new start, so each round also has
  // to cope with what the trouble before it left behind.
  for (const char* trouble : {"once silent ReqFishing", "once silent ReqRewardFishingWin", "once close ReqFishing"}) {
    server::Order(server, trouble);
    const Played played = Play(2);
    // A round may be lost to the trouble. What matters is that two rounds come to an end, and a
    // robot that hangs would leave the sum below 2.
    EXPECT_EQ(2, played.caught + played.lost) << trouble;
    drive::Picture(trouble);
  }
}

// Others have a word with him, features open, he reaches new levels and takes photos.
TEST_F(RobotAtTheWater, PlaysThroughABeginnersFirstCatches) {
  ASSERT_TRUE(Enter());
  Robot::Switch_Robot = Robot::Switch_ConFight = true;
  // All twelve have to be caught: a single loss, or a talk or window that the robot can't get
  // past, leaves the count short.
  EXPECT_EQ(12, Play(12).caught);
  drive::Picture("beginner");
}

struct RobotAtEachPlace : RobotAtTheWater, ::testing::WithParamInterface<int> {};

TEST_P(RobotAtEachPlace, WinsItsRounds) {
  const char* wanted = std::getenv("ROUNDS");
  if (!wanted) GTEST_SKIP() << "ROUNDS says how many";
  Resources::assets(SOURCE_DIR "/assets");
  const server::Tables tables = server::Tables::Load(SOURCE_DIR "/assets/Config/dataIn.json");
  // With the gear of its table for a species in the middle of the place.
  const Ptr<zq_FightRobot> row = tables.Find("FightRobot", &zq_FightRobot::Lv, GetParam() * 10 - 5);
  // The row is looked up at ten times the place less five: level 5 for the first place, 85 for the
  // ninth. Without such a row there would be no gear to send.
  ASSERT_TRUE(row);
  SendVeteran(server, tables, *row);
  ASSERT_TRUE(Enter(GetParam()));
  Robot::Switch_QuestStop = true;  // so it keeps this gear
  Robot::Switch_Robot = Robot::Switch_ConFight = true;
  // Being set is enough, whatever the value: ALL_FISH=0 turns it on too. When it isn't set, this
  // also clears what an earlier test left.
  TestFishForTop::_bRobotSwitchFish = std::getenv("ALL_FISH");  // one after the other, wherever they live
  if (const char* fish = std::getenv("FISH")) {
    TestFishForTop::bEnhanceTestFishId = true;
    TestFishForTop::_strCurrFishId = fish;
    TestFishForTop::lv = 2;
  }
  const int rounds = std::atoi(wanted);
  const Played played = Play(rounds);
  // The divisor is at least 1, so a run in which no round ended still gives a number. Four rounds
  // in 130 s are 32.5 each and are told as 33.
  std::cout << "place " << GetParam() << ", level " << row->RodLv << ": " << played.caught << " caught, " << played.lost
            << " lost, " << std::lround(played.seconds / std::max(played.caught + played.lost, 1)) << " s a round"
            << played.losses << "\n";
  // Losses don't fail the test, they are only reported; it fails when the robot got stuck before
  // the last round.
  EXPECT_EQ(rounds, played.caught + played.lost);
  if (played.caught + played.lost < rounds) drive::Picture("stuck");
}

// The end of the range is left out, so these are places 1 to 9.
INSTANTIATE_TEST_SUITE_P(, RobotAtEachPlace, ::testing::Range(1, 10));

// --- Its table

struct RobotsMind : PlayedWindows {};

TEST_F(RobotsMind, FollowsItsTable) {
  EXPECT_EQ(92U, zq_GameData::m_RobotList.size());
  // The index lies ten beyond the 92 rows checked above, so it has to be taken round to row 10
  // instead of reaching past the end.
  Robot::_robotFishIndex = 92 + 10;
  EXPECT_EQ("Fish_01_02_01", Robot::GetRobotFishID());

  const auto row = Ptr<zq_FightRobot>::New();
  // The robot finds its row by the player's level, so the only row is put under the level he has
  // now.
  zq_GameData::m_RobotList = {{zq_UserInfo::UserData()->m_nLevel(), row}};
  struct Draw {
    float chance;
    double drawn;
    bool misses, answers;
  };
  // The borders differ. A miss needs a draw below the chance: 0 against 0 and 1 against 1 don't
  // miss. Anger and drag also accept an equal draw, so both of these answer, and only 0.5 against
  // 0 doesn't.
  for (const Draw& draw :
       {Draw{0, 0, false, true}, {0, 0.5, false, false}, {1, 0.5, true, true}, {1, 1, false, true}}) {
    row->MaxTentionMiss = row->AngerUse = row->DragUse = draw.chance;
    // One draw for each of the three calls below.
    Random::Draws({draw.drawn, draw.drawn, draw.drawn});
    Robot::GetTensionMaxMiss();
    Robot::GetAngerUse();
    Robot::GetDragUse();
    EXPECT_EQ(draw.misses, Robot::_bMiss) << draw.chance << " " << draw.drawn;
    EXPECT_EQ(draw.answers, Robot::_bAnger && Robot::_bDrag) << draw.chance << " " << draw.drawn;
  }
  zq_GameData::m_RobotList.clear();
  Robot::GetDragUse();  // nothing to go by
  EXPECT_TRUE(Robot::_bDrag);
  EXPECT_EQ("", Robot::GetRobotFishID());
}

TEST_F(RobotsMind, WearsWhatThereIsPieceByPiece) {
  Play([](SaveData& save) {
    // He owns the rod and the line of the row below but not its reel, so one piece of the set has
    // to fail.
    for (const char* id : {"Rod_0005_01", "Line_0003_01"}) {
      const auto item = Ptr<Equip>::New();
      item->ID = id;
      item->UpgLv = 1;
      item->Count = 5;
      save.HaveItems.push_back(item);
    }
  });
  const auto row = Ptr<zq_FightRobot>::New();
  row->RodID = "Rod_0005_01", row->SrID = "Sr_0005_01", row->LineID = "Line_0003_01", row->BaitID = "Bait_0001_01";
  row->RodLv = 9;
  zq_GameData::m_RobotList = {{zq_UserInfo::UserData()->m_nLevel(), row}};
  Robot::AutoRobotChangeEquip();
  // The flag stays up while the change is under way, so it is seen right after the call and is
  // gone when the change is done.
  EXPECT_TRUE(Robot::OnChangeEquip);
  drive::Run(3);
  EXPECT_FALSE(Robot::OnChangeEquip);
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  // The missing reel doesn't hold up the rest: rod and line change and the old reel stays on. The
  // line is then looked up in the save as well, to see that the change got there.
  EXPECT_EQ("Rod_0005_01 Sr_0001_01 Line_0003_01", worn.RodID + " " + worn.ReelID + " " + worn.LineID);
  EXPECT_EQ("Line_0003_01", save().EquipOn.LineID);

  Robot::AutoUpgradeEquip();
  const Ptr<Equip> rod = zq_UserInfo::Instance().GetStoredProp("Rod_0005_01");
  // The rod goes straight from level 1 to the 9 of the row, and none of its five parts is spent.
  // The reel he lacks isn't made up for him either.
  EXPECT_EQ(9, rod->UpgLv);
  EXPECT_EQ(5, rod->Count);  // its parts
  EXPECT_FALSE(zq_UserInfo::Instance().GetStoredProp("Sr_0005_01"));

  // The row still asks for this line, but with none left the robot has to take another.
  zq_UserInfo::Instance().GetStoredProp("Line_0003_01")->Count = 0;
  Robot::AutoRobotChangeEquip();
  drive::Run(3);
  EXPECT_EQ("Line_0001_01", save().EquipOn.LineID);  // which never runs out
}

// --- The server's side

TEST_F(RobotsMind, ItsFishBitesForTestersOnly) {
  // Runs the server's answer directly, without a connection, on the peer's own realm and player.
  // The values travel as text, the grade too. A refusal comes out as an exception.
  const auto cast = [this](const char* place, const char* fish, const char* grade = "2") {
    RequestM asked;
    asked.SubArg = Map<std::string, Any>{
        {"placeName", std::string(place)}, {"fishName", std::string(fish)}, {"grade", std::string(grade)}};
    server::Request request(peer().realm, peer().player, ToolTime::SerTimeNewest, asked);
    return *FromJson<ResFishing>(server::Answers::For(requests::ReqTestFishing)->run(request));
  };
  // This has to come before the realm gets its testers, since the flag stays set for the calls
  // that follow.
  EXPECT_THROW(cast("Map_0003_03_Name", "Fish_03_03_01"), server::Refused);
  peer().realm.hasTesters = true;
  EXPECT_EQ("Fish_03_03_01", cast("Map_0003_03_Name", "Fish_03_03_01").ID);  // far above his level
  EXPECT_EQ("Fish_03_03_02", cast("Map_0003_03_Name", "Fish_03_03_02").ID);  // also when the last one was never fought
  EXPECT_EQ(5, cast("Map_0003_03_Name", "Fish_03_03_02", "5").Grade);
  const ResFishing bottle = cast("", "Fish_10_01_01");
  EXPECT_EQ("Fish_10_01_01", bottle.ID);
  EXPECT_EQ(2, bottle.Grade);
  // A species that doesn't exist isn't refused; some other fish bites instead.
  EXPECT_TRUE(cast("Map_0001_01_Name", "Fish_of_dreams").ID.starts_with("Fish_"));
}

}  // namespace
}  // namespace game
