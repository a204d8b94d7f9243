/*
 * Feeds small JSON texts to zq_GameData and checks what the records, the lookups and the log make
 * of them. The usual path is a text of tables handed to LoadData, whose rows become records that
 * static lists and getters then give out, while text() still offers the raw rows. Some tests skip
 * the text and fill those lists by hand. As the lists are static, what a test loads or assigns is
 * seen by the calls after it, so the order of loading and asking within a test matters.
 */
#include <gmock/gmock.h>

#include "boot/update/HotUpdate.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/FishTables.h"
#include "data/tables/OtherTables.h"
#include "data/tables/ShopTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/system/files.h"
#include "engine/testing.h"
#include "player/save/SaveData.h"

namespace game {
using namespace engine;
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

// Every table with one row that has a value in each numbered column: each record's columns have to fit its fields.
TEST(Tables, AllFindTheirFields) {
  // These are pieces from the inside of a row, without its outer braces, which the loop below
  // adds. ActHeroConfig uses this to close and reopen the braces itself: it becomes seven rows,
  // and only the last one, Saturday, gets the numbered columns. A column named here occurs again
  // among the numbered ones, so it has to stand in front of them.
  const Map<std::string, std::string> own{
      {"FishData", R"("t49":"0")"},
      {"AquariumData", R"("t1":"Aqua_01_01")"},
      {"HandBookMainData", R"("t1":"HdBook_0001_01")"},
      {"HandBookSubData", R"("t1":"Fish_0001_01")"},
      {"GachaData", R"("t11":"a111213141516","t12":"a111213141516")"},
      {"SignData", R"("t3":"2024-07")"},
      {"ActHeroConfig", R"("week":"Sunday"},{"week":"Monday"},{"week":"Tuesday"},{"week":"Wednesday"},
                          {"week":"Thursday"},{"week":"Friday"},{"week":"Saturday")"}};
  std::string columns;
  // The columns run from t60 down to t1, each with its own comma in front, so that they can follow
  // any piece. As they stand in reverse, a field has to be found by its name and not by its place.
  // The values are quoted, so number fields have to accept text too.
  for (int i = 60; i >= 1; --i) columns += ",\"t" + std::to_string(i) + "\":\"1\"";
  std::string text;
  for (const char* table : {"AchvData",
                            "ActHeroConfig",
                            "ActHeroData",
                            "ActShopData",
                            "AquaFishData",
                            "AquariumData",
                            "DebrisData",
                            "EquipInstance",
                            "FightRobot",
                            "FishData",
                            "FortuneWheelData",
                            "GachaData",
                            "GachaItemKingData",
                            "GetRoadData",
                            "GiftData1",
                            "HandBookMainData",
                            "HandBookStarReward",
                            "HandBookSubData",
                            "InvenExtendData",
                            "ItemBaitData",
                            "ItemEffectData",
                            "ItemEtcData",
                            "ItemLineData",
                            "ItemReelData",
                            "ItemRodData",
                            "ItemSkinData",
                            "ItemTrialData",
                            "LivenessData",
                            "LivenessRewardData",
                            "MainQuestData",
                            "MapData",
                            "MapFishData",
                            "Marketdata",
                            "MonthCard",
                            "PayData",
                            "Person",
                            "PsionicFishData",
                            "QuestData",
                            "RedPackData",
                            "RewardsData",
                            "RodOptionData",
                            "SeasonTheoryPayData",
                            "SeasonTheoryQuestData",
                            "SeasonTheoryRewardData",
                            "SevenDayRewards",
                            "ShopsData",
                            "ShowGiftData",
                            "SignJewelData",
                            "SignLandData",
                            "SignReward",
                            "TutFishData",
                            "WorldBossData",
                            "WorldBossLiveData",
                            "XinChunData",
                            "DailyQuestResetData",
                            "SignData",
                            "LimitTheShop",
                            "PresentData",
                            "PropawardData",
                            "NpcDmgRank",
                            "NpcDmgPARM"}) {
    // The first table opens the document and the later ones go on with a comma; the last brace
    // comes with LoadData. The text begins with {"AchvData":[{"id":1,"t60":"1" and so on.
    text +=
        (text.empty() ? "{\"" : ",\"") + std::string(table) + "\":[{" + own.value(table, "\"id\":1") + columns + "}]";
  }
  zq_GameData::LoadData(text + "}");
  // These belong to the last seven tables of the list above and are read by the name of their
  // loader. The name has to match in every letter: the table is NpcDmgPARM, its loader ends in
  // PaRM.
  for (const char* loader : {"_LoadDailyQuestResetData", "_LoadSignData", "_LoadLimitTheShop", "_LoadPresentData",
                             "_LoadPropawardData", "_LoadNpcDmgRank", "_LoadNpcDmgPaRM"}) {
    EXPECT_TRUE(zq_GameData::Reload(loader));
  }
  EXPECT_FALSE(zq_GameData::Reload("_LoadNothing"));
  EXPECT_THAT(drive::Lines(LogKind::Error), testing::IsEmpty());
}

// The rows are pasted in as they are, without a check, so a test can also pass broken or oddly
// written ones. Load("Fix", R"({"t1":"a"})") gives {"Fix":[{"t1":"a"}]}.
void Load(std::string_view table, std::string_view rows) {
  zq_GameData::LoadData("{\"" + std::string(table) + "\":[" + std::string(rows) + "]}");
}

// Reads the same row once as each type, from left to right, and drops the records. It serves to
// show that none of them throws; the first that does ends the test.
template <class... T>
void ReadAs(DataRow row) {
  (ReadRow<T>(row), ...);
}

TEST(Tables, RowsOfOthersAreReadToo) {
  // One row serves many record types, so it mixes letters and numbers where their fields want
  // them. The numbers 30, 70 and 4 occur once each, which shows below from which column a field
  // was filled.
  Load("Fix", R"({"t1":"a","t2":5,"t3":"b","t4":1,"t5":2,"t50":30,"t12":"c","t13":3,"t14":4,"t140":70,"B1":1,"B3":3})");
  const DataRow row = zq_GameData::text().rows("Fix").at(0);
  ReadAs<RodData, zq_ItemRodData, zq_UpgradeData, zq_CreateFishRareData, zq_OddsFishIDGrade, zq_NewFishCSV,
         zq_BookSubGradeData, zq_LevelData, zq_MapWaterData, zq_ItemCouponData, zq_GiftData, zq_DropData,
         zq_QuestDataPeck, zq_TalkData, BlackPacketSigData, BlackUserData>(row);
  // B3 comes first and B1 last; B2 isn't in the row and counts as 0 instead of shifting the
  // others.
  EXPECT_THAT(ReadRow<zq_OddsFishID>(row)->arrB, testing::ElementsAre(3, 0, 1));

  // The first prize has its name from t3 and its chance from t50, the fourth its largest number
  // from t14 and its chance from t140. A slip in the step from one prize to the next would show at
  // the fourth.
  const Ptr<zq_PropAwardData> award = ReadRow<zq_PropAwardData>(row);
  EXPECT_EQ(award->Propinfo[0].m_propID, "b");
  EXPECT_EQ(award->Propinfo[0].m_propIDProbability, 30);
  EXPECT_EQ(award->Propinfo[3].m_propIDMaxNum, 4);
  EXPECT_EQ(award->Propinfo[3].m_propIDProbability, 70);
}

TEST(Tables, AnNpcDrawsOneOfItsDamages) {
  zq_NpcDmgRank rank;
  rank.m_iDmg1 = 1;
  rank.m_iDmg5 = 5;
  rank.m_iTime2 = 20;
  // Each call below uses up one draw, so their order must stay. With five damages a part is 0.2
  // wide: 0.19 still falls into the first, 0.99 into the fifth. The draw of 0.3 is left for the
  // time.
  Random::Draws({0.19, 0.99, 0.3});
  EXPECT_EQ(rank.m_iDMG(), 1);
  EXPECT_EQ(rank.m_iDMG(), 5);
  EXPECT_EQ(rank.m_iTime(), 20);
}

TEST(Tables, ReadCellsOfEveryForm) {
  // The forms are a nested value that no check asks for, numbers with and without quotes, one with
  // an exponent (1e2 is 100), escapes, a null, and a comma after the last row. The first row also
  // opens "aqua", which makes its level, 1, the AquaOpenLv below.
  Load("Person",
       R"({"deep":[[{"a":[1]}]],"exp":"0","lv":1,"expnext":1e2,"dmg":"2.5","skill1":"\u9c7c\"x\\","func_open":"aqua"},
                    {"lv":"2","exp":100.9,"expnext":300,"skill1":null},{"lv":3,"exp":300}, ])");
  const zq_NewPersionCSV& first = *zq_GameData::GetPersionCSV(1);
  EXPECT_EQ(100, first.expnext);
  EXPECT_EQ(2.5F, first.dmg);
  EXPECT_EQ("鱼\"x\\", first.skill1);
  EXPECT_EQ("", zq_GameData::GetPersionCSV(2)->skill1);
  EXPECT_EQ(1, zq_GameData::AquaOpenLv);

  EXPECT_EQ(1, zq_GameData::GetLevelByExp(99));
  EXPECT_EQ(2, zq_GameData::GetLevelByExp(5000));  // the last row only ends the one before
  // Level 2 goes from about 100 to 300, and half of that way is 200.
  EXPECT_EQ(200, zq_GameData::GetExpBasePercent(2, 0.5F));
  // The getter hands out the stored record itself, so these changes reach the search below.
  // "gacha" is put on the last row, and the expected answer is 1 and not 3.
  zq_GameData::GetPersionCSV(2)->funcopen = "upgrade";
  zq_GameData::GetPersionCSV(3)->funcopen = "gacha";
  EXPECT_EQ(2, zq_GameData::GetOpenFunLevel("upgrade"));
  EXPECT_EQ(1, zq_GameData::GetOpenFunLevel("gacha"));
}

TEST(Tables, TellWhereTheyAreWrong) {
  EXPECT_THAT([] { Load("FishData", R"({"t2":"Fish_1","t49":"0"},{"t2":"Fish_2","t49":"short"})"); },
              ThrowsMessage<std::runtime_error>(HasSubstr("FishData, row 2")));
  // Each row is fine by itself here; the second is refused since its t2 repeats that of the first.
  // Rows are counted from 1 in the message.
  EXPECT_THAT([] { Load("FishData", R"({"t2":"Fish_1","t49":"0"},{"t2":"Fish_1","t49":"0"})"); },
              ThrowsMessage<std::runtime_error>(HasSubstr("FishData, row 2")));

  // A reference to an unknown fish is only logged. This call isn't wrapped like those above, so an
  // exception would fail the test.
  Load("MapFishData", R"({"t2":"Map_1","t3":"Fish_1"},{"t2":"Map_1","t3":"Fish_9"})");
  EXPECT_TRUE(drive::Logged("MapFishData, row 2: there is no fish \"Fish_9\""));

  // What stands before the break is kept.
  zq_GameData::LoadData(R"({"Person":[{"lv":1},{"lv":2},{"lv)");
  EXPECT_EQ(2U, zq_GameData::listPersionCSV.size());
  EXPECT_TRUE(drive::Logged("table \"Person\", row 3"));
}

TEST(Tables, KeepTheirTextWhenAFixCannotBeRead) {
  zq_GameData::LoadData(R"({"Person":[{"lv":1}]})");
  // The fix has two whole rows before it breaks off. LoadData would keep those, but a fix is taken
  // as a whole or not at all: the count below stays at 1 and doesn't become 2.
  ASSERT_TRUE(Files::Write(HotUpdate::Path() + "/fix", std::string_view(R"({"Person":[{"lv":1},{"lv":2},{)")));
  zq_GameData::_LoadFixFile("fix");
  EXPECT_TRUE(drive::Logged("_LoadFixFile name :fix err : "));
  EXPECT_EQ(1U, zq_GameData::text().rows("Person").size());
}

TEST(Tables, FindLevelsAndBoxes) {
  const auto level = [](const char* id, int number) {
    const auto row = Ptr<zq_PropData_Rod>::New();
    row->m_strID = id;
    row->Lv = number;
    return row;
  };
  // Neither id nor level is enough alone: level 2 is there for both rods, and Rod_0002_01 has no
  // level 1, which has to give null instead of its level 2.
  zq_PropCommon::m_listTotalPropRod = {level("Rod_0001_01", 1), level("Rod_0001_01", 2), level("Rod_0002_01", 2)};
  EXPECT_EQ(zq_PropCommon::m_listTotalPropRod[2], zq_GameData::GetRodData("Rod_0002_01", 2));
  EXPECT_FALSE(zq_GameData::GetRodData("Rod_0002_01", 1));

  Load("GachaData", R"({"t1":"a","t2":1,"t3":1,"t11":"Empty"},{"t1":"b","t2":1,"t3":20,"t11":"Empty"},
                       {"t1":"c","t2":1,"t3":30,"t11":"Empty"},{"t1":"d","t2":3,"t11":"Empty"})");
  // The King boxes, with 1 in t2, start at levels 1, 20 and 30. Level 29 has passed 20 but not 30,
  // so it gets b, and level 0 lies below the first and gets none.
  EXPECT_EQ("b", zq_GameData::GetBoxData_King(29)->m_strID);
  EXPECT_EQ("d", zq_GameData::GetBoxData_Copper(1)->m_strID);
  EXPECT_FALSE(zq_GameData::GetBoxData_King(0));
  EXPECT_EQ(3U, zq_GameData::GetBoxDataList_King().size());

  EXPECT_FALSE(zq_GameData::GetLastBuySlot());
  // The last slot is the one with the highest number, 60, and not the last row. Where two rows
  // share a number, as a and c do with 50, the later one is found.
  Load("InvenExtendData", R"({"t1":"a","t2":50},{"t1":"b","t2":60},{"t1":"c","t2":50})");
  EXPECT_EQ("b", zq_GameData::GetLastBuySlot()->m_strID);
  EXPECT_EQ("c", zq_GameData::GetBuySlot(50)->m_strID);
}

TEST(Tables, KnowHowRareFishAre) {
  EXPECT_FALSE(zq_GameData::GetCreateFishRare(0));
  zq_GameData::ListCreateFishRare = {Ptr<zq_CreateFishRareData>::New(), Ptr<zq_CreateFishRareData>::New()};
  // An index beyond the end gets the last entry, so 5 leads to the second of two, but a negative
  // one gets null.
  EXPECT_EQ(zq_GameData::ListCreateFishRare[1], zq_GameData::GetCreateFishRare(5));
  EXPECT_FALSE(zq_GameData::GetCreateFishRare(-1));
  EXPECT_FALSE(zq_GameData::GetFishCSV("7"));
  EXPECT_THROW(zq_GameData::GetFishCSV(""), Missing);
}

}  // namespace
}  // namespace game
