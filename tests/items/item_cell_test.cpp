/*
 * Checks what an item cell shows and what the catalogue says of an item, using a tiny set of
 * tables in place of the game's own. The fixture loads the tables and then makes one cell, which
 * the first test fills again and again and reads back as a line of text. The second test uses no
 * cell: it creates StoreItem records and fills them from an owned item. Both lean on the prefixes
 * of the IDs, such as "D_" for a piece and "S_" for a skin, which lead back to the gear.
 */
#include "data/Equip.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/cells/ItemPrefab.h"
#include "ui/icon/IconItem.h"
#include "ui/stage.h"

namespace game {
namespace {

// The tests depend on these values: a t4 of 4 gives the rod the background bg_Item_4, and a t4 of
// 2 gives the lure bg_Item_2. Changing a number here changes the lines expected below.
constexpr const char* Tables = R"({
  "ItemRodData": [{"t1": 1, "t2": "Rod_0005_01", "t3": 1, "t4": 4, "t15": 0, "t20": 100, "t23": "rod5", "t26": "Lake"}],
  "ItemReelData": [{"t1": 1, "t2": "Sr_0001_01", "t3": 1, "t4": 2, "t15": 0, "t23": "reel1", "t26": "Ocean"}],
  "ItemBaitData": [{"t1": 40101, "t2": "Bait_0002_01", "t4": 2, "t8": "bait2", "t10": 10, "t16": 2}],
  "ItemSkinData": [{"t2": "Rod_0005_01", "t3": "S_Rod_0005_02", "t4": 3, "t23": "skin2"}],
  "ItemEtcData": [{"t2": "Coupons_10", "t8": "ticket", "t11": 2}],
  "ItemTrialData": [{"t1": 1, "t2": "Rod_0005_01", "t3": "T_Rod_0005_01"}],
  "DebrisData": [{"t1": "D_Rod_0005_01", "t2": "Rod_0005_01", "t4": 1, "t5": 1, "t6": 16}]})";

class Items : public UiScene {
 protected:
  Items() {
    zq_GameData::LoadData(Tables);
    cell = Resources::Make("View/Collaborative/ItemPrefab")->Get<ItemPrefab>();
  }
  static Ptr<Equip> Item(const char* id, int count, int level = 0) {
    const auto item = Ptr<Equip>::New();
    item->ID = id;
    item->Count = count;
    item->UpgLv = level;
    return item;
  }
  // Joins the picture, the background and all texts that aren't empty, with a space between them.
  // Labels aren't asked whether they are active, so a text left over from the item shown before
  // would turn up here and fail the test.
  std::string Shown() const {
    std::string all =
        cell->node()->Below<IconItem>()->spriteName() + " " + cell->node()->FindDeep("spr_Bg")->Get<Sprite>()->sprite;
    for (const Ref<Label>& label : cell->node()->AllBelow<Label>()) {
      if (!label->text().empty()) all += " " + label->text();
    }
    return all;
  }
  Ref<ItemPrefab> cell;
};

TEST_F(Items, CellsTellWhatIsSpecial) {
  const auto big = [this](const char* id, int count) {
    cell->Init(*Item(id, count), false, true);
    return Shown();
  };
  // Lures and money have an "x" before the count and gear has none. The piece borrows the picture
  // and background of its rod but keeps its own ID, and a count of -1 makes a skin permanent.
  EXPECT_EQ("Ie_gold_01 bg_Item_6 x500 Ie_gold_01", big("Ie_gold_01", 500));
  EXPECT_EQ("bait2 bg_Item_2 x20 Bait_0002_01", big("Bait_0002_01", 20));
  EXPECT_EQ("rod5 bg_Item_4 7 Rod_0005_01", big("Rod_0005_01", 7));
  EXPECT_EQ("rod5 bg_Item_4 x3 D_Rod_0005_01", big("D_Rod_0005_01", 3));  // the same cell again
  EXPECT_EQ("skin2 bg_Item_4 Permanent S_Rod_0005_02", big("S_Rod_0005_02", -1));
  // Coupons_1 has no row in the tables. The first nine characters, as many as its ID has, are
  // swapped for "ticket", so the picture isn't checked here. Coupons_10 has a row and gets its
  // picture from there, and the 0 after its colon makes it free.
  EXPECT_EQ("ticket bg_Item_6 _ItemList_discount x2 Box_Coupon", big("Coupons_1:80", 2).replace(0, 9, "ticket"));
  EXPECT_EQ("ticket bg_Item_6 _Free x10 x1 Box_Coupon", big("Coupons_10:0", 1));
  // A chest shows "x1" though 4 were given.
  EXPECT_EQ("Ie_Chest_King bg_Item_6 x1 Ie_Chest_King", big("Ie_Chest_King", 4));
  EXPECT_EQ("Unknown bg_Item_1 x1 Unknown", big("Unknown", 1));

  // A trial of the rod, 3 minutes long, takes the picture and name of the rod. As the last
  // argument is false, the background is the equipPurple kind and not bg_Item_4.
  const auto entry = Ptr<zq_QuestItem>::New(zq_QuestItem{"T_Rod_0005_01", 3, 30});
  cell->Init(*entry, true, false);
  EXPECT_EQ("rod5 equipPurple 3 _Minutes Rod_0005_01 _Lake", Shown());
  // The count of this card is shown in whole hundreds: 12345 reads 123.
  cell->Init(*Item("Ie_MoneyCard_01", 12345));
  EXPECT_EQ("Ie_MoneyCard_01 bg_Item_6 123 Ie_MoneyCard_01", Shown());
}

TEST_F(Items, RecordsComeFromTheCatalogue) {
  // The skin has a row in the tables, yet there is no StoreItem for it. Callers have to expect
  // null.
  EXPECT_FALSE(StoreItem::CreateStoreItemData("S_Rod_0005_02"));
  const Ptr<StoreItem> debris = StoreItem::CreateStoreItemData("D_Rod_0005_01");
  EXPECT_EQ(BagViewItemType::DebrisRod, debris->m_viewItemType);
  EXPECT_EQ("D_Rod_0005_01", debris->m_strPropID);
  EXPECT_EQ("Rod_0005_01", debris->m_strQuanCheng);
  // The price is for all that is held: 3 pieces at 16, the t6 of the debris row, make 48. The 5
  // lures below bring 25 in the same way.
  debris->RefreshMyBagItem(*Item("D_Rod_0005_01", 3), BagViewType::Debris);
  EXPECT_EQ(48, debris->m_nPriceGoldSell);
  const Ptr<StoreItem> lure = StoreItem::CreateStoreItemData("Bait_0002_01");
  lure->RefreshMyBagItem(*Item("Bait_0002_01", 5), BagViewType::Bag);
  EXPECT_EQ(25, lure->m_nPriceGoldSell);
  const Ptr<StoreItem> rod = StoreItem::CreateStoreItemData("Rod_0005_01");
  // For a rod the Count of 40 ends up in m_nNaiJiu, and level 3 is put before the name as "+3 ".
  rod->RefreshMyBagItem(*Item("Rod_0005_01", 40, 3), BagViewType::Bag);
  EXPECT_EQ(40, rod->m_nNaiJiu);
  EXPECT_EQ("+3 Rod_0005_01", rod->m_strQuanCheng);

  // A piece is graded like the gear it belongs to, here with 4 stars. An unknown ID has -1, so it
  // can't be mistaken for a real grade.
  EXPECT_EQ("equipPurple", StoreInfoS::GradeSprite("D_Rod_0005_01"));
  EXPECT_EQ("equipColorful", StoreInfoS::GradeSprite("Coupons_1:80"));
  EXPECT_EQ("[BF65F7FF]", StoreInfoS::GetNameColor("Rod_0005_01"));
  EXPECT_EQ(-1, zq_PropCommon::GetPropStar("Unknown"));
  EXPECT_EQ(4, zq_PropCommon::GetPropStar("D_Rod_0005_01"));
  EXPECT_FALSE(zq_PropCommon::IsXiaoHaoPin("Sr_0001_01"));
}

}  // namespace
}  // namespace game
