// The game's own content: what assets/Config/sheets says has to fit together.
#include <gmock/gmock.h>

#include <map>
#include <set>

#include "core/Debugger.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "data/tables/ShopTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/testing.h"
#include "platform/SinglPay.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/durations.h"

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
  // GoogleTest builds this anew for each test. The order matters: logging is switched on first so
  // that LoadsWithoutComplaint can read what LoadData complains about, and LangS is there before
  // LoadFont, whose texts depend on the language.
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
  // The last five characters are cut, so "Map_0001_01_Name" is checked as the place "Map_0001_01".
  // This has to come before the test for "Map_", which would look up the whole text, ending
  // included.
  if (id.ends_with("_Name")) return G::IsPlace(id.substr(0, id.size() - 5));
  if (begins({"Fish_"})) return G::IsFish(id);
  if (begins({"Map_"})) return G::IsPlace(id);
  if (begins({"Aqua_"})) return static_cast<bool>(G::GetAquarium(id));
  // These fish are recognised by being in the table, not by their beginning, so this line can say
  // yes but never no: an unknown one falls through to the beginnings below or ends as no id at
  // all.
  if (G::m_DicPsionicFish.contains(id)) return true;
  if (begins({"Q0"})) return G::m_dicMainQuest.contains(id);
  if (begins({"King_", "Silver_", "Copper_", "Challenge_"})) return G::dicBoxData.contains(id);
  if (begins({"Rod_", "Sr_", "Line_", "Bait_", "D_", "Ie_", "Key_", "Drink_", "Coupon", "S_", "T_"})) return IsItem(id);
  return std::nullopt;
}

TEST_F(Content, EveryIdLeadsSomewhere) {
  // Without tables the loops below would have nothing to check and pass, so a failed load has to
  // stop the test here.
  ASSERT_GT(G::text().tables().size(), 40U);
  for (const std::string& table : G::text().tables()) {
    for (const DataRow& row : G::text().rows(table)) {
      for (const DataCell& cell : row) {
        if ((table == "ItemSkinData" || table == "ItemEffectData") && cell.name == "t22") continue;  // a model
        // A race's prize: "Ie_jewel_01*10&Bait_0002_01*5".
        for (std::string id : Text::Split(Text::Replace(cell.asText(), "&", ","), ",")) {
          // In "Bait_0002_01*5" the star is at 12, which leaves "Bait_0002_01". Without a star
          // find gives npos, the largest size, and min then keeps the full length.
          id.resize(std::min(id.find('*'), id.size()));
          if (id.starts_with("Coupons")) id.resize(std::min(id.find(':'), id.size()));  // what follows is its discount
          // An optional without a value is unequal to false, so texts that are no ids pass and
          // just a definite false fails.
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
    // Three groups of three: i = 4 gives 4 / 3 + 1 = 2 and 4 % 3 + 1 = 2, so "Map_0002_02", whose
    // m_iNO must be 5.
    const std::string id = "Map_000" + std::to_string(i / 3 + 1) + "_0" + std::to_string(i % 3 + 1);
    const Ptr<zq_MapData> place = G::GetPlace(id);
    EXPECT_EQ(i + 1, place->m_iNO);
    EXPECT_GT(place->m_iRequireLv, level);
    level = place->m_iRequireLv;
    if (i < 6) EXPECT_EQ(waters[i], place->m_strWaterType) << id;
    std::set<int> rarities;
    std::size_t ownFish = 0;
    for (const Ptr<zq_MapFishData>& fish : place->m_fishes) {
      // Fish of other groups, such as those of events, which bite in all nine places, must not
      // count towards a place's rarities or its own fish.
      if (fish->m_iTypeGroup != 1) continue;
      rarities.insert(fish->m_fishData->m_iRareRate);
      // The second part of insert's result tells whether the fish is new. As met lives through all
      // nine rounds, a fish known from an earlier place adds 0 here.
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
      // A failed ASSERT in a lambda leaves just the lambda, so the remaining rods and reels are
      // still checked. It also keeps the next lines from reading a row that isn't there.
      ASSERT_TRUE(row) << id << " " << level;
      EXPECT_GT(row->m_fDMG, damage) << id << " " << level;
      damage = row->m_fDMG;
    }
  };
  for (const auto& rod : P::m_listPropRod) check(rod->m_strID, rod->NeedDebriName);
  for (const auto& reel : P::m_listPropReel) check(reel->m_strID, reel->NeedDebriName);
}

// Made for fish coins, put together, upgraded and taken apart again, gear never brings more coins than it has cost.
TEST_F(Content, TheMarketIsNoMoneyMachine) {
  for (const Ptr<MarketData>& offer : G::m_listMarketData) {
    const std::string id = offer->EquipID.substr(2);
    int parts = 0;
    for (int level = 0; level <= 45; ++level) {
      const Ptr<zq_PropData> row = G::GetLevelRow(id, level);
      const auto rod = row.As<zq_PropData_Rod>();
      const int price = rod ? rod->SellPrice : row.As<zq_PropData_Reel>()->SellPrice;
      if (level != 1) parts += row->NeedDebrisCnt;  // row 0 tells what it takes to put one together
      // Gear at level 0 isn't put together yet and must bring nothing. Say row 0 asks for 10
      // parts, row 2 for 5, and a part costs 3 coins: the price may then be at most 30 at level 1
      // and 45 at level 2.
      EXPECT_LE(price, level == 0 ? 0 : parts * offer->CostCount) << id << " " << level;
    }
    EXPECT_LT(offer->DecomCount, offer->CostCount) << id;
  }
}

TEST_F(Content, TheQuestsFormOneChain) {
  std::size_t length = 0;
  const std::string& end = G::m_ListMainQuest.back()->m_strID;  // where nothing is asked for
  // The bound on length ends the loop if quests point back to each other. The last quest isn't
  // counted, so a chain of three gives length 2. The comparison after the loop thus also fails
  // when a quest stands outside the chain.
  for (std::string id = "Q01001"; id != end && length <= G::m_ListMainQuest.size(); ++length) {
    const Ptr<zq_QuestData> quest = G::GetMainQuestByID(id);
    ASSERT_TRUE(quest) << id;
    EXPECT_TRUE(LocalizationFishS::IsExists(id + "_Title")) << id;
    EXPECT_TRUE(LocalizationFishS::IsExists(id + "_On")) << id;
    if (quest->m_iStory == 10) EXPECT_TRUE(LocalizationFishS::IsExists("talk_" + id + "_get")) << id;
    EXPECT_THAT(quest->m_arrQuestItem.size(), testing::AllOf(testing::Ge(1U), testing::Le(5U))) << id;
    id = quest->m_strNextQuestID;
  }
  EXPECT_EQ(G::m_ListMainQuest.size(), length + 1);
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
    // 2945 minutes are 2 days of 1440 with 65 left, thus 1 hour and 5 minutes. The blank at the
    // end of the English and Indonesian texts belongs to the result, and "hr" in the latter means
    // days.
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
  // IsExists tells that an id is there, not in which languages it has a text. The sheet is
  // therefore parsed once more and its language columns are looked at directly.
  const DataText texts(Packaged("Config/fontIn"), problem);
  for (const DataRow& row : texts.rows("StringData")) {
    for (const char* language : {"t2", "t3", "t5"}) {
      EXPECT_FALSE(Cell(row, language).asText().empty()) << row.front().asText() << " " << language;
    }
  }
}

TEST_F(Content, MoneyBuysWhatThePaymentServicesKnow) {
  const std::vector<std::string>& products = zq_CommonValue::PRODUCT_IDS();
  for (const Ptr<zq_GiftData1>& gift : G::m_listGiftData1) {
    const bool isProduct = std::ranges::find(products, gift->GiftId) != products.end();
    EXPECT_THAT(gift->PriceType, testing::AllOf(testing::Ge(0), testing::Le(2))) << gift->GiftId;
    // The comparison works both ways: a gift with price type 2 has to be in the product list, and
    // a gift from that list must not have another price type.
    EXPECT_EQ(isProduct, gift->PriceType == 2) << gift->GiftId;
    for (const char* line : {"_01", "_02", "_03"}) {
      EXPECT_TRUE(LocalizationFishS::IsExists(gift->GiftId + line)) << gift->GiftId << line;
    }
  }
  const int level = G::GetSeasonTheoryPayDataID("SeasonLv1")->Price;
  for (int count = 1; count <= 29; ++count) {
    EXPECT_EQ(level * count, G::GetSeasonTheoryPayDataID("SeasonLv1_" + std::to_string(count))->Price);
  }
}

// In jewels, by what the store takes for such goods. A whole rod or reel is worth its parts, up to its level.
float Worth(const std::string& id, int count) {
  constexpr float goldForJewel = 100;
  const auto amount = static_cast<float>(count);
  if (id == zq_CommonValue::JEWEL_ID) return amount;
  // The price is for m_nCnt pieces. If 10 lures cost 2000 gold, 5 of them are worth 5 * 2000 / 10
  // / 100 = 10 jewels. Starting with the float amount keeps the divisions from cutting off
  // fractions.
  if (const auto lure = P::GetPropLure(id)) return amount * lure->m_nGoldBuy / lure->m_nCnt / goldForJewel;
  if (const auto line = P::GetPropLine(id)) return amount * line->m_nGoldBuy / line->m_nCnt / goldForJewel;
  // For a whole rod or reel, count is its level and not a number of pieces, so a count of 3 adds
  // the parts of levels 0, 2 and 3. Level 1 is left out because row 0 already holds what putting
  // the gear together takes. The sum is then priced by calling Worth again with the part's id.
  if (P::HavePropRod(id) || P::HavePropReel(id)) {
    int parts = 0;
    for (int level = 0; level <= count; ++level) parts += level == 1 ? 0 : G::GetLevelRow(id, level)->NeedDebrisCnt;
    return Worth("D_" + id, parts);
  }
  float price = 0;  // not that of a special offer
  for (const DataRow& row : G::text().rows("StoreData")) {
    if (Cell(row, "t4").asText() != id) continue;
    const bool isForGold = Cell(row, "t3").asText() == "1";
    const auto number = [&row](const char* column) {
      return static_cast<float>(Text::Int(Cell(row, column).asText()));
    };
    // t6 over t5 is the price of one piece, and max keeps the dearest row: 300 gold for 1 makes 3
    // jewels and wins over 20 jewels for 10. An item that isn't in the store stays at 0 and adds
    // nothing to a pack.
    price = std::max(price, number("t6") / number("t5") / (isForGold ? goldForJewel : 1));
  }
  return amount * price;
}

// The price that is struck out is what the pack is worth, and it costs half of that at most.
TEST_F(Content, PacksAreWorthTwiceTheirPrice) {
  constexpr float fenForJewel = 10, hundredths = 100, goldForJewel = 100;
  // The factors 1.99 and 1.01 leave room for rounding. With a worth of 1000, a whole price may be
  // 502 at most, and the old price has to lie between twice the price and 1010.
  const auto check = [](const std::string& id, float worth, int oldPrice, int price) {
    EXPECT_GE(worth, 1.99F * static_cast<float>(price)) << id;
    EXPECT_LE(static_cast<float>(oldPrice), worth * 1.01F) << id;
    EXPECT_GE(static_cast<float>(oldPrice), 2 * static_cast<float>(price)) << id;
  };
  const std::vector<std::string>& products = zq_CommonValue::PRODUCT_IDS();
  for (const Ptr<zq_RewardsData>& pack : G::m_ListRewardsData) {
    const bool isSold = pack->m_ID == zq_CommonValue::SmallGift || std::ranges::count(products, pack->m_ID) > 0;
    if (!isSold) continue;
    float worth = 0;
    for (const zq_QuestItem& item : pack->m_arrItem) worth += Worth(item.ID, item.Cont);
    check(pack->m_ID, worth * fenForJewel, pack->m_OldPrice, pack->m_NowPrice);
  }
  for (const Ptr<zq_GiftData1>& pack : G::m_listGiftData1) {
    // PriceType picks the unit, so it has to be 0, 1 or 2. A pack worth 30 jewels is compared as
    // 3000 for type 0, as 300000 for type 1 and as 300 for type 2.
    constexpr float units[] = {hundredths, hundredths * goldForJewel, fenForJewel};  // of the price, for a jewel
    float worth = 0;
    for (const zq_GiftData1::Item& item : pack->items) worth += Worth(item.Id, item.Count);
    check(pack->GiftId, worth * units[pack->PriceType], pack->OriginalPrice, pack->CurrentPrice);
  }
}

TEST_F(Content, TheSeasonRisesInEqualSteps) {
  // The step is read from level 2, so level 1 has to start at 0 and level 4 needs three steps. It
  // must be above 0, or a sheet full of zeros would also rise in equal steps.
  const int step = G::GetSeasonTheoryRewardDataLv(2)->Exp;
  EXPECT_GT(step, 0);
  for (int level = 1; level <= 30; ++level) {
    EXPECT_EQ((level - 1) * step, G::GetSeasonTheoryRewardDataLv(level)->Exp);
  }
  for (const Ptr<SeasonTheoryQuestData>& quest : G::listSeasonTheoryQuestData) {
    EXPECT_TRUE(LocalizationFishS::IsExists(quest->ID + "_Description")) << quest->ID;
  }
  for (const char* quest : {"SQ00028", "SQ00037"}) EXPECT_TRUE(G::dicSeasonTheoryQuestData.contains(quest)) << quest;
}

// A preview adds up all that there is of an item, so none may stand in it twice.
TEST_F(Content, TheSeasonShowsEachOfItsBestRewardsOnce) {
  std::map<int, std::string> free, bought;
  for (const Ptr<SeasonTheoryRewardData>& level : G::listSeasonTheoryRewardData) {
    if (level->Item1Special > 0) free[level->Item1Special] = level->ItemID1;
    if (level->Item2Special > 0) bought[level->Item2Special] = level->ItemID2;
    if (level->Item3Special > 0) bought[level->Item3Special] = level->ItemID3;
  }
  const auto items = [](const std::map<int, std::string>& places) {
    std::set<std::string> all;
    for (const auto& [place, item] : places) all.insert(item);
    return all.size();
  };
  // Places start above 0, so six different items with 6 as the highest place can only mean that
  // places 1 to 6 are all filled. The same goes for the 11 bought ones, which second and third
  // rewards fill together.
  EXPECT_EQ(6, free.rbegin()->first);
  EXPECT_EQ(6U, items(free));
  EXPECT_EQ(11, bought.rbegin()->first);
  EXPECT_EQ(11U, items(bought));
}

TEST_F(Content, BarsOfLuresAndLinesHaveALength) {
  for (const auto& [id, lure] : P::m_dicPropLure) {
    EXPECT_EQ(lure->m_fFishRareAdd, lure->m_nShowRare) << id;
    EXPECT_EQ(lure->m_fFishWeightAdd, lure->m_nShowWeight) << id;
    EXPECT_THAT(lure->m_nShowRare, testing::Le(lure->m_nRareMax)) << id;
    EXPECT_THAT(lure->m_nShowWeight, testing::Le(lure->m_nWeightMax)) << id;
    EXPECT_GT(lure->m_nGoldBuy + lure->m_nJewelBuy, 0) << id;
  }
  for (const auto& [id, line] : P::m_dicPropLine) {
    EXPECT_THAT(line->m_fLen, testing::AllOf(testing::Gt(0), testing::Le(line->m_nLenMax))) << id;
    EXPECT_GT(line->m_nGoldBuy + line->m_nCashBuy, 0) << id;
  }
}

TEST_F(Content, RodsAndReelsHaveALookOfTheirOwn) {
  const auto check = [](const std::string& id) {
    const Ptr<EquipSkinData> skin = P::m_dicPropSkin.value("S_" + id);
    const Ptr<EquipEffectData> effect = P::m_dicPropEffect.value("T_" + id);
    // The null check stands first, so a missing skin fails the expectation instead of being read.
    // The table is keyed by the id with its prefix, "S_Rod_0005_01", while m_strID holds the
    // gear's id without it.
    EXPECT_TRUE(skin && skin->m_strID == id && !skin->m_strIcon.empty()) << id;
    EXPECT_TRUE(effect && effect->m_strID == id && !effect->m_strIcon.empty()) << id;
  };
  for (const auto& [id, rod] : P::m_dicPropRod) check(id);
  for (const auto& [id, reel] : P::m_dicPropReel) check(id);
  // The lent gear has the ids of two effects and still is what it is.
  for (const char* id : {"T_Rod_0005_01", "T_Sr_0005_01"}) EXPECT_EQ(zq_PropType::PT_Trial, P::TryType(id));
}

TEST_F(Content, TackleAndFishHaveModels) {
  const auto check = [](std::string_view folder, const std::string& model) {
    const std::string name = Text::Lower(model);
    const std::string path =
        folder == "RodPref" ? "RodPref/" + name : Text::Format("Android/{0}/{1}/{1}", {folder, name});
    EXPECT_TRUE(Resources::Load<Template>(path)) << path;
  };
  for (const auto& [id, skin] : P::m_dicPropSkin) check(id.starts_with("S_Rod") ? "RodPref" : "item", skin->m_strModel);
  for (const auto& [id, lure] : P::m_dicPropLure) check("item", lure->m_strModel);
  for (const auto& [id, fish] : G::m_dicFish) check("shark", fish->m_strModel);
}

TEST_F(Content, EachWaterHasFourChallengesInIt) {
  const std::string waters[] = {"Ocean", "Lake", "River"};
  for (std::size_t water = 0; water < 3; ++water) {
    int difficulty = 0;
    for (const Ptr<zq_EquipChallengeData>& challenge : G::m_EquipChallengeAr.at(water).m_EquipChallenge) {
      EXPECT_EQ(++difficulty, challenge->DifficultyType);
      // MapIndex counts from 1 and the list from 0. An index of 0 becomes a huge number when cast,
      // which at rejects with an exception.
      EXPECT_EQ(waters[water], G::m_listPlace.at(static_cast<std::size_t>(challenge->MapIndex - 1))->m_strWaterType);
    }
    EXPECT_EQ(4, difficulty);
  }
}

TEST_F(Content, QuestsSayWhereTheyAreDone) {
  // Counting starts at 1, so these are the numbers 1 to 4 that stand in m_iStyle. A new quest
  // category needs its own entry in the map below.
  enum Style { Fishing = 1, Aquarium, BagAndStore, Others };
  const Map<int, int> styles = {{7, BagAndStore}, {9, Aquarium},     {10, Fishing},     {11, Fishing},
                                {12, Fishing},    {14, Fishing},     {15, Aquarium},    {17, Fishing},
                                {18, Others},     {20, BagAndStore}, {21, BagAndStore}, {23, Fishing},
                                {24, Fishing},    {27, Fishing},     {55, BagAndStore}, {56, BagAndStore}};
  for (const Ptr<zq_QuestData>& quest : G::m_ListMainQuest) {
    EXPECT_EQ(styles.value(quest->m_iCategory), quest->m_iStyle) << quest->m_strID;
  }
}

TEST_F(Content, WheelsHaveTenPrizes) {
  std::map<int, int> slots;
  for (const Ptr<zq_FortuneWheelData>& slot : G::listFortuneWheel) {
    // A new type starts at 0 in the map, so its slots have to come as 1, 2, 3 and so on.
    // Afterwards the map holds how many slots each type has, and one comparison checks types and
    // counts together.
    EXPECT_EQ(++slots[slot->m_type], slot->m_index);
    EXPECT_GT(slot->m_probability, 0);
    EXPECT_GT(slot->m_count, 0);
  }
  EXPECT_EQ((std::map<int, int>{{13, 10}, {130, 10}, {131, 10}, {132, 10}, {137, 10}, {138, 10}, {139, 10}}), slots);
}

TEST_F(Content, EventShopsTakeTheCoinsOfTheirEvent) {
  const std::map<int, std::size_t> kinds{{133, 1}, {134, 1}, {135, 3}, {136, 3}, {150, 4}};
  std::set<int> numbers;
  for (const Ptr<ActShopData>& offer : G::listActShopData) {
    EXPECT_TRUE(numbers.insert(offer->Idx).second) << offer->Idx;  // by it they are asked for
    ASSERT_TRUE(kinds.contains(offer->ActType)) << offer->Idx;
    EXPECT_THAT(offer->m_arrMoneyItem.size(), testing::AllOf(testing::Ge(1U), testing::Le(kinds.at(offer->ActType))));
    const std::string coin = "Ie_act_" + std::to_string(offer->ActType) + "_0";
    std::set<std::string> costs;
    for (const zq_QuestItem& cost : offer->m_arrMoneyItem) {
      // The insert stands last in the chain and fails the check if one offer asks for the same
      // coin twice.
      EXPECT_TRUE(cost.ID.starts_with(coin) && cost.Cont > 0 && costs.insert(cost.ID).second) << offer->Idx;
    }
    if (offer->ActType == 150) EXPECT_EQ(4U, costs.size()) << offer->Idx;  // its rows show just as many
    EXPECT_FALSE(offer->m_arrRewardItem.empty()) << offer->Idx;
  }
}

TEST_F(Content, FishOfEventsBiteEverywhereAndBringCoins) {
  std::map<std::string, int> places;
  for (const DataRow& drop : G::text().rows("DropData")) {
    const Ptr<zq_FishData> fish = G::GetFish(Cell(drop, "fish").asText());
    if (!fish || fish->m_iTypeGroup < 100) continue;
    ++places[fish->m_strID];
    for (const std::string& item : Text::Split(Cell(drop, "items").asText(), ",")) {
      EXPECT_TRUE(item.starts_with("Ie_act_" + std::to_string(fish->m_iTypeGroup) + "_")) << item;
    }
  }
  EXPECT_EQ(6U, places.size());
  for (const auto& [fish, count] : places) {
    // Both tables need a row for each of the nine places: DropData says what the fish brings,
    // m_listPlaceFish that it bites. A fish without any drop rows isn't in the map, and the size
    // of 6 above finds that out.
    const auto bites = std::ranges::count(G::m_listPlaceFish, fish, [](const auto& bite) { return bite->m_strFishID; });
    EXPECT_TRUE(count == 9 && bites == 9) << fish;
  }
}

// Whoever gets a lure or line finds it in his bag.
TEST_F(Content, LuresAndLinesHaveACellInTheBag) {
  constexpr int hidden = -999;
  for (const auto& [id, lure] : P::m_dicPropLure) EXPECT_NE(hidden, lure->m_nShopOrder) << id;
  for (const auto& [id, line] : P::m_dicPropLine) EXPECT_NE(hidden, line->m_nShopOrder) << id;
}

TEST_F(Content, WhatFishingIsSaidToBringFalls) {
  std::map<std::string, std::string> places;  // of each item, as in the parts' ways: "0_1_2_5_8"
  for (const DataRow& drop : G::text().rows("DropData")) {
    const std::string place = std::to_string(G::GetPlace(Cell(drop, "place").asText())->m_iNO);
    for (const std::string& item : Text::Split(Cell(drop, "items").asText(), ",")) {
      std::string& found = places.try_emplace(item, "0").first->second;
      // Rows for an item have to come in rising order of places. Just the end of the text is
      // compared, so a late row for place 1 would give "0_1_2_1", which no longer equals a path
      // that names each place once.
      if (!found.ends_with("_" + place)) found += "_" + place;
    }
  }
  for (const Ptr<zq_DebrisData>& part : G::_ListOfDebris) {
    EXPECT_EQ(part->m_strPath, places[part->m_strDebrisId]) << part->m_strDebrisId;
    const std::string water = G::GetLevelRow(part->m_strEqpId, 1)->m_strWaterType;
    for (const Ptr<zq_MapData>& place : G::m_listPlace) {
      // The underscores added at both ends keep numbers apart: "_1_" is in "_0_1_2_" but not in
      // "_0_10_". The check below works both ways: a part falls in each of the first nine places
      // with its gear's water, and in no other.
      const bool isOnTheWay =
          ("_" + part->m_strPath + "_").find("_" + std::to_string(place->m_iNO) + "_") != std::string::npos;
      EXPECT_EQ(place->m_iNO <= 9 && place->m_strWaterType == water, isOnTheWay) << part->m_strDebrisId;
    }
  }
  constexpr int atTheFurthest = 3;  // which may be of another water
  for (const auto& [id, ways] : G::m_dicGetRoadData) EXPECT_EQ(0, std::ranges::count(ways->ListRoad, atTheFurthest));
}

TEST_F(Content, OtherWaysToGearBringItToo) {
  for (const auto& [way, sheet] : {std::pair(5, "events/EquipInstance"),
                                   {6, "events/RaceData"},
                                   {8, "shops/StoreData"},
                                   {9, "fish/HandBookStarReward"}}) {
    const std::string rewards = *Files::ReadText(std::string(SOURCE_DIR "/assets/Config/sheets/") + sheet + ".tsv");
    for (const auto& [id, ways] : G::m_dicGetRoadData) {
      const bool isSaid = std::ranges::find(ways->ListRoad, way) != ways->ListRoad.end();
      // This works one way: gear that names the way has to have its part in the sheet, but the
      // sheet may hold parts whose gear doesn't name it. The whole file is searched as text, so
      // the column doesn't matter.
      EXPECT_TRUE(!isSaid || rewards.find("D_" + id) != rewards.npos) << id << " in " << sheet;
    }
  }
}

TEST_F(Content, GoldenChestsHoldWhatPartsSay) {
  for (const auto& [id, chest] : G::dicBoxData) {
    if (!id.starts_with("King_")) continue;
    for (const Ptr<zq_DebrisData>& part : G::_ListOfDebris) {
      const auto said = std::ranges::count(Text::Split(part->m_strPashGacha, ","), id);
      // Counts are compared, so both directions are covered: a part that doesn't name the chest
      // must be absent from it, and one that names it once must be in it exactly once.
      EXPECT_EQ(said, std::ranges::count(chest->m_listItem, part->m_strDebrisId, &zq_GachaItemData::m_strItemID))
          << part->m_strDebrisId << " in " << id;
    }
  }
}

TEST_F(Content, FinishesAndPartsOfSpiritFishCanBeHad) {
  std::set<std::string> won;
  for (const Ptr<zq_FortuneWheelData>& slot : G::listFortuneWheel) won.insert(slot->m_spriteId);
  for (const Ptr<ActShopData>& offer : G::listActShopData) {
    for (const zq_QuestItem& item : offer->m_arrRewardItem) won.insert(item.ID);
  }
  for (const auto& [id, fish] : G::m_DicPsionicFish) EXPECT_TRUE(won.contains(fish->FishDebrisID)) << id;
  // A finish whose id ends in 1, such as "S_Rod_0005_01", needn't be won. One like "S_Rod_0005_02"
  // would have to be on a wheel or in an event shop.
  for (const auto& [id, finish] : P::m_dicPropSkin) EXPECT_TRUE(id.ends_with('1') || won.contains(id)) << id;
}

}  // namespace
}  // namespace game
