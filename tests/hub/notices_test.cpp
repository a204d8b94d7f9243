// The board of notices, the strip with what others catch, and the chatter over the water.
//   PICTURES=/tmp/pictures ./test Notices     saves what they look like
#include "boot/BuildManagerS.h"
#include "boot/start/reminders.h"
#include "core/ToolTime.h"
#include "engine/json.h"
#include "engine/system/zip.h"
#include "engine/texture.h"
#include "engine/web.h"
#include "engine/widgets.h"
#include "events/festival/ViewTiny_DoubleGolds.h"
#include "events/framework/Commondata_Act.h"
#include "fishing/FishingScene.h"
#include "fishing/hud/BarrageSwitch.h"
#include "fishing/hud/UI_InGame.h"
#include "hub/notices/BoardRecords.h"
#include "hub/notices/BulletScreen.h"
#include "hub/notices/CallBorad_QueueData.h"
#include "hub/notices/GoNot.h"
#include "hub/notices/HttpBor.h"
#include "hub/notices/MermailBulletAnim.h"
#include "hub/notices/NetRec.h"
#include "hub/notices/ViewTiny_CallSBoard.h"
#include "hub/notices/ViewTiny_ScrollNot.h"
#include "hub/settings/ViewTiny_Set.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "server/played.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "web/service/ActivityRecords.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

struct Notices : FishingScene {
  // The files have to be in the server's folder, its address in URL and the save ordered before
  // Arrive, which starts the game. Without hasBoard the folder stays empty and no board gets in
  // the way. It returns void because ASSERT_TRUE needs that.
  void Begin(bool hasBoard = true) {
    Files::MakeFolder(server.board);
    for (const char* file : {"notices.json", "activities.json"}) {
      if (hasBoard)
        Files::Write(server.board + "/" + file, *Files::Read(SOURCE_DIR "/server/board/" + std::string(file)));
    }
    URL::UseNotices("127.0.0.1:" + std::to_string(server.notices()));
    server::Order(server, "player " SOURCE_DIR "/tests/server/twelve_catches.json");
    ASSERT_TRUE(Arrive());
  }
  // The pool knows the window as Viewtiny_CallBoard, which differs from its class
  // ViewTiny_CallSBoard. It counts as up only while it is running, not when it merely exists.
  static bool IsBoardUp() {
    const Ref<IView> board = UI_ViewPool::Find("Viewtiny_CallBoard");
    return board && board->Running();
  }
  static bool Tap(const char* part) {
    const Ref<Node> node = ViewTiny_CallSBoard::Instance()->node()->FindDeep(part);
    const bool isMet = drive::Tap(node);
    drive::Run(1);
    return isMet;
  }
  static Ref<Label> Line() { return GoNot::Instance->m_ScrollNotice->node()->Below<Label>(); }
};

TEST_F(Notices, ComeUpOneAfterTheOtherAndCanBeReadAgain) {
  Begin();
  ASSERT_TRUE(drive::Until([] { return IsBoardUp(); }));
  drive::Run(0.5F);
  drive::Picture("board_news");
  drive::Back();
  // Back must leave the board alone; it closes by its button.
  EXPECT_TRUE(IsBoardUp());
  EXPECT_TRUE(Tap("btnClose"));
  ASSERT_TRUE(drive::Until([] { return IsBoardUp(); }));
  drive::Run(0.5F);
  drive::Picture("board_welcome");
  EXPECT_TRUE(Tap("m_ChooseTog"));
  EXPECT_TRUE(ZqUtil::NotShowNotice);
  EXPECT_TRUE(Tap("btnClose"));
  EXPECT_FALSE(IsBoardUp() || ViewQueue::IsQueue() || View_Masks::IsLock());

  // Neither comes again today, but the settings have the announcement, and the news for those who have outgrown it.
  NetRec::Receive_CallBoardList("", FromJson<BoardRes>(zq_UserInfo::BoardResInfo));
  // The list comes a second time and must queue nothing, as both notices have been shown.
  EXPECT_FALSE(ViewQueue::IsQueue());
  EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->node()->FindDeep("m_btnAvatar")));
  drive::Run(1);
  // Level 4 still gets the welcome and level 5 the news, from the same button and list.
  for (const auto& [level, title] : {std::pair{4, "_Notice_Welcome"}, {5, "_Notice_News"}}) {
    zq_UserInfo::UserData()->m_nLevel(level);
    EXPECT_TRUE(drive::Tap(UI_ViewPool::Find("ViewTiny_Set")->node()->FindDeep("m_btnAnnouncement")));
    drive::Run(1);
    ASSERT_TRUE(IsBoardUp()) << level;
    const Ref<Node> board = ViewTiny_CallSBoard::Instance()->node();
    EXPECT_EQ(LocalizationFishS::Get(title), board->FindDeep("TitleLb_AllText")->Get<Label>()->text());
    EXPECT_TRUE(Tap("btnClose"));
    EXPECT_FALSE(IsBoardUp());
  }
  EXPECT_THAT(drive::Lines(LogKind::Error), IsEmpty());
}

TEST_F(Notices, TellWhatOthersCatch) {
  Begin();
  const Ref<Label> line = Line();
  ASSERT_TRUE(drive::Until([&] { return !line->text().empty(); }));
  EXPECT_THAT(line->text(), HasSubstr("has caught a "));
  // The names of fish travel as keys such as Fish_01_01_05 and must be replaced before they are
  // shown.
  EXPECT_THAT(line->text(), Not(HasSubstr("Fish_")));
  // Puts away the boards that wait, one after the other, so that nothing covers the strip while it
  // is filmed.
  while (ViewQueue::IsQueue()) {
    if (IsBoardUp()) Tap("btnClose");
    drive::Run(0.5F);
  }
  drive::Film("marquee", 60);
  EXPECT_GT(line->node()->position().x + line->width() * 0.8F, 0);  // its end can still be read

  // The player's own come at once, and reach the others.
  GoNot::SendAllEvent("_Play_Bulletin05", "Fish_01_01_05", 4);
  ASSERT_TRUE(drive::Until([&] { return line->text().find("Red Snapper") != std::string::npos; }));
  const Ptr<WebRequest> others = WebRequest::Post(URL::GetNoticeRecvUrl(), R"({"BulletinType":0,"BUlletinCount":20})");
  ASSERT_TRUE(drive::Until([&] { return others->done(); }));
  std::vector<DBBulletinData> told;
  ASSERT_TRUE(ReadJson(others->text(), told));
  // The server gives the newest first, so the player's own line leads its list.
  EXPECT_EQ(line->text(), told.at(0).N);
  EXPECT_GT(told.size(), 1U);
  const Ptr<WebRequest> nonsense = WebRequest::Post(URL::GetNoticeSendUrl(), "[]");
  ASSERT_TRUE(drive::Until([&] { return nonsense->done(); }));
  EXPECT_EQ(400, nonsense->status());

  const Ref<Node> strip = GoNot::Instance->m_ScrollNotice->node();
  // Kept to see that turning back leads to exactly this place; the turned one is measured with a
  // tolerance of 1.
  const Vec3 home = strip->position();
  GoNot::TurnStrip(true);
  EXPECT_NEAR(257, strip->position().x, 1);
  GoNot::TurnStrip(false);
  EXPECT_EQ(home, strip->position());
}

TEST_F(Notices, ChatterFloatsOverTheWaterUntilTheCast) {
  Begin(false);
  ZqUtil::GoFishing(1, false, true, "");
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  const auto lines = [] { return UISceneManager::IViewTiny()->AllBelow<BulletScreenItem>().size(); };
  EXPECT_TRUE(drive::Until([&] { return lines() > 1; }));
  drive::Picture("barrage");
  // The player can switch it off, and that holds after the next cast too.
  EXPECT_TRUE(drive::Tap(BarrageSwitch::Instance->node()->FindDeep("m_btnBullet")));
  EXPECT_EQ(0U, lines());
  // Asks for the chatter again, as happens with a cast. New lines have 8 s to appear, and the
  // player's choice must win over the request.
  UI_InGame::BulletCtrl(true);
  drive::Run(8);
  EXPECT_EQ(0U, lines());
}

// --- The column of a wheel

TEST_F(PlayedWindows, WheelsRollTheirOwnLines) {
  const std::string file = Files::NewTemporaryFolder() + "/Wheel.xml";
  Files::Write(file, std::string(R"(<node component="MermailBulletAnim" vecEndPos="0 60" fSpeed="5" iLabelHeight="30">
    <label id="listBulletins"/><label id="listBulletins"/></node>)"));
  const Ref<Node> wheel = Layouts::ReadTemplate(file)->Copy();
  const Ref<Label> first = wheel->children()[0]->Get<Label>();
  EXPECT_EQ(-30, wheel->children()[1]->localPosition().y);
  GoNot::SendAllEvent("Somebody won", "", 3, 0, 1, +LineSource::MermaidWheel);
  // Without a source of its own this line is not for the wheel, which must pass it over and after
  // 0.4 s show the one sent to it.
  GoNot::SendAllEvent("Somebody caught", "", 3);
  drive::Run(0.2F);
  EXPECT_EQ("", first->text());
  drive::Run(0.2F);
  EXPECT_EQ("Somebody won", first->text());
  Destroy(wheel);
  drive::Frames(2);
  // No wheel is left to show this line, which must not raise an error.
  GoNot::SendAllEvent("Somebody won", "", 3, 0, 1, +LineSource::KunWheel);
  EXPECT_THAT(drive::Lines(LogKind::Error), IsEmpty());
}

// --- The lists

struct NoticeLists : PlayedWindows {
  // Passes every check, so that a test needs to change just one thing. The level range has its
  // highest first, {100, 1} for 1 to 100; a limit of type 3 shuts nobody out; the times lie an
  // hour on either side of the test's clock, 12:00.
  static Border Notice(NoticeLayout type) {
    Border notice;
    notice.type = +type;
    notice.showLevel = {100, 1};
    notice.versionLimit.type = notice.channelLimit.type = 3;
    notice.LimitTime = {"2024/03/07 11:00:00", "2024/03/07 13:00:00"};
    return notice;
  }
  static void Receive(std::vector<Border> notices) {
    // Empties the queue, so that boards left from an earlier list are not taken for this one's.
    ViewQueue::RestoreQueue();
    NetRec::Receive_CallBoardList("", Ptr<BoardRes>::New(BoardRes{std::move(notices)}));
  }
  // Received counts what is meant for this build and channel, Usable those of them that also suit
  // the level and the time.
  static std::size_t Received() { return CallBorad_QueueData::CallBoardDatas.size(); }
  static std::size_t Usable() { return CallBorad_QueueData::CanUseBoardDatas.size(); }
};

TEST_F(NoticeLists, HoldWhatIsMeantForThisPlayer) {
  const std::string version = std::to_string(BuildManagerS::GetInnerVersion());
  struct Row {
    const char* what;
    std::function<void(Border&)> change;
    std::size_t received, usable;
  };
  // A version limit is a list parted by commas, compared whole: for version 12, "x,12" fits and
  // "121" does not. A wrong version or channel drops the notice on receipt, a wrong level or time
  // only makes it unusable for now. Both ends of the time are shut out: at 12:00:00 a notice from
  // 12:00:00 has not begun and one until 12:00:00 is over.
  const Row rows[] = {{"for all", [](Border&) {}, 1, 1},
                      {"this version", [&](Border& n) { n.versionLimit = {"x," + version, 1, 0}; }, 1, 1},
                      {"another version", [&](Border& n) { n.versionLimit = {version + "1", 1, 0}; }, 0, 0},
                      {"another channel", [](Border& n) { n.channelLimit = {"x", 1, 0}; }, 0, 0},
                      {"higher level", [](Border& n) { n.showLevel.minLevel = 2; }, 1, 0},
                      {"his level", [](Border& n) { n.showLevel = {1, 1}; }, 1, 1},
                      {"begins now", [](Border& n) { n.LimitTime.StartTime = "2024/03/07 12:00:00"; }, 1, 0},
                      {"ends now", [](Border& n) { n.LimitTime.EndTime = "2024/03/07 12:00:00"; }, 1, 0},
                      {"no times", [](Border& n) { n.LimitTime = {}; }, 1, 0},
                      {"picture for the login", [](Border& n) { n.type = 11; }, 0, 0}};
  for (const Row& row : rows) {
    Border notice = Notice(NoticeLayout::Announcement);
    row.change(notice);
    Receive({notice});
    EXPECT_EQ(row.received, Received()) << row.what;
    EXPECT_EQ(row.usable, Usable()) << row.what;
  }
  EXPECT_EQ("2024/03/07 11:00:00", zq_UserInfo::UserData()->m_dateDailyLoginBgTime());
}

TEST_F(NoticeLists, BeginnersAreLeftInPeace) {
  // While the lessons are not skipped, the board waits for the third catch.
  for (const auto& [catches, isQueued] : {std::pair{2, false}, {3, true}}) {
    Play([catches](SaveData& save) {
      save.PlayData.CatchCnt = catches;
      save.PlayData.IsSkipTut = 0;
    });
    Receive({Notice(NoticeLayout::Announcement)});
    EXPECT_EQ(isQueued, ViewQueue::IsHaveQueue(QueueType::Board)) << catches;
  }
}

// The list is made anew when somebody looks at it; what waits for its turn is shown all the same.
TEST_F(NoticeLists, ComeWithTheLevel) {
  save().PlayData.CatchCnt = zq_UserInfo::UserData()->m_nCatchCnt = 9;
  Border beginners = Notice(NoticeLayout::Announcement), later = beginners;
  beginners.showLevel = {1, 1}, beginners.title = "Hello";
  later.showLevel = {100, 2}, later.title = "News";
  Receive({beginners, later});
  EXPECT_EQ(1U, Usable());
  zq_UserInfo::UserData()->m_nLevel(2);
  const auto title = [] {
    const Ref<IView> board = UI_ViewPool::Find("Viewtiny_CallBoard");
    return board ? TextOf(board->node(), "TitleLb_AllText") : "";
  };
  const Ref<ViewTiny_Set> settings = SingleView<ViewTiny_Set>::Instance();
  settings->Show();
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(settings->node()->FindDeep("m_btnAnnouncement")));
  drive::Run(1);
  EXPECT_EQ("News", title());
  ViewTiny_CallSBoard::Instance()->CloseUI();
  drive::Run(1);
  while (ViewQueue::IsQueue() && title().empty()) ViewQueue::RudiVize(), drive::Run(0.5F);
  // Hello was queued at level 1 and is still shown at 2, although the list made anew has only News
  // for that level.
  EXPECT_EQ("Hello", title());
}

TEST_F(NoticeLists, OfAllKindsCanBeOpened) {
  Border picture = Notice(NoticeLayout::Picture), text = Notice(NoticeLayout::Version);
  picture.texturename = "../Scene/Start";
  text.content = "One=Two|words=";
  for (int line = 0; line < 60; ++line) text.content += "three ";
  // The order gives the places used below: 0 is the text, 1 the picture, 2 the activity, 3 a
  // layout that does not exist.
  Receive({text, picture, Notice(NoticeLayout::Activity), Notice(static_cast<NoticeLayout>(7))});
  for (const auto& [place, button] : {std::pair{0, "btnClose"}, {1, "btnClose"}, {2, "btnCloseActivity"}}) {
    const Ref<ViewTiny_CallSBoard> board = ViewTiny_CallSBoard::Instance();
    board->Show(place);
    drive::Run(1);
    drive::Picture("notice_" + std::to_string(place));
    EXPECT_TRUE(drive::Tap(board->node()->FindDeep(button))) << place;
    drive::Run(1);
    EXPECT_FALSE(board) << place;
  }
  for (const int none : {3, 4}) {
    int ended = 0;
    // Place 3 has an unknown layout and 4 lies past the end. Show has to report the end once all
    // the same, or whoever waits for the board would wait for ever; so the callback is set before
    // Show.
    ViewTiny_CallSBoard::Instance()->m_actCloseDef = [&ended] { ++ended; };
    ViewTiny_CallSBoard::Instance()->Show(none);
    drive::Run(1);
    EXPECT_EQ(1, ended) << none;
  }
  EXPECT_TRUE(ViewTiny_CallSBoard::isBoardFinish);
}

TEST_F(NoticeLists, EventsRunBetweenTheirTimes) {
  using com::qx::networking::Activity;
  const auto activities = Ptr<com::qx::networking::ActivityRes>::New();
  // The end is shut out here too: at 12:00:00 the first event is over and the second has a second
  // left, so one stays.
  for (const char* end : {"2024/03/07 12:00:00", "2024/03/07 12:00:01"}) {
    Activity event;
    event.nextFunction = +CallBoardCSProtocal::MGoldDouble;
    event.status = 3;
    event.startTime = "2024/03/07 11:00:00";
    event.endTime = end;
    activities->activitys.push_back(event);
  }
  NetRec::Refresh_ActivityList("", activities, NetRec::AtStart);
  EXPECT_EQ(1U, Commondata_Act::NewActivityData.size());
  EXPECT_TRUE(ViewTiny_DoubleGolds::IsGoldDouble());
  // Reads the status that came with the event and puts 1 back, as it is static and would reach the
  // next test.
  EXPECT_EQ(3, std::exchange(ViewTiny_DoubleGolds::Status, 1));
}

// --- Pictures from outside

TEST(BoardPictures, StayInTheirFolder) {
  const std::string file = Files::NewTemporaryFolder() + "/Url.xml";
  Files::Write(file, std::string(R"(<node component="URL" PICTURE_IP="pictures.example" picturePassword="secret"/>)"));
  const Ref<Node> url = Layouts::ReadTemplate(file)->Copy();
  const Ref<HttpBor> board = Node::New("board")->Add<HttpBor>();
  ZipWriter archive;
  const Bytes picture = Texture::New(2, 2)->ToPng();
  // Of the three only sale.png belongs in the folder; the others name places above it and at the
  // root, and must leave no file there.
  for (const char* name : {"sale.png", "../outside.png", "/tmp/outside.png"}) archive.Add(name, picture);
  drive::AnswerWeb([&](const drive::WebCall& call) -> std::optional<HttpAnswer> {
    EXPECT_EQ("https://pictures.example:2227/downloadimage", call.address);
    return HttpAnswer{.error = "", .status = 200, .bytes = archive.Pack()};
  });
  NetRec::b_ShouldDLImg = true;
  int gone = 0;
  Ptr<Texture> loaded;
  board->DownLoadImage([&gone] { ++gone; });
  // Called at once, before a frame has passed: the callback does not wait for the download.
  EXPECT_EQ(1, gone);
  board->start(board->EnumerLoadImage("sale.png", [&loaded](const Ptr<Texture>& texture) { loaded = texture; }));
  drive::Frames(10);
  EXPECT_TRUE(loaded);
  EXPECT_TRUE(HttpBor::FiniDL);
  EXPECT_FALSE(Files::Exists(Resources::dataFolder() + "/outside.png") || Files::Exists("/tmp/outside.png"));
  // The answer refers to archive, which ends with this test, so it must not stay behind.
  drive::AnswerWeb({});
}

}  // namespace
}  // namespace game
