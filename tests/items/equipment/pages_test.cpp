// All that the player sees of his gear, in each language.   PICTURES=/tmp/pictures ./test GearPages     saves it
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "items/BagDataTool.h"
#include "items/StoreItem.h"
#include "items/equipment/ItemRoll.h"
#include "items/equipment/page/ViewTiny_IconItemCompare.h"
#include "items/equipment/page/ViewTiny_ItemUpg.h"
#include "items/equipment/page/ViewTiny_NewBagItemInfo.h"
#include "items/equipment/page/ViewTiny_NewCompareItem.h"
#include "items/equipment/page/ViewTiny_NewLLComInfo.h"
#include "items/equipment/page/ViewTiny_NewLLInfo.h"
#include "items/equipment/page/ViewTiny_UpgToMax.h"
#include "server/played.h"
#include "shop/ViewTiny_BuyEquip.h"
#include "ui/language.h"
#include "ui/mask/View_Masks.h"

namespace game {
namespace {

// Shared start of the gear page tests. The constructor builds a player with chosen gear, the tests
// open windows and hand each state to Look, and the destructor fails a test that has logged an
// error. WithParamInterface gives the language, so a test body runs once for each value listed at
// the end of the suite.
class GearPages : public PlayedWindows, public ::testing::WithParamInterface<Language> {
 protected:
  GearPages() {
    Play([](SaveData& save) {
      save.Base.Gold = 5000;
      save.Base.Exp = 2000;
      save.Base.Level = 8;
      // The columns are ID, UpgLv and Count. The numbers serve the tests below: 200 of Rod_0002_01
      // pay for the way to the top, and Line_0003_01 is in the list with a Count of 0, so its page
      // can be opened and its buy button pressed.
      for (const auto& [id, level, count] :
           std::initializer_list<std::tuple<const char*, int, int>>{{"Rod_0002_01", 2, 200},
                                                                    {"Rod_0005_01", 1, 4},
                                                                    {"Rod_0008_01", 0, 12},
                                                                    {"Rod_0011_01", 45, 3},
                                                                    {"Sr_0008_01", 8, 100},
                                                                    {"Bait_0012_01", 0, 20},
                                                                    {"Line_0003_01", 0, 0}}) {
        const auto item = Ptr<Equip>::New();
        item->ID = id;
        item->UpgLv = level;
        item->Count = count;
        save.HaveItems.push_back(item);
      }
      // Seven items have just been added at the end, so size() - 6 is the second of them,
      // Rod_0005_01, whatever the save held before. A row added to the table or moved in it shifts
      // the trial to other gear.
      save.HaveItems[save.HaveItems.size() - 6]->Trials = {
          Ptr<Trial>::New(Trial{"", 0, 15, "2024-03-08 14:00:00", 1, 0})};
      // Skins and effects are kept apart from HaveItems, under the ID of the rod they belong to.
      // The skin's end of "0" is the value that upgrades_test.cpp calls ever, while the effect has
      // a date as its end.
      save.EquipSkin.emplace().Set("Rod_0005_01", {Ptr<EquipSkins>::New(EquipSkins{"S_Rod_0005_02", "0", 1})});
      save.EquipEffect.emplace().Set("Rod_0011_01",
                                     {Ptr<EquipEffects>::New(EquipEffects{"T_Rod_0011_02", "2024-03-20 10:00:00", 1})});
    });
    zq_EquipInfo::ResetEquipAttrSet();
    BagDataTool::GetListItem();
    Speak(GetParam());
  }
  // Runs after the test body, so an error logged anywhere in the test counts, and the tests need
  // no check of their own.
  ~GearPages() override { EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty()); }

  // Every text that shows is one of the language, and no key.
  static void Look(const std::string& name) {
    // The wait lets a window settle before it is judged. substr(4) cuts "Lan_" from the name of
    // the language, so Lan_English gives a picture called "English skins".
    drive::Run(1);
    drive::Picture(EnumName(GetParam()).substr(4) + " " + name);
    for (const Ref<Label>& label : Popups()->AllBelow<Label>()) {
      // Hidden labels are passed over, as the player can't see what they hold. EXPECT goes on
      // after a failure, so one run names all the keys that are left on the page.
      if (label->node()->active()) EXPECT_FALSE(label->text().starts_with("_")) << name << ": " << label->text();
    }
  }
  static Ptr<StoreItem> Item(const char* id) { return StoreItem::CreateStoreItemData(id); }
  // Opens the page and waits 0.6 in two halves. The mask has to be gone at the half, so an opening
  // that keeps it longer fails here and not in some later tap.
  static void Page(const char* id) {
    ViewTiny_NewBagItemInfo::Instance()->Open(Item(id), false, true);
    drive::Run(0.3F);
    EXPECT_FALSE(View_Masks::IsLock()) << "the player is kept waiting";
    drive::Run(0.3F);
  }
  // Living() is used without a check, so the window must be open. The wait afterwards gives it
  // time to go before the next one is opened or pressed.
  template <class T>
  static void Leave() {
    SingleView<T>::Living()->Close();
    drive::Run(0.6F);
  }
};

// Goes through the pages one by one, then through the skins of the one rod that was given a skin
// and the effects of the one that was given an effect. Rod_0012_01 isn't among the gear added
// above, so its page is that of something not added to the bag.
TEST_P(GearPages, OfRodsAndReels) {
  for (const char* id : {"Rod_0002_01", "Rod_0005_01", "Rod_0008_01", "Rod_0011_01", "Rod_0012_01", "Sr_0008_01"}) {
    Page(id);
    Look(id);
    Leave<ViewTiny_NewBagItemInfo>();
  }
  Page("Rod_0005_01");
  Press<ViewTiny_NewBagItemInfo>("MBtnEquipSkin");
  Look("skins");
  // The skin button is pressed a second time after m_next. The page must outlive that with
  // MBtnEquip showing, or the player could no longer put the rod on from here.
  Press<ViewTiny_NewBagItemInfo>("m_next");
  Press<ViewTiny_NewBagItemInfo>("MBtnEquipSkin");
  drive::Run(1);
  EXPECT_TRUE(SingleView<ViewTiny_NewBagItemInfo>::Living()->node()->FindDeep("MBtnEquip")->active()) << "still there";
  Leave<ViewTiny_NewBagItemInfo>();
  Page("Rod_0011_01");
  Press<ViewTiny_NewBagItemInfo>("MBtnEquipEffect");
  // The drag goes 350 to the left at one height, so the picture shows the effects after they have
  // been moved sideways.
  drive::Drag({100, 200}, {-250, 200});
  Look("effects");
  Leave<ViewTiny_NewBagItemInfo>();
}

// The reel already has level 8, as the player does, and its upgrade button is pressed to see the
// refusal. The rod has level 2, with 200 pieces and 5000 gold behind it, and goes up in one go.
TEST_P(GearPages, OfUpgrades) {
  Page("Sr_0008_01");
  Press<ViewTiny_NewBagItemInfo>("m_BtnLvUp");
  Look("level short");
  Leave<ViewTiny_NewBagItemInfo>();
  Page("Rod_0002_01");
  Press<ViewTiny_NewBagItemInfo>("BtnComEquip");
  Look("both");
  // Only the comparison is closed. The page of the rod has to be there still, because the next
  // press looks for its button.
  Leave<ViewTiny_NewCompareItem>();
  Press<ViewTiny_NewBagItemInfo>("m_BtnUpgMax");
  Look("to the top");
  Press<ViewTiny_UpgToMax>("m_btnPrice");
  Look("on the way");
  // Look has waited 1 for the picture on the way. These 2 and the 1 of the next Look give the
  // climb 3 more before its end is judged.
  drive::Run(2);
  Look("at the top");
}

TEST_P(GearPages, OfLuresAndLines) {
  const auto open = [](const char* id) {
    ViewTiny_NewLLInfo::Instance()->Open(Item(id), false);
    drive::Run(0.6F);
  };
  for (const char* id : {"Bait_0001_01", "Bait_0012_01", "Bait_0005_01", "Line_0002_01"}) {
    open(id);
    Look(id);
    Leave<ViewTiny_NewLLInfo>();
  }
  // The buying window lies above the page of the line, so it is closed first.
  open("Line_0003_01");
  Press<ViewTiny_NewLLInfo>("m_BtnBuyItem");
  Look("buy");
  Leave<ViewTiny_BuyEquip>();
  Leave<ViewTiny_NewLLInfo>();
  open("Bait_0012_01");
  Press<ViewTiny_NewLLInfo>("BtnComEquip");
  Look("both lures");
  Press<ViewTiny_NewLLComInfo>("m_BtnEquipItem");
  Look("changes");
  // Nothing closes the comparison here: it has to go by itself once the lure is put on, within the
  // wait of Look and these 2.
  drive::Run(2);
  EXPECT_FALSE(IsOpen<ViewTiny_NewLLComInfo>());
  Look("worn lure");
  // This is the page that was opened before the comparison. It has to notice the change made in
  // the window above it and take its own button away.
  const Ref<Node> page = SingleView<ViewTiny_NewLLInfo>::Living()->node();
  EXPECT_FALSE(page->FindDeep("m_BtnEquipItem")->active()) << "it is worn now";
}

// The offered gear is a fresh record with nothing but an ID, and the second argument is empty.
// Rod_0008_01 is also in the player's bag, while Sr_0012_01 isn't among the gear added there.
TEST_P(GearPages, OfWhatIsOffered) {
  for (const char* id : {"Rod_0008_01", "Sr_0012_01"}) {
    const auto offered = Ptr<Equip>::New();
    offered->ID = id;
    ViewTiny_IconItemCompare::Instance()->Open(offered, {});
    Look(std::string("offered ") + id);
    Leave<ViewTiny_IconItemCompare>();
  }
}

TEST_P(GearPages, OfAnUpgradesResult) {
  // Opens the result window for one kind of upgrade, lets it play to its end and returns what the
  // attribute rows say, each followed by a space.
  const auto values = [](LvUpType type) {
    const Ref<ViewTiny_ItemUpg> window = ViewTiny_ItemUpg::Instance();
    Equip rod;
    rod.ID = "Rod_0005_01";
    rod.Count = 50;
    const Ptr<zq_PropData> now = zq_GameData::GetLevelRow(rod.ID, 2), next = zq_GameData::GetLevelRow(rod.ID, 3);
    // The first two numbers of a row are the value before and after. The window shows the second
    // and the difference: 100 and 120 read "120+20", 20 and 21 read "21+1", and 4 and 4 read just
    // "4".
    window->Open(*StoreItem::CreateStoreItemData(rod.ID), rod, now, next, type,
                 {{100, 120, 400, 500, 0.25F, 0.3F},
                  {4, 4, 10, 10, 0.4F, 0.4F},
                  {20, 21, 50, 50, 0.4F, 0.42F},
                  {30, 33, 33, 50, 0.9F, 1}});
    drive::Run(0.5F);
    const Ref<Node> card = window->node();
    // Checked after 0.5, while the window is still playing: the lock belongs to Synthetic alone.
    EXPECT_EQ(type == LvUpType::Synthetic, card->FindDeep("m_lock")->active());
    drive::Run(4);
    Look("result " + EnumName(type));
    std::string texts;
    for (const Ref<Node>& row : card->FindDeep("Attributes")->parent()->children()) {
      // Without a gain the label is hidden but may still hold a text, so its text is read only
      // while it is active.
      const Ref<Node> gain = row->FindDeep("m_lblAddData");
      texts += TextOf(row, "m_lblBaseData") + (gain->active() ? TextOf(row, "m_lblAddData") : "") + " ";
    }
    window->AttributeAnim();  // there is no fifth
    // Sets up a count from 9 to 4 by hand. A tick every 0.02 has about fifty turns in the
    // following wait, far more than the five steps needed, so the number also has to stop at 4 and
    // not run past it.
    window->lastDebrisNum = 9;
    window->nowNum = 4;
    window->Every(0.02F, {window, &ViewTiny_ItemUpg::UpdateDebrisNum}, "parts");
    drive::Run(1);
    EXPECT_THAT(TextOf(card, "m_DebrisNum"), ::testing::HasSubstr("4[FFFFFFFF]/"));
    window->Close();
    drive::Run(0.6F);
    return texts;
  };
  // Both kinds must give the same texts. The lock checked above is the difference between them.
  EXPECT_EQ("120+20 4 21+1 33+3 ", values(LvUpType::Upgrade));
  EXPECT_EQ("120+20 4 21+1 33+3 ", values(LvUpType::Synthetic));
}

// The empty prefix and the cut name give tests such as GearPages.OfUpgrades/English. The names
// have to differ from each other, or the suite can't be registered.
INSTANTIATE_TEST_SUITE_P(, GearPages,
                         ::testing::Values(Language::Lan_Chinese, Language::Lan_English, Language::Lan_Indonesia),
                         [](const auto& info) { return EnumName(info.param).substr(4); });

TEST_F(PlayedWindows, AnOptionIsDrawn) {
  const Ref<ItemRoll> roll = Resources::Make("View/Collaborative/ItemRoll", Popups())->Get<ItemRoll>();
  roll->m_lblRealOption->text("real");
  // The third label is left without a text on purpose: the roll ends when it comes to such a one.
  for (const char* text : {"a", "b", "", "d"}) roll->_InstantiatePrefab()->text(text);
  // Plays one roll with fixed random numbers and returns the texts that fell, in the order in
  // which they were first seen below 0. The mask is locked beforehand because the end of the roll
  // has to release it, and the real option has to travel from 30 down to 0.
  const auto draw = [&](std::vector<double> draws) {
    Random::Draws(std::move(draws));
    drive::ForgetLeft();
    View_Masks::Lock(true);
    roll->PlayRollAnima(true);
    EXPECT_EQ(30, roll->m_lblRealOption->node()->localPosition().y);
    std::string fallen;
    // Looks after every frame, since a label is back at 0 by the end and a single look would miss
    // it. The find keeps a label that falls for several frames from being added twice, which works
    // because the texts are different single letters.
    for (int frame = 0; frame < 18; ++frame) {
      drive::Frames();
      for (const Ref<Label>& label : roll->m_listRollRodOption) {
        const bool falls = label->node()->localPosition().y < 0;
        if (falls && fallen.find(label->text()) == fallen.npos) fallen += label->text();
      }
      if (frame == 8) drive::Picture("option");
    }
    EXPECT_TRUE(View_Masks::IsLock());
    drive::Run(1);
    EXPECT_FALSE(View_Masks::IsLock());
    EXPECT_EQ(0, roll->m_lblRealOption->node()->localPosition().y);
    for (const Ref<Label>& label : roll->m_listRollRodOption) EXPECT_EQ(0, label->node()->localPosition().y);
    return fallen;
  };
  // A first draw of 0 brings a and b before the empty label. With 1 it is d that comes first, then
  // a and b. With 0.6 the empty one comes at once, so nothing falls.
  EXPECT_EQ("ab", draw({0, 0, 0, 0}));  // then one without a text ends it
  EXPECT_EQ("dab", draw({1, 0, 0, 0}));
  EXPECT_EQ("", draw({0.6, 0, 0, 0}));
  // With no labels at all the real option must still arrive and the mask must still open, as draw
  // checks both.
  roll->m_listRollRodOption.clear();
  EXPECT_EQ("", draw({}));
  // The roll is destroyed while it runs. If only its regular end released the mask, the player
  // would be locked out of the game.
  View_Masks::Lock(true);
  roll->PlayRollAnima(true);
  Destroy(roll->node());
  drive::Run(0.1F);
  EXPECT_FALSE(View_Masks::IsLock());  // also when it is cut short
}

}  // namespace
}  // namespace game
