// The mailbox as a player meets it, from the game's start on and with a server in this process.
#include <gmock/gmock.h>

#include "core/ToolTime.h"
#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/house/UI_House.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/session/NetLogin.h"
#include "net/session/RegistOl.h"
#include "player/save/ProfileSave.h"
#include "social/mail/ViewTiny_Mail.h"
#include "social/mail/ViewTiny_MailContent.h"
#include "social/mail/ViewTiny_MailItem.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {
namespace {

// Runs the whole game against a server that takes its orders as lines of text, such as "player",
// "silent", "answer" and "clock". The tests tap what a player would tap and then wait with
// drive::Until, because replies take their time.
struct Post : FishingScene {
  // Must come before Start(), so that the login finds this player. The order takes a path, so the
  // save goes into a file in a folder of its own.
  void BeginWith(const std::string& save) {
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, Bytes(save.begin(), save.end()));
    server::Order(server, "player " + file);
  }
  // True if the window lives and the tap has reached the button. This is noted before the pause,
  // during which the window may close; the second passes in either case.
  template <class Window>
  static bool Tap(const char* button) {
    const Ref<Window> window = SingleView<Window>::Living();
    const bool hasMet = window && drive::Tap(window->node()->FindDeep(button));
    drive::Run(1);
    return hasMet;
  }
  // Opens the first letter.
  static void Read() {
    // FindDeep gives the first button of that name, which is the one in the top row.
    EXPECT_TRUE(Tap<ViewTiny_Mail>("m_btnInfo"));
    EXPECT_TRUE(drive::Until([] { return SingleView<ViewTiny_MailContent>::IsLifeOn(true); }));
    drive::Run(0.6F);
  }
  static void Take() {
    const int gold = zq_UserInfo::UserData()->m_nGold();
    EXPECT_TRUE(Tap<ViewTiny_MailContent>("m_btnBottom"));
    drive::Picture("post_taken");
    EXPECT_TRUE(drive::Until([] { return !SingleView<ViewTiny_MailContent>::IsLifeOn(true); }));
    // Not every letter brings gold: the second one holds bait, so the sum may stay the same but
    // must not shrink.
    EXPECT_LE(gold, zq_UserInfo::UserData()->m_nGold());
    drive::Run(3);
    // The waiting mask blocks all taps, so one left behind would stop the game.
    EXPECT_FALSE(View_Masks::IsLock());
  }
};

// At this level two letters wait: one with 500 gold, which stands on top, and one with ten baits.
// The tests below count on both.
constexpr const char* kLevelSix =
    R"({"Base":{"Exp":750,"Level":6},"PlayData":{"CastingCnt":9,"CatchCnt":9,"IsSkipTut":1,"MaxPlaceIdx":1}})";

TEST_F(Post, WaitsInTheHarbourAndAtTheWater) {
  BeginWith(kLevelSix);
  ASSERT_TRUE(Start());
  drive::Run(3);
  const Ref<Node> button = UI_HouseMenu::Instance->node()->FindDeep("m_btnMailBox");
  // The mark is there before the mailbox has ever been opened, so the letters must have come with
  // the start.
  EXPECT_TRUE(button->Find("new")->active());
  EXPECT_TRUE(drive::Tap(button));
  drive::Run(1);
  drive::Picture("post_harbour");
  // A narrow and a wide screen, for the pictures. The size is set back afterwards, before the taps
  // go on.
  for (const int width : {400, 700}) {  // pixels
    drive::ScreenSize(width, 900);
    drive::Picture("post_harbour_" + std::to_string(width));
  }
  drive::ScreenSize(640, 1136);
  const int gold = zq_UserInfo::UserData()->m_nGold();
  Read();
  // One answer is dropped, then the server speaks again. The game has to ask a second time, and
  // the gold may grow by 500 but not by 1000.
  server::Order(server, "once silent ReqReceiveMailItem");  // the answer gets lost, the gift doesn't
  Take();
  EXPECT_EQ(gold + 500, zq_UserInfo::UserData()->m_nGold());
  drive::Back();
  drive::Run(1);
  EXPECT_TRUE(button->Find("new")->active()) << "the other one";

  ZqUtil::GoFishing(1, false, true, "");
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  drive::Run(1);
  ViewInner_InGame& panel = *ViewInner_InGame::Instance;
  // At the water the mailbox button is in a list that has to be unfolded first.
  drive::Tap(panel.m_btnShowFunctionList);
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(panel.m_btnMailBox));
  drive::Run(1);
  drive::Picture("post_water");
  // The emptied letter has moved below the unread one, so the top row is now the letter with the
  // bait.
  Read();
  drive::Picture("post_water_letter");
  Take();
  EXPECT_EQ(10, zq_UserInfo::Instance().GetStoredProp("Bait_0006_01")->Count);
  EXPECT_TRUE(Tap<ViewTiny_Mail>("m_btnDelete"));
  drive::Run(1);
  drive::Picture("post_deleted");
  drive::Back();
  drive::Run(1);
  EXPECT_TRUE(IsReady());
  EXPECT_FALSE(View_Masks::IsLock());
  // Both letters are read, so the button at the water has nothing left to announce.
  EXPECT_FALSE(panel.m_btnMailBox->node()->FindDeep("m_sprTips")->active());
  // Covers the whole way since the start, also the answer that was lost.
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(Post, FitsALowScreen) {
  drive::ScreenSize(640, 960);
  BeginWith(kLevelSix);
  ASSERT_TRUE(Start());
  OpenWindows::Visit("ViewTiny_Mail");
  drive::Run(1);
  for (const Ref<Sprite>& part : SingleView<ViewTiny_Mail>::Living()->node()->AllBelow<Sprite>()) {
    if (part->sprite != "title") continue;
    // From the middle of the picture up by half its height gives its upper edge. Heights count
    // from the screen's middle, so with 960 the edge may lie at 480 at most.
    const Vec3 top = part->node()->ToWorld({0, part->size().y / 2, 0});
    EXPECT_LE(top.y, Screen::height() / 2);
  }
}

// The second answer gets lost too: what the game didn't hear of it is told anew, and the mailbox follows.
TEST_F(Post, KnowsWhatWasTakenThoughNoAnswerCame) {
  BeginWith(kLevelSix);
  ASSERT_TRUE(Start());
  drive::Run(3);
  OpenWindows::Visit("ViewTiny_Mail");
  drive::Run(1);
  Read();
  const int gold = zq_UserInfo::UserData()->m_nGold();
  // Keeps the row's name and not the row, because the letter may change its place once it is read
  // or emptied.
  const auto hasGift = [id = SingleView<ViewTiny_Mail>::Living()->node()->FindDeep("m_Grid")->Child(0)->name()] {
    return SingleView<ViewTiny_Mail>::Living()->node()->FindDeep(id)->FindDeep("m_annex")->active();
  };
  EXPECT_TRUE(hasGift());
  // Without "once" the server stays silent to each further request of this kind, so the gold below
  // can't come from a reply.
  server::Order(server, "silent ReqReceiveMailItem");
  EXPECT_TRUE(Tap<ViewTiny_MailContent>("m_btnBottom"));
  // First the gold arrives, then the gift's mark leaves the row, and both have to happen without
  // the player doing anything.
  EXPECT_TRUE(drive::Until([&] { return zq_UserInfo::UserData()->m_nGold() == gold + 500; }));
  EXPECT_TRUE(drive::Until([&] { return !hasGift(); }));
  EXPECT_FALSE(View_Masks::IsLock());
  drive::Picture("post_told_anew");
  // No answer came to close the letter, so it is still open. With the gift gone, the button does
  // no more than close it.
  EXPECT_TRUE(Tap<ViewTiny_MailContent>("m_btnBottom")) << "nothing is left to take";
  EXPECT_FALSE(SingleView<ViewTiny_MailContent>::IsLifeOn(true));
}

TEST_F(Post, CarriesWhatThePlayerAndTheMakersWrite) {
  ASSERT_TRUE(Start());
  OpenWindows::Visit("ViewTiny_FeedBackItem");
  drive::Run(1);
  // The feedback window and the letter name their fields alike. FindActive takes the one on the
  // screen, so just one of them may be open.
  const auto write = [](const char* field, const char* text) {
    Node::FindActive(field)->Get<InputField>()->value(text);
  };
  write("m_reqFeedBackText", "Where is my boat?");
  drive::Tap(Node::FindActive("m_btnrefer"));
  ASSERT_TRUE(drive::Until([] { return !UI_ViewPool::IsLifeOn("ViewTiny_FeedBackItem", true); }));
  const std::string uid = std::to_string(GoUtilS::UID());
  // Counts the letters before the order and waits until there are more, so the code after it can
  // rely on the new one.
  const auto answer = [&](const char* text) {
    const std::size_t before = zq_GameData::m_dicMailData.size();
    server::Order(server, "answer " + uid + " " + text);
    EXPECT_TRUE(drive::Until([&] { return zq_GameData::m_dicMailData.size() > before; }));
  };
  answer("In the harbour.");
  // An answer that the server can't deliver comes back as an exception, not as silence.
  EXPECT_THROW(server::Order(server, "answer 5 Hello"), std::runtime_error);
  OpenWindows::Visit("ViewTiny_Mail");
  drive::Run(1);
  Read();
  EXPECT_TRUE(Tap<ViewTiny_MailContent>("m_btnBottom"));  // without a word
  // An empty reply isn't sent, and the letter stays open for writing.
  EXPECT_TRUE(SingleView<ViewTiny_MailContent>::IsLifeOn(true));
  write("m_reqFeedBackText", "Thank you!");
  EXPECT_TRUE(Tap<ViewTiny_MailContent>("m_btnBottom"));
  ASSERT_TRUE(drive::Until([] { return !SingleView<ViewTiny_MailContent>::IsLifeOn(true); }));
  // Sent while the mailbox is open, to see that it adds the row by itself.
  answer("You are welcome.");
  drive::Run(0.1F);
  EXPECT_EQ(zq_GameData::m_dicMailData.size(),
            SingleView<ViewTiny_Mail>::Living()->node()->AllBelow<ViewTiny_MailItem>().size())
      << "it comes into the open mailbox";
  const std::string newest = zq_GameData::m_dicMailData.keys().back();
  // The new letter carries the talk so far. The first exclamation mark is the player's own, and
  // the second begins the separator "!---------!".
  EXPECT_THAT(zq_GameData::m_dicMailData.at(newest)->Content, ::testing::HasSubstr("Thank you!!---------!"));
}

// The parameter chooses how the welcome is left: true for the back key, false for the reward
// button.
struct Return : Post, ::testing::WithParamInterface<bool> {};

TEST_P(Return, IsWelcomedOnceAndTheHarbourIsThere) {
  BeginWith(kLevelSix);
  drive::Frames();  // by the test's clock
  // A bare login under the game's own device number makes the server remember a visit before the
  // clock jumps. With another number it would remember somebody else, and the game would arrive as
  // a new player.
  ReqAccount before;
  before.RegInfo = Ptr<RegInfo>::New();
  before.RegInfo->IMEI = RegistOl::UNIQUE_ID();
  server::PlainClient(server.port()).LogIn(before);
  // Must stand between the two logins, because the time from one to the other is what makes the
  // player a returning one.
  server::Order(server, "clock 2024-04-10 12:00:00");
  ASSERT_TRUE(Arrive());
  const auto isOpen = [] { return UI_ViewPool::IsLifeOn("ViewTiny_MakeUpFor", true); };
  ASSERT_TRUE(drive::Until(isOpen));
  drive::Run(1);
  drive::Picture("post_return");
  // Both ways have to lead to the same end: the window is gone, the harbour can be used and the
  // letter is there.
  if (GetParam()) {
    drive::Back();
  } else {
    EXPECT_TRUE(drive::Tap(Node::FindActive("m_btnReward")));
  }
  drive::Run(4);
  EXPECT_FALSE(isOpen());
  EXPECT_TRUE(ViewInner_CommTops::IsInMain() && !View_Masks::IsLock());
  // The house has to be fully visible again, not still faded out behind the welcome.
  EXPECT_EQ(1, UISceneManager::IViewScene()->Below<UI_House>()->GetPanel()->alpha());
  const std::string newest = zq_GameData::m_dicMailData.keys().back();
  EXPECT_EQ("_Letter_Return", zq_GameData::m_dicMailData.at(newest)->Title);
  // A tap that gets through proves that nothing invisible covers the harbour.
  EXPECT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnMailBox")));
}

INSTANTIATE_TEST_SUITE_P(ByBackKey, Return, ::testing::Bool());

}  // namespace
}  // namespace game
