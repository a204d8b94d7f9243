// The player's tanks as records, and how the fish in them grow.
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "aquarium/sim/growth.h"
#include "server/played.h"

namespace game {
namespace {

// The start is kept as text in seconds; kinds and starts are not checked here, so tests can also
// make records that the reader has to drop.
Ptr<AquaInfo::AquaFish> Fish(const std::string& kind, std::int64_t start, int gold = 100) {
  const auto fish = Ptr<AquaInfo::AquaFish>::New();
  fish->t1 = kind;
  fish->t6 = std::to_string(start);
  fish->t8 = gold;
  return fish;
}

TEST(FishGrowth, CountsMinutesInSinglePrecision) {
  struct Case {
    int minutes, steps;
    float bonus;
    int expected;
  };
  // The minutes of all steps are divided by the bonus: 10 * 6 / 1.5 = 40. As a float, 1.8 lies
  // slightly below its exact value, so 45 / 1.8 comes out just above 25 and 26 is expected. A
  // bonus of 0 counts like 1 and does not divide.
  for (const Case& one : {Case{10, 6, 1.5F, 40}, {45, 1, 1.8F, 26}, {10, 18, 1, 180}, {10, 18, 0, 180}}) {
    EXPECT_EQ(one.expected, FishGrowth::Minutes(one.minutes, one.steps, one.bonus)) << one.bonus;
  }
  // One minute after second 1000 is 1060, and the fish is ripe from that very second on. A start
  // that is no number is not ripe however late it is.
  EXPECT_FALSE(FishGrowth::IsRipe("1000", 1, 1059));
  EXPECT_TRUE(FishGrowth::IsRipe("1000", 1, 1060));
  EXPECT_FALSE(FishGrowth::IsRipe("soon", 1, 99999));
}

struct Tanks : PlayedWindows {
  UAquaData& tanks() const { return *zq_UserInfo::AquaData(); }
};

TEST_F(Tanks, AreReadAsTheServerTellsThem) {
  Play([](SaveData& save) {
    save.Aqua = {"Aqua_01_01",
                 {{"Aqua_01_01", {Fish("Fish_01_01_01", 5), Fish("Nobody", 6), nullptr}}, {"Aqua_03_01", {}}},
                 {"Aqua_01_01", "Aqua_02_01"}};
  });
  // Three entries are told, but the unknown kind and the null are dropped, which leaves one.
  EXPECT_EQ(1, tanks().GetAquaCurrSize("Aqua_01_01"));
  // Another size of an owned tank counts as owned: the player has Aqua_02_01 and is asked about
  // Aqua_02_04. Aqua_03_01 has an entry for fish but is missing from the list of owned tanks, and
  // that list decides.
  EXPECT_TRUE(tanks().IsUserInclude("Aqua_02_04"));
  EXPECT_FALSE(tanks().IsUserInclude("Aqua_03_01"));

  // The server has taken a fish into a tank that it had not told of.
  const auto fish = Ptr<FishingAqua>::New();
  tanks().AddFish("Aqua_02_01", fish);
  EXPECT_EQ(1, tanks().GetAquaCurrSize("Aqua_02_01"));
  EXPECT_EQ("Aqua_02_01", fish->m_strAquaID);
  tanks().RemoveFish("Aqua_02_01", fish);
  EXPECT_EQ(0, tanks().GetAquaCurrSize("Aqua_02_01"));

  const JSONObject written = JSONObject::obj();
  tanks().Write(written);
  // A comma follows the last name too. Reading it back must not make an empty name from it, which
  // the comparison of both lists below would show.
  EXPECT_EQ("Aqua_01_01,Aqua_02_01,", written["User"].str());
  UAquaData read;
  read.DataSetFromJson(JSONObject(written.ToString()));
  EXPECT_EQ(tanks().m_ListUser, read.m_ListUser);
  EXPECT_EQ("Fish_01_01_01", read.GetAquaData("Aqua_01_01")->at(0)->m_strFishID);
  EXPECT_EQ(100, read.GetAquaData("Aqua_01_01")->at(0)->m_iGoldFish);

  UAquaData old;
  // The older form names the tank in m1 and lists its fish in m2. The 7 is no fish record and is
  // passed over, so one fish remains.
  old.CompatibleHistoryJson(
      JSONObject(R"({"MainAqua":"Aqua_01_01","Data":[{"m1":"A","m2":[{"m1":"Fish_01_01_9"}, 7]}]})"));
  ASSERT_EQ(1, old.GetAquaCurrSize("A"));
  EXPECT_EQ("Fish_01_01_9", old.GetAquaData("A")->at(0)->m_strFishID);
}

TEST_F(Tanks, TakeTheNextCatchWhereThereIsRoom) {
  const std::vector<Ptr<AquaInfo::AquaFish>> full(6, Fish("Fish_01_01_01", 5));
  Play([&full](SaveData& save) {
    save.Aqua = {"Aqua_01_01", {{"Aqua_01_01", full}, {"Aqua_02_01", {}}}, {"Aqua_01_01", "Aqua_02_01"}};
  });
  EXPECT_EQ("Aqua_02_01", tanks().GetAquaForLandingFish());
  EXPECT_FALSE(tanks().IsFullAqua(7));
  EXPECT_TRUE(tanks().IsFullAqua(8));
  // The bigger tank takes over the six fish and replaces the old name, but at the end of the list.
  // It has room again and is now chosen before the empty Aqua_02_01.
  tanks().IncreaseAquaSize("Aqua_01_01", "Aqua_01_06");
  EXPECT_EQ("Aqua_01_06", tanks().GetAquaForLandingFish());
  EXPECT_EQ(6, tanks().GetAquaCurrSize("Aqua_01_06"));
  EXPECT_EQ((std::vector<std::string>{"Aqua_02_01", "Aqua_01_06"}), tanks().m_ListUser);
  EXPECT_FALSE(UAquaData::NextSizeOf("Aqua_01_06"));
}

TEST_F(Tanks, CountRipeFishByTheShownTank) {
  const std::int64_t now = ToolTime::SerTimeNewest.unix() - ToolTime::SerZoneOffset();
  Play([now](SaveData& save) {
    // The fish needs 20 * 10 = 200 minutes, so the first is one minute short and the second is one
    // minute past.
    save.Aqua.p["Aqua_01_01"] = {Fish("Fish_01_01_01", now - 199 * 60), Fish("Fish_01_01_01", now - 201 * 60)};
  });
  zq_UserInfo::UserData()->m_nLandTime = ToolTime::SerTimeNewest.Text();
  Data_AquaCurS::m_strCurAquaID("");
  EXPECT_EQ(1, tanks().GetMaxFishCount("Aqua_01_01"));  // 20 minutes for each of 10 steps
  // 199 of 200 minutes are 99.5 percent.
  const UAquaData::Growth young = tanks().GetFishMoney("Aqua_01_01", 0);
  EXPECT_GT(young.percent, 90);
  EXPECT_LT(young.percent, 100);
  // The tank holds two fish, so index 2 is past the end and has to give 0.
  EXPECT_EQ(0, tanks().GetFishMoney("Aqua_01_01", 2).value);
  // The total equals the value of the second fish alone, so the unripe one adds nothing.
  EXPECT_EQ(tanks().GetTotalMoney("Aqua_01_01", 1).value, tanks().GetFishMoney("Aqua_01_01", 1).value);
  Data_AquaCurS::m_strCurAquaID("Aqua_05_04");
  // The tank asked about is the same as before, but the shown one shortens the growth enough for
  // the fish at 199 minutes to be ripe.
  EXPECT_EQ(2, tanks().GetMaxFishCount("Aqua_01_01"));
}

}  // namespace
}  // namespace game
