// The main quest as a player lives through it: from the game's real start on, with the local server.
#include "boot/PreStart.h"
#include "engine/widgets.h"
#include "fishing/Angler.h"
#include "fishing/results/QuickRound.h"
#include "fishing/round/places/CheckPointItem.h"
#include "items/ViewTiny_ComEquipDetails.h"
#include "items/ViewTiny_NewBag.h"
#include "items/cells/ItemPrefab.h"
#include "player/profile/SaveData_User.h"
#include "quests/AchieveInfo.h"
#include "quests/MainQuestSystem.h"
#include "quests/NewMainQuest.h"
#include "quests/ViewTiny_QuestLure.h"
#include "quests/achievements/UI_PopupAch.h"
#include "quests/talk/ViewTiny_MainQuestTalk.h"
#include "tutorial/Guided.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "tutorial/skipping.h"
#include "ui/popup/ViewQueue.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

SaveData_User& Player() { return *zq_UserInfo::UserData(); }
bool Talks() { return SingleView<ViewTiny_MainQuestTalk>::IsLifeOn(true); }

// Within fifteen seconds, in which the server can answer.
bool Soon(const std::function<bool()>& condition) {
  // Until also ends when the frames run out, so its result can't tell success from delay. The
  // condition is therefore asked once more for the return value. Frames are counted only while it
  // fails.
  int frames = 0;
  drive::Until([&] { return condition() || ++frames > 900; });
  return condition();
}

// Else their lower ends show beside the box that covers them.
void ExpectPortraitsAboveTheirWords() {
  const Ref<Node> talk = SingleView<ViewTiny_MainQuestTalk>::Living()->node();
  const Ref<Widget> box = talk->FindDeep("m_talkBg")->Get<Widget>();
  for (const Ref<Widget>& one : talk->FindDeep("portraits")->AllBelow<Widget>()) {
    // Half the drawn width is added to the distance from the middle, so one comparison covers both
    // sides. A portrait 200 wide at scale 1 and x = -150 reaches 250, which needs a box at least
    // 500 wide. This takes the box to be centred on x = 0.
    const float side = one->width() * one->node()->worldScale().x / 2;
    EXPECT_LE(std::abs(one->node()->position().x) + side, box->width() / 2);
  }
}

// Taps through a story, and saves a picture of each line.
void Listen(const std::string& name) {
  // A failed ASSERT_TRUE leaves only this helper, and the calling test goes on; the name in the
  // message tells which story was missing.
  ASSERT_TRUE(Soon(&Talks)) << name;
  // The bound ends the loop after 29 lines should a story not react to taps, and the check below
  // it then fails.
  for (int line = 1; Talks() && line < 30; ++line) {
    // Gives a line up to two seconds to be written out, but stops at once if the talk closes
    // meanwhile. The break that follows keeps the portrait check from asking for a talk that is
    // gone.
    for (int i = 0; i < 20 && Talks(); ++i) drive::Run(0.1F);
    if (!Talks()) break;
    drive::Picture(name + " " + std::to_string(line));
    ExpectPortraitsAboveTheirWords();
    drive::Tap({0, -394});
  }
  EXPECT_FALSE(Talks()) << name;
}

// Goes through the whole start of a new player without a prepared save: welcome, starting gear,
// the offer of lessons and the first cast. Each window is awaited before it is touched, so a step
// that doesn't come fails at its own line.
TEST(FirstVisit, BeginsAtTheWaterWithAWelcome) {
  // The server is a local of the test and so runs until its end. It has to exist before the
  // address is set, since the port is asked from it.
  const server::RunningServer server(Files::NewTemporaryFolder(), SOURCE_DIR "/assets/Config/dataIn.json",
                                     server::Newcomers::AreNew);
  Resources::assets(SOURCE_DIR "/assets");
  URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(server.port()));
  Scene::Load("Start");
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "Place_1" && FishingScene::IsReady(); }));
  EXPECT_TRUE(PreStart::FirstInGame);
  Listen("welcome");
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); }));
  drive::Run(1);
  drive::Picture("starting gear");
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_SkipNewTut>::IsLifeOn(true); }));
  drive::Run(1);
  drive::Picture("lessons");
  // The offer is first answered with m_no, which brings a second window. Confirming that one leads
  // back to the offer, and only then is m_yes taken, so both windows and the way back are covered.
  drive::Tap(SingleView<ViewTiny_SkipNewTut>::Living()->node()->FindDeep("m_no"));
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_SkipNewTut_MakeSure>::IsLifeOn(true); }));
  drive::Run(1);
  drive::Picture("no lessons");
  drive::Tap(SingleView<ViewTiny_SkipNewTut_MakeSure>::Living()->node()->FindDeep("m_yes"));
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_SkipNewTut>::IsLifeOn(true); }));
  drive::Run(1);
  drive::Tap(SingleView<ViewTiny_SkipNewTut>::Living()->node()->FindDeep("m_yes"));
  // The save's flag, not the closing of the window, shows that the choice has been carried out.
  ASSERT_TRUE(drive::Until([] { return zq_UserInfo::UserData()->m_nIsSkipTut == -1; }));
  drive::Run(3);
  drive::Picture("first quest");
  // Any of these three left set would mean that the start still holds the player, even if the
  // screen looks free.
  EXPECT_FALSE(Tut_Switch::sm_bFirstInGame || PreStart::Instance->isPlot || ViewQueue::IsQueue());
  // A real drag on the reel shows that touches reach the game again; the round must get as far as
  // GameHook_R.
  drive::Drag(kReel, kReel + Vec2(0, 300));
  EXPECT_TRUE(drive::Until([] { return Round() == FSMRule::GameHook_R; }));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// Starts a player in the middle of the main quest from a written save. A test calls Begin first
// and then Start, Enter or Arrive, so that the local server already has the save when the game
// asks for the player.
class MainQuestChain : public Angler {
 protected:
  void Begin(const std::string& save) const {
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, save);
    server::Order(server, "player " + file);
  }
  // The step that is due comes, and nothing is left waiting.
  static bool Reaches(const char* quest, float progress) {
    // Progress is compared exactly, which works because the values used are small whole numbers
    // that a float holds without rounding.
    const bool isThere = Soon([&] { return Player().CurrQuestID == quest && Player().CurrQuestProgress == progress; });
    // The pause gives late popups time to join the queue. Without it an empty queue might be seen
    // just before something is added.
    drive::Run(3);
    return isThere && Soon([] { return !ViewQueue::IsQueue(); }) && !PreStart::Instance->isPlot;
  }
  // Waits for the reward window and takes its picture, but taps nothing. The tests go on by
  // waiting for the next quest.
  static void TakeReward(const std::string& picture) {
    ASSERT_TRUE(Soon([] { return SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); })) << picture;
    drive::Run(1);
    drive::Picture(picture);
  }
};

// Follows one completed quest from home through story, reward and globe to the next place. The
// saved progress of -1 stands for a quest that is complete but not yet rewarded.
TEST_F(MainQuestChain, LeadsToTheNextPlace) {
  Begin(R"({"Base": {"Exp": 740}, "PlayData": {"CastingCnt": 20, "CatchCnt": 17, "IsSkipTut": 1, "MaxPlaceIdx": 1},
            "Quest": {"ID": "Q01016", "Progress": -1}})");
  ASSERT_TRUE(Start());
  drive::Picture("complete at home");
  ASSERT_TRUE(drive::Tap(Node::FindType<NewMainQuest>()->node()->FindDeep("mainBtn")));
  // Read before the story and the reward, so the difference below is exactly the 600 gold given
  // for the chapter.
  const int gold = Player().m_nGold();
  Listen("end of chapter 1");
  TakeReward("reward of chapter 1");
  ASSERT_TRUE(drive::Until([] { return Player().CurrQuestID == "Q02001"; }));
  drive::Run(3);
  drive::Picture("go to place 2");
  EXPECT_EQ(gold + 600, Player().m_nGold());
  EXPECT_EQ(MainQuestSystem::USERTARGETISREAD, Player().CurrQuestProgress);

  // He is led to the globe. There a stroke brings the new place.
  EXPECT_EQ((Steps{"talk", "m_btnGoFishing1"}), Guided::Obey("way to place 2"));
  const Ref<BoxCollider> globe =
      UI_ViewPool::Find("ViewTiny_NewGoFishing")->node()->FindDeep("m_objMoveClick")->Get<BoxCollider>();
  // The globe's collider is off at first, so the stroke waits until it can be touched.
  ASSERT_TRUE(drive::Until([&globe] { return globe->enabled(); }));
  drive::Drag({-169, -352}, {-169, -52}, 12);
  drive::Run(2);
  drive::Picture("globe");
  for (const Ref<CheckPointItem>& place : Node::FindTypes<CheckPointItem>()) {
    // The index counts from zero: 1 is the place whose scene is "Place_2".
    if (place->m_iNextMoveIdx == 1) ASSERT_TRUE(drive::Tap(place->node()->FindDeep("m_btnGoScene")));
  }
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "Place_2" && IsReady(); }));
  Listen("chapter 2");
  drive::Run(2);
  // The pack's offer is put away before the arrival's reward is awaited.
  DeclineThePack();
  TakeReward("arrived");
  EXPECT_TRUE(Reaches("Q02002", 0));
  drive::Picture("chapter 2 goes on");
  EXPECT_TRUE(Cast());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// Begins on the last quest with a reward, already complete. Afterwards the id still moves on to
// Q09011, but the quest's panel must be gone and casting must work as before.
TEST_F(MainQuestChain, EndsWithTheBell) {
  Begin(R"({"Base": {"Exp": 130000}, "PlayData": {"CastingCnt": 999, "CatchCnt": 700, "IsSkipTut": 1, "MaxPlaceIdx": 9},
            "Quest": {"ID": "Q09010", "Progress": -1}})");
  ASSERT_TRUE(Arrive());
  PutAwayWhatOpens();  // the quest's end is told first, so some of it stays
  // The way to place 9 is taken by a direct call, as this test is about the quest's end and not
  // about the globe.
  ZqUtil::GoFishing(9, false, true, "");
  ASSERT_TRUE(GetReady());
  Listen("the end");
  TakeReward("last reward");
  EXPECT_TRUE(Soon([] { return Player().CurrQuestID == "Q09011" && !Node::FindType<NewMainQuest>(); }));
  drive::Run(3);
  DeclineThePack();
  drive::Picture("after the end");
  drive::Back();  // the season's notice, which came after it
  EXPECT_TRUE(Soon([] { return !ViewQueue::IsQueue(); }));
  EXPECT_FALSE(PreStart::Instance->isPlot);
  EXPECT_TRUE(Cast());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(MainQuestChain, GivesItsRewardOnce) {
  Begin(R"({"PlayData": {"CastingCnt": 20, "CatchCnt": 6, "IsSkipTut": 1, "MaxPlaceIdx": 1},
            "Quest": {"ID": "Q01002", "Progress": -1}})");
  ASSERT_TRUE(Enter());
  // Taken as the round begins, to measure the reward of 120 later. A double payment would show as
  // 240.
  const int gold = Player().m_nGold();
  TakeReward("at once");
  // The node is destroyed from outside a second after the window is seen, so its ordinary closing
  // doesn't take place. The next quest and the gold must come nevertheless.
  Destroy(SingleView<ViewTiny_MainQuestReward>::Living()->node());  // also when its popup goes too early
  EXPECT_TRUE(Reaches("Q01003", 0));
  EXPECT_EQ(gold + 120, Player().m_nGold());
  EXPECT_TRUE(Cast());
}

TEST_F(MainQuestChain, RemindsOfItselfAtACast) {
  Begin(R"({"Base": {"Exp": 1500}, "PlayData": {"CastingCnt": 99, "CatchCnt": 60, "IsSkipTut": 1, "MaxPlaceIdx": 2},
            "Quest": {"ID": "Q02007", "Progress": 0}})");
  ASSERT_TRUE(Enter());
  drive::Run(2);
  // A bare drag is used here because this cast is to be answered by a story. Cast() is kept for
  // the second try, after a tap has closed the reminder.
  drive::Drag(kReel, kReel + Vec2(0, 300));
  ASSERT_TRUE(Soon([] { return SingleView<ViewTiny_StoryMode>::IsLifeOn(true); }));
  drive::Run(1);
  drive::Picture("reminder");
  drive::Tap({0, 0});
  drive::Run(1);
  EXPECT_TRUE(Cast());
}

TEST_F(MainQuestChain, TellsOfEachAchievement) {
  Begin(R"({"PlayData": {"CastingCnt": 9, "CatchCnt": 9, "IsSkipTut": 1, "MaxPlaceIdx": 1},
            "Quest": {"ID": "Q01004", "Progress": 0}})");
  ASSERT_TRUE(Start());
  const auto reached = [](const char* id, float goal) { return Ptr<AchvInfo>::New(AchvInfo{id, goal, ""}); };
  // Three achievements are told in one call, and two popups are expected from it. They must come
  // one after the other, so the loop waits for each to vanish before it looks for the next.
  AchieveInfo::ChangeAchvInfo({reached("Achv_Catch_1", 10), reached("Achv_Catch_2", 49), reached("Achv_Level_1", 10)});
  for (const char* name : {"first achievement", "second achievement"}) {
    ASSERT_TRUE(Soon([] { return SingleView<UI_PopupAch>::IsLifeOn(true); })) << name;
    drive::Run(1);
    drive::Picture(name);
    ASSERT_TRUE(Soon([] { return !SingleView<UI_PopupAch>::IsLifeOn(false); })) << name;
  }
  // The last popup has to release the queue as well, or whatever is queued later would never open.
  EXPECT_TRUE(Soon([] { return !ViewQueue::IsQueue(); }));
}

// A tap on the quest tells what to do, and where.
struct Way {
  const char* quest;
  // Chooses the start: Enter() when true, Start() when false. The same quest has to lead to the
  // same goal from both.
  bool isAtWater;
  // A plain function, asked again and again by Soon until the goal is reached or time runs out.
  bool (*isThere)();
};
bool IsInBag() { return SingleView<ViewTiny_NewBag>::IsLifeOn(true); }
// Both are needed, as the scene's name alone doesn't tell that a round can begin there.
bool IsAtPlace2() { return Scene::active() == "Place_2" && FishingScene::IsReady(); }

class QuestGuide : public MainQuestChain, public testing::WithParamInterface<Way> {};

// Opens the quest's guide, looks at the details of its first reward, goes back and follows the
// guide's button. The detour shows that the guide survives a window opened over it.
TEST_P(QuestGuide, LeadsToWhereItCanBeDone) {
  const Way& way = GetParam();
  // The text ends inside an open quotation mark, so the quest's id completes it: Q02005 gives
  // "ID": "Q02005"}}. The last two braces close the quest and the whole save.
  Begin(std::string(R"({"Base": {"Exp": 1500}, "PlayData": {"CastingCnt": 99, "CatchCnt": 60, "IsSkipTut": 1,
        "MaxPlaceIdx": 2}, "Quest": {"Progress": 0, "ID": ")") +
        way.quest + "\"}}");
  ASSERT_TRUE(way.isAtWater ? Enter() : Start());
  drive::Run(2);
  ASSERT_TRUE(drive::Tap(Node::FindType<NewMainQuest>()->node()->FindDeep("mainBtn")));
  ASSERT_TRUE(Soon([] { return SingleView<ViewTiny_QuestLure>::IsLifeOn(true); }));
  drive::Run(1);
  drive::Picture(std::string("guide ") + way.quest);
  const Ref<Node> reward = SingleView<ViewTiny_QuestLure>::Living()->node()->AllBelow<ItemPrefab>().at(0)->node();
  ASSERT_TRUE(drive::Tap(reward->FindDeep("spr_Item")));
  EXPECT_TRUE(Soon([] { return SingleView<ViewTiny_ComEquipDetails>::IsLifeOn(true); }));
  drive::Run(1);
  drive::Picture(std::string("reward of ") + way.quest);
  // The details lie over the guide and must be closed before its button can be tapped.
  drive::Back();
  drive::Run(1);
  ASSERT_TRUE(drive::Tap(SingleView<ViewTiny_QuestLure>::Living()->node()->FindDeep("BtnGoTo")));
  EXPECT_TRUE(Soon(way.isThere));
  drive::Run(2);
  drive::Picture(std::string("led by ") + way.quest);
  // Having led the player away, the guide must not stay open over the place he was led to.
  EXPECT_FALSE(SingleView<ViewTiny_QuestLure>::IsLifeOn(false));
}

// Three quests, each from home and from the water, make six runs.
INSTANTIATE_TEST_SUITE_P(Each, QuestGuide,
                         testing::Values(Way{"Q02005", false, &IsInBag}, Way{"Q02005", true, &IsInBag},
                                         Way{"Q02004", false, &IsAtPlace2}, Way{"Q02004", true, &IsAtPlace2},
                                         Way{"Q01014", false, &UISceneManager::IsInAqua},
                                         Way{"Q01014", true, &UISceneManager::IsInAqua}));

// A lesson that he doesn't need must not hold the queue, nor the finger.
class QuestLesson : public MainQuestChain, public testing::WithParamInterface<std::pair<const char*, float>> {};

// Each save has the quest at -2, not yet accepted. The test waits until it has moved to the
// expected progress by itself, with an empty queue, and then casts.
TEST_P(QuestLesson, LetsThePlayerGoOn) {
  const auto& [quest, progress] = GetParam();
  Begin(std::string(R"({"Base": {"Exp": 450}, "FreeGiftInfo": {"lv_5": {"State": 1}},
        "PlayData": {"CastingCnt": 99, "CatchCnt": 60, "IsSkipTut": 1, "MaxPlaceIdx": 3, "TutLowBoxOpened": 1}, "Quest": {"Progress": -2, "ID": ")") +
        quest + "\"}}");
  ASSERT_TRUE(Enter());
  // Only this quest opens with a story. It has to be tapped through first, since Reaches also
  // demands that no plot is running.
  if (std::string(quest) == "Q03001") Listen("chapter 3");
  EXPECT_TRUE(Reaches(quest, progress));
  EXPECT_TRUE(Cast());
}

// The number is the progress expected after the start: two of the quests go on to 1, the third
// only to 0.
INSTANTIATE_TEST_SUITE_P(Each, QuestLesson,
                         testing::Values(std::pair("Q01007", 1), std::pair("Q01015", 1), std::pair("Q03001", 0)));

}  // namespace
}  // namespace game
