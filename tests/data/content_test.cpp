// The game's own content: what assets/Config/sheets says has to fit together.
#include <gmock/gmock.h>

#include "core/Debugger.h"
#include "core/ZqUtil.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "data/tables/ShopTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/resources.h"
#include "engine/testing.h"
#include "items/zq_PropCommon.h"
#include "platform/SinglPay.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
using namespace engine;
namespace {

using G = zq_GameData;
using P = zq_PropCommon;

std::string Packaged(const char* path) {
  const Ptr<TextFile> file = Resources::Load<TextFile>(path);
  return file ? file->text : "";
}

struct Content : testing::Test {
  Content() {
    Debugger::useLog = true;
    Node::New("language")->Add<LangS>();
    G::LoadData(Packaged("Config/dataIn"));
    LocalizationFishS::LoadFont(Packaged("Config/fontIn"));
  }
};

bool IsItem(std::string_view id) {
  return P::m_dicPropRod.contains(id) || P::m_dicPropReel.contains(id) || P::m_dicPropLine.contains(id) ||
         P::m_dicPropLure.contains(id) || P::m_dicPropEtc.contains(id) || P::m_dicPropTrial.contains(id) ||
         P::m_dicPropSkin.contains(id) || P::m_dicPropEffect.contains(id) || G::GetDebrisDataById(id);
}

// What the beginning of an id says that it is; nothing for other texts.
std::optional<bool> Resolves(std::string_view id) {
  const auto begins = [id](std::initializer_list<std::string_view> beginnings) {
    return std::ranges::any_of(beginnings, [id](std::string_view beginning) { return id.starts_with(beginning); });
  };
  if (id.ends_with("_Name")) return G::IsPlace(id.substr(0, id.size() - 5));
  if (begins({"Fish_"})) return G::IsFish(id);
  if (begins({"Map_"})) return G::IsPlace(id);
  if (begins({"Aqua_"})) return static_cast<bool>(G::GetAquarium(id));
  if (begins({"Q0"})) return G::m_dicMainQuest.contains(id);
  if (begins({"King_", "Silver_", "Copper_", "Challenge_"})) return G::dicBoxData.contains(id);
  if (begins({"Rod_", "Sr_", "Line_", "Bait_", "D_", "Ie_", "Key_", "Drink_", "Coupon", "S_", "T_"})) return IsItem(id);
  return std::nullopt;
}

TEST_F(Content, EveryIdLeadsSomewhere) {
  ASSERT_GT(G::text().tables().size(), 40U);
  for (const std::string& table : G::text().tables()) {
    for (const DataRow& row : G::text().rows(table)) {
      for (const DataCell& cell : row) {
        if ((table == "ItemSkinData" || table == "ItemEffectData") && cell.name == "t22") continue;  // a model
        for (const std::string& id : Text::Split(cell.asText(), ",")) {
          EXPECT_NE(false, Resolves(id)) << table << ", " << row.front().asText() << ", " << cell.name << ": " << id;
        }
      }
    }
  }
}

TEST_F(Content, LoadsWithoutComplaint) {
  for (const std::string& line : drive::Lines(LogKind::Error)) ADD_FAILURE() << line;
}

TEST_F(Content, NineDifferentPlacesHaveFishOfAllKinds) {
  const std::string waters[] = {"Ocean", "Ocean", "Lake", "River", "Ocean", "Lake"};  // the ways to gear count on them
  std::set<std::string> met;
  int level = 0;
  for (int i = 0; i < 9; ++i) {
    const std::string id = "Map_000" + std::to_string(i / 3 + 1) + "_0" + std::to_string(i % 3 + 1);
    const Ptr<zq_MapData> place = G::GetPlace(id);
    EXPECT_EQ(i + 1, place->m_iNO);
    EXPECT_GT(place->m_iRequireLv, level);
    level = place->m_iRequireLv;
    if (i < 6) EXPECT_EQ(waters[i], place->m_strWaterType) << id;
    std::set<int> rarities;
    std::size_t ownFish = 0;
    for (const Ptr<zq_MapFishData>& fish : place->m_fishes) {
      if (fish->m_iTypeGroup != 1) continue;
      rarities.insert(fish->m_fishData->m_iRareRate);
      ownFish += met.insert(fish->m_strFishID).second;
      EXPECT_EQ(place->m_strFileName, fish->m_fishData->m_strHabitat);
      EXPECT_TRUE(G::GetHandBook(fish->m_strFishID)) << fish->m_strFishID;
      EXPECT_TRUE(G::GetAquaFish(fish->m_strFishID)) << fish->m_strFishID;
    }
    EXPECT_EQ((std::set{1, 2, 3, 4, 5}), rarities) << id;
    EXPECT_GE(ownFish, 8U) << id;
    EXPECT_EQ(10U, G::ListHandBook.at(static_cast<std::size_t>(i))->m_subDataList.size()) << id;
    for (int star = 1; star <= 5; ++star) EXPECT_FALSE(G::GetHandbookStarReward(i + 1, star).empty());
  }
}

TEST_F(Content, RodsAndReelsHaveAllTheirLevels) {
  const auto check = [](const std::string& id, const std::string& part) {
    EXPECT_TRUE(G::m_dicGetRoadData.contains(id)) << id;
    EXPECT_EQ("D_" + id, part);
    EXPECT_TRUE(G::GetDebrisDataById(part)) << id;
    float damage = 0;
    for (int level = 1; level <= 45; ++level) {
      const Ptr<zq_PropData> row = G::GetLevelRow(id, level);
      ASSERT_TRUE(row) << id << " " << level;
      EXPECT_GT(row->m_fDMG, damage) << id << " " << level;
      damage = row->m_fDMG;
    }
  };
  for (const auto& rod : P::m_listPropRod) check(rod->m_strID, rod->NeedDebriName);
  for (const auto& reel : P::m_listPropReel) check(reel->m_strID, reel->NeedDebriName);
}

TEST_F(Content, TheQuestsFormOneChain) {
  std::size_t length = 0;
  for (std::string id = "Q01001"; id != "Empty" && length <= G::m_ListMainQuest.size(); ++length) {
    const Ptr<zq_QuestData> quest = G::GetMainQuestByID(id);
    ASSERT_TRUE(quest) << id;
    EXPECT_TRUE(LocalizationFishS::IsExists(id + "_Title")) << id;
    EXPECT_TRUE(LocalizationFishS::IsExists(id + "_On")) << id;
    if (quest->m_iStory == 10) EXPECT_TRUE(LocalizationFishS::IsExists("talk_" + id + "_get")) << id;
    EXPECT_THAT(quest->m_arrQuestItem.size(), testing::AllOf(testing::Ge(1U), testing::Le(5U))) << id;
    id = quest->m_strNextQuestID;
  }
  EXPECT_EQ(G::m_ListMainQuest.size(), length);
}

TEST_F(Content, WhatTheGameAsksForByNameIsThere) {
  for (const char* id : P::m_arrDefaultProp) EXPECT_TRUE(IsItem(id)) << id;
  for (const char* id : {"Rod_0005_01", "Sr_0005_01", "Bait_0002_01", "Bait_0003_01", "Bait_0023_01", "D_Rod_0009_01",
                         "T_Rod_0005_01", "T_Sr_0005_01"}) {
    EXPECT_TRUE(IsItem(id)) << id;
  }
  for (const char* id :
       {"Q01004", "Q01006", "Q01007", "Q01010", "Q01012", "Q01015", "Q01016", "Q02001", "Q02009", "Q03001"}) {
    EXPECT_TRUE(G::m_dicMainQuest.contains(id)) << id;
  }
  for (const char* id : {"first_pay", "smallgift", "trialgift", "tili_01", "mapgift_2_1", "mapgift_3", "mapgift_9",
                         "surprise_2", "surprise_9"}) {
    EXPECT_TRUE(G::m_dicRewardsData.contains(id)) << id;
  }
  EXPECT_TRUE(G::m_dicGiftData1.contains("chaoji_01"));
  EXPECT_TRUE(G::GetShowGiftData(0));
  EXPECT_TRUE(G::GetAquarium(zq_CommonValue::AquaOne));
  EXPECT_TRUE(G::GetSeasonTheoryRewardDataLv(30));
  for (const char* id : {"SeasonBook1", "SeasonBookMax", "SeasonLv1"}) EXPECT_TRUE(G::GetSeasonTheoryPayDataID(id));
  EXPECT_EQ(20U, G::listOption.size());
  EXPECT_EQ(46U, G::listPersionCSV.size());
  EXPECT_EQ(45, G::GetLevelByExp(G::GetMinExp(45)));
  EXPECT_EQ(13U, G::dicPersonOpenFunc.size());
}

TEST_F(Content, LengthsOfTimeReadAsWords) {
  for (const auto& [language, text] :
       {std::pair(Language::Lan_Chinese, "2天1小时5分钟"), std::pair(Language::Lan_English, "2 d 1 h 5 min "),
        std::pair(Language::Lan_Indonesia, "2 hr 1 jam 5 mnt ")}) {
    LangS::eLan(language);
    LocalizationFishS::LoadFont(Packaged("Config/fontIn"));
    EXPECT_EQ(text, ZqUtil::TimeToString(2 * 1440 + 65));
  }
}

TEST_F(Content, EverythingThatHasANameIsNamedInThreeLanguages) {
  std::vector<std::string> ids{"Double",  "Triple",    "FourTime",  "FiveTime",
                               "SixTime", "SevenTime", "EightTime", "NineTime"};
  using enum PayType_Online;
  for (const PayType_Online channel : EnumValues<PayType_Online>()) {
    const bool isForMakers = channel == nil || channel == demo || channel == match || channel == test;
    if (!isForMakers) ids.push_back(EnumName(channel));
  }
  for (const auto& fish : G::ListFish) ids.push_back(fish->m_strID);
  for (const auto& place : G::m_listPlace) ids.push_back(place->m_strFileName);
  for (const auto& [id, row] : P::m_dicPropRod) ids.push_back(id);
  for (const auto& [id, row] : P::m_dicPropReel) ids.push_back(id);
  for (const auto& [id, row] : P::m_dicPropLine) ids.push_back(id);
  for (const auto& [id, row] : P::m_dicPropLure) ids.push_back(id);
  for (const auto& [id, row] : P::m_dicPropEtc) ids.push_back(id);
  for (const auto& debris : G::_ListOfDebris) ids.push_back(debris->m_strDebrisId);
  for (const std::string& id : ids) EXPECT_TRUE(LocalizationFishS::IsExists(id)) << id;

  std::string problem;
  const DataText texts(Packaged("Config/fontIn"), problem);
  for (const DataRow& row : texts.rows("StringData")) {
    for (const char* language : {"t2", "t3", "t5"}) {
      EXPECT_FALSE(Cell(row, language).asText().empty()) << row.front().asText() << " " << language;
    }
  }
}

}  // namespace
}  // namespace game
