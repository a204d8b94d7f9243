// The lessons on features, played as a player does who follows the hand. Each begins as in the game or, where nothing
// starts it there, with its flag.
#include "debug/Beginner.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/calendar/SignLandDayUI.h"
#include "events/calendar/SignLandManager.h"
#include "events/competitive/zq_EquipChallenge.h"
#include "events/framework/EventHub.h"
#include "events/framework/ViewTiny_WelfareMainUImanager.h"
#include "fishing/FishingScene.h"
#include "hub/features/ViewTiny_OpenFunction.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/transport/records/ProgressRecords.h"
#include "player/profile/SaveData_User.h"
#include "quests/daily/NewDailyItem.h"
#include "tutorial/Guided.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/Lesson.h"
#include "tutorial/features/naming.h"
#include "ui/button/ClickDad.h"
#include "ui/effects/DrawLine.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

// Plays the lessons on features against a server that has been given a made-up player, and
// compares the steps that the hand and the talks lead through. A save usually goes out before
// Enter or Start, so that the player comes in with it. Where nothing in the game starts a lesson,
// the test raises its flag, and Obey turns the lesson into a list of names. The lessons share
// static state, such as the flags and tutIndex of Tut_Switch, the one commonMask and the
// ViewQueue, so EndsWell checks that a finished lesson has left its mode, its step and its hand
// behind.
class FeatureLesson : public FishingScene, protected Guided {
 protected:
  // Each call writes to a new folder, so no save overwrites another. The server gets only the
  // path, so the file has to be complete before the order is sent.
  void Save(const std::string& save) const {
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, save);
    server::Order(server, "player " + file);
  }

  void SaveWithAllFish() const {  // of the first place, so that the book has a lesson for him
    std::string fish;
    // Makes the entries Fish_01_01_01 to Fish_01_01_10: the format pads i to two digits, and each
    // entry after the first brings its own comma, which keeps the list valid JSON.
    for (int i = 1; i <= 10; ++i) {
      fish += (i > 1 ? R"(,{"ID":")" : R"({"ID":")") + Text::Format("Fish_01_01_{0:00}", {i}) +
              R"(","Grade":1,"RewardGrade":2,"Weight":2.5,"Length":40,"Catches":3,"Date":"2024-03-01 10:00:00"})";
    }
    Save(R"({"Base":{"Exp":3000},"PlayData":{"CastingCnt":19,"CatchCnt":19,"IsSkipTut":1,"MaxPlaceIdx":1},"Record":[)" +
         fish + "]}");
  }

  // Waits for the mode to go off before it looks at anything else, as step and hand are cleared
  // only with the end of the lesson. An error logged on the way fails the test too, even if the
  // steps were right.
  static void EndsWell() {
    EXPECT_TRUE(drive::Until([] { return !Tut_Switch::IsTutMode(); }));  // the server may have to answer first
    EXPECT_EQ(0, Tut_Switch::tutIndex);
    EXPECT_FALSE(PreStart::Instance->commonMask);
    EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
  }
};

TEST_F(FeatureLesson, AQuestLeadsToTheUpgrade) {
  // Thirty copies of the second rod and 9000 gold are there to pay for the upgrade. The next test
  // has the same quest without the means.
  Save(
      R"({"Base":{"Level":5,"Exp":450,"Gold":9000},"PlayData":{"CastingCnt":99,"CatchCnt":60,"IsSkipTut":1,"MaxPlaceIdx":1,
    "TutLowBoxOpened":1},"Quest":{"ID":"Q01007","Progress":-2},"HaveItems":[{"ID":"Rod_0001_01","UpgLv":1,"Count":1},
    {"ID":"Rod_0002_01","UpgLv":1,"Count":30},{"ID":"Sr_0001_01","UpgLv":1,"Count":1},
    {"ID":"Line_0001_01","UpgLv":1,"Count":90},{"ID":"Bait_0001_01","UpgLv":1,"Count":90}],
    "FreeGiftInfo":{"lv_5":{"State":1}}})");
  ASSERT_TRUE(Enter());
  const Steps steps = Obey("upgrade");
  // Obey notes a target again only after a talk or another target, so a button that needed two
  // taps stands here once.
  EXPECT_EQ((Steps{"rod", "talk", "Rod_0002_01", "m_BtnUpgMax", "m_btnPrice", "talk", "m_btnSure", "m_BtnEquip",
                   "m_btnBack"}),
            steps);
  EXPECT_GT(zq_UserInfo::Instance().GetProp("Rod_0002_01")->UpgLv, 1);
  EXPECT_EQ("Rod_0002_01", zq_UserInfo::UserData()->m_EquipOn.RodID);
  EndsWell();
}

TEST_F(FeatureLesson, LeadsToNoUpgradeThatHeCantPay) {
  // The second rod has no UpgLv yet, and there are only 20 gold. The hand may lead as far as
  // m_BtnSynth, but the steps for upgrading and equipping must not follow.
  Save(
      R"({"Base":{"Level":3,"Exp":140,"Gold":20},"PlayData":{"CastingCnt":9,"CatchCnt":6,"IsSkipTut":1,"MaxPlaceIdx":1,
    "TutLowBoxOpened":1},"Quest":{"ID":"Q01007","Progress":-2},"HaveItems":[{"ID":"Rod_0001_01","UpgLv":1},
    {"ID":"Rod_0002_01","Count":20},{"ID":"Sr_0001_01","UpgLv":1},{"ID":"Line_0001_01","Count":20},
    {"ID":"Bait_0001_01","Count":20}]})");
  ASSERT_TRUE(Enter());
  EXPECT_EQ((Steps{"rod", "talk", "Rod_0002_01", "m_BtnSynth"}), Obey("poor"));
  EndsWell();
}

TEST_F(FeatureLesson, TheNextPlaceIsFoundOnTheGlobe) {
  Save(R"({"Base":{"Level":6,"Exp":740},"PlayData":{"CastingCnt":40,"CatchCnt":20,"IsSkipTut":1,"MaxPlaceIdx":1}})");
  ASSERT_TRUE(Enter());
  // The lesson waits for its turn among the popups. Its flag goes up inside the callback, so
  // nothing takes the lesson for running while it is still in the queue.
  ViewQueue::Begin_Add(QueueType::Tutorial, [] {
    Tut_Switch::sm_bTutToNextScene = true;
    Tut_Switch::TutToNextScene();
  });
  // The list ends with the way back, because the calendar now lies on top and the hand has nothing
  // to point at until it is dealt with.
  EXPECT_EQ((Steps{"talk", "talk", "m_btnBack"}), Obey("place"));
  const auto calendar = SingleView<ViewTiny_WelfareMainUImanager>::Living();  // which lies on the way
  ASSERT_TRUE(calendar);
  const Ref<Node> today = calendar->node()->Below<NewPlayerSign>()->node()->FindDeep("m_BtnSign");
  EXPECT_TRUE(drive::Tap(today));
  EXPECT_TRUE(drive::Until([] { return !AllowAddSign::CanSign(); }));
  drive::Run(2);
  drive::Picture("place_calendar");
  // Tap tells whether it could press the button, so this keeps trying until the button can be
  // reached.
  EXPECT_TRUE(drive::Until([] { return drive::Tap(ViewInner_CommTops::Instance()->m_btnBack); }));
  // With the calendar gone the lesson goes on by itself, with one more talk and the button to the
  // globe.
  EXPECT_EQ((Steps{"talk", "m_btnGoFishing1"}), Obey("place_found"));
  drive::Picture("place_globe");
  EXPECT_TRUE(PreStart::Instance->commonMask);  // it shows the stroke
  EXPECT_FALSE(ViewQueue::IsQueue());

  // The store takes the hand away, and it comes back.
  drive::Run(5);
  EXPECT_TRUE(drive::Tap(Lesson::Inside(Lesson::In("ViewInner_CommTops", "Jewel"), "m_btnToEvt")));
  drive::Run(3);
  EXPECT_FALSE(PreStart::Instance->commonMask);
  EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnBack));
  drive::Run(2);
  EXPECT_TRUE(PreStart::Instance->commonMask);
  EXPECT_TRUE(DrawLine::Instance->isShow);  // from the card to the globe
  drive::Picture("place_after_store");
  // Obey only taps, so the stroke has to be drawn here: 200 along y, from 30 to 230. Once it is
  // drawn the hand must go.
  drive::Drag({190, 30}, {190, 230});  // also from the first place's button, which rests
  drive::Run(2);
  EXPECT_FALSE(PreStart::Instance->commonMask);
  EXPECT_TRUE(drive::Tap({160, 30}));
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  EXPECT_EQ("Place_2", Scene::active());
  EndsWell();
}

// Whoever comes to the globe without its hand is shown the stroke there; and once the lesson is over, he may stay here.
TEST_F(FeatureLesson, TheGlobeIsNoTrap) {
  Save(R"({"Base":{"Level":6,"Exp":740},"PlayData":{"CastingCnt":40,"CatchCnt":20,"IsSkipTut":1,"MaxPlaceIdx":1}})");
  ASSERT_TRUE(Start());
  drive::Run(4);
  Tut_Switch::sm_bTutToNextScene = true;
  // Puts the lesson at step 2 by hand, without its talks, so that he reaches the globe by the
  // ordinary button and no hand has led him.
  Tut_Switch::tutIndex = 2;
  ASSERT_TRUE(drive::Until([] { return drive::Tap(Lesson::In("UI_House", "m_btnGoFishing1")); }));
  // Who is in the store before the stroke comes finds it on the globe later.
  const auto isOpen = [] {
    // Without a view on top this is false, so the wait goes on until the globe itself is the top
    // one.
    const Ref<IView_Tiny> top = UIManager::GetTopViewTiny();
    return top && ClassNameOf(*top) == "ViewTiny_NewGoFishing";
  };
  ASSERT_TRUE(drive::Until(isOpen));
  const Ref<Node> store = Lesson::Inside(Lesson::In("ViewInner_CommTops", "Jewel"), "m_btnToEvt");
  ASSERT_TRUE(drive::Until([&store] { return drive::Tap(store); }));
  // Looked at when the store opens and again after a while, since the stroke could also come late
  // and lie over the store.
  EXPECT_FALSE(PreStart::Instance->commonMask);
  drive::Run(3);
  drive::Picture("store_before_stroke");
  EXPECT_FALSE(PreStart::Instance->commonMask);
  EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnBack));
  ASSERT_TRUE(drive::Until([] { return PreStart::Instance->commonMask.operator bool(); }));
  drive::Run(1);
  const Ref<Node> globe = UI_ViewPool::Find("ViewTiny_NewGoFishing")->node();
  EXPECT_TRUE(globe->active());
  // The lesson is ended and its hand taken away by force. From then on the button of the place
  // must work as on any other day.
  Lesson{Tut_Switch::sm_bTutToNextScene}.End();
  PreStart::Instance->CommonMarkDestroy(false);
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(globe->FindDeep("m_btnGoScene")));
  EXPECT_TRUE(drive::Until([] { return FishingScene::IsReady(); }));
}

// Also when the game was closed in the middle of that.
TEST_F(FeatureLesson, ANameIsChosen) {
  Save(R"({"PlayData":{"CastingCnt":20,"CatchCnt":9,"IsSkipTut":1,"MaxPlaceIdx":1}})");
  // A narrow and tall screen, set before Start so that the whole lesson runs on it.
  drive::ScreenSize(300, 900);
  ASSERT_TRUE(Start());
  // The promise is made before the trip, so the lesson is due when the place is ready. The talk
  // awaited below is its first step.
  NamingLesson::Promise();
  ZqUtil::GoFishing(1, false, true, "");
  ASSERT_TRUE(drive::Until([] { return IsReady() && Guided::Talks() && !View_Masks::IsLock(); }));
  EXPECT_FALSE(Beginner::CanReach(ViewInner_CommTops::Instance()->m_btnBack->node())) << "a tap anywhere goes on";
  EXPECT_EQ(Steps{"talk"}, Obey("name"));
  // No hand points into this window, so Obey came back after the talk, and the test has to press
  // the dice and OK itself. The second talk comes only after that.
  ASSERT_TRUE(drive::Tap(UI_ViewPool::Find("ViewTiny_ModifyName")->node()->FindDeep("m_btnDice")));
  ASSERT_TRUE(drive::Tap(UI_ViewPool::Find("ViewTiny_ModifyName")->node()->FindDeep("m_btnOK")));
  EXPECT_EQ(Steps{"talk"}, Obey("named"));
  // The promise was kept when the place opened, so asking once more must put nothing into the
  // queue.
  NamingLesson::KeepPromise();
  EXPECT_FALSE(ViewQueue::IsQueue()) << "it comes once";
  EndsWell();
}

TEST_F(FeatureLesson, AQuestLeadsToTheShop) {
  Save(R"({"Base":{"Level":9,"Exp":1600,"Gold":9000},"PlayData":{"CastingCnt":99,"CatchCnt":60,"IsSkipTut":1,
    "MaxPlaceIdx":2},"Quest":{"ID":"Q02009","Progress":-2}})");
  ASSERT_TRUE(Start());
  const Steps steps = Obey("shop");
  drive::Picture("shop_end");
  // Only the first and the last target are fixed. Between them there must be exactly one more,
  // whatever it is called.
  EXPECT_THAT(steps, ::testing::ElementsAre("m_btn", ::testing::_, "btn_Buy"));
  drive::Back();
  drive::Run(2);
  EndsWell();
}

TEST_F(FeatureLesson, TheDaysQuestsPay) {
  Save(R"({"Base":{"Level":14,"Exp":9000},"PlayData":{"CastingCnt":90,"CatchCnt":80,"CatchCntSTwo":1,"IsSkipTut":1,
    "MaxPlaceIdx":1},"DailyQuest":{"ResetDate":"2024-03-07 08:00:00","RefreshTime":5,
    "DailyItem":[{"ID":"EvdQ0021","MapIdx":1,"Prog":-1},{"ID":"EvdQ0030","MapIdx":1,"Prog":0}]}})");
  ASSERT_TRUE(Enter());
  ViewQueue::Begin_Add(QueueType::Tutorial, [] {
    Tut_Switch::sm_bTutDaily = true;
    Tut_Switch::TutDaily();
  });
  // The name of the last target is left open, but it must be the only one after m_btnDailyIn.
  EXPECT_THAT(Obey("daily_lesson"), ::testing::ElementsAre("talk", "m_btnDailyIn", ::testing::_));
  EndsWell();
}

// Whatever takes the hand away. And no quest leads away from the lesson.
TEST_F(FeatureLesson, TheDaysQuestsCanBeLeft) {
  Save(R"({"Base":{"Level":14,"Exp":9000},"PlayData":{"CastingCnt":90,"CatchCnt":80,"CatchCntSTwo":1,"IsSkipTut":1,
    "MaxPlaceIdx":1},"DailyQuest":{"ResetDate":"2024-03-07 08:00:00","RefreshTime":5,
    "DailyItem":[{"ID":"EvdQ0021","MapIdx":1,"Prog":0},{"ID":"EvdQ0028","MapIdx":1,"Prog":0}]}})");
  ASSERT_TRUE(Enter());
  ViewQueue::Begin_Add(QueueType::Tutorial, [] {
    Tut_Switch::sm_bTutDaily = true;
    Tut_Switch::TutDaily();
  });
  // The comma drops the result of the tap: each round taps on and then asks whether the talk is
  // over and the hand has a target. Several talks in a row are passed this way.
  ASSERT_TRUE(drive::Until([] { return drive::Tap({0, -300}), !Talks() && Target(); }));
  // The hand gets a moment before the tap, as in Obey, where a tap that comes too early is lost.
  drive::Run(0.5F);
  ASSERT_TRUE(drive::Tap(Target()));
  const auto quests = [] { return UI_ViewPool::Find("ViewTiny_QuestStatus"); };
  // The window is looked up anew on each round, because there is nothing to hold on to before it
  // has opened.
  ASSERT_TRUE(drive::Until([&] { return quests() && quests()->Running(); }));
  // The second item of the list, which is why the save needs at least two daily quests. Its button
  // would lead out of the lesson, so it must be hidden.
  const Ref<Node> toEnergy = quests()->node()->AllBelow<NewDailyItem>().at(1)->node()->FindDeep("m_btnGoTO");
  EXPECT_FALSE(toEnergy->active());
  ASSERT_TRUE(drive::Until([] { return !View_Masks::IsLock() && PreStart::Instance->commonMask; }));
  PreStart::Instance->CommonMarkDestroy(false);
  drive::Run(1);
  // Losing the hand doesn't end the lesson at once: the flag is still up here, and only the tap
  // beside the window lets EndsWell find it down.
  EXPECT_TRUE(Tut_Switch::sm_bTutDaily);
  EXPECT_TRUE(drive::Tap({0, -550}));  // beside it
  EndsWell();
}

// All fish of the first place are known.
TEST_F(FeatureLesson, TheFishBookPaysAStar) {
  SaveWithAllFish();
  ASSERT_TRUE(Enter());
  // A page that he opens just before the hand comes can be left, and the lesson goes on.
  ASSERT_TRUE(drive::Until([] { return Talks(); }));
  ASSERT_TRUE(drive::Until([] { return drive::Tap({0, -300}), !Talks(); }));
  EventHub::Open(WelfareRewardUIType::ENERGY, "");
  drive::Run(3);
  const auto isPageOpen = [] { return UI_ViewPool::IsLifeOn("ViewTiny_WelfareMainUImanager", true); };
  ASSERT_TRUE(isPageOpen());
  ASSERT_TRUE(drive::Tap(UI_ViewPool::Find("ViewInner_CommTops")->node()->FindDeep("m_btnBack")));
  EXPECT_TRUE(drive::Until([&] { return !isPageOpen(); }));
  // The page has cost the lesson nothing: the hand begins with its first button and goes through
  // to the gift.
  EXPECT_EQ((Steps{"m_btnHandBookTop", "talk", "m_btnGift"}), Obey("book_lesson"));
  // The entry for the first place, whose ten fish are all in the save. One gift was taken, so it
  // has one star.
  EXPECT_EQ(1, zq_UserInfo::m_dicHandbookInfo.value("1")->Star);
  const Ref<Node> back = UI_ViewPool::Find("ViewInner_CommTops")->node()->FindDeep("m_btnBack");
  // Two pages lie open, the upper one has to be gone before the next tap, and each tap must find
  // the button within reach.
  for (int page = 0; page < 2; ++page) {
    EXPECT_TRUE(drive::Tap(back));
    drive::Run(2);
  }
  EndsWell();
}

// Whatever takes the hand away, as the reward of a quest does.
TEST_F(FeatureLesson, HoldsNobodyWithoutAHand) {
  SaveWithAllFish();
  ASSERT_TRUE(Enter());
  ASSERT_TRUE(drive::Until([] { return Talks(); }));
  ASSERT_TRUE(drive::Until([] { return drive::Tap({0, -300}), !Talks(); }));
  ASSERT_TRUE(drive::Until([] { return PreStart::Instance->commonMask.operator bool(); }));
  PreStart::Instance->CommonMarkDestroy(false);
  drive::Run(1);
  drive::Back();
  drive::Run(1);
  // The first Back must neither leave the place nor break off the lesson. The lesson then ends by
  // itself, and only the Back after that leads to UIMain.
  EXPECT_TRUE(Tut_Switch::IsTutMode() && FishingScene::IsReady());
  EXPECT_TRUE(drive::Until([] { return !Tut_Switch::IsTutMode() && !ViewQueue::IsQueue(); }));
  drive::Run(1);
  drive::Back();
  EXPECT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
}

// Nor the popups that wait for it. Each begins here with a step whose window never comes.
TEST_F(FeatureLesson, HoldsUpNoPopups) {
  Save(R"({"Base":{"Level":14,"Exp":9000},"PlayData":{"CastingCnt":90,"CatchCnt":80,"IsSkipTut":1,"MaxPlaceIdx":1}})");
  ASSERT_TRUE(Start());
  // The queue has to be empty first, or a popup of the start could hold up what the rows add and
  // be mistaken for a stuck lesson.
  ASSERT_TRUE(drive::Until([] { return ViewInner_CommTops::IsInMain() && !ViewQueue::IsQueue(); }));
  // A queue and the flag of a lesson that begins in it.
  struct Row {
    QueueType kind;
    bool* flag;
  };
  using T = Tut_Switch;
  for (const auto& [kind, flag] :
       {Row{QueueType::FreeGift, &T::sm_bTutFreeGift}, Row{QueueType::Tutorial, &T::sm_bTutLimitTheShop},
        Row{QueueType::TutRace, &T::sm_bTutRaceOpen}, Row{QueueType::OpenEquipChallenge, &T::sm_bTutEquipChanllenge}}) {
    if (kind != QueueType::TutRace) Lesson::ShowStroke();  // a hint's hand gives way
    ViewQueue::Begin_Add(kind, [flag] {
      *flag = true;
      // Only the flag and the step are set and the lesson itself isn't called, so step 2 waits for
      // a window that nobody opens.
      Tut_Switch::tutIndex = 2;
    });
    drive::Run(12);
    // By now the lesson must have given up: the queue is free for the next popup, and flag and
    // step are reset without any help from the player.
    EXPECT_FALSE(ViewQueue::IsQueue()) << EnumName(kind);
    EXPECT_FALSE(*flag) << EnumName(kind);
    EXPECT_EQ(0, Tut_Switch::tutIndex) << EnumName(kind);
    // The checks above don't stop the loop, so all is put back by hand. Otherwise one stuck lesson
    // would make the rows after it fail too.
    ViewQueue::RestoreQueue();
    *flag = false;
    Tut_Switch::tutIndex = 0;
  }
}

TEST_F(FeatureLesson, AChestIsBought) {
  Save(R"({"Base":{"Level":14,"Exp":9000,"Gold":9000},"PlayData":{"CastingCnt":90,"CatchCnt":80,"IsSkipTut":1}})");
  ASSERT_TRUE(Start());
  // TutChest_InMain serves the lesson of sm_bTutChest as well, so the flag raised before the call
  // tells which of the two is meant.
  Tut_Switch::sm_bTutNewChest = true;
  Tut_Switch::TutChest_InMain();
  EXPECT_THAT(Obey("chest"), ::testing::ElementsAre("talk", "m_btnChest", ::testing::_, "btn_Buy"));
  drive::Picture("chest_opens");
  // Taps the chest through until somebody talks. The limit of 60 taps ends the loop even if no
  // talk ever comes.
  for (int taps = 0; taps < 60 && !Talks(); ++taps) {
    drive::Tap({0, -400});
    drive::Run(0.5F);
  }
  drive::Picture("chest_opened");
  EXPECT_EQ(Steps{"talk"}, Obey("chest_end"));
  // The player's own data keep a step as well. It stays at 3, while Tut_Switch::tutIndex is back
  // at 0.
  EXPECT_EQ(3, zq_UserInfo::UserData()->m_nTutIndex);
  EndsWell();
}

TEST_F(FeatureLesson, ALureIsPutOn) {
  // Two baits are in the save, because the lesson changes from one to the other: the hand goes by
  // Bait_0001_01 to Bait_0002_01, which must be the one he wears at the end.
  Save(R"({"Base":{"Level":14,"Exp":9000},"PlayData":{"CastingCnt":90,"CatchCnt":80,"IsSkipTut":1,"MaxPlaceIdx":1},
    "HaveItems":[{"ID":"Rod_0001_01","UpgLv":1,"Count":1},{"ID":"Sr_0001_01","UpgLv":1,"Count":1},
    {"ID":"Line_0001_01","UpgLv":1,"Count":90},{"ID":"Bait_0001_01","UpgLv":1,"Count":90},
    {"ID":"Bait_0002_01","UpgLv":1,"Count":90}]})");
  ASSERT_TRUE(Enter());
  Tut_Switch::sm_bTutEquipLure = true;
  Tut_Switch::TutEquipLure();
  EXPECT_EQ((Steps{"talk", "lure", "Bait_0001_01", "Bait_0002_01", "m_BtnEquipItem"}), Obey("lure"));
  EXPECT_EQ("Bait_0002_01", zq_UserInfo::UserData()->m_EquipOn.LureID);
  EndsWell();
}

TEST_F(FeatureLesson, AChallengeIsTriedWhenItOpens) {
  Save(R"({"Base":{"Level":16,"Exp":10400},"PlayData":{"CastingCnt":90,"CatchCnt":80,"IsSkipTut":1,"MaxPlaceIdx":1}})");
  ASSERT_TRUE(Enter());
  server::Order(server, "clock 2024-03-08 00:00:10");  // the day's counters come first
  drive::Run(2);
  ViewTiny_OpenFunction::Instance()->Show({zq_GameData::EqpChallengeLv, "equipchallenge"}, true);
  EXPECT_EQ(Steps{"m_BtnGoChallenge"}, Obey("challenge"));
  ASSERT_TRUE(GetReady());
  EXPECT_TRUE(zq_EquipChallenge::challengeDate);
  EndsWell();
}

// A tap beside the target only shows where it is; a target that goes takes the hand with it.
TEST_F(FeatureLesson, TheHandInsistsButDoesNotHold) {
  Save(R"({"Base":{"Level":14,"Exp":9000},"PlayData":{"CastingCnt":90,"CatchCnt":80,"IsSkipTut":1,"MaxPlaceIdx":1}})");
  ASSERT_TRUE(Start());
  Tut_Switch::sm_bTutChest = true;
  Tut_Switch::TutChest_InMain();
  ASSERT_TRUE(drive::Until([] { return Talks() && !View_Masks::IsLock(); }));
  drive::Run(0.5F);
  drive::Tap({0, -300});
  // Target gives nothing while View_Masks is locked, so the hand has to be awaited before its
  // target can be read.
  ASSERT_TRUE(drive::Until([] { return Target() != nullptr; }));
  const Ref<Node> button = Target();
  EXPECT_EQ("m_btnChest", button->name());
  drive::Tap({0, 200});
  drive::Run(0.5F);
  drive::Picture("sweep");
  EXPECT_EQ(button, Target());
  // The hand keeps its target as a child of its own currParent, so the button isn't in the bar
  // now, and the bar is found through another button. Hiding the bar must end the lesson and also
  // put the button back, or the bar would come back without it.
  const Ref<Node> bar = UI_ViewPool::Find("UI_House")->node()->FindDeep("m_btnBag1")->parent();
  bar->active(false);
  drive::Run(0.2F);
  EXPECT_FALSE(PreStart::Instance->commonMask || Tut_Switch::sm_bTutChest);
  EXPECT_EQ(bar, button->parent());
}

TEST_F(FeatureLesson, TheHandWaitsBelowAMessage) {
  ASSERT_TRUE(Start());
  const Ref<ViewTiny_CommonPrompt> message = ViewTiny_CommonPrompt::InstantiateIt();
  // One above the depth of the masks, so that the message lies over the hand that opens next.
  message->SetPanelDepth(View_Masks::GetPanelDepth() + 1);  // as those on the network
  message->Show();
  drive::Run(0.5F);
  const Ref<Node> button = UI_ViewPool::Find("UI_House")->node()->FindDeep("m_btnBag1");
  const Ref<ViewTiny_HandMask> hand = SingleView<ViewTiny_HandMask>::Instance();
  hand->Open(button->Below<Widget>(), button, Vec3(0));
  drive::Run(0.5F);
  drive::Picture("hand below a message");
  // The hand stays open below the message and is only made transparent. Its alpha goes from 0 back
  // to 1 when the message hides, without a second call to Open.
  EXPECT_EQ(0, hand->node()->FindDeep("mainHand")->Get<Panel>()->alpha());
  message->Hide(false);
  drive::Run(0.5F);
  EXPECT_EQ(1, hand->node()->FindDeep("mainHand")->Get<Panel>()->alpha());
}

}  // namespace
}  // namespace game
