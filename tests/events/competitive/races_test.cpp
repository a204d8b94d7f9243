// The windows of races, with the server's own answers.
#include "core/MessageCenter.h"
#include "core/timers/NewDate.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "events/EventSave.h"
#include "events/competitive/Race.h"
#include "events/competitive/RaceClock.h"
#include "events/competitive/RaceIConCtr.h"
#include "events/competitive/ViewInner_InGameRaces.h"
#include "events/competitive/ViewTiny_RaceInfos.h"
#include "events/competitive/race/RaceInfoItem.h"
#include "events/competitive/race/RaceRewardItem.h"
#include "events/competitive/race/ViewTiny_RaceDetail.h"
#include "events/competitive/race/ViewTiny_RaceIntro.h"
#include "events/competitive/race/ViewTiny_RaceResult.h"
#include "net/transport/records/RaceRecords.h"
#include "player/profile/SaveData_User.h"
#include "server/played.h"
#include "ui/language.h"

namespace game {
namespace {

// Shows the race windows what a server may tell them and checks what they make of it. One fixture
// walks through them in three languages with the server's usual answers; the other can silence
// that server and hand in a list of its own. Time comes from ToolTime::SerTimeNewest, which the
// tests set by hand before they ask for races or let the windows go on. The windows fill only when
// an answer has come, hence the short runs after each request.
class RaceWindows : public PlayedWindows, public ::testing::WithParamInterface<Language> {
 protected:
  // The filled TutRace stands for a lesson already had, so no guide gets in the way. The time is
  // set before the races are asked for, and the half second lets the answer arrive.
  void Begin(DateTime now, int level = 14) {
    Play([level](SaveData& save) {
      save.Base.Level = level;
      save.Base.Exp = 8000;
      save.PlayData.TutRace = "2024-03-01 10:00:00";
    });
    ToolTime::SerTimeNewest = now;
    Race::GetRaceInfo();
    drive::Run(0.5F);
  }
  // No key stands where a text of the language should, and every picture is there.
  static void Look(const std::string& name) {
    drive::Picture(name + " " + EnumName(LangS::eLan()).substr(4));
    for (const Ref<Label>& label : Popups()->AllBelow<Label>()) {
      // Keys of texts begin with an underscore, as _Save_NoSpace does, so one without a
      // translation gives itself away.
      EXPECT_FALSE(label->text().starts_with("_")) << name << ": " << label->text();
    }
    for (const Ref<Sprite>& sprite : Popups()->AllBelow<Sprite>()) {
      // A sprite without a name may stay without a picture; one that names a picture must have it.
      EXPECT_TRUE(sprite->sprite.empty() || sprite->picture()) << name << ": " << sprite->sprite;
    }
  }
  // The race window must be open already. Rows count from 0, in the order of the grid's children.
  static Ref<Node> Row(const char* grid, int index) {
    return SingleView<ViewTiny_RaceInfos>::Living()->node()->FindDeep(grid)->Child(index);
  }
};

// The same player as in RaceWindows::Begin, but without a time or a request, so that each test can
// choose its own moment.
struct RaceLists : PlayedWindows {
  RaceLists() {
    Play([](SaveData& save) {
      save.Base.Level = 14;
      save.Base.Exp = 8000;
      save.PlayData.TutRace = "2024-03-01 10:00:00";
    });
  }
  // Another server's list.
  void Tell(const std::string& list) {
    // Silence comes first, so that no usual answer to the new day's request can replace the list
    // given here. It stays in force after the return.
    peer().isSilent = true;
    Race::BeginDay();
    server->Answer<proto::ResGetRaceInfo>(1, list);
    drive::Run(0.5F);
    SingleView<ViewTiny_RaceInfos>::Instance()->Show();
    drive::Run(1);
  }
  static Ref<Node> List() { return SingleView<ViewTiny_RaceInfos>::Living()->node()->FindDeep("m_grid"); }
  static int Rows() { return static_cast<int>(List()->childCount()); }
};

TEST_P(RaceWindows, LeadThroughARace) {
  Speak(GetParam());
  // Five minutes into a race, so the first row has its m_btnGo to press.
  Begin(DateTime(2024, 3, 7, 13, 5));
  SingleView<ViewTiny_RaceInfos>::Instance()->Show();
  drive::Run(1);
  Look("races");
  Click(Row("m_grid", 0)->FindDeep("m_btnQuestion")->Get<ClickDad>());
  drive::Run(1);
  Look("race intro");
  Press<ViewTiny_RaceIntro>("m_btnClose");
  Click(Row("m_grid", 0)->FindDeep("m_btnGo")->Get<ClickDad>());
  drive::Run(1);
  Look("race detail");
  Press<ViewTiny_RaceDetail>("m_btnClose");
  Press<ViewTiny_RaceInfos>("m_btnResultOff");
  Look("races over");
  Click(Row("m_gridResult", 0)->FindDeep("m_btnResult")->Get<ClickDad>());
  drive::Run(1);
  EXPECT_TRUE(IsOpen<ViewTiny_RaceResult>());
  Look("race result");
}

TEST_F(PlayerWindows, RanksThatComeLateTellNothingOfTheNextRace) {
  int told = 0;
  Race::ID(7);
  // Asked for race 7 but answered when 8 is the current one: the callback belongs to the old race
  // and must stay quiet.
  Race::GetMyRankAround([&told] { ++told; });
  drive::Frames(2);
  Race::ID(8);
  server->Answer<proto::ResMyRankAround>(1, R"({"State":1,"EndTime":"2024-03-07 10:00:00"})");
  drive::Frames(2);
  EXPECT_EQ(0, told);
}

// After a broken line the first ranks may not know of the catch yet.
TEST_F(PlayerWindows, ARacersScoreIsTheOneToldLastThoughAnotherIsBeingCounted) {
  Race::ID(7);
  Race::Type = RaceType::INTEGRATION;
  const Ref<ViewInner_InGameRaces> board = ViewInner_InGameRaces::Instance();
  const auto me = Ptr<UserRace>::New();
  me->UID = Settings().IPlayerID();
  board->SetParent(Node::New("water"));
  board->In();
  board->RefreshRacers({me}, true);
  board->BoardAction(true);
  drive::Run(0.5F);
  // The board already holds this same object, so it sees the new weight before the answer brings
  // it. The half second above leaves the earlier score still counting up, and the label has to end
  // at 114 all the same.
  me->Weight = 114;
  server->Answer<proto::ResMyRankAround>(1, ToJson(ResRaceRank{1, "2024-03-07 10:00:00", {me}}));
  drive::Run(2);
  EXPECT_EQ("114", board->node()->FindDeep("m_lblMaxCur")->Get<Label>()->text());
  // The type is static and would otherwise reach into the tests that follow.
  Race::Type = RaceType::Null;
}

// What makes no sense is left out, and the rest can be seen.
TEST_F(RaceLists, BearNonsense) {
  Tell(R"({"State":-990,"Time":"2024-03-07 12:00:00"})");
  EXPECT_TRUE(Race::IsMaintain);
  EXPECT_EQ(0, Rows());
  // Closed so that the next Tell opens the window afresh with the second list.
  SingleView<ViewTiny_RaceInfos>::Living()->Close();
  // Nothing at all, a race without times, one with unreadable times, one with a strange type and
  // fish, and one at place 99. The row that stays is race 7, as its rewards show further down.
  Tell(R"({"State":1,"Time":"2024-03-07 12:00:00","Races":[null,{"ID":5},{"ID":6,"Start":"soon","End":"later"},
    {"ID":7,"Start":"2024-03-07 11:00:00","End":"2024-03-07 13:00:00","Place":0,"Type":9,"Fish":"Nobody","LvEnd":40,
     "Reward":["","x*y*z&&*","Nothing_01*3&Ie_gold_01*500"]},
    {"ID":8,"Start":"2024-03-07 11:00:00","End":"2024-03-07 13:00:00","Place":99,"Type":3}]})");
  EXPECT_FALSE(Race::IsMaintain);
  ASSERT_EQ(1, Rows());
  const Ref<Node> row = SingleView<ViewTiny_RaceInfos>::Living()->node()->FindDeep("m_grid")->Child(0);
  Click(row->FindDeep("m_btnQuestion")->Get<ClickDad>());
  Press<ViewTiny_RaceIntro>("m_btnClose");
  Click(row->FindDeep("m_btnGo")->Get<ClickDad>());
  drive::Run(1);
  ASSERT_TRUE(IsOpen<ViewTiny_RaceDetail>());
  drive::Picture("race without sense");
  // One item for each of the three Reward strings, even the empty and the garbled one.
  EXPECT_EQ(3U, SingleView<ViewTiny_RaceDetail>::Living()->node()->AllBelow<RaceRewardItem>().size());
  Press<ViewTiny_RaceDetail>("m_btnClose");
}

// The old day's races are of no use to who plays on past midnight.
TEST_F(RaceLists, AreRenewedEachDay) {
  Node::New("races")->Add<RaceClock>();
  // Takes note of the day before the clock moves, so that the next Watch has something to compare
  // with.
  NewDate::Watch();
  Race::GetRaceInfo();
  for (int day = 8; day < 11; ++day) {
    ToolTime::SerTimeNewest = DateTime(2024, 3, day, 9, 30);
    // On the 9th the server keeps quiet for 90 seconds while the races are asked for every second.
    // Once it speaks again the list must still come, so a lost answer may not end the asking.
    peer().isSilent = day == 9;
    NewDate::Watch();
    for (int second = 0; second < (day == 9 ? 90 : 1); ++second) {
      Race::RaceInfos();  // as the icon does
      drive::Run(1);
    }
    peer().isSilent = false;
    ASSERT_TRUE(drive::Until([] { return !!Race::RaceInfos(); }));
    EXPECT_EQ(DateTime(2024, 3, day), Race::RaceInfos()->Races.front()->DateTimeStart.date());
    // Gives RaceClock its turn to make the day's first race the current one.
    drive::Frames();
    EXPECT_EQ(Race::RaceInfos()->Races.front()->ID, Race::RaceID);
  }
}

// Whoever waits for the start need not open it again, and nobody enters a race that has just ended.
TEST_F(RaceLists, FollowTheClock) {
  Node::New("races")->Add<RaceClock>();
  // Ten seconds before the race from 15:00 to 16:00. The clock is later put one second past its
  // start and one second past its end.
  ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 14, 59, 50);
  Race::GetRaceInfo();
  drive::Run(0.5F);
  SingleView<ViewTiny_RaceInfos>::Instance()->Show();
  drive::Run(1);
  const auto shows = [](const Ref<Node>& window, const char* button) { return window->FindDeep(button)->active(); };
  // Looked up anew at each use, since the list may have built its rows again when a race changed
  // its state.
  const auto first = [] { return SingleView<ViewTiny_RaceInfos>::Living()->node()->FindDeep("m_grid")->Child(0); };
  Click(first()->FindDeep("m_btnDetail")->Get<ClickDad>());
  drive::Run(1);
  const Ref<Node> detail = SingleView<ViewTiny_RaceDetail>::Living()->node();
  EXPECT_TRUE(shows(detail, "m_btnNotGo"));
  const Ref<ScrollView> list = SingleView<ViewTiny_RaceInfos>::Living()->node()->Below<ScrollView>();
  // Scrolled to the end, so that a list jumping back to its top on the change would be noticed.
  list->value(1);
  ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 15, 0, 1);
  drive::Run(0.1F);
  EXPECT_TRUE(shows(detail, "m_btnGo") && shows(first(), "m_btnGo"));
  EXPECT_FLOAT_EQ(1, list->value());  // he goes on reading where he was
  ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 16, 0, 1);
  drive::Run(0.1F);
  EXPECT_TRUE(shows(detail, "m_btnNotGo") && shows(first(), "m_btnDetail"));
}

// In the evening of who lives west of the server its next day has begun, but not his; in the east it is the other way.
TEST_F(RaceLists, NameTheDayThatThePlayerHas) {
  Speak(Language::Lan_English);
  ToolTime::SerZoneOffset(8 * 3600);
  struct Case {
    int zone, hour;  // his; the server's
    std::size_t row;
    std::string time;
  };
  // At 03:00 on the 8th by the server (zone 8) it is 20:00 on the 7th in zone 1. The race at the
  // server's 09:00 is then at 02:00 on his 8th, so tomorrow, and row 7 holds the same hour a day
  // later. In zone 13 the server's 21:00 is already 02:00 on the 9th, so that race and the next
  // morning's are both today.
  for (const Case& one : {Case{1, 3, 0, "Tomorrow 02:00~03:00"},
                          {1, 3, 7, "09/03 02:00~03:00"},
                          {13, 21, 0, "Today 02:00~03:00"},
                          {13, 21, 1, "Today 14:00~15:00"}}) {
    ToolTime::LocalZoneOffset(one.zone * 3600);
    ToolTime::SerTimeNewest = Race::DateTimeCur = DateTime(2024, 3, 8, one.hour);
    Race::GetRaceInfo();
    drive::Run(0.5F);
    SingleView<ViewTiny_RaceInfos>::Instance()->Show();
    drive::Run(1);
    EXPECT_EQ(one.time, TextOf(List()->Child(one.row), "m_lblTime")) << one.zone;
    // Closed so that the next case writes its rows with its own zone.
    SingleView<ViewTiny_RaceInfos>::Instance()->Close();
    drive::Run(1);
  }
}

// Cuts off Lan_, so Lan_English gives a test named English; GoogleTest wants no underscores in
// such names.
INSTANTIATE_TEST_SUITE_P(, RaceWindows,
                         ::testing::Values(Language::Lan_Chinese, Language::Lan_English, Language::Lan_Indonesia),
                         [](const auto& info) { return EnumName(info.param).substr(4); });

}  // namespace
}  // namespace game
