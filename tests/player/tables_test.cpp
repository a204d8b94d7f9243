// What the tables say about one player.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "data/places/zq_AllPlaceSubData.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/ShopTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "data/zq_PropCommon.h"
#include "engine/device.h"
#include "engine/testing.h"
#include "fishing/fight/zq_EquipAbilityInfo.h"
#include "net/session/ScriptedPeer.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"

namespace game {
using namespace engine;
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

namespace {

using G = zq_GameData;

// A player at sea who owns rods and reels of one level each, made up for the case.
struct Tackle : testing::Test {
  Tackle() {
    G::LoadData(R"({"MapData":[{"t1":1,"t2":"Map_0001_01","WaterType":"Ocean"}],
      "Person":[{"lv":0},{"lv":1,"exp":0,"expnext":100},{"lv":2,"exp":100,"expnext":300,"func_open":"aqua"},
                {"lv":3,"exp":300,"expnext":900}]})");
    // The tables are loaded before the player. Even an empty save leaves him some gear, so the
    // list is cleared below and a test owns just what it adds.
    zq_UserInfo::Instance().LoadWithNet(SaveData());
    user = zq_UserInfo::UserData();
    user->m_listProp.clear();
    user->m_nLevel(4);
  }
  // Adds one level of a rod or reel. The list takes a row for each level, while the map has a
  // single entry for an ID. Damage and rofi get the same number, so a comparison comes out alike
  // whichever of them is read.
  template <class T>
  void Level(std::vector<Ptr<T>>& all, Map<std::string, Ptr<T>>& items, const std::string& id, int level,
             const char* water, float power, int stars, int debris) {
    const Ptr<T> row = Ptr<T>::New();
    row->m_strID = id;
    row->Lv = level;
    row->m_strWaterType = water;
    row->m_fDMG = row->rofi = power;
    row->m_nStar = stars;
    row->NeedDebrisCnt = debris;
    all.push_back(row);
    items.Set(id, row);
  }
  void Rod(const std::string& id, const char* water, float power, int stars = 1, int level = 1, int debris = 10) {
    Level(zq_PropCommon::m_listTotalPropRod, zq_PropCommon::m_dicPropRod, id, level, water, power, stars, debris);
  }
  void Reel(const std::string& id, const char* water, float power) {
    Level(zq_PropCommon::m_listTotalPropReel, zq_PropCommon::m_dicPropReel, id, 1, water, power, 1, 10);
  }
  // The item is shared with the player's list, so a test can change its level or debris afterwards
  // through the returned pointer.
  Ptr<Equip> Own(const std::string& id, int level = 1, int debris = 0) {
    const auto equip = Ptr<Equip>::New();
    equip->ID = id;
    equip->UpgLv = level;
    equip->Count = debris;
    user->m_listProp.push_back(equip);
    return equip;
  }
  Ptr<SaveData_User> user;
};

TEST_F(Tackle, UpgradesAsFarAsPartsAndLevelAllow) {
  for (int level = 1; level <= 10; ++level) Rod("Rod", "Ocean", 10, 1, level);
  const Ptr<Equip> rod = Own("Rod", 2, 25);
  const auto reached = [&rod] { return G::CanUpgData(rod)->Lv; };
  EXPECT_TRUE(G::CanUpg(rod));
  // Each level costs 10, so 25 parts lead from level 2 to 4 and leave 5. With 100 parts it is
  // still 4, because the rod doesn't get past the player's own level.
  EXPECT_EQ(4, reached());
  // Parts already used count too: 25 in hand and 10 for each of the two levels make 45.
  EXPECT_EQ(45, G::GetAllDebris("Rod"));
  rod->Count = 100;
  EXPECT_EQ(4, reached());
  rod->Count = 5;
  EXPECT_FALSE(G::CanUpg(rod));
  EXPECT_EQ(2, reached());
  rod->UpgLv = 0;
  // No row has level 0, so nothing comes back. The lambda above would read Lv from a null pointer
  // here.
  EXPECT_FALSE(G::CanUpgData(rod));
}

TEST_F(Tackle, TheBestRodSuitsTheWaterUnlessItIsFarWeaker) {
  struct Case {
    float here, abroad;
    const char* best;
  };
  // The place is at sea. A lake rod of 1200 is three times as strong as the 400 worn and wins in
  // spite of the wrong water; 1100 is only 2.75 times as strong, and an empty ID says that nothing
  // better was found.
  for (const Case& one : {Case{400, 1200, "Lake"}, {400, 1100, ""}}) {
    // Without this the rods of the first case would still be there in the second.
    zq_PropCommon::m_listTotalPropRod.clear();
    user->m_listProp.clear();
    Rod("Sea", "Ocean", one.here);
    Rod("Lake", "Lake", one.abroad);
    Own("Sea");
    Own("Lake");
    user->m_EquipOn.RodID = "Sea";
    EXPECT_EQ(one.best, G::GetMaxPowRod().RodID) << one.abroad;
  }
}

TEST_F(Tackle, StarsDecideBetweenEqualRods) {
  Rod("Plain", "Ocean", 900.9F, 3);
  Rod("Fine", "Ocean", 880.2F, 5);
  Reel("Reel", "Ocean", 10);
  Own("Plain");
  Own("Fine");
  Own("Reel");
  user->m_EquipOn = {};
  EXPECT_FALSE(G::GetMaxPowRod());  // with nothing worn there is nothing to beat
  user->m_EquipOn.RodID = "Plain";
  user->m_EquipOn.ReelID = "Reel";
  const G::BestEquip best = G::GetMaxPowRod();
  // Fine is a little weaker but has five stars against three, and at so small a distance the stars
  // win.
  EXPECT_EQ("Fine", best.RodID);
  // The difference is taken in whole numbers, cut and not rounded: 880.2 against 900.9 gives -20.
  // It is negative because the proposed rod is the weaker one.
  EXPECT_EQ(-20, best.RodDMG);
  EXPECT_EQ("", best.ReelID);
  // Of as many stars the stronger one stays.
  Rod("Other", "Ocean", 890, 5);
  Own("Other");
  // Own appends, so the first entry is Plain. What remains is Fine with 880.2 against the worn
  // Other with 890.
  user->m_listProp.erase(user->m_listProp.begin());  // the plain one
  user->m_EquipOn.RodID = "Other";
  EXPECT_EQ("", G::GetMaxPowRod().RodID);
}

TEST_F(Tackle, LentGearCountsAsItIsLent) {
  Rod("Lent", "Ocean", 100);
  Rod("Lent", "Ocean", 500, 1, 15);
  Rod("Own", "Ocean", 300);
  Own("Own");
  const Ptr<Equip> lent = Own("Lent");
  lent->Trials = {Ptr<Trial>::New()};
  lent->Trials[0]->Upglv = 15;
  user->m_EquipOn.RodID = "Lent";
  // As long as Trial isn't set, the lent rod counts at its own level 1 with 100, and 300 beats it.
  // Set to 1, it counts at the lent level 15 with 500, and nothing better is left to propose.
  EXPECT_EQ("Own", G::GetMaxPowRod().RodID);
  lent->Trial = 1;
  EXPECT_EQ("", G::GetMaxPowRod().RodID);
}

TEST_F(Tackle, ProposesAnUpgradeThatBeatsWhatIsWorn) {
  Rod("Worn", "Ocean", 100);
  Rod("Kept", "Ocean", 90, 2);
  Rod("Kept", "Ocean", 300, 2, 2);
  Own("Worn");
  const Ptr<Equip> kept = Own("Kept", 1, 10);
  user->m_EquipOn.RodID = "Worn";
  // Ten parts are just enough for level 2, where Kept has 300 against the worn 100. With nine it
  // stays at level 1 with 90, and there is no proposal.
  ASSERT_TRUE(G::GetDebrisMaxPow().rod);
  EXPECT_EQ(2, G::GetDebrisMaxPow().rod->Lv);
  kept->Count = 9;
  EXPECT_FALSE(G::GetDebrisMaxPow());
}

TEST_F(Tackle, OnePressPutsOnRodAndReel) {
  const Ref<ScriptedPeer> server = ScriptedPeer::New();
  Rod("Rod_0002_01", "Ocean", 10);
  Reel("Sr_0002_01", "Ocean", 10);
  user->m_EquipOn.RodID = "Rod_0001_01";
  // A mark to watch: a refused change leaves the 4, a successful one sets it to -1.
  Preferences::Set("Index_GuideChange", 4);
  const auto press = [&](const char* rod, const char* reel) {
    G::OneKeyToChangeEquip(rod, reel);
    drive::Frames(2);
    // Taken also empties the list, so each press tells only of its own requests.
    return server->Taken();
  };
  EXPECT_THAT(press("", ""), IsEmpty());
  // One piece goes out as EquipItem. Rod and reel together make a single EquipRodReel, in which a
  // piece that isn't changed is written as Empty.
  EXPECT_THAT(press("", "Sr_0002_01"), ElementsAre("EquipItem 0"));
  EXPECT_THAT(server->last, HasSubstr(R"("MainArg":{"EquipID":"Sr_0002_01"})"));
  // The refusal carries a rod of its own, so the check below would notice if EquipOn were taken
  // without looking at State.
  server->Answer<proto::ResEquipItem>(1, R"({"State":0,"EquipOn":{"RodID":"Rod_0009_01"}})");
  drive::Frames(2);
  EXPECT_EQ("Rod_0001_01", user->m_EquipOn.RodID);  // refused
  EXPECT_EQ(4, Preferences::Int("Index_GuideChange"));

  EXPECT_THAT(press("Rod_0002_01", "Sr_0002_01"), ElementsAre("EquipRodReel 0"));
  EXPECT_THAT(server->last, HasSubstr(R"({"RodID":"Rod_0002_01","ReelID":"Sr_0002_01","LineID":"Empty",)"));
  server->Answer<proto::ResEquipRodReel>(1, R"({"State":1,"EquipOn":{"RodID":"Rod_0002_01","ReelID":"Sr_0002_01"}})");
  drive::Frames(2);
  EXPECT_EQ("Rod_0002_01", user->m_EquipOn.RodID);
  EXPECT_EQ(-1, Preferences::Int("Index_GuideChange"));
}

TEST_F(Tackle, LevelsFillAndOpenFeatures) {
  // Level 2 runs from 100 to 300, so 200 is half of it. Below its start the result is negative and
  // isn't raised to 0: 50 gives -0.25.
  EXPECT_FLOAT_EQ(0.5F, G::GetExpPercent(2, 200));
  EXPECT_LT(G::GetExpPercent(2, 50), 0);
  // 300 already belongs to level 3, so the bar begins again at 0.
  EXPECT_EQ(0, G::GetExpPercent(2, 300));
  // The table opens aqua at level 2, and the player has 4. Names are compared with their case.
  EXPECT_TRUE(G::CanOpenFun("aqua"));
  EXPECT_FALSE(G::CanOpenFun("Aqua"));
  user->m_nLevel(1);
  EXPECT_FALSE(G::CanOpenFun("aqua"));
  user->m_nLevel(45);
  EXPECT_EQ(1, G::GetExpPercent(2, 300));  // nothing comes after it
}

TEST_F(Tackle, AShelfShowsWhatFitsAndIsNotBought) {
  G::LoadData(
      R"({"GiftData1":[{"t1":"a","t3":1,"t7":4,"t8":9},{"t1":"b","t3":2,"t7":5,"t8":9},{"t1":"c","t3":2,"t7":1,"t8":4},
    {"t1":"bought","t3":1,"t7":1,"t8":9},{"t1":"unknown","t3":1,"t7":1,"t8":9}],
    "ShowGiftData":[{"t1":0,"t2":2,"t3":"2_x_1"}]})");
  // "unknown" gets no entry here, which keeps it off the shelf just as Buy does with "bought".
  for (const char* id : {"a", "b", "c", "bought"}) zq_UserInfo::m_dicGiftInfo.Set(id, Ptr<GiftInfo>::New());
  zq_UserInfo::m_dicGiftInfo.at("bought")->Buy = 1;
  const auto shown = G::GetSceneGift(0);
  ASSERT_TRUE(shown);
  // The player has level 4. Gift a begins at 4 and c ends at 4, so both bounds count as inside,
  // while b begins at 5 and is left out. The order comes from "2_x_1": first c with 2, then a with
  // 1, and the x adds nothing.
  ASSERT_EQ(2U, shown->size());
  EXPECT_EQ("c", shown->at(0)->GiftId);
  EXPECT_EQ("a", shown->at(1)->GiftId);
  EXPECT_FALSE(G::GetSceneGift(1));
}

TEST_F(Tackle, OnlyTheFirstMailOfARaceOrBossShows) {
  // True when another mail has already shown the same race or boss. The first mail that asks is
  // remembered, so asking again for that one stays false.
  const auto repeats = [](const char* id, int race, int boss) {
    const auto mail = Ptr<zq_MailData>::New();
    mail->MailID = id;
    mail->m_iRaceID = race;
    mail->WorldBossID = boss;
    return G::GetIsRewardWorldBoosOrRaceMail(mail);
  };
  for (const char* id : {"1", "2", "4"}) zq_UserInfo::m_dicMailInfo.Set(id, Ptr<MailInfo>::New());
  EXPECT_FALSE(repeats("1", 7, 0));
  EXPECT_TRUE(repeats("2", 7, 0));
  // Being recognised as a repeat also marks the mail as deleted.
  EXPECT_EQ(1, zq_UserInfo::m_dicMailInfo.at("2")->Delete);
  EXPECT_FALSE(repeats("1", 7, 0));
  EXPECT_FALSE(repeats("3", 7, 0));  // nobody knows its state
  EXPECT_FALSE(repeats("1", 1, 0));
  EXPECT_FALSE(repeats("2", 1, 0));  // the lesson's race
  EXPECT_FALSE(repeats("1", 5, 3));
  // Mail 3 has no information, which kept it from being a repeat by its race above. By its boss it
  // is one all the same.
  EXPECT_TRUE(repeats("3", 5, 3));
  EXPECT_FALSE(repeats("9", 0, 0));

  // Somebody else on this device has letters of his own about the same race and boss.
  user->m_iUID = 2;
  // What was shown first is remembered for each player, so the same race and boss begin anew under
  // another ID.
  EXPECT_FALSE(repeats("2", 7, 0));
  EXPECT_FALSE(repeats("3", 0, 3));
}

TEST_F(Tackle, OptionsTellTheirPresentValue) {
  zq_EquipAbilityInfo worn;
  worn.RodCrlAdd = 2;
  worn.ReelCrlAdd = 3;
  EXPECT_EQ("CRL", G::GetOption_Name("CRL", true, worn));  // without a text
  EXPECT_EQ("unknown", G::GetOption_Name("unknown", false, worn));
}

TEST(PlaceKeys, OfTheChosenPlaceAndByNumber) {
  using P = zq_AllPlaceSubData;
  // Both indexes count from zero while the names count from one, so 1 and 2 give Map_0002 and 03.
  // Other kinds of place move the map's number on: 2 becomes 102 for ActHeroGetPlaceName and 72
  // for GetChallengePlaceName.
  P::nSelGPlaceIdx = 1;
  P::nSelLPlaceIdx = 2;
  EXPECT_EQ("Map_0002", P::GetMapFileName());
  EXPECT_EQ("Map_0002_03", P::GetPlaceName());
  EXPECT_EQ("Map_0102_03", P::ActHeroGetPlaceName());
  EXPECT_EQ("Map_0072_03", P::GetChallengePlaceName());
  // A plain number runs through the places with three to a map: 5 is map 1 and place 2 counted
  // from zero, thus 0002 and 03.
  EXPECT_EQ("Map_0002_03_Name", P::GetSceneName(5));
  EXPECT_EQ("Map_0001_01_Race", P::GetRaceName(0));
  P::nSelGPlaceIdx = 11;
  // Index 11 is map 12, and 170 more give 182.
  EXPECT_EQ("Map_0182_03", P::GetGameEntryPlaceName());
}

}  // namespace
}  // namespace game
