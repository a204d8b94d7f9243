#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "items/BagDataTool.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/bag/BagEquipScaleCtr.h"
#include "items/coupons.h"
#include "items/equipment/card/GearChoice.h"
#include "items/equipment/card/GearValues.h"
#include "server/played.h"

namespace game {
namespace {

using ::testing::ElementsAre;

class BagRules : public PlayedWindows {
 protected:
  // A player of this level with this rod.
  Ptr<Equip> Own(int playerLevel, int level, int parts, int gold = 1'000'000) {
    SaveData_User& player = *zq_UserInfo::UserData();
    player.m_nLevel(playerLevel);
    player.m_nGold(gold);
    const auto rod = Ptr<Equip>::New();
    rod->ID = "Rod_0002_01";
    rod->UpgLv = level;
    rod->Count = parts;
    player.m_listProp = {rod};
    return rod;
  }
  static Ptr<zq_PropData> Row(int level) { return zq_GameData::GetLevelRow("Rod_0002_01", level); }
};

TEST_F(BagRules, ThePlanGoesAsFarAsPartsGoldAndLevelLast) {
  const auto costs = [](int from, int to, int zq_PropData::* cost) {
    int sum = 0;
    for (int level = from; level <= to; ++level) sum += (*Row(level)).*cost;
    return sum;
  };
  const int two = costs(4, 5, &zq_PropData::NeedDebrisCnt), twoGold = costs(4, 5, &zq_PropData::NeedGordCnt);
  const struct {
    int playerLevel, level, parts, gold;
    int state, reached, needDebris, needGold;
  } plans[] = {
      {20, 3, two, 1'000'000, UpgradeToMax::Possible, 5, two, twoGold},
      {20, 3, 100'000, twoGold, UpgradeToMax::Possible, 5, two, twoGold},
      {5, 3, 100'000, 1'000'000, UpgradeToMax::Possible, 5, two, twoGold},
      {20, 3, 0, 1'000'000, UpgradeToMax::Possible, 4, 0, 0},
      {3, 3, 100'000, 1'000'000, UpgradeToMax::LevelShort, 4, Row(4)->NeedDebrisCnt, Row(4)->NeedGordCnt},
      {20, 3, two, 0, UpgradeToMax::GoldShort, 4, Row(4)->NeedDebrisCnt, Row(4)->NeedGordCnt},
      {45, 44, 100'000'000, 1'000'000'000, UpgradeToMax::Possible, 45, Row(45)->NeedDebrisCnt, Row(45)->NeedGordCnt},
  };
  for (const auto& plan : plans) {
    const Ptr<Equip> rod = Own(plan.playerLevel, plan.level, plan.parts, plan.gold);
    const UpgradeToMax found = BagDataTool::CanUpgNum(rod, Row(plan.level + 1), BagViewItemType::Rod);
    EXPECT_EQ(plan.state, found.state) << plan.parts << " " << plan.gold;
    EXPECT_EQ(plan.reached, found.canUpgData->Lv) << plan.parts << " " << plan.gold;
    EXPECT_EQ(plan.needDebris, found.needDebris) << plan.parts << " " << plan.gold;
    EXPECT_EQ(plan.needGold, found.needGold) << plan.parts << " " << plan.gold;
  }
  EXPECT_EQ(0, BagDataTool::CanUpgNum(nullptr, Row(1), BagViewItemType::Rod).state);
}

TEST_F(BagRules, WhatCanTakeItsNextStepIsCounted) {
  Own(20, 0, 1000);
  EXPECT_THAT(BagDataTool::GetCanLvUpItem(), ElementsAre(1, 0, 0));  // to be made
  Own(20, 3, 1000);
  EXPECT_THAT(BagDataTool::GetCanLvUpItem(), ElementsAre(0, 1, 0));
  EXPECT_TRUE(BagDataTool::EquipCanUpgrade("Rod_0002_01"));
  Own(45, 45, 1000);  // the last level
  EXPECT_THAT(BagDataTool::GetCanLvUpItem(), ElementsAre(0, 0, 0));
  EXPECT_FALSE(BagDataTool::EquipCanUpgrade("Rod_0002_01"));
  EXPECT_FALSE(BagDataTool::EquipCanUpgrade("Sr_0002_01"));
}

TEST_F(BagRules, BarsOfTheBestGearHaveALengthToo) {
  const Ptr<StoreItem> item = StoreItem::CreateStoreItemData("Rod_0002_01");
  const GearValues last(Row(45), nullptr, Own(45, 45, 0), *item);
  EXPECT_EQ(last.now, last.tier);
  EXPECT_EQ(0, last.gain.at(0));
  const GearValues before(Row(9), Row(10), Own(45, 9, 0), *item);
  EXPECT_EQ(before.now.at(0) + before.gain.at(0), before.tier.at(0));
}

TEST_F(BagRules, TheBagListsGearByWater) {
  BagDataTool::GetListItem();
  const auto& lists = BagDataTool::GetAllItenList();
  const char* waters[] = {"Ocean", "Lake", "River"};
  for (std::size_t i = 0; i < 6; ++i) {
    EXPECT_FALSE(lists[i].empty());
    for (const Ptr<StoreItem>& item : lists[i]) EXPECT_EQ(waters[i % 3], item->m_WaterType) << item->m_strPropID;
  }
  EXPECT_EQ(BagDataTool::BagLureItem.size(), lists[7].size());
  EXPECT_EQ("Sr_0001_01", BagDataTool::GetStoreBase(BagViewItemType::Reel, "Sr_0001_01")->m_strPropID);
  EXPECT_FALSE(BagDataTool::GetStoreBase(BagViewItemType::Rod, "Sr_0001_01"));
}

TEST_F(BagRules, TheBestCouponIsTheFirstOfTheCheapest) {
  const std::string later = "2024-04-01 00:00:00", over = "2024-03-01 00:00:00";
  const auto coupon = [](int index, const char* id, int discount, int state, const std::string& end) {
    return Ptr<DiscountCoupons>::New(DiscountCoupons{index, id, discount, state, end});
  };
  zq_UserInfo::m_listCoupons = {
      coupon(1, "Coupons_Shop_Box_A_1", 90, 0, later), coupon(2, "Coupons_Shop_Box_A_1", 70, 0, later),
      coupon(3, "Coupons_Shop_Box_A_1", 70, 0, later), coupon(4, "Coupons_Shop_Box_A_1", 10, 1, later),
      coupon(5, "Coupons_Shop_Box_A_1", 10, 0, over),  coupon(6, "Coupons_Shop_Box_A_10", 10, 0, later),
      coupon(7, "Coupons_Shop_Box_A_1", 10, 0, "soon")};
  EXPECT_EQ(2, ZqUtil::GetBestCoupon("Shop_Box_A_1")->Index);
  EXPECT_FALSE(ZqUtil::GetBestCoupon("Shop_Box_B_1"));

  CouponDropCtrl::m_ListCouponDropData = {{"Coupon_chest", "", 0}};
  EXPECT_FALSE(CouponDropCtrl::AO());
  CouponDropCtrl::m_ListCouponDropData.push_back({"Coupon_upgrade", "9.8", 0.1F});
  EXPECT_TRUE(CouponDropCtrl::AO());
}

TEST_F(BagRules, IdsTellWhatTheyAre) {
  using enum zq_PropType;
  const struct {
    const char* id;
    zq_PropType kind;
    int star;
    const char *frame, *background, *corner;
  } items[] = {{"Rod_0012_01", PT_Rod, 5, "equipOrange", "bg_Item_5", "LakeCorner"},
               {"D_Sr_0008_01", PT_DebrisReel, 4, "equipPurple", "bg_Item_4", "OceanCorner"},
               {"Bait_0003_01", PT_Lure, 3, "equipBlue", "bg_Item_3", "Corner"},
               {"Coupons_chest", PT_Coupons, 4, "equipColorful", "bg_Item_6", ""},
               {"Ie_gold_01", PT_ETC, 2, "equipColorful", "bg_Item_6", ""},
               {"Drink_0001_01", PT_ETC, 3, "equipBlue", "bg_Item_3", ""},
               {"S_Rod_0005_02", PT_Skin, -1, "equipBlue", "bg_Item_3", ""},
               {"T_Rod_0005_01", PT_Trial, -1, "equipGray", "bg_Item_1", ""},
               {"Nothing", PT_Rod, -1, "equipGray", "bg_Item_1", ""}};
  for (const auto& item : items) {
    EXPECT_EQ(item.kind, zq_PropCommon::TryType(item.id)) << item.id;
    EXPECT_EQ(item.star, zq_PropCommon::GetPropStar(item.id)) << item.id;
    EXPECT_EQ(item.frame, StoreInfoS::GradeSprite(item.id)) << item.id;
    EXPECT_EQ(item.background, StoreInfoS::GetPropBg(item.id)) << item.id;
    EXPECT_EQ(item.corner, zq_PropCommon::GetPropCorner(item.id)) << item.id;
  }
}

TEST_F(BagRules, ACardInTheMiddleChoosesItsSkinAndItsEffect) {
  const Ref<BagEquipScaleCtr> card = Node::New("card", Popups())->Add<BagEquipScaleCtr>();
  card->MBg = Node::New("back", card->node())->Add<Sprite>();
  std::string chosen;
  for (const auto& [look, name] : {std::pair{&card->MSkinUI, "skin "}, {&card->MEffectUI, "effect "}}) {
    *look = Resources::Make("View/Collaborative/GearChoice", card->node())->Get<GearChoice>();
    Destroy((*look)->Get<SkinScaleCtr>());
    (*look)->chosen = [&chosen, name] { chosen += name; };
  }
  card->node()->localPosition({200, 0, 0});
  drive::Frames(3);
  EXPECT_EQ("", chosen);
  card->node()->localPosition({0, 0, 0});
  drive::Frames(1);
  EXPECT_EQ("skin effect ", chosen);
}

}  // namespace
}  // namespace game
