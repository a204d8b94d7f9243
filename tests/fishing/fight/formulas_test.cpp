/*
 * Checks the fight's arithmetic by single calls, without a scene: line, tension, damage, the worth
 * of the gear, and the effects of nature. The fixture sets up the player's and the fish's
 * components and fills the static fields that the formulas read. Most results land in such fields
 * too, so a test writes its inputs, calls one function and looks there. The expected numbers hold
 * for these inputs and this length of frame; a change to either shifts them.
 */
#include <gtest/gtest.h>

#include "aquarium/sim/AquaSave.h"
#include "aquarium/sim/UAquaData.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/testing.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/buffs/BuffProcessor.h"
#include "fishing/buffs/NewNatureBuff.h"
#include "fishing/fight/FightUtil.h"
#include "fishing/fight/FightingProcData.h"
#include "fishing/fight/NewFishData.h"
#include "fishing/fight/NewPersonData.h"
#include "fishing/round/TargetFishing.h"
#include "player/profile/SaveData_User.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"

namespace game {
namespace {

using Fish = TargetFishing;
using Set = zq_EquipInfo;

// One frame of a sixtieth second and one turn of the reel at a time.
struct Formulas : testing::Test {
  Formulas() {
    const Ref<Node> stats = Node::New("Stats");
    player = stats->Add<NewPersonData>();
    fish = stats->Add<NewFishData>();
    const auto row = Ptr<zq_FishData>::New();
    // These are shares of the greatest tension. With a limit of 10, the two failed jerks add 2 and
    // 3, which is why the table below expects 7 and 8 from a tension of 5.
    row->m_fJerkingFail_1_Tension = 0.2F;
    row->m_fJerkingFail_2_Tension = 0.3F;
    Fish::CurFishData(row);
    Fish::m_bJump = false;
    Fish::m_fCurHP = 100;
    Set::m_fReelDist = 10;
    Set::m_fInvReelDist = 6;
    // Factors of 1 leave the plain formulas visible in the results.
    FightUtil::VSdist_TAKEUP = FightUtil::VSdist_ESCAPE = 1;
    FightUtil::VSTensionSpeed_Press = FightUtil::VSTensionSpeed_loosen = 1;
    drive::Frames(1);
  }
  // Sets the distance anew at each call, so the cases do not build on each other. 360 degrees is a
  // turn of the reel, 0 a reel at rest.
  static float DistanceAfter(float distance, float degrees) {
    Fish::m_fVirDist = distance;
    FightUtil::UpdateFishDist(degrees, 2);
    return Fish::m_fVirDist;
  }
  static float TensionAfter(float tension, float degrees) {
    Set::m_fPower = 2;
    Fish::m_fPower = 6;
    Set::m_fTensCount = 10;
    Set::m_fCurTensCalc = tension;
    // The rate has to fit the tension as its share of the limit: 5 of 10 gives 0.5.
    Set::m_fCurTensRate = tension / 10;
    FightUtil::UpdatePull(degrees);
    return Set::m_fCurTensCalc;
  }
  Ref<NewPersonData> player;
  Ref<NewFishData> fish;
};

TEST_F(Formulas, EachCycleTakesUpAndGivesLineInItsWay) {
  struct Cycle {
    FSMRule cycle;
    float reeled, reeledNear, released, releasedNear, tension;
  };
  using enum FSMRule;
  // In the first cycle a turn brings the fish from 50 to 47, and from 8 to 2; at rest it gains
  // 0.15 at either distance. While it runs away a turn wins nothing, and 50 stays 50.
  for (const Cycle& c : {
           Cycle{Fighting1StepCycle_R, 47, 2, 50.15F, 8.15F, 5.33F},
           Cycle{Fighting2StepCycle_R, 49.7F, 3, 50.4F, 8.15F, 7.1F},
           Cycle{Fighting3StepCycle_R, 49.75F, 3, 50.7F, 8.15F, 7.07F},
           Cycle{DizzyCycle_R, 49.1667F, 7.9F, 50.1F, 8.1F, 5},
           Cycle{StunCycle_R, 30, 7.9F, 50.05F, 8.15F, 5.0024F},
           Cycle{JerkingFail1Cycle_R, 50, 5.5F, 50, 8.15F, 7},
           Cycle{JerkingFail2Cycle_R, 50, 5.5F, 50, 8.15F, 8},
           Cycle{RunAwayCycle_R, 50, 8, 50.05F, 8.15F, 7.1F},
           Cycle{DirectionalJumpCycle_R, 47.5F, 0.5F, 50.3F, 8.15F, 7.3F},
       }) {
    SCOPED_TRACE(EnumName(c.cycle));
    Fish::FishState = c.cycle;
    EXPECT_NEAR(c.reeled, DistanceAfter(50, 360), 0.001F);
    EXPECT_NEAR(c.reeledNear, DistanceAfter(8, 360), 0.001F);
    EXPECT_NEAR(c.released, DistanceAfter(50, 0), 0.001F);
    EXPECT_NEAR(c.releasedNear, DistanceAfter(8, 0), 0.001F);
    EXPECT_NEAR(c.tension, TensionAfter(5, 360), 0.001F);
  }
}

TEST_F(Formulas, TensionAtItsMostIsTimedAndFallsWhenTheReelRests) {
  Fish::FishState = FSMRule::Fighting2StepCycle_R;
  Set::m_fOverTensTime = 0;
  // The rise would pass the limit and stops at 10. Every such frame adds to the time at the limit,
  // so two calls make 2/60 of a second.
  EXPECT_EQ(10, TensionAfter(9.5F, 360));
  EXPECT_EQ(10, TensionAfter(9.5F, 360));
  EXPECT_NEAR(2.0F / 60, Set::m_fOverTensTime, 0.0001F);
  // A resting reel loses about 0.083 in one frame, and leaving the limit sets its timer back to
  // zero.
  EXPECT_NEAR(4.9167F, TensionAfter(5, 0), 0.001F);
  EXPECT_EQ(0, Set::m_fOverTensTime);

  // A buff that holds it lasts no longer than itself.
  BuffProcessor::TensionCantUp = true;
  // While the flag is set a full turn adds nothing; once it is cleared, the same turn gives 7.1
  // again.
  EXPECT_EQ(5, TensionAfter(5, 360));
  BuffProcessor::TensionCantUp = false;
  EXPECT_NEAR(7.1F, TensionAfter(5, 360), 0.001F);
}

TEST_F(Formulas, DamageCountsTheLastFramesDefenceAndCriticalHits) {
  Set::m_fPower = 2;
  fish->Defense_Fish = 3;
  FightUtil::VSROfI = 1;
  FightUtil::fishDefense = 0;
  FightUtil::PVECRL = 0;
  // The first call still works with the defence of 0 set above and takes over the fish's 3 for the
  // next one, hence 20 and then 17.
  EXPECT_NEAR(20, FightUtil::UpdateDamage(360), 0.001F);
  EXPECT_NEAR(17, FightUtil::UpdateDamage(360), 0.001F);
  FightUtil::PVECRL = 0.5F;
  FightUtil::PVECRLMultiple = 2;
  // With a chance of 0.5, the draw of 0.4 is a critical hit and doubles 17 to 34, while 0.6 is
  // not. One hit is counted.
  Random::Draws({0.4, 0.6});
  EXPECT_NEAR(34, FightUtil::UpdateDamage(360), 0.001F);
  EXPECT_NEAR(17, FightUtil::UpdateDamage(360), 0.001F);
  EXPECT_EQ(1, Fish::m_iCRLTime);

  FightUtil::PVECRL = 0;
  FightingProcData::fDamage = 0;
  Fish::m_fCurHP = 10;
  FightUtil::ChangeFishHp(360);
  // The hit points stop at 0 and do not go below it.
  EXPECT_EQ(0, Fish::m_fCurHP);
  // Against the world boss the floor is 1 instead: 10 - 50 ends there, and so does 1.5 - 1, which
  // would leave 0.5.
  zq_ActHeroFishing::isWorldBoss = true;
  Fish::m_fCurHP = 10;
  FightUtil::ReduceFishHp(50);
  EXPECT_EQ(1, Fish::m_fCurHP);
  Fish::m_fCurHP = 1.5;
  FightUtil::ReduceFishHp(1);
  EXPECT_EQ(1, Fish::m_fCurHP) << "not a part of one either";
}

TEST_F(Formulas, TheSetIsWorthMoreInItsOwnWater) {
  const auto place = Ptr<zq_MapData>::New();
  place->m_strWaterType = "Ocean";
  // The place has to be in the table before it is chosen by its ID. Its water, the ocean, suits
  // the rod below and not the reel.
  zq_GameData::m_dicPlace.Set("Map_0001_01", place);
  MapSInfo::SetPlaceDataByID("Map_0001_01");
  zq_UserInfo::Instance().LoadWithNet(SaveData());
  zq_UserInfo::UserData()->m_nCatchCnt = 1;
  player->Damage_Person = 100;
  const auto gear = Ptr<zq_EquipAbilityInfo>::New();
  gear->RodBaseDmg = gear->ReelBaseDmg = 501;
  gear->RodMate = gear->ReelMate = 1;
  gear->RodMisMate = gear->ReelMisMate = 0.5F;
  gear->RodWaterType = "Ocean";
  gear->ReelWaterType = "Lake";
  gear->RodBaseAngerSpeed = gear->ReelBaseAngerSpeed = 10;
  gear->RodOceanDmg = 148;
  gear->RodLakeDmg = 9999;
  gear->LineBaseLen = 60;
  gear->RodLine = 5;
  Set::ResetEquipAttr_Net(gear);
  EquipUtilInfo::SetEquipInfo();
  // The rod counts in full with 501; the reel is in the wrong water and gives half, 250.5, rounded
  // up to 251. With the player's 100 that is 852, and 852 * 0.005 = 4.26.
  EXPECT_NEAR((501 + 251 + 100) * 0.005F, Set::m_fTensCount, 0.0001F);  // damages round up
  // The rod's 148 for the ocean joins the 852 and makes 1000, which stands for a power of 1. The
  // 9999 for lakes must stay out.
  EXPECT_NEAR(1.0F, Set::m_fPower, 0.0001F);
  // Each part gives 10, worth 1 in its own water, and the reel's share is halved.
  EXPECT_NEAR(1.0F + 0.5F, Set::m_fAngerSpeed, 0.0001F);
  EXPECT_EQ(65, Set::m_fLineTotalLen);

  // A spirit fish helps as long as it is in the main tank.
  const auto row = Ptr<PsionicFishData>::New();
  row->Type = 2;
  row->StarType = 1;  // damage
  row->FishStar = {{.StarEffect = 40}};
  zq_GameData::m_DicPsionicFish.Set("Ie_Kun", row);
  const auto spirit = Ptr<PsionicFishInfo>::New();
  spirit->FId = "Ie_Kun";
  spirit->Star = 1;
  const auto tank = Ptr<PsionicFish>::New();
  zq_UserInfo::m_dicPsionicFish.Set(zq_UserInfo::AquaData()->m_strMainAquaID, tank);
  // The first pass adds the spirit's 40 and expects 892 * 0.005 = 4.46. The second empties the
  // tank and must come back to 4.26, so nothing of the bonus may stick.
  for (const auto& [fish, adds] : {std::pair{spirit, 40}, {Ptr<PsionicFishInfo>(), 0}}) {
    tank->_PsionicFishInfo = {};
    if (fish) tank->_PsionicFishInfo.Set("Ie_Kun", fish);
    EquipUtilInfo::SetEquipInfo();
    EXPECT_NEAR((501 + 251 + 100 + adds) * 0.005F, Set::m_fTensCount, 0.0001F);
  }

  // The gear is changed in place without being handed over again; SetEquipInfo() reads the same
  // object anew.
  gear->RodStar = 1;
  gear->RodBaseDmg = gear->ReelBaseDmg = 0;
  gear->RodOceanDmg = 0;
  player->Damage_Person = 1;
  zq_UserInfo::UserData()->m_nCatchCnt = 0;
  EquipUtilInfo::SetEquipInfo();
  EXPECT_NEAR(0.0198F * 0.8F, Set::m_fPower, 0.0001F);
  // The gear still names 60 and 5, but this case expects a line of 30.
  EXPECT_EQ(30, Set::m_fLineTotalLen);

  // A scene for trying things out gives its own.
  player->OpenEquipUtil = true;
  // With the switch on, the gear no longer matters: 2000 * 0.005 gives the tension of 10, the
  // original 3000 gives a power of 3, and the line is taken as it is.
  player->m_fPower = 2000;
  player->m_fPower_Original = 3000;
  player->m_fLineTotalLen = 80;
  EquipUtilInfo::SetEquipInfo();
  EXPECT_NEAR(10, Set::m_fTensCount, 0.0001F);
  EXPECT_NEAR(3, Set::m_fPower, 0.0001F);
  EXPECT_EQ(80, Set::m_fLineTotalLen);
}

TEST_F(Formulas, NatureChangesWholeNumbersByWholeNumbers) {
  int stat = 3;
  // The first two changes take 3 to 5 and then to 10. The rest together leave it at 10, among them
  // a change without a number and an empty one.
  for (const char* change : {"ADD_2", "MUL_2", "mul_2", "MUL_0.5", "ADD", ""})
    NewNatureBuff::AssignNature(stat, change);
  EXPECT_EQ(10, stat);
  // Sets the value to the first number, 1; the 5 behind it has no effect.
  NewNatureBuff::AssignNature(stat, "EQ_1_5");
  EXPECT_EQ(1, stat);
}

TEST_F(Formulas, EachSideIsWorthItsRowAndTheNatureOfTheHour) {
  const Ref<NewNatureBuff> nature = fish->node()->Add<NewNatureBuff>();
  const Ptr<zq_FishData> row = Fish::CurFishData();
  row->m_fDefend = 4;
  row->m_fVSDragDamage = 1.5F;
  // Chosen before Init(), which combines it with the row: the row's defence of 4 becomes 2, in the
  // original value too, while the drag damage stays as the row has it.
  nature->natureParent = &NewNatureBuff::listNature[4];  // a defence of 2
  fish->Init();
  EXPECT_EQ(2, fish->Defense_Fish);
  EXPECT_EQ(2, fish->Defense_Fish_Original);
  EXPECT_EQ(1.5F, fish->VSDragDamage_Fish);

  const auto level = Ptr<zq_NewPersionCSV>::New();
  level->dmg = 130;
  level->dragdamage = 10;
  level->angerspeed = 1.5F;
  // The row has to be there, and the player loaded, before player->Init() looks up the values of
  // level 1.
  zq_GameData::listPersionCSV.Set(1, level);
  zq_UserInfo::Instance().LoadWithNet(SaveData());
  player->Init();
  EXPECT_EQ(130, player->Damage_Person);
  EXPECT_EQ(10, player->DragDamage_Person);
  // The row says 1.5, but the player's value is a whole number and keeps 1.
  EXPECT_EQ(1, player->AngerSpeed_Person);

  nature->natureParent = &NewNatureBuff::listNature.back();
  // With this switch the component's own numbers win. They are also written back into the fish's
  // row, so other readers of the row see the 8 as well. The last nature in the list leaves that
  // defence as it is.
  fish->OpenFishTest = true;
  fish->m_fDefend = 8;
  fish->m_fFishHP = 77;
  fish->Init();
  EXPECT_EQ(8, fish->Defense_Fish);
  EXPECT_EQ(8, row->m_fDefend);
  EXPECT_EQ(77, Fish::m_fFishLenRelateHP);
}

}  // namespace
}  // namespace game
