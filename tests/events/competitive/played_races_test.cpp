// Races as they are played: the lesson's, by whoever follows the hand, and a real one, from its list to its letter.
#include <cmath>
#include <cstdlib>
#include <future>
#include <set>

#include "core/ToolTime.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "debug/TestFishForTop.h"
#include "engine/clock.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/competitive/Race.h"
#include "events/competitive/RaceRankItem.h"
#include "events/competitive/ViewTiny_RaceInfos.h"
#include "events/competitive/race/ViewTiny_RaceResult.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/QuickRound.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "handbook/photos/ViewTiny_FishPhotoLanding.h"
#include "hub/features/ViewTiny_OpenFunction.h"
#include "hub/notices/GoNot.h"
#include "hub/notices/ViewTiny_ScrollNot.h"
#include "hub/settings/zq_SettingData.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "monkey/Host.h"
#include "player/profile/SaveData_User.h"
#include "player/save/ProfileSave.h"
#include "player/topbar/ViewTiny_LevelUPError.h"
#include "social/mail/Mail.h"
#include "social/mail/ViewTiny_MailContent.h"
#include "tutorial/Guided.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/Lesson.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

// Plays races from the house to the result: a save is ordered, the clock is set shortly before the
// end of a race or well inside it, fish are landed and sold, and the clock is moved past the end.
// On this path the tests close windows, lose answers, restart a server or leave early. The outcome
// arrives in two ways, as a letter in the player's mail and as rows of the result window, and the
// tests compare these with the fish caught or with what the server has kept. Race, zq_UserInfo and
// TestFishForTop hold static state that helpers and tests share.
class PlayedRaces : public QuickRound, protected Guided {
 protected:
  // Has to come before Start or Enter, which bring the player in. TwoGamesShareOneBoard uses
  // FileOf alone, because it gives its order to a Host of its own and not to this server.
  void Save(const std::string& save) const {
    server::Order(server, "player " + FileOf(save));
    TeachRaces(true);
  }
  static std::string FileOf(const std::string& save) {
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, save);
    return file;
  }
  static void Sell() {
    drive::Run(8);
    // The photo comes after some catches and not after others, so it is looked for and not
    // demanded. It has to be closed before the card below it can be sold.
    if (SingleView<ViewTiny_FishPhotoLanding>::IsLifeOn(true)) {
      EXPECT_TRUE(TapWhenFree(SingleView<ViewTiny_FishPhotoLanding>::Living()->node()->FindDeep("m_btnClose")));
      drive::Run(2);
    }
    PutAwayTheDrop();
    EXPECT_TRUE(
        TapWhenFree(IViewInGame_Success::Current()->node()->Below<CatchCard>(Node::Inactive)->m_btnSell->node()));
  }
  // The first such letter, or null as long as none has come, which the waits below use as "not
  // yet". It can't tell one letter from two; who cares about that counts them himself.
  static Ptr<zq_MailData> Letter() {
    for (const auto& [id, letter] : zq_GameData::m_dicMailData) {
      if (letter->ConditionType == zq_MailData::RaceResult) return letter;
    }
    return nullptr;
  }
  static Ref<Node> Part(const char* window, const char* name) {
    const Ref<IView> living = UI_ViewPool::Find(window);
    return living ? living->node()->FindDeep(name) : nullptr;
  }
  // Returns void because the ASSERT macros of GoogleTest need it. A failure in here ends this
  // helper, not the test that called it. He must be in the house, and stands ready at the water
  // afterwards.
  static void EnterFirst() {
    ASSERT_TRUE(TapWhenFree(Lesson::In("UI_House", "m_RaceTime")));
    drive::Run(1);
    drive::Picture("race list");
    ASSERT_TRUE(TapWhenFree(Lesson::Inside(Lesson::FirstOf("ViewTiny_RaceInfos", "m_grid"), "m_btnGo")));
    drive::Run(1);
    drive::Picture("race entry");
    ASSERT_TRUE(TapWhenFree(Part("ViewTiny_RaceDetail", "m_btnGo")));
    ASSERT_TRUE(GetReady());
  }
  // Of the race that has ended last, or of the lesson's, which comes first; by way of the icon in the house.
  static void SeeResult(bool isLesson = false) {
    ASSERT_TRUE(TapWhenFree(Lesson::In("UI_House", "m_RaceTime")));
    drive::Run(1);
    ASSERT_TRUE(TapWhenFree(Part("ViewTiny_RaceInfos", "m_btnResultOff")));
    drive::Run(1);
    const Ref<Node> races = Part("ViewTiny_RaceInfos", "m_gridResult");
    // The lesson's race is the first row and the latest race the last: of three rows, 0 or 2. The
    // list needs at least one row.
    ASSERT_TRUE(TapWhenFree(races->Child(isLesson ? 0 : races->childCount() - 1)->FindDeep("m_btnResult")));
    ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_RaceResult>::IsLifeOn(true); }));
    drive::Run(1);
  }
  static std::string Strip() {
    return GoNot::Instance->m_ScrollNotice->node()->FindDeep("m_lblMain")->Get<Label>()->text();
  }
  static void Catch(int fish) {
    // Each turn begins and ends ready to cast, so turns can follow each other, and a caller can go
    // on with Land, LeaveEarly or a change of the clock.
    for (int i = 0; i < fish; ++i) {
      ASSERT_TRUE(Land()) << i;
      Sell();
      ASSERT_TRUE(GetReady()) << i;
    }
  }
  static void LeaveEarly() {
    ASSERT_TRUE(TapWhenFree(ViewInner_CommTops::Instance()->m_btnBack->node()));
    drive::Run(1);
    ASSERT_TRUE(TapWhenFree(ViewTiny_CommonPrompt::Instance->node()->FindDeep("m_btnAquaA")));
    ASSERT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
  }
  // After the last fish, home.
  static void EndRace() {
    ASSERT_TRUE(drive::Until([] { return UI_ViewPool::IsLifeOn("ViewTiny_RaceTime", true); }));
    drive::Run(1);
    drive::Picture("race over");
    ASSERT_TRUE(TapWhenFree(Part("ViewTiny_RaceTime", "m_btnOK")));
    // Both are needed: the letter must have come by itself before a test reads it, and he must be
    // home before SeeResult looks for the icon in the house.
    ASSERT_TRUE(drive::Until([] { return Scene::active() == "UIMain" && Letter(); }));
    drive::Run(4);
    PutAwayWhatOpens();
  }
  // Names with what stands behind them in the open result.
  static Map<std::string, std::string> Scores() {
    // Keyed by the name as shown, so two rows with one name would leave a single entry. The values
    // are the texts of the labels, which is why the tests turn their own numbers into text first.
    Map<std::string, std::string> scores;
    for (const Ref<RaceResultItem>& row : Part("ViewTiny_RaceResult", "m_grid")->AllBelow<RaceResultItem>()) {
      scores.Set(row->node()->FindDeep("m_lblName")->Get<Label>()->text(),
                 row->node()->FindDeep("m_lblWeight")->Get<Label>()->text());
    }
    return scores;
  }
  static bool TapWhenFree(const Ref<Node>& button) {
    // Tries the same button again until a tap gets through, and gives false when the wait runs
    // out. The button is looked up once, by the caller, so it has to exist already.
    return drive::Until([&button] { return drive::Tap(button); });
  }
};

TEST_F(PlayedRaces, TheLessonLeadsToItsResult) {
  // He stands at level 13 with 7949 points, while the other saves give level 14 with 8000. The one
  // fish sold below has to lift him, since the lesson follows that new level.
  Save(
      R"({"Base":{"Level":13,"Exp":7949},"Quest":{"ID":"Q04003","Progress":0},"PlayData":{"TutLimitShop":1,"CastingCnt":90,"CatchCnt":80,"IsSkipTut":1,"MaxPlaceIdx":1},
    "FreeGiftInfo":{"lv_5":{"State":1}}})");
  ASSERT_TRUE(Enter());
  TestFishForTop::bEnhanceTestFishId = true;  // a rare one would have to be kept, and bring achievements
  TestFishForTop::_strCurrFishId = "Fish_01_01_01";
  ASSERT_TRUE(Land());
  Sell();
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_LevelUPError>::IsLifeOn(true); }));
  drive::Run(2);
  ASSERT_TRUE(TapWhenFree(SingleView<ViewTiny_LevelUPError>::Living()->node()->FindDeep("m_btnYes")));
  // Up to 20 turns of 0.7 s, about 14 s, until somebody talks or the hand points somewhere. A
  // window that opens a function is tapped away meanwhile, as it would hold the lesson up.
  for (int i = 0; i < 20 && !Talks() && !Target(); ++i) {
    drive::Run(0.7F);
    if (i < 8) drive::Picture("lesson start " + std::to_string(100 + i));
    if (SingleView<ViewTiny_OpenFunction>::IsLifeOn(true)) drive::Tap({0, -300});
  }
  EXPECT_EQ((Steps{"m_RaceTime", "m_btnGo", "m_btnGo", "talk"}), Obey("lesson"));
  EXPECT_FALSE(zq_UserInfo::UserData()->m_nTutRace.empty());
  EXPECT_EQ(1, Race::ID());
  ASSERT_TRUE(Land());
  Sell();
  drive::Run(4);
  drive::Picture("lesson caught");
  Wait(5);
  // Counted from the server's present time, because the lesson's race begins when he enters it and
  // not at a fixed hour.
  server::Order(server, "clock " + ToolTime::SerTimeNewest.AddMinutes(5).Text("yyyy-MM-dd HH:mm:ss"));
  EXPECT_EQ((Steps{"talk", "m_btnBack"}), Obey("lesson end"));
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_RaceResult>::IsLifeOn(true); }));
  drive::Run(2);
  drive::Picture("lesson result");
  bool hasNext = false;
  // A popup of the test's own, to see whether the queue is held. It must not run while the result
  // is open, and only after both the result and the list behind it are closed. It ends its turn
  // itself, so that the queue can go on.
  ViewQueue::Begin_Add(QueueType::GoodPing, [&hasNext] {
    hasNext = true;
    ViewQueue::End_ChangeExecute();
  });
  drive::Run(2);
  EXPECT_FALSE(hasNext) << "other popups wait";
  ASSERT_TRUE(TapWhenFree(SingleView<ViewTiny_RaceResult>::Living()->node()->FindDeep("m_btnClose")));
  drive::Run(1);
  ASSERT_TRUE(TapWhenFree(SingleView<ViewTiny_RaceInfos>::Living()->node()->FindDeep("m_btnClose")));
  EXPECT_TRUE(drive::Until([&hasNext] { return hasNext; }));
  EXPECT_FALSE(Tut_Switch::sm_bTutRaceOpen);

  const Ptr<zq_MailData> letter = Letter();
  ASSERT_TRUE(letter);
  SingleView<ViewTiny_MailContent>::Instance()->Init(letter, {});
  Wait(60);
  drive::Picture("lesson letter");
  EXPECT_THAT(Mail::BodyWithGifts(*letter), ::testing::HasSubstr("1"));
}

TEST_F(PlayedRaces, OneEndsInMidFight) {
  // TutRace says that the lesson was begun, and the record of race 1 that it was finished.
  // LessonAgain leaves the record out, and there the lesson goes on.
  Save(
      R"({"Base":{"Level":14,"Exp":8000},"Quest":{"ID":"Q04003","Progress":0},"PlayData":{"CastingCnt":90,"CatchCnt":80,
    "IsSkipTut":1,"MaxPlaceIdx":1,"TutRace":"2024-01-01 10:00:00"},"Race":{"1":{"Rank":3}},"FreeGiftInfo":{"lv_5":{"State":1}}})");
  Files::MakeFolder(server.board);
  // Written before Start, so that the event is there when he comes in. The sales below are
  // measured by it.
  Files::Write(server.board + "/activities.json",
               R"({"activities":[{"kind":24,"status":2,"start":"2024-03-08 00:00:00","days":1}]})");
  drive::Frames();                                     // the clock of tests begins
  server::Order(server, "clock 2024-03-08 09:01:00");  // the others have hardly begun
  drive::ScreenSize(768, 1024);
  ASSERT_TRUE(Start());
  drive::Picture("race house");
  EnterFirst();
  Wait(60);
  drive::Picture("race begins");
  ASSERT_TRUE(TapWhenFree(Part("ViewInner_InGameRaces", "m_btnOpen")));
  Wait(60);
  // Back must be spent on the open list. If it reached the race behind, the question about leaving
  // would open and the stack would not be empty.
  drive::Back();  // closes the list, and asks nothing
  drive::Run(1);
  EXPECT_TRUE(IView_Tiny::StackUI().empty());
  EXPECT_FALSE(Part("ViewInner_InGameRaces", "m_collider")->active());
  TestFishForTop::bEnhanceTestFishId = true;
  TestFishForTop::_strCurrFishId = Race::Fish;
  for (int i = 0; i < 4; ++i) {
    ASSERT_TRUE(Land());
    // Both are read before the sale changes the gold. With the event a fish worth 30 has to bring
    // 60.
    const int gold = zq_UserInfo::UserData()->m_nGold(), worth = zq_UserInfo::m_latestFishRes->RewardGold;
    Sell();
    EXPECT_TRUE(drive::Until([=] { return zq_UserInfo::UserData()->m_nGold() == gold + 2 * worth; }));  // an event
    if (i == 0) {
      EXPECT_TRUE(drive::Until([] {
        return Strip().find(LocalizationFishS::Get(zq_AllPlaceSubData::GetRaceName())) != std::string::npos;
      })) << "a place among the first three is told to all";
      drive::Run(0.7F);
      drive::Picture("race strip");
    }
    Wait(200);
    drive::Picture("race catch " + std::to_string(i));
  }

  // The last fight goes on beyond the end.
  zq_UserInfo::m_latestFishRes = nullptr;
  // Cast by hand instead of with Land, which would play the fight to its end: the clock has to be
  // moved while the fish is still on the line.
  drive::Drag({0, -390}, {0, -90});
  ASSERT_TRUE(drive::Until([] { return Round() == FSMRule::GameFighting_R; }));
  server::Order(server, "clock 2024-03-08 10:00:01");
  Wait(60);
  // The condition brings the landing about itself, by setting health and distance anew at each
  // check. The catch is finished although the race is over, and EndRace must find its window after
  // the sale.
  ASSERT_TRUE(drive::Until([] {
    TargetFishing::m_fCurHP = 0, TargetFishing::m_fVirDist = 4;
    return Round() == FSMRule::GameLanding_R;
  }));
  Sell();
  EndRace();
  // The answer is held back for 8 s, so the letter is opened while the rank is still unknown. The
  // text must be right once the result has come.
  server::Order(server, "once slow 8000 ReqRaceResult");
  SeeResult();
  drive::Picture("race result");
  const Ptr<zq_MailData> letter = Letter();
  SingleView<ViewTiny_MailContent>::Instance()->Init(letter, {});
  // 0 stands for a result that isn't there yet.
  const auto known = [] {
    const Ptr<RaceInfo> result = zq_UserInfo::UserData()->DicRaceRecord.value(Race::SID);
    return result ? result->Rank : 0;
  };
  ASSERT_TRUE(drive::Until([known] { return known() > 0; }));
  drive::Run(0.5F);
  drive::Picture("race letter");
  const int rank = known();
  EXPECT_THAT(Mail::BodyWithGifts(*letter), ::testing::HasSubstr(std::to_string(rank)));
  // Rank and name have to match in the same row; either one alone could belong to somebody else.
  const auto mine = [rank](const Ref<RaceResultItem>& row) {
    return row->node()->FindDeep("m_lblRank")->Get<Label>()->text() == std::to_string(rank) &&
           row->node()->FindDeep("m_lblName")->Get<Label>()->text() == zq_UserInfo::SetData->m_strName();
  };
  EXPECT_TRUE(std::ranges::any_of(Part("ViewTiny_RaceResult", "m_grid")->AllBelow<RaceResultItem>(), mine));
}

// The way home leads from the water, not from a window that lies over it.
TEST_F(PlayedRaces, ItsEndWaitsForWhoLooksAtHisBag) {
  Save(
      R"({"Base":{"Level":14,"Exp":8000},"Quest":{"ID":"Q04003","Progress":0},"PlayData":{"CastingCnt":90,"CatchCnt":80,
    "IsSkipTut":1,"MaxPlaceIdx":1,"TutRace":"2024-01-01 10:00:00"},"Race":{"1":{"Rank":3}},"FreeGiftInfo":{"lv_5":{"State":1}}})");
  drive::Frames();  // the clock of tests begins
  // Ten minutes before the end: time enough for one fish, and for the bag to be open when the
  // clock jumps.
  server::Order(server, "clock 2024-03-08 17:50:00");
  ASSERT_TRUE(Start());
  EnterFirst();
  ZqUtil::GoFishing(1, false, true, "");  // as a task of the festival does
  drive::Run(1);
  drive::Picture("race question");
  ASSERT_TRUE(TapWhenFree(ViewTiny_CommonPrompt::Instance->node()->FindDeep("m_btnAquaB")));
  drive::Run(1);
  EXPECT_NE(RaceType::Null, Race::Type) << "he has stayed";
  // Half a minute late, so that the answer to his catch is still on its way when he leaves the
  // water.
  server::Order(server, "slow 30000 ReqUpRaceWeight");
  Catch(1);
  ASSERT_TRUE(TapWhenFree(Lesson::AtWater("lure")->FindDeep("m_btn")));
  ASSERT_TRUE(drive::Until([] { return UI_ViewPool::IsLifeOn("ViewTiny_NewBag", true); }));
  server::Order(server, "clock 2024-03-08 18:00:11");
  // The race knows that it is over, but its window has to hold back while the bag is open. TryExit
  // then closes the bag, and EndRace expects the window.
  ASSERT_TRUE(drive::Until([] { return Race::IsRaceTimeOut; }));
  drive::Run(2);
  EXPECT_FALSE(UI_ViewPool::IsLifeOn("ViewTiny_RaceTime", true));
  ViewInner_CommTops::TryExit();
  EndRace();
  EXPECT_TRUE(ViewInner_CommTops::IsInMain());
  // Long enough for the delayed answer to arrive at home, where it must not bring up the list of
  // the race again.
  drive::Run(20);
  EXPECT_FALSE(UI_ViewPool::IsLifeOn("ViewInner_InGameRaces", false)) << "his ranks have come after him";
}

// Whatever gets lost on the way, each catch counts once, and both are told how they stand.
TEST_F(PlayedRaces, TwoMeetThereThoughTheLineBreaks) {
  Save(
      R"({"Base":{"Level":14,"Exp":8000,"Energy":60},"Quest":{"ID":"Q04003","Progress":0},"PlayData":{"CastingCnt":90,"CatchCnt":80,
    "IsSkipTut":1,"MaxPlaceIdx":1,"TutRace":"2024-01-01 10:00:00"},"Race":{"1":{"Rank":3}},"FreeGiftInfo":{"lv_5":{"State":1}}})");
  drive::Frames();                                     // the clock of tests begins
  server::Order(server, "clock 2024-03-08 17:05:00");  // every fish brings points
  drive::ScreenSize(540, 1200);
  ASSERT_TRUE(Start());
  // The line breaks while he joins, and EnterFirst must still bring him to the water.
  server::Order(server, "once close ReqJoinRace");
  EnterFirst();
  const std::string race = Race::SID;
  // Read after joining and before the first cast, so that the sum below holds nothing but the
  // casts.
  const int energy = zq_UserInfo::UserData()->m_nEnergy();
  const int cost = zq_GameData::GetPlace(zq_AllPlaceSubData::GetPlaceName())->m_iRequiresCastingEnergy;
  float points = 0;
  // Without an answer to his cast he is told, and casts again.
  server::Order(server, "once silent ReqRaceFishing");
  drive::Drag({0, -390}, {0, -90});
  ASSERT_TRUE(drive::Until([] { return Round() == FSMRule::GameWait_R; }));
  // Two ways out are allowed: the round gives up and is ready again, or a fish has been given
  // after all. Which one it is doesn't matter for what follows.
  ASSERT_TRUE(drive::Until([] { return Round() == FSMRule::GameReady_R || zq_UserInfo::m_latestFishRes; }));
  drive::Run(1);
  drive::Picture("race lost cast");
  drive::Tap({0, -140});  // the notice
  ASSERT_TRUE(GetReady());
  // Two fish, each with one broken line: first on reporting the catch, then on sending the points.
  // The score must grow by each fish once, neither missing it nor adding it again when the request
  // is repeated.
  for (const char* const lost : {"ReqFishingRaceResult", "ReqUpRaceWeight"}) {
    server::Order(server, "once close " + std::string(lost));
    ASSERT_TRUE(Land()) << lost;
    // Taken before Sell, while m_latestFishRes still is the fish just landed.
    points += zq_UserInfo::m_latestFishRes->HP;
    Sell();
    Wait(200);
    drive::Picture("race after lost " + std::string(lost));
    ASSERT_TRUE(GetReady()) << lost;
    const Ref<Label> score = Part("ViewInner_InGameRaces", "m_lblMaxCur")->Get<Label>();
    EXPECT_TRUE(drive::Until([&] { return score->text() == RaceRankItem::ScoreText(points); })) << lost;
  }
  // He has cast three times, but the unanswered cast must cost nothing: with 60 energy and a cost
  // of 5, 50 are left and not 45.
  EXPECT_EQ(energy - 2 * cost, zq_UserInfo::UserData()->m_nEnergy()) << "two fish, and no more than two casts to pay";

  // The second player is a bare connection without a game, and shares this thread. That is enough
  // to put another name on the board.
  server::PlainClient ann(server.port());
  const std::string other = "Angler" + std::to_string(ann.LogIn().UID);
  const auto ask = [&ann](const RequestRow& request, const Map<std::string, Any>& arguments) {
    return ann.Call(request, arguments).Result.at(0).Arg1;
  };
  ask(requests::ReqJoinRace, {{"raceid", race}});
  // The answer to the cast carries the number of the fish, and the catch is reported with it, so
  // the two requests can't change places.
  for (int i = 0; i < 3; ++i) {
    const Ptr<ResFishing> fish = FromJson<ResFishing>(
        ask(requests::ReqRaceFishing, {{"placeName", zq_AllPlaceSubData::GetPlaceName2()}, {"raceid", race}}));
    ask(requests::ReqFishingRaceResult, {{"fid", std::to_string(fish->FID)}});
  }
  server::Order(server, "clock 2024-03-08 18:00:11");
  EndRace();
  SeeResult();
  drive::Picture("race of two");
  const Map<std::string, std::string> scores = Scores();
  EXPECT_TRUE(scores.contains(other));
  // The board shows whole points: a sum of 12.7 stands there as 12.
  EXPECT_EQ(Text::Of(std::floor(points)), scores.value(zq_UserInfo::SetData->m_strName()));
  // Counted over the whole mailbox, as Letter would be content with the first one and hide a
  // second.
  EXPECT_EQ(1, std::ranges::count_if(zq_GameData::m_dicMailData, [](const auto& letter) {
              return letter.second->ConditionType == zq_MailData::RaceResult;
            }));
}

// Two whole games on one server: this program starts itself once more. The second one leaves and ends before the race
// is over, and the server ends and comes back.
constexpr const char* kFirstGame = "RACE_SERVER";

TEST_F(PlayedRaces, TheSecondGame) {
  const char* const port = std::getenv(kFirstGame);
  // Runs as part of the second process alone. In a usual run the variable isn't set, and the test
  // is skipped.
  if (!port) GTEST_SKIP() << "the first one starts it";
  ASSERT_TRUE(Start(Text::Int(port)));
  EnterFirst();
  // Three fish against the two of the first game, and then home, so that his result has to reach
  // him while he is away.
  Catch(3);
  LeaveEarly();
}

TEST_F(PlayedRaces, TwoGamesShareOneBoard) {
  drive::Frames();                           // the clock of tests begins
  Clock::Hold(DateTime(2024, 3, 8, 17, 5));  // every fish brings points
  server::Host host;
  host.Order(
      "player " +
      FileOf(
          R"({"Base":{"Level":14,"Exp":8000},"Quest":{"ID":"Q04003","Progress":0},"PlayData":{"CastingCnt":90,"CatchCnt":80,
    "IsSkipTut":1,"MaxPlaceIdx":1,"TutRace":"2024-01-01 10:00:00"},"Race":{"1":{"Rank":3}},"FreeGiftInfo":{"lv_5":{"State":1}}})"));
  ASSERT_TRUE(Start(host.port()));
  // The server is expected to number players as they come: after 1000 follows 1001. This one must
  // therefore be logged in before the other program starts, and nobody else may join this host in
  // between.
  const int first = zq_UserInfo::SetData->IPlayerID(), second = first + 1;
  // The shell sets the variable for the new process alone. The path names this process by its
  // number, as /proc/self would mean the shell that opens it. The filter picks the one test, so
  // the second game can't start a third.
  const std::string command = std::string(kFirstGame) + "=" + std::to_string(host.port()) + " /proc/" +
                              std::to_string(::getpid()) + "/exe --gtest_brief=1 --gtest_filter=*.TheSecondGame";
  // std::system blocks until the other game has ended, so it gets a thread of its own while this
  // one goes on playing. Without launch::async the call might be put off until get, and the wait
  // below would never see it ready.
  auto game = std::async(std::launch::async, [&command] { return std::system(command.c_str()); });
  EnterFirst();
  Catch(1);
  // Asks without blocking, so that this game keeps running between the checks. The exit code is 0
  // only if the second game's test has passed.
  ASSERT_TRUE(drive::Until([&game] { return game.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }));
  ASSERT_EQ(0, game.get());
  // The second game is over, and its fish are known to nobody but the server. They have to outlast
  // the stop, and this game has to find its way back to catch another one.
  host.Stop();
  drive::Run(2);
  host.Start();
  Catch(1);
  Clock::Hold(DateTime(2024, 3, 8, 18, 0, 11));
  EndRace();
  SeeResult();
  drive::Picture("race of two games");
  const Map<std::string, std::string> scores = Scores();
  std::set<std::size_t> letters;
  // What the server has kept is held against what the window shows, for the one who is here and
  // for the one who has left.
  for (const int uid : {first, second}) {
    const SaveData kept = host.Kept(uid);
    const Ptr<RaceInfo> result = kept.Race.value(Race::SID);
    ASSERT_TRUE(result) << uid;
    EXPECT_EQ(Text::Of(std::floor(result->Score)), scores.value("Angler" + std::to_string(uid)));
    // A set of the sizes of both mailboxes: with three letters each it holds {3}, with three and
    // two {2, 3}. One entry means that both got equally many.
    letters.insert(kept.MailInfo->size());
  }
  EXPECT_EQ(1U, letters.size()) << "the one who is away gets his, too";
}

// Closed in the middle, or before its words had started the clock: nobody leads him there again, but its end does.
struct LessonAgain : PlayedRaces, ::testing::WithParamInterface<const char*> {};
// The two beginnings of TutRace: a time when the lesson's clock was already running, and nothing
// when it was closed before that.
INSTANTIATE_TEST_SUITE_P(, LessonAgain, ::testing::Values("2024-03-08 09:00:00", ""));

TEST_P(LessonAgain, GoesOnAfterARestart) {
  Save(std::string(R"({"Base":{"Level":14,"Exp":8000},"Quest":{"ID":"Q04003","Progress":0},"PlayData":{"CastingCnt":90,
    "CatchCnt":80,"IsSkipTut":1,"MaxPlaceIdx":1,"TutRace":")") +
       GetParam() + R"("},"FreeGiftInfo":{"lv_5":{"State":1}}})");
  drive::Frames();  // the clock of tests begins
  server::Order(server, "clock 2024-03-08 09:02:00");
  server::Order(server, "silent ReqGetRaceInfo");  // its race runs without the others
  ASSERT_TRUE(Start());                            // he doesn't follow its hand
  EnterFirst();
  Wait(60);
  drive::Picture("again");
  // The lesson's race lasts five minutes. Begun at 09:00:00, it has 180 s left at 09:02, less what
  // the way there took; if it begins only now, it has a little under 300 s. The bounds allow both.
  const double left = (Race::DateTimeMyEnd - ToolTime::SerTimeNewest).totalSeconds();
  EXPECT_GT(left, 100);
  EXPECT_LT(left, 300);
  // Past the end in both cases: 09:05:00 for the one begun before, and shortly after 09:07 for the
  // one begun on entering.
  server::Order(server, "clock 2024-03-08 09:07:30");
  EXPECT_EQ((Steps{"talk", "m_btnBack"}), Obey("again end"));
  EXPECT_TRUE(drive::Until([] { return SingleView<ViewTiny_RaceResult>::IsLifeOn(true); }));
  EXPECT_TRUE(drive::Until([] { return static_cast<bool>(Letter()); }));
}

// Who has played for long without it gets it as soon as he looks at nothing else.
TEST_F(PlayedRaces, TheLessonDisturbsNothing) {
  // Without TutRace the lesson still lies before him, although at level 21 no new level will bring
  // it up.
  Save(
      R"({"Base":{"Level":21,"Exp":18100},"Quest":{"ID":"Q04003","Progress":0},"PlayData":{"CastingCnt":90,"CatchCnt":80,
    "IsSkipTut":1,"MaxPlaceIdx":1},"FreeGiftInfo":{"lv_5":{"State":1}}})");
  ASSERT_TRUE(Start());  // he doesn't follow its hand
  // Each entry opens a window from the bare house and says whether that worked. Back opens the
  // question there, and the comma gives true because its own result isn't used.
  const std::vector<std::pair<std::string, std::function<bool()>>> windows = {
      {"question", [] { return drive::Back(), true; }},
      {"challenges", [] { return drive::Tap(Node::FindActive("m_btnChallenge")); }},
      {"races", [] { return drive::Tap(Node::FindActive("m_RaceTime")); }}};
  for (const auto& [name, open] : windows) {
    ASSERT_TRUE(open()) << name;
    PreStart::Instance->MainQuestRefreshCtrl(false);  // as with any news of the quest
    drive::Run(3);
    drive::Picture("lesson waits for " + name);
    const Ref<IView_Tiny> top = UIManager::GetTopViewTiny();
    // As long as a window lies on top, the hand must not point anywhere, even though the news of
    // the quest has just given it a reason to.
    EXPECT_FALSE(Target()) << name;
    ASSERT_TRUE(top) << name;
    drive::Back();
    ASSERT_TRUE(drive::Until([] { return static_cast<bool>(Target()); })) << name;
    drive::Run(1);
    drive::Picture("lesson after " + name);
    EXPECT_EQ("m_RaceTime", Target()->name());
    // The house must be bare again, or the next entry would not open from there.
    PutAwayWhatOpens();
  }
}

// His result and his prize wait for him.
TEST_F(PlayedRaces, TheLessonIsLeftEarly) {
  Save(
      R"({"Base":{"Level":14,"Exp":8000},"Quest":{"ID":"Q04003","Progress":0},"PlayData":{"CastingCnt":90,"CatchCnt":80,
    "IsSkipTut":1,"MaxPlaceIdx":1},"FreeGiftInfo":{"lv_5":{"State":1}}})");
  ASSERT_TRUE(Start());
  // The test queues the lesson itself, so that it begins at once. The flag is set before the call,
  // as the lesson's end is later read from it.
  ViewQueue::Begin_Add(QueueType::TutRace, [] {
    Tut_Switch::sm_bTutRaceOpen = true;
    Tut_Switch::TutOpenRace();
  });
  EXPECT_EQ((Steps{"m_RaceTime", "m_btnGo", "m_btnGo", "talk"}), Obey("early"));
  ASSERT_TRUE(GetReady());
  LeaveEarly();
  drive::Run(4);
  // Leaving the water has to end the lesson altogether. If its entry stayed in the queue, other
  // popups would go on waiting for it.
  EXPECT_FALSE(Tut_Switch::sm_bTutRaceOpen || ViewQueue::IsHaveQueue(QueueType::TutRace));
  Wait(5);
  server::Order(server, "clock " + ToolTime::SerTimeNewest.AddMinutes(5).Text("yyyy-MM-dd HH:mm:ss"));
  Wait(60);
  // The lesson's race stands first in the list of results, hence true.
  SeeResult(true);
  drive::Picture("early result");
  EXPECT_TRUE(drive::Until([] { return static_cast<bool>(Letter()); }));
}

}  // namespace
}  // namespace game
