/*
 * Checks what the game tells of its items: the lines of a tip, the count and glow of a small cell,
 * the stories, and the place of a drink. Most tests make one prefab with Make, fill it through its
 * own Init methods and read the labels and nodes below it. The same object is filled several
 * times, so each check has to stand before the next filling. The story test needs no prefab and
 * walks the tables instead.
 */
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_DropItemShow.h"
#include "items/cells/AttrShow.h"
#include "items/cells/DrugSItem.h"
#include "items/cells/ItemSmallPrefab.h"
#include "server/played.h"
#include "ui/icon/IconItem.h"
#include "ui/language.h"

namespace game {
namespace {

using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::SizeIs;

class ItemTips : public PlayedWindows {
 protected:
  // The tests compare English words such as "Reef Rod", so the language is set before anything is
  // filled.
  ItemTips() { Speak(Language::Lan_English); }
  template <class T>
  static Ref<T> Make(const char* name) {
    // Get looks on the prefab's root, so T has to sit there and not on a child.
    return Resources::Make("View/Collaborative/" + std::string(name), Popups())->Get<T>();
  }
};

TEST_F(ItemTips, TellWhatAnItemDoes) {
  const Ref<AttrShow> tip = Make<AttrShow>("AttrShow");
  const auto lines = [&tip] {
    std::vector<std::string> texts;
    for (const Ref<Node>& line : tip->node()->FindDeep("mTable")->children()) {
      texts.push_back(line->Get<Label>()->text());
    }
    return texts;
  };
  Equip rod;
  rod.ID = "Rod_0002_01";
  rod.Attr = {{"DB", "LV1"}, {"SS", "LV2"}};
  rod.Skill = {{"SkillNone", "3"}};
  tip->InitInfo(rod, *StoreItem::CreateStoreItemData(rod.ID));
  EXPECT_THAT(lines(),
              ElementsAre("Reef Rod", HasSubstr("Damage"), HasSubstr("Level:0"), "Damage", "Fury gain", "SkillNone_3"));
  // The height belongs to the rod's six lines, so it is read before the next InitInfo.
  EXPECT_EQ(250, tip->node()->FindDeep("mTxBg")->Get<Widget>()->height());
  tip->InitInfo(*StoreItem::CreateStoreItemData("Bait_0012_01"));  // nothing is left of the rod
  EXPECT_THAT(lines(), ElementsAre("Star Lure", HasSubstr("Taste"), HasSubstr("[fc1919]Level")));
  tip->InitInfo(*StoreItem::CreateStoreItemData("Ie_gold_01"));
  EXPECT_THAT(lines(), SizeIs(0));
}

TEST_F(ItemTips, SmallCellsAreShortAndATapTellsMore) {
  const Ref<ItemSmallPrefab> cell = Make<ItemSmallPrefab>("ItemSmallPrefab");
  // Up to 999 the count is written out, and 15000 becomes 15K. A whole rod or a skin shows 1
  // whatever count is passed, while parts and lures show theirs. Among the lures the glow begins
  // between Bait_0010_01 and Bait_0011_01.
  const struct {
    const char* id;
    int count;
    const char* text;
    bool glows;
  } items[] = {{"Ie_gold_01", 999, "[i]x999", false}, {"Ie_gold_01", 15000, "15K", false},
               {"Rod_0011_01", 7, "[i]x1", true},     {"D_Rod_0011_01", 7, "[i]x7", true},
               {"Bait_0010_01", 7, "[i]x7", false},   {"Bait_0011_01", 7, "[i]x7", true},
               {"S_Rod_0005_02", 3, "[i]x1", true},   {"Coupons_chest:80", 1, "[i]x1", false}};
  for (const auto& item : items) {
    cell->Init(item.id, item.count, true, 0, false, true);
    EXPECT_EQ(item.text, TextOf(cell->node(), "lbl_Count")) << item.id;
    EXPECT_EQ(item.glows, cell->node()->FindDeep("goLightAnim")->activeSelf()) << item.id;
  }
  LangS::eLan(Language::Lan_Indonesia);
  cell->Init("Ie_gold_01", 30000, true, 0, false, true);
  EXPECT_EQ("30K", TextOf(cell->node(), "lbl_Count"));
  // English has to be back before the popup opens, as its texts are compared below.
  LangS::eLan(Language::Lan_English);
  cell->Init("Rod_0008_01", 1, true, 0, false, true);
  Click(cell->node()->FindDeep("btnShowTime")->Get<ClickDad>());
  drive::Run(1);
  EXPECT_THAT(Text<ViewTiny_DropItemShow>("m_lblDes"), HasSubstr("sea god"));
  EXPECT_EQ("Rewards", Text<ViewTiny_DropItemShow>("m_lblRaw")) << "he only looks at it";
  drive::Picture("Gallery_Story");
  cell->Init("Empty", 0, true, 0, false, true);
  EXPECT_EQ("", TextOf(cell->node(), "lbl_Count"));
  // The same cell opened a popup for the rod above, so filling it with "Empty" has to take the
  // click away again.
  EXPECT_FALSE(cell->node()->FindDeep("btnShowTime")->Get<ClickDad>()->onClick);
}

TEST_F(ItemTips, EverybodyAndEverythingHasAStory) {
  const auto check = [](const auto& rows) {
    for (const auto& [id, row] : rows) {
      // S_Rod_0005_01 would be passed over and S_Rod_0005_02 is checked. The test looks at the
      // last digit only.
      if (id.starts_with("S_") && id.ends_with('1')) continue;  // the item's own look
      const std::string story = StoryOf(id);
      // A text that still ends with _BookDesc counts as no story, just like an empty one.
      EXPECT_FALSE(story.empty() || story.ends_with("_BookDesc")) << id;
    }
  };
  check(zq_PropCommon::m_dicPropRod);
  check(zq_PropCommon::m_dicPropReel);
  check(zq_PropCommon::m_dicPropLure);
  check(zq_PropCommon::m_dicPropLine);
  check(zq_PropCommon::m_dicPropSkin);
  for (const auto& [id, row] : zq_PropCommon::m_dicPropEtc) {
    // An empty story is allowed here, unlike in the tables above.
    if (!id.starts_with("Coupons_Shop")) EXPECT_FALSE(StoryOf(id).ends_with("_BookDesc")) << id;
  }
}

TEST_F(ItemTips, ADrinkShowsItsPlaceAndWhatIsInIt) {
  const Ref<DrugSItem> place = Make<DrugSItem>("DrugSItem");
  int taps = 0;
  place->Init(7);
  // With m_callBack unset the click must simply pass. The count of 1 below comes from the second
  // click alone.
  Click(place->node()->FindDeep("m_btn")->Get<ClickDad>());  // nobody listens
  place->m_callBack = [&taps] { ++taps; };
  Click(place->node()->FindDeep("m_btn")->Get<ClickDad>());
  EXPECT_EQ(1, taps);
  EXPECT_TRUE(place->node()->FindDeep("m_iconShadow")->active());
  place->SetEquipIt("Drink_0007_01", 4, false, false);
  // The icon's name isn't the drink's ID: Drink_0007_01 is drawn with Drink_0005_01.
  EXPECT_EQ("Drink_0005_01", place->node()->Below<IconItem>()->spriteName());
  EXPECT_FALSE(place->node()->FindDeep("m_iconShadow")->active());
  place->EquipAnim();
  // The light belongs to the animation and has to be out again within this second.
  drive::Run(1);
  EXPECT_FALSE(place->node()->FindDeep("m_sprLight")->active());
}

}  // namespace
}  // namespace game
