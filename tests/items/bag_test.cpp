// The bag and the pages of what is in it, from the tap to what the server keeps.
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/device.h"
#include "engine/resources.h"
#include "fishing/FishingScene.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/QuickRound.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/ViewTiny_ChangeEquipAttribute.h"
#include "items/equipment/page/UI_RodReelInfo.h"
#include "items/equipment/page/ViewTiny_IconItemCompare.h"
#include "items/equipment/page/ViewTiny_NewBagItemInfo.h"
#include "items/equipment/page/ViewTiny_NewCompareItem.h"
#include "items/equipment/page/ViewTiny_NewLLInfo.h"
#include "items/equipment/page/ViewTiny_UpgToMax.h"
#include "player/profile/SaveData_User.h"
#include "server/played.h"
#include "shop/ViewTiny_BuyEquip.h"
#include "shop/ViewTiny_RandomStore.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/language.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
namespace {

class Bag : public PlayedWindows {
 protected:
  // With so many parts of a rod.
  void Open(int parts, int gold = 5000) {
    Play([&](SaveData& save) {
      save.Base.Gold = gold;
      save.Base.Exp = 2000;
      save.Base.Level = 8;
      save.HaveItems.push_back(Ptr<Equip>::New());
      save.HaveItems.back()->ID = "Rod_0002_01";
      save.HaveItems.back()->Count = parts;
    });
    BagDataTool::GetListItem();
    Speak(Language::Lan_English);
    ViewTiny_NewBag::Instance()->Open({}, BagViewItemType::Rod);
    drive::Run(1);
    ASSERT_TRUE(IsOpen<ViewTiny_NewBag>());
  }
  static void Tap(const char* item) {
    const Ref<Node> cell = SingleView<ViewTiny_NewBag>::Living()->FindTargetBagBaseItem(item);
    ASSERT_TRUE(cell) << item;
    Click(cell->FindDeep("btn")->Get<ClickDad>());
    drive::Run(0.6F);
  }
  Ptr<Equip> Kept(const char* id) const {
    for (const Ptr<Equip>& item : save().HaveItems) {
      if (item->ID == id) return item;
    }
    return nullptr;
  }
};

TEST_F(Bag, MakesUpgradesAndWears) {
  Open(200);
  drive::Picture("bag");
  Tap("Rod_0002_01");
  drive::Picture("rod of parts");
  Press<ViewTiny_NewBagItemInfo>("m_BtnSynth");
  const Ref<Node> level = SingleView<ViewTiny_NewBagItemInfo>::Living()->node()->FindDeep("m_UpgradeLv");
  ASSERT_TRUE(drive::Until([level] { return level->active(); }));
  EXPECT_EQ("1", level->Get<Label>()->text());
  drive::Run(2);
  ASSERT_EQ(1, Kept("Rod_0002_01")->UpgLv);
  drive::Picture("rod");
  Press<ViewTiny_NewBagItemInfo>("m_BtnLvUp");
  drive::Run(3);
  EXPECT_EQ(2, Kept("Rod_0002_01")->UpgLv);
  // The quest asks for it.
  save().Quest->ID = "Q03001";
  save().Quest->Progress = 0;
  peer().tables.Find("MainQuestData", &zq_QuestData::m_strID, "Q03001")->m_strPerformCondition = "Rod_0002_01";
  Press<ViewTiny_NewBagItemInfo>("m_BtnEquip");
  EXPECT_EQ(-1, zq_UserInfo::UserData()->CurrQuestProgress);
  EXPECT_EQ("Rod_0002_01", save().EquipOn.RodID);
  EXPECT_EQ("Rod_0002_01", zq_UserInfo::UserData()->m_EquipOn.RodID);
  EXPECT_EQ(save().Base.Gold, zq_UserInfo::UserData()->m_nGold());
  EXPECT_FALSE(View_Masks::IsLock());
  drive::Run(2);
  drive::Picture("worn");
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// More of a rod's parts are there than the game has heard of.
TEST_F(Bag, ShowsWhatThePlayerHasNow) {
  Open(3);
  const Ref<ScrollView> list = SingleView<ViewTiny_NewBag>::Living()->node()->Below<ScrollView>();
  const auto get = [this](int parts) {
    save().HaveItems.back()->Count = parts;
    zq_UserInfo::Instance().TakeAgain(save());
    drive::Run(1);
  };
  list->value(0.5F);
  get(7);
  const auto cell = [] { return SingleView<ViewTiny_NewBag>::Living()->FindTargetBagBaseItem("Rod_0002_01"); };
  EXPECT_THAT(TextOf(cell(), "m_Debris"), ::testing::StartsWith("7/"));
  EXPECT_NEAR(0.5, list->value(), 0.01);

  list->value(0);
  drive::Press(cell()->FindDeep("btn"));
  get(8);
  EXPECT_THAT(TextOf(cell(), "m_Debris"), ::testing::StartsWith("7/")) << "the finger holds it";
  drive::Release();
  drive::Run(1);
  EXPECT_THAT(TextOf(cell(), "m_Debris"), ::testing::StartsWith("8/"));
  const Ref<Node> make = SingleView<ViewTiny_NewBagItemInfo>::Living()->node()->FindDeep("m_BtnSynth");
  SingleView<ViewTiny_RandomStore>::Instance()->Open();
  drive::Run(1);
  get(200);
  EXPECT_FALSE(make->active()) << "it waits below the store";
  SingleView<ViewTiny_RandomStore>::Living()->Close({});
  drive::Run(1);
  EXPECT_TRUE(make->active());
}

TEST_F(Bag, UpgradesAsFarAsThePartsGo) {
  Open(200, 100000);
  Tap("Rod_0002_01");
  Press<ViewTiny_NewBagItemInfo>("m_BtnSynth");
  drive::Run(4);
  const auto costWith = [](int money) {
    zq_UserInfo::UserData()->m_nGold(money);
    drive::Frames(2);
    return std::stoi(Text<ViewTiny_NewBagItemInfo>("m_UpgMaxNeedMon"));
  };
  const int little = costWith(300);
  Press<ViewTiny_NewBagItemInfo>("m_BtnUpgMax");
  ASSERT_TRUE(IsOpen<ViewTiny_UpgToMax>());
  EXPECT_LT(little, costWith(save().Base.Gold)) << "he has bought gold";
  EXPECT_EQ(1, Kept("Rod_0002_01")->UpgLv);  // not without a look at the price
  drive::Picture("to the top");
  const std::string reached = Text<ViewTiny_UpgToMax>("m_NextLv");
  const int price = std::stoi(Text<ViewTiny_UpgToMax>("m_lblPrice")), gold = save().Base.Gold;
  Press<ViewTiny_UpgToMax>("m_btnPrice");
  drive::Run(1);
  drive::Picture("on the way");
  drive::Run(4);
  drive::Picture("at the top");
  EXPECT_EQ("", Text<ViewTiny_UpgToMax>("lbl_MaxAttribute"));  // no more to come
  const int level = Kept("Rod_0002_01")->UpgLv;
  EXPECT_LT(2, level);
  EXPECT_EQ(LocalizationFishS::Get("_LvShow", {level}), reached);
  EXPECT_EQ(gold - price, save().Base.Gold);
  EXPECT_EQ(save().Base.Gold, zq_UserInfo::UserData()->m_nGold());
  Press<ViewTiny_UpgToMax>("m_btnSure");
  drive::Run(1);
  EXPECT_FALSE(IsOpen<ViewTiny_UpgToMax>());
  EXPECT_TRUE(IsOpen<ViewTiny_NewBagItemInfo>());
  EXPECT_EQ(std::to_string(level), Text<ViewTiny_NewBagItemInfo>("m_UpgradeLv"));
  EXPECT_FALSE(View_Masks::IsLock());
  drive::Picture("page after the top");
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(Bag, ComparesGearWithWhatIsWorn) {
  Open(200);
  Tap("Rod_0002_01");
  Press<ViewTiny_NewBagItemInfo>("m_BtnSynth");
  drive::Run(4);
  Press<ViewTiny_NewBagItemInfo>("BtnComEquip");
  drive::Picture("both rods");
  Press<ViewTiny_NewCompareItem>("m_BtnLvUp");
  drive::Run(3);
  EXPECT_EQ(2, Kept("Rod_0002_01")->UpgLv);
  Preferences::Set("Index_GuideChange", 4);  // the lesson on gear for this water
  Press<ViewTiny_NewCompareItem>("m_BtnEquip");
  EXPECT_EQ(-1, Preferences::Int("Index_GuideChange"));
  drive::Run(1);
  EXPECT_EQ("Rod_0002_01", save().EquipOn.RodID);
  EXPECT_EQ("Rod_0002_01", zq_UserInfo::UserData()->m_EquipOn.RodID);
  EXPECT_FALSE(IsOpen<ViewTiny_NewCompareItem>());
  EXPECT_EQ("2", Text<ViewTiny_NewBagItemInfo>("m_UpgradeLv"));
  const Ref<Node> page = SingleView<ViewTiny_NewBagItemInfo>::Living()->node();
  EXPECT_FALSE(page->FindDeep("BtnComEquip")->active());  // with itself

  const auto offered = Ptr<Equip>::New();
  offered->ID = "Rod_0005_01";
  offered->UpgLv = 3;
  ViewTiny_IconItemCompare::Instance()->Open(offered, {});
  drive::Run(1);
  drive::Picture("offered rod");
  EXPECT_EQ("3", Text<ViewTiny_IconItemCompare>("m_UpgradeLv"));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(Bag, TheLessonUpgradesGearBeforeItIsWorn) {
  Open(200);
  Tap("Rod_0002_01");
  Press<ViewTiny_NewBagItemInfo>("m_BtnSynth");
  drive::Run(4);
  const auto canWear = [](int target) {
    Tut_Switch::sm_bTutUpgrade = true;
    zq_GameData::GetMainQuestByID(zq_UserInfo::UserData()->CurrQuestID)->m_iPerformTarget = static_cast<float>(target);
    ViewTiny_NewCompareItem::Instance()->Open(BagDataTool::GetStoreBase(BagViewItemType::Rod, "Rod_0002_01"), false);
    const bool can = SingleView<ViewTiny_NewCompareItem>::Living()->node()->FindDeep("m_BtnEquip")->active();
    SingleView<ViewTiny_NewCompareItem>::Living()->Out();
    drive::Run(1);
    return can;
  };
  EXPECT_FALSE(canWear(2));
  EXPECT_TRUE(canWear(1));
}

TEST_F(Bag, LendsGear) {
  Open(0);
  const auto lent = Ptr<Equip>::New();
  lent->ID = "Rod_0005_01";
  lent->Trials = {Ptr<Trial>::New(Trial{"", 0, 15, "2024-03-08 14:00:00", 1, 0})};
  save().HaveItems.push_back(lent);
  save().EquipSkin.emplace().Set(lent->ID, {Ptr<EquipSkins>::New(EquipSkins{"S_Rod_0005_02", "0"})});
  Reload();
  Tap("Rod_0005_01");
  const Ref<Node> page = SingleView<ViewTiny_NewBagItemInfo>::Living()->node();
  EXPECT_FALSE(page->FindDeep("m_BtnEquip")->active());  // not his own
  drive::Picture("gear with a trial");
  drive::Drag({100, 200}, {-250, 200});
  drive::Run(2);
  drive::Picture("trial");
  const std::string power = std::to_string(static_cast<int>(zq_GameData::GetRodData("Rod_0005_01", 15)->StrengthValue));
  EXPECT_EQ(power, Text<ViewTiny_NewBagItemInfo>("lbl_Battle1"));
  EXPECT_EQ(-1, Kept("Rod_0005_01")->Trials[0]->New);
  EXPECT_EQ("25:59", TextOf(page, "m_TrialTime").substr(0, 5));
  drive::Drag({-250, 200}, {100, 200});
  EXPECT_FALSE(drive::Tap(page->FindDeep("m_BtnEquip"))) << "between two cards it is open what that would be";
  drive::Drag({100, 200}, {-250, 200});
  drive::Run(2);
  Press<ViewTiny_NewBagItemInfo>("m_BtnEquip");
  EXPECT_EQ("Rod_0005_01", save().EquipOn.RodID);
  EXPECT_EQ(1, Kept("Rod_0005_01")->Trial);
  EXPECT_FALSE(page->FindDeep("m_BtnEquip")->active());
  drive::Run(3);
  SingleView<ViewTiny_NewBagItemInfo>::Living()->Close();
  drive::Run(1);

  // The comparison shows it as strong as it is lent. Only the other one can be put on, and then the lent one again.
  Tap("Rod_0001_01");
  Press<ViewTiny_NewBagItemInfo>("BtnComEquip");
  drive::Run(0.6F);
  drive::Picture("compared with a trial");
  const Ref<Node> both = SingleView<ViewTiny_NewCompareItem>::Living()->node();
  EXPECT_EQ(power, TextOf(both->FindDeep("m_CompareEquip"), "lbl_Battle1"));
  EXPECT_FALSE(both->FindDeep("m_CompareEquip")->FindDeep("m_BtnEquip")->active());
  Click(both->FindDeep("m_CurrentEquip")->FindDeep("m_BtnEquip")->Get<ClickDad>());
  drive::Run(4);
  ASSERT_EQ("Rod_0001_01", save().EquipOn.RodID);
  EXPECT_EQ(0, zq_UserInfo::Instance().GetProp("Rod_0005_01")->Trial);
  SingleView<ViewTiny_NewBagItemInfo>::Living()->Close();
  drive::Run(1);
  Tap("Rod_0005_01");
  drive::Drag({100, 200}, {-250, 200});
  drive::Run(2);
  Press<ViewTiny_NewBagItemInfo>("BtnComEquip");
  drive::Run(0.6F);
  drive::Picture("trial compared");
  EXPECT_EQ(power, Text<ViewTiny_NewCompareItem>("lbl_Battle1"));
  Press<ViewTiny_NewCompareItem>("m_BtnEquip");
  drive::Run(3);
  EXPECT_FALSE(IsOpen<ViewTiny_NewCompareItem>());
  EXPECT_FALSE(SingleView<ViewTiny_NewBagItemInfo>::Living()->node()->FindDeep("m_BtnEquip")->active());
  EXPECT_EQ("Rod_0005_01", save().EquipOn.RodID);
  EXPECT_EQ(1, zq_UserInfo::Instance().GetProp("Rod_0005_01")->Trial);

  // In another look, too.
  const Ref<Node> dressed = SingleView<ViewTiny_NewBagItemInfo>::Living()->node();
  const auto damage = [&] { return TextOf(dressed->FindDeep("MTrialGrid")->Child(1), "lbl_CurAttribute"); };
  const int before = std::stoi(damage());
  Press<ViewTiny_NewBagItemInfo>("MBtnEquipSkin");
  EXPECT_EQ("15", TextOf(dressed->FindDeep("MSkinGrid"), "m_UpgradeLv"));
  EXPECT_TRUE(drive::Tap(dressed->FindDeep("m_next")));
  drive::Run(1);
  Press<ViewTiny_NewBagItemInfo>("MBtnEquip");
  Press<ViewTiny_NewBagItemInfo>("MBtnEquipInfo");
  drive::Run(1);
  drive::Picture("trial dressed");
  EXPECT_EQ(std::to_string(before + 36), damage());

  const auto offered = Ptr<Equip>::New();
  offered->ID = "Rod_0002_01";
  offered->UpgLv = 1;
  ViewTiny_IconItemCompare::Instance()->Open(offered, {});
  drive::Run(1);
  drive::Picture("offered beside a trial");
  const Ref<Node> beside = SingleView<ViewTiny_IconItemCompare>::Living()->node()->FindDeep("m_CompareEquip");
  EXPECT_EQ("15", TextOf(beside, "m_UpgradeLv"));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(Bag, DressesGear) {
  Open(0);
  const auto rod = Ptr<Equip>::New();
  rod->ID = "Rod_0005_01";
  rod->UpgLv = 1;
  save().HaveItems.push_back(rod);
  save().EquipSkin.emplace().Set(rod->ID, {Ptr<EquipSkins>::New(EquipSkins{"S_Rod_0005_02", "0", 1})});
  Reload();
  Tap("Rod_0005_01");
  drive::Picture("gear with looks");
  Press<ViewTiny_NewBagItemInfo>("MBtnEquipSkin");
  drive::Run(1);
  const Ref<Node> page = SingleView<ViewTiny_NewBagItemInfo>::Living()->node();
  EXPECT_FALSE(page->FindDeep("MBtnEquip")->active());  // its own is worn
  drive::Drag({100, 200}, {-250, 200});
  drive::Run(2);
  drive::Picture("another look");
  EXPECT_TRUE(page->FindDeep("MBtnEquip")->active());
  for (const bool isOther : {false, true}) {  // the arrow leads round
    EXPECT_TRUE(drive::Tap(page->FindDeep("m_next")));
    drive::Run(1);
    EXPECT_EQ(isOther, page->FindDeep("MBtnEquip")->active());
  }
  EXPECT_EQ(0, save().EquipSkin->value(rod->ID)[0]->IsNew);
  Press<ViewTiny_NewBagItemInfo>("MBtnEquip");
  EXPECT_EQ(2, Kept("Rod_0005_01")->Skin);
  EXPECT_EQ(2, zq_UserInfo::Instance().GetProp("Rod_0005_01")->Skin);
  EXPECT_FALSE(page->FindDeep("MBtnEquip")->active());
  Press<ViewTiny_NewBagItemInfo>("MBtnEquipInfo");
  drive::Run(1);
  drive::Picture("dressed");
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(Bag, SellsLures) {
  Open(0);
  ViewTiny_NewBag::Instance()->ChangGridPos(BagViewItemType::Lure, false);
  drive::Run(0.5F);
  drive::Picture("lures");
  Tap("Bait_0002_01");
  drive::Picture("lure");
  const int gold = save().Base.Gold;
  for (const int count : {20, 40}) {
    Press<ViewTiny_NewLLInfo>("m_BtnBuyItem");
    drive::Picture("buy");
    Press<ViewTiny_BuyEquip>("m_btnBuy");
    drive::Run(3);
    EXPECT_EQ(count, Kept("Bait_0002_01")->Count);
    EXPECT_EQ(count, zq_UserInfo::Instance().GetProp("Bait_0002_01")->Count);
  }
  EXPECT_GT(gold, save().Base.Gold);
  EXPECT_EQ(save().Base.Gold, zq_UserInfo::UserData()->m_nGold());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// What everybody always has is neither counted nor sold; what is caught only is shown to who has it.
TEST_F(Bag, ShowsWhatIsNotOnSale) {
  Open(0);
  const auto cell = [](const char* item) { return SingleView<ViewTiny_NewBag>::Living()->FindTargetBagBaseItem(item); };
  EXPECT_FALSE(cell("Bait_0023_01"));
  save().HaveItems.push_back(Ptr<Equip>::New());
  save().HaveItems.back()->ID = "Bait_0023_01";
  save().HaveItems.back()->Count = 8;
  Reload();
  ViewTiny_NewBag::Instance()->RefreshItem();
  EXPECT_EQ("x8", TextOf(cell("Bait_0023_01"), "m_ItemNum"));
  for (const char* item : {"Bait_0001_01", "Line_0001_01"}) {
    EXPECT_EQ("", TextOf(cell(item), "m_ItemNum")) << item;
    Tap(item);
    const Ref<Node> page = SingleView<ViewTiny_NewLLInfo>::Living()->node();
    drive::Picture(std::string("always there ") + item);
    EXPECT_EQ("", TextOf(page, "m_EquipNum")) << item;
    for (const char* button : {"m_BtnBuyItem", "m_BtnGetChannel"}) EXPECT_FALSE(page->FindDeep(button)->active());
    SingleView<ViewTiny_NewLLInfo>::Living()->Close();
    drive::Run(0.6F);
  }
  save().HaveItems.clear();
  LogIn();
  for (const char* item : {"Bait_0001_01", "Line_0001_01"}) EXPECT_TRUE(zq_UserInfo::Instance().GetProp(item)) << item;
}

// Leftover parts of what can't be better, and a reel for rivers that comes to the top.
TEST_F(Bag, ShowsTheBestGear) {
  Open(0);
  for (const auto& [id, level, parts] : {std::tuple{"Rod_0002_01", 45, 12}, {"Sr_0004_01", 45, 0}}) {
    const auto item = Ptr<Equip>::New();
    item->ID = id;
    item->UpgLv = level;
    item->Count = parts;
    std::erase_if(save().HaveItems, [&](const Ptr<Equip>& one) { return one->ID == item->ID; });
    save().HaveItems.push_back(item);
  }
  save().EquipOn.RodID = "Rod_0002_01";
  save().EquipOn.ReelID = "Sr_0004_01";
  Reload();
  const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living();
  bag->RefreshEquipOn();
  bag->RefreshItem();
  const Ref<Node> rod = bag->FindTargetBagBaseItem("Rod_0002_01");
  EXPECT_EQ("x12", TextOf(rod, "m_ItemNum"));
  EXPECT_FALSE(rod->FindDeep("DebrisSlider")->active() || rod->FindDeep("m_SprArrow")->active());
  const Ref<ScrollView> list = bag->node()->FindDeep("m_scrollViewByBagItem")->Get<ScrollView>();
  list->value(1);
  const Ref<Node> worn = bag->node()->FindDeep("m_gridBagEquipItem")->Child(1);
  Click(worn->FindDeep("btn")->Get<ClickDad>());
  drive::Run(0.5F);
  EXPECT_NEAR(0, list->value(), 0.01F);
  drive::Picture("best gear");
  const auto heightOf = [&](const char* item) { return bag->FindTargetBagBaseItem(item)->position().y; };
  EXPECT_GT(heightOf("Sr_0004_01"), heightOf("Sr_0001_01"));
  EXPECT_GT(heightOf("Sr_0001_01"), heightOf("Rod_0001_01"));
  Click(bag->node()->FindDeep("m_gridBagEquipItem")->Child(0)->FindDeep("m_BtnUI")->Get<ClickDad>());
  drive::Run(0.5F);
  EXPECT_EQ("45", Text<ViewTiny_NewBagItemInfo>("m_UpgradeLv"));
  EXPECT_GT(heightOf("Rod_0001_01"), heightOf("Sr_0004_01"));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// Without the server's word on what has been lent it shows what is known.
TEST_F(StartedGame, TheBagOpensOnABadLine) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/twelve_catches.json");
  ASSERT_TRUE(Start());
  server::Order(server, "once close ReqEquipTrialExpired");
  ASSERT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnBag")));
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_NewBag>::IsLifeOn(true) && !View_Masks::IsLock(); }));
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnBack->node()));
  ASSERT_TRUE(drive::Until([] { return !SingleView<ViewTiny_NewBag>::IsLifeOn(false) && !View_Masks::IsLock(); }));
}

// From the house and back.
TEST_F(StartedGame, TheBagOpensFromTheHouse) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/twelve_catches.json");
  ASSERT_TRUE(Start());
  drive::Run(3);
  ASSERT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnBag")));
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_NewBag>::IsLifeOn(true) && !View_Masks::IsLock(); }));
  drive::Run(1);
  drive::Picture("bag from the house");
  EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnBack->node()));
  ASSERT_TRUE(drive::Until([] { return !SingleView<ViewTiny_NewBag>::IsLifeOn(false) && !View_Masks::IsLock(); }));
  drive::Run(1);
  drive::Picture("house after the bag");
  EXPECT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnBag")));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// Over a round, which goes on with what has been put on.
TEST_F(FishingScene, TheBagOpensAtTheWater) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/collector.json");
  ASSERT_TRUE(Enter());
  drive::Run(1);
  const Ref<Node> tackle = ViewInner_InGame::Instance->node()->FindDeep("m_tmBarEquip")->Below<ClickDad>()->node();
  ASSERT_TRUE(drive::Tap(tackle));
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_NewBag>::IsLifeOn(true) && !View_Masks::IsLock(); }));
  drive::Run(2);
  drive::Picture("bag at the water");
  ASSERT_TRUE(drive::Tap(SingleView<ViewTiny_NewBag>::Living()->FindTargetBagBaseItem("Rod_0002_01")->FindDeep("btn")));
  ASSERT_TRUE(
      drive::Until([] { return SingleView<ViewTiny_NewBagItemInfo>::IsLifeOn(true) && !View_Masks::IsLock(); }));
  ASSERT_TRUE(drive::Tap(SingleView<ViewTiny_NewBagItemInfo>::Living()->node()->FindDeep("m_BtnEquip")));
  ASSERT_TRUE(drive::Until([] { return zq_UserInfo::UserData()->m_EquipOn.RodID == "Rod_0002_01"; }));
  drive::Run(1);
  drive::Picture("another rod at the water");
  ASSERT_TRUE(drive::Until(
      [] { return !SingleView<ViewTiny_ChangeEquipAttribute>::IsLifeOn(false) && !View_Masks::IsLock(); }));
  drive::Back();
  ASSERT_TRUE(drive::Until([] { return !SingleView<ViewTiny_NewBagItemInfo>::IsLifeOn(false); }));
  drive::Run(1);
  ASSERT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnBack->node()));
  ASSERT_TRUE(drive::Until([] { return !SingleView<ViewTiny_NewBag>::IsLifeOn(false) && !View_Masks::IsLock(); }));
  drive::Run(3);
  drive::Picture("water after the bag");
  EXPECT_THAT(GameRodCtrl::Instance->node()->name(), ::testing::HasSubstr("0002"));
  drive::Drag({0, -390}, {0, -90});
  EXPECT_TRUE(drive::Until([] { return GameMainCtrl::Instance->GetCtrl_R() == FSMRule::GameHook_R; }));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// Above what the game says to a lost fish.
TEST_F(QuickRound, TheBagOpensAfterALoss) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/collector.json");
  ASSERT_TRUE(Enter());
  ASSERT_TRUE(Lose());
  const Ref<Node> loss = ViewInGame_FailV2::Instance()->node();
  const auto shows = [&](const char* button) { return loss->active() && loss->FindDeep(button)->active(); };
  ASSERT_TRUE(drive::Until([&] { return shows("m_btnMoveToBag") && !View_Masks::IsLock(); }));
  drive::Run(2);
  drive::Picture("lost");
  ASSERT_TRUE(drive::Tap(loss->FindDeep("m_btnMoveToBag")));
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_NewBag>::IsLifeOn(true) && !View_Masks::IsLock(); }));
  EXPECT_FALSE(loss->active());
  drive::Run(1);
  drive::Picture("bag after a loss");
  ASSERT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnBack->node()));
  ASSERT_TRUE(drive::Until([] { return !SingleView<ViewTiny_NewBag>::IsLifeOn(false) && !View_Masks::IsLock(); }));
  drive::Run(1);
  drive::Picture("lost again");
  EXPECT_TRUE(shows("m_btnMoveToBag"));
  EXPECT_EQ(FSMRule::GameDefeat_R, Round());
}

}  // namespace
}  // namespace game
