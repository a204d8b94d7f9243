// From wherever something has opened there is a way back, and a cast afterwards.
#include <algorithm>

#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "events/season/notices/ViewTiny_SeasonTheoryNotice.h"
#include "fishing/Angler.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/round/places/CheckPointItem.h"
#include "fishing/round/places/ViewTiny_NewGoFishing.h"
#include "handbook/book/ViewTiny_FishBook.h"
#include "hub/features/ViewTiny_OpenFunction.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "hub/topbar/screens.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/page/ViewTiny_GetEquipRoad.h"
#include "items/equipment/page/ViewTiny_NewBagItemInfo.h"
#include "player/profile/SaveData_User.h"
#include "player/topbar/ViewTiny_LevelUPError.h"
#include "quests/MainQuestSystem.h"
#include "quests/ViewX_QQQuest.h"
#include "quests/daily/NewDailyItem.h"
#include "quests/daily/ViewTiny_QuestStatus.h"
#include "shop/ViewTiny_NotJewel.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/chests/ViewTiny_FailBoxAnim.h"
#include "tutorial/Guided.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/naming.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

class WayHome : public Angler {
 protected:
  void Save(const std::string& save) const {
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, save);
    server::Order(server, "player " + file);
  }
  template <class Window>
  static Ref<Node> In(const char* part) {
    const Ref<Window> window = SingleView<Window>::Living();
    return window ? window->node()->FindDeep(part) : nullptr;
  }
  static Ref<Node> House(const char* part) { return UI_HouseMenu::Instance->node()->FindDeep(part); }
  static Ref<Node> Water(const char* part) { return ViewInner_InGame::Instance->node()->FindDeep(part); }
  template <class Window>
  static bool Opens() {
    const bool isOpen = drive::Until([] { return SingleView<Window>::IsLifeOn(true) && !View_Masks::IsLock(); });
    drive::Run(1);
    return isOpen;
  }
  static void TapBack() {
    EXPECT_TRUE(drive::Until([] { return !View_Masks::IsLock(); }));
    EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnBack->node()));
    drive::Run(2);
  }
  // By the card of a place on the globe.
  static void GoToTheWater() {
    ASSERT_TRUE(drive::Tap(House("m_btnGoFishing1")));
    ASSERT_TRUE(Opens<ViewTiny_NewGoFishing>());
    drive::Run(8);  // the globe comes to rest
    const auto& places = SingleView<ViewTiny_NewGoFishing>::Living()->SceneItemList;
    const auto place = std::ranges::find(places, 1, [](const auto& card) { return card->m_iNextMoveIdx; });
    ASSERT_TRUE(drive::Tap((*place)->node()->FindDeep("m_btnGoScene")));
  }
  static bool IsHome() {
    return drive::Until([] { return ViewInner_CommTops::IsInMain() && !View_Masks::IsLock(); });
  }
};

constexpr const char* kPlayer =
    R"({"Base":{"Level":14,"Exp":9000,"Gold":50000,"Jewel":3000,"Energy":30},"PlayData":{"CastingCnt":90,"CatchCnt":80,
    "CatchCntSTwo":9,"IsSkipTut":1,"MaxPlaceIdx":3,"TutLimitShop":1},"Quest":{"ID":"Q02004","Progress":0},
    "DailyQuest":{"ResetDate":"2024-03-07 08:00:00","RefreshTime":5,
    "DailyItem":[{"ID":"EvdQ0021","MapIdx":1,"Prog":-1},{"ID":"EvdQ0030","MapIdx":1,"Prog":1},
    {"ID":"EvdQ0027","MapIdx":1,"Prog":0},{"ID":"EvdQ0028","MapIdx":1,"Prog":0}]}})";

// --- Lessons

TEST_F(WayHome, TheLessonOnTheShopBeginsAtTheWater) {
  Save(R"({"Base":{"Level":9,"Exp":1600,"Gold":9000,"Jewel":10},"PlayData":{"CastingCnt":99,"CatchCnt":60,"IsSkipTut":1,
    "MaxPlaceIdx":2},"Quest":{"ID":"Q02009","Progress":-2}})");
  ASSERT_TRUE(Enter(2));
  EXPECT_THAT(Guided::Obey("shop_from_water"), ::testing::ElementsAre("m_btnBack", "m_btn", ::testing::_, "btn_Buy"));
  drive::Back();
  EXPECT_TRUE(drive::Until([] { return zq_UserInfo::UserData()->CurrQuestID != "Q02009"; })) << "rewarded";
  drive::Picture("shop_from_water_end");
  for (int taps = 0; taps < 20 && ViewQueue::IsQueue(); ++taps) {
    drive::Tap({0, -300});
    drive::Run(1);
  }
  EXPECT_FALSE(ViewQueue::IsQueue());
  ZqUtil::GoFishing(2, false, true, "");
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  drive::Run(2);
  EXPECT_TRUE(Cast());
}

// Who leaves while he is asked for his name is asked again at the next visit.
TEST_F(WayHome, TheArrowEndsALesson) {
  Save(R"({"PlayData":{"CastingCnt":20,"CatchCnt":9,"IsSkipTut":1,"MaxPlaceIdx":1}})");
  ASSERT_TRUE(Start());
  NamingLesson::Promise();
  const auto enter = [] {
    ZqUtil::GoFishing(1, false, true, "");
    return drive::Until([] { return IsReady() && Guided::Talks() && !View_Masks::IsLock(); });
  };
  ASSERT_TRUE(enter());
  drive::Run(1);
  ViewInner_CommTops::TryExit();
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
  EXPECT_TRUE(IsHome());
  EXPECT_FALSE(Tut_Switch::IsTutMode() || ViewQueue::IsHaveQueue(QueueType::Tutorial));
  ASSERT_TRUE(enter());
  EXPECT_EQ(Steps{"talk"}, Guided::Obey("name_again"));
  ASSERT_TRUE(drive::Tap(UI_ViewPool::Find("ViewTiny_ModifyName")->node()->FindDeep("m_btnOK")));
  EXPECT_EQ(Steps{"talk"}, Guided::Obey("named_again"));
  EXPECT_TRUE(Cast());
}

// --- From the bag and the daily quests

void GoWhereGearIs(std::size_t way) {
  const Ref<Node> cell = SingleView<ViewTiny_NewBag>::Living()->FindTargetBagBaseItem("Rod_0005_01");
  ASSERT_TRUE(drive::Tap(cell->FindDeep("btn")));
  drive::Run(1);
  ASSERT_TRUE(drive::Tap(SingleView<ViewTiny_NewBagItemInfo>::Living()->node()->FindDeep("m_BtnGetItemMethod")));
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_GetEquipRoad>::IsLifeOn(true) && !View_Masks::IsLock(); }));
  drive::Run(1);
  ASSERT_TRUE(drive::Tap(SingleView<ViewTiny_GetEquipRoad>::Living()->node()->FindDeep("m_gridListBtn")->Child(way)));
}

TEST_F(WayHome, TheHandbookOpensFromARodsPage) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/trader.json");
  ASSERT_TRUE(Start());
  ASSERT_TRUE(drive::Tap(House("m_btnBag")));
  ASSERT_TRUE(Opens<ViewTiny_NewBag>());
  GoWhereGearIs(2);
  ASSERT_TRUE(Opens<ViewTiny_FishBook>());
  drive::Run(2);
  drive::Picture("book_from_bag");
  for (int page = 0; page < 2 && SingleView<ViewTiny_FishBook>::IsLifeOn(true); ++page) TapBack();
  EXPECT_FALSE(SingleView<ViewTiny_FishBook>::IsLifeOn(true));
  EXPECT_TRUE(IsHome());
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(House("m_btnBag")));
  EXPECT_TRUE(Opens<ViewTiny_NewBag>());
}

TEST_F(WayHome, DailyQuestsLeadToTheBagAndTheWater) {
  Save(kPlayer);
  ASSERT_TRUE(Start());
  ASSERT_TRUE(drive::Tap(House("m_btnDaily")));
  ASSERT_TRUE(Opens<ViewTiny_QuestStatus>());
  const auto cards = SingleView<ViewTiny_QuestStatus>::Living()->node()->AllBelow<NewDailyItem>();
  ASSERT_TRUE(drive::Tap(cards[2]->m_btnGoTO->node()));
  ASSERT_TRUE(Opens<ViewTiny_NewBag>());
  GoWhereGearIs(0);
  drive::Run(5);
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  drive::Run(3);
  drive::Picture("water_from_daily");
  EXPECT_FALSE(SingleView<ViewTiny_QuestStatus>::IsLifeOn(true));
  EXPECT_TRUE(Cast());
}

TEST_F(WayHome, DailyQuestsStayBelowTheStore) {
  Save(kPlayer);
  ASSERT_TRUE(Enter());
  drive::Run(2);
  ASSERT_TRUE(drive::Tap(Water("m_btnDailyIn")));
  ASSERT_TRUE(Opens<ViewTiny_QuestStatus>());
  const auto cards = SingleView<ViewTiny_QuestStatus>::Living()->node()->AllBelow<NewDailyItem>();
  ASSERT_TRUE(drive::Tap(cards[3]->m_btnGoTO->node()));
  ASSERT_TRUE(Opens<ViewTiny_RandomStore>());
  drive::Picture("store_above_daily");
  TapBack();
  drive::Picture("daily_after_store");
  EXPECT_FALSE(SingleView<ViewTiny_RandomStore>::IsLifeOn(true));
  EXPECT_TRUE(SingleView<ViewTiny_QuestStatus>::IsLifeOn(true));
  drive::Tap({282, 484});  // the upper half of its cross, which the bar leaves free
  drive::Run(2);
  EXPECT_FALSE(SingleView<ViewTiny_QuestStatus>::IsLifeOn(true));
  drive::Picture("water_after_daily");
  EXPECT_TRUE(Cast());
}

// --- At the water

TEST_F(WayHome, AFightGivenUpInFury) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/angler.json");
  ASSERT_TRUE(Enter());
  drive::Run(1);
  ASSERT_TRUE(Cast());
  ASSERT_TRUE(FightUntil([] { return Round() == FSMRule::GameFighting_R; }, false));
  drive::Run(1);
  TargetFishing::m_fCurHP = TargetFishing::m_fHP = 100000;
  zq_FightingInfo::m_fCurStunValue = 100;
  for (int i = 0; i < 300 && !GameReelUICtrl::Instance->bReelJerkUpOpen; ++i) {
    zq_EquipInfo::m_fCurTensCalc = zq_EquipInfo::m_fTensCount * 0.5F;
    drive::Frames();
  }
  drive::Drag(kReel, kReel + Vec2(0, 300));
  drive::Frames(12);
  const auto tap = [](const std::function<Ref<Node>()>& button) {
    return drive::Until([&button] {
      const Ref<Node> node = button();
      return node && node->active() && !View_Masks::IsLock() && drive::Tap(node);
    });
  };
  ASSERT_TRUE(tap([] { return UI_InGame::Instance()->m_btnPause; }));
  ASSERT_TRUE(tap([]() -> Ref<Node> {
    const Ref<Node> window = Node::FindActive("ViewTiny_GameSuspended(Clone)");
    return window ? window->FindDeep("m_btnStop") : nullptr;
  }));
  ASSERT_TRUE(tap([]() -> Ref<Node> {
    const Ref<ViewTiny_CommonPrompt>& prompt = ViewTiny_CommonPrompt::Instance;
    return prompt ? prompt->m_btnAquaA->node() : nullptr;
  }));
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  drive::Run(2);
  EXPECT_TRUE(Cast());
}

class AfterALoss : public WayHome {
 protected:
  void Lose(const char* save) {
    Save(save);
    ASSERT_TRUE(Enter());
    drive::Run(2);
    TargetFishing::Index_Fail = 3;
    ASSERT_TRUE(Cast());
    ASSERT_TRUE(FightUntil([] { return Round() == FSMRule::GameFighting_R; }, false));
    TargetFishing::m_fVirDist = TargetFishing::m_fMaxDist + 1;
    ASSERT_TRUE(drive::Until([] { return UISceneManager::IsInFail; }));
  }
  static constexpr const char* kCouldBeStronger =
      R"({"Base": {"Exp": 187000, "Gold": 90000, "Jewel": 100}, "PlayData": {"CastingCnt": 99, "CatchCnt": 60,
      "IsSkipTut": 1, "MaxPlaceIdx": 4}, "HaveItems": [{"ID": "Rod_0001_01", "UpgLv": 1, "Count": 90},
      {"ID": "Sr_0001_01", "UpgLv": 1}, {"ID": "Line_0001_01", "Count": 90}, {"ID": "Bait_0001_01", "Count": 90}]})";
};

// It comes three seconds after the loss, to who is still there.
TEST_F(AfterALoss, AdviceKeepsOutOfTheWay) {
  Lose(kCouldBeStronger);
  drive::Run(2.6F);
  server::Order(server, "slow 300 ReqFishingRetry");
  ASSERT_TRUE(drive::Tap(In<ViewInGame_FailV2>("m_btnAgain")));
  for (int i = 0; i < 90; ++i) {
    drive::Frames();
    ASSERT_FALSE(Guided::Talks());
  }
  EXPECT_TRUE(FightUntil([] { return Round() == FSMRule::GameFighting_R; }, false));
  EXPECT_FALSE(SingleView<ViewTiny_NewBag>::IsLifeOn(true));
  TargetFishing::m_fVirDist = TargetFishing::m_fMaxDist + 1;
  ASSERT_TRUE(drive::Until([] { return UISceneManager::IsInFail; }));
  drive::Run(0.6F);
  ASSERT_TRUE(drive::Tap(In<ViewInGame_FailV2>("m_btnQuit")));
  drive::Run(0.5F);
  UI_InGame::Instance()->JudgeInGameAction(InGameActionEntry::EntrySetting);
  drive::Run(4);
  EXPECT_FALSE(Guided::Talks()) << "over the settings";
  drive::Back();
  drive::Run(2);
  EXPECT_TRUE(Cast());
}

TEST_F(AfterALoss, ChestsCanBeDeclined) {
  Lose(kPlayer);
  ASSERT_TRUE(drive::Until([] { return Guided::Talks() && !View_Masks::IsLock(); }));
  drive::Run(1);
  drive::Tap({0, 0});
  ASSERT_TRUE(Opens<ViewTiny_FailBoxAnim>());
  drive::Run(3);
  drive::Picture("comfort");
  drive::Tap({0, -500});
  drive::Run(1);
  drive::Picture("comfort_declined");
  EXPECT_FALSE(SingleView<ViewTiny_FailBoxAnim>::IsLifeOn(true));
  ASSERT_TRUE(drive::Tap(In<ViewInGame_FailV2>("m_btnQuit")));
  drive::Run(3);
  EXPECT_TRUE(Cast());
}

// It opens at level 3, and looks so until then.
TEST_F(WayHome, StaysShutToABeginnerWhoReachesLevelTwo) {
  Save(R"({"Base":{"Level":1},"PlayData":{"CastingCnt":9,"CatchCnt":9,"IsSkipTut":1,"MaxPlaceIdx":1}})");
  ASSERT_TRUE(Enter());
  Tut_Switch::sm_bNovice = true;
  for (const bool isOpen : {false, true}) {
    SaveData_User& player = *zq_UserInfo::UserData();
    player.m_iExp(zq_GameData::GetMaxExp(player.m_nLevel()));
    ASSERT_TRUE(Opens<ViewTiny_LevelUPError>());
    drive::Run(2);
    ASSERT_TRUE(drive::Tap(In<ViewTiny_LevelUPError>("m_btnYes")));
    ASSERT_TRUE(Opens<ViewTiny_OpenFunction>());
    drive::Tap({0, -400});
    ASSERT_TRUE(drive::Until([] { return !SingleView<ViewTiny_OpenFunction>::IsLifeOn(true); }));
    drive::Run(1);
    EXPECT_EQ(isOpen, ViewInner_CommTops::Instance()->m_btnBack->isEnabled());
  }
}

// --- In the harbour

TEST_F(WayHome, WhatALevelOpensInTheHarbourIsOpen) {
  Save(R"({"Base":{"Level":4,"Exp":300,"Gold":9000},"PlayData":{"CastingCnt":40,"CatchCnt":20,"IsSkipTut":1,
    "MaxPlaceIdx":1}})");
  ASSERT_TRUE(Start());
  const auto isLocked = [] { return House("m_btnChest")->Find("lock")->activeSelf(); };
  ASSERT_TRUE(isLocked());
  zq_UserInfo::UserData()->m_iExp(zq_GameData::GetMaxExp(zq_UserInfo::UserData()->m_nLevel()));
  ASSERT_TRUE(Opens<ViewTiny_LevelUPError>());
  drive::Run(2);
  ASSERT_TRUE(drive::Tap(In<ViewTiny_LevelUPError>("m_btnYes")));
  drive::Run(2);
  EXPECT_FALSE(isLocked());
}

// What is short is offered, for jewels, which are short too.
TEST_F(WayHome, AnOfferGivesWayToTheStore) {
  Save(R"({"Base":{"Level":14,"Exp":9000,"Gold":10,"Jewel":0,"Energy":30},"PlayData":{"CastingCnt":90,"CatchCnt":80,
    "CatchCntSTwo":9,"IsSkipTut":1,"MaxPlaceIdx":2,"TutLimitShop":1},"Quest":{"ID":"Q02004","Progress":0}})");
  ASSERT_TRUE(Start());
  ASSERT_TRUE(drive::Tap(House("btn_LimitStore")->Below<ClickDad>()->node()));
  ASSERT_TRUE(Opens<ViewTiny_RandomStore>());
  ViewTiny_NotJewel::Show(1, 500);
  ASSERT_TRUE(Opens<ViewTiny_NotJewel>());
  ASSERT_TRUE(drive::Tap(In<ViewTiny_NotJewel>("btn_QuickBuy")));
  EXPECT_TRUE(drive::Until([] { return !SingleView<ViewTiny_NotJewel>::IsLifeOn(true) && !View_Masks::IsLock(); }));
  drive::Run(1);
  drive::Picture("jewels_for_gold");
  TapBack();
  EXPECT_TRUE(IsHome());
}

// A quest closes its window before it leads to its place. Meanwhile no finger opens another one.
TEST_F(WayHome, NothingOpensOnTheWayToAnotherWater) {
  Save(kPlayer);
  ASSERT_TRUE(Enter(3));
  drive::Run(2);
  ASSERT_TRUE(drive::Tap(Water("m_btnDailyIn")));
  ASSERT_TRUE(Opens<ViewTiny_QuestStatus>());
  const auto cards = SingleView<ViewTiny_QuestStatus>::Living()->node()->AllBelow<NewDailyItem>();
  ASSERT_TRUE(drive::Tap(cards[1]->m_btnGoTO->node()));
  const Ref<Node> gifts = Water("hub_gifts")->Below<ClickDad>()->node();
  for (; gifts; drive::Frames()) ASSERT_FALSE(Beginner::CanReach(gifts));
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "Place_1" && IsReady(); }));
  drive::Run(2);
  EXPECT_FALSE(OpenScreen::Find().window);
  EXPECT_TRUE(Cast());
}

// "Go", and at once a "+" of the bar.
TEST_F(WayHome, NothingOpensOnTheWayToTheWater) {
  Save(kPlayer);
  ASSERT_TRUE(Start());
  GoToTheWater();
  drive::Frames(2);
  drive::Tap(ViewInner_CommTops::Instance()->m_btnGold->node());
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  drive::Run(2);
  EXPECT_FALSE(SingleView<ViewTiny_RandomStore>::IsLifeOn(true));
  EXPECT_TRUE(Cast());
}

// It opens where the player goes.
TEST_F(WayHome, WhatComesUpOnTheWayIsNotLost) {
  Save(kPlayer);
  ASSERT_TRUE(Enter());
  const auto comesUp = [] {
    drive::Run(0.2F);
    ViewQueue::Begin_Add(QueueType::SeasonTheory, [] {
      const Ref<IView_Tiny> notice = UI_ViewPool::GiveTinyUI("ViewTiny_SeasonTheoryNotice");
      OpenWindows::Open(notice);
      ViewQueue::EndsWith(notice);
    });
  };
  EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnBack->node()));
  comesUp();
  EXPECT_TRUE(Opens<ViewTiny_SeasonTheoryNotice>());
  EXPECT_EQ("UIMain", Scene::active());
  TapBack();
  GoToTheWater();
  comesUp();
  EXPECT_TRUE(GetReady());
  EXPECT_TRUE(Opens<ViewTiny_SeasonTheoryNotice>());
}

}  // namespace
}  // namespace game
