/*
 * Checks the two accounts that are given of a fight. DicFishing gathers the shared state of the
 * round, the gear and the place into pairs of text, whose order is checked too. FightStrAdd
 * collects entries in memory while recording is switched on, and WriteFightInfoToLocal turns them
 * into a JSON file and empties the list.
 */
#include <gmock/gmock.h>

#include "core/ToolTime.h"
#include "core/fsm/FSMRule.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "debug/AutoRobotCtrl.h"
#include "debug/zq_FightInfoData.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "fishing/fight/reports.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/round/TargetFishing.h"
#include "net/transport/records/FishingRecords.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::Pair;

namespace {

TEST(FightReports, TellTheServerOfAFight) {
  const auto place = Ptr<zq_MapData>::New();
  place->m_strWaterType = "Lake";
  zq_GameData::m_dicPlace.Set("Map_0001_02", place);
  MapSInfo::SetPlaceDataByID("Map_0001_02");
  ScenePlace::LastEnterStageIdx = 2;
  zq_UserInfo::m_latestFishRes = Ptr<ResFishing>::New();
  // Too large for 32 bits, so an id that is narrowed on its way would show.
  zq_UserInfo::m_latestFishRes->FID = 12'345'678'901;
  ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 12, 0, 0);
  TargetFishing::StarTTime = ToolTime::SerTimeNewest - TimeSpan::FromSeconds(83.25);
  TargetFishing::m_iJumpTime = 1;
  // This 5 comes back under "jerk", while "anger" stays 0.
  TargetFishing::m_iAngerUseTime = 5;
  TargetFishing::m_iProtectnum = 7;
  // Fractions are sent as whole numbers in "properties": 1.5 becomes 1500 and 0.1234 becomes 1234,
  // but the length of 80.9 is cut to 80, not rounded.
  zq_EquipInfo::m_fPower = 1.5F;
  zq_EquipInfo::m_fCrl = 0.1234F;
  zq_EquipInfo::m_fLineTotalLen = 80.9F;
  zq_EquipInfo::m_lastEquipAttrSet->ReelBaseDmg = 30;
  // The rod matches the water of the place and gives 0; the reel doesn't and gives 1.
  zq_EquipInfo::m_lastEquipAttrSet->RodWaterType = "Lake";
  zq_EquipInfo::m_lastEquipAttrSet->ReelWaterType = "Ocean";

  EXPECT_THAT(
      ZqUtil::DicFishing(),
      ElementsAre(Pair("fid", "12345678901"), Pair("scene", "2"), Pair("jump", "1"), Pair("drag", "0"),
                  Pair("anger", "0"), Pair("combo", "0"), Pair("jerk", "5"), Pair("crl", "0"), Pair("press", "0"),
                  Pair("fight", "0"), Pair("time", "83.25"), Pair("retry", "0"), Pair("protect", "7"),
                  Pair("properties",
                       R"({"rodDmg":1500,"reelDmg":30,"crlDmg":0,"crlProbability":1234,"angerSpeed":0,"angerDmg":0,)"
                       R"("dragDmg":0,"lineSpeed":0,"lineLength":80,"rodWaterSuitable":0,"reelWaterSuitable":1})")));
}

TEST(FightReports, TheRecordForTestsGoesToAFile) {
  // Recording is still off, so this entry must be missing from the file.
  ZqUtil::FightStrAdd("ChangeState", "Green", "0.1");
  AutoRobotCtrl::_ctrlFightRecord = true;
  ZqUtil::FightStrAdd("ChangeState", ZqUtil::FishState(FSMRule::DirectionalJumpCycle_R), "0.2");
  ZqUtil::FightStrAdd("ChangeState", ZqUtil::FishState(FSMRule::ReelUINull_R), "0.3");
  ZqUtil::WriteFightInfoToLocal();
  EXPECT_TRUE(ZqUtil::FightInfo().empty());
  const std::vector<std::string> files = Files::List(Resources::dataFolder(), ".json");
  // Exactly one, so the data folder must hold no other .json file when the test begins.
  ASSERT_EQ(files.size(), 1U);
  // The name carries the time of writing, so just its form can be checked.
  EXPECT_THAT(files[0], ::testing::MatchesRegex("FightInfo_[0-9]{8}_[0-9]{6}\\.json"));
  EXPECT_EQ(Files::ReadText(Resources::dataFolder() + "/" + files[0]),
            R"-([{"name":"ChangeState","value":"Violet(Jump)","time":"0.2"},)-"
            R"-({"name":"ChangeState","value":"Warnning","time":"0.3"}])-");
}

}  // namespace
}  // namespace game
