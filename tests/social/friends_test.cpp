// Friends, from the tap to what the server keeps.
//   PICTURES=/tmp/pictures ./test Friends     saves what the window looks like
#include "social/FriendList.h"

#include "core/timers/NewDate.h"
#include "data/zq_GameData.h"
#include "engine/device.h"
#include "engine/widgets.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/QuickRound.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/session/NetLogin.h"
#include "net/session/RegistOl.h"
#include "server/played.h"
#include "social/friends/ViewTiny_Friends.h"
#include "ui/button/ClickDad.h"
#include "ui/language.h"

namespace game {
namespace {

using ::testing::IsEmpty;
using ::testing::SizeIs;

// Drives the friends' window by its buttons and compares what the rows show, what FriendList holds
// and what the server has saved. The fixtures differ in how much is real: here a server in the
// same process answers, FriendLists gets its replies written out by hand, and the fixtures at the
// end start the whole game. Play() must have set the player up before Open() fetches the lists and
// shows the window. Waiting for gifts or for midnight is done by moving the server's clock in
// Pass().
class Friends : public PlayedWindows {
 protected:
  explicit Friends(Language language = Language::Lan_Chinese) {
    Speak(language);
    Play([](SaveData& save) { save.Base.Level = 8; });
  }
  // Of stand-ins, and the lists have come.
  void Befriend(int count) {
    Play([&](SaveData& save) {
      save.Base.Level = 8;
      for (int uid = 10001; uid < 10001 + count; ++uid) {
        // Friends are numbered from 10001 upwards. The number is both the key, as text, and part
        // of the value, and the two must agree.
        save.FriendShip.Set(std::to_string(uid), Ptr<FriendShip>::New(FriendShip{uid, "2024-03-01 12:00:00", 1}));
      }
    });
    Open();
  }
  static void Open() {
    // Asks for the lists first and gives the reply half a second, so that the window opens on
    // filled lists.
    FriendList::GetFriendsInfo();
    drive::Run(0.5F);
    SingleView<ViewTiny_Friends>::Instance()->Show();
    drive::Run(1);
  }
  static void Press(std::string_view button) { PlayedWindows::Press<ViewTiny_Friends>(button); }
  static Ref<Node> Part(std::string_view name) {
    return SingleView<ViewTiny_Friends>::Living()->node()->FindDeep(name);
  }
  static std::size_t Rows(std::string_view grid) { return Part(grid)->childCount(); }
  static int Energy() { return zq_UserInfo::UserData()->m_nEnergy(); }
  // The first button of this name in the first row.
  static void PressRow(std::string_view grid, std::string_view button = "m_btn") {
    // Needs at least one row, as the first child is used unchecked.
    Click(Part(grid)->Child(0)->FindDeep(button)->Get<ClickDad>());
    drive::Run(0.6F);
  }
  void Pass(TimeSpan time) {
    // Moves the server's clock, then has NewDate look at it at once, so that a new day is noticed
    // before the frames run. Those frames also let replies and pushes come in.
    ToolTime::SerTimeNewest = ToolTime::SerTimeNewest + time;
    NewDate::Watch();
    drive::Run(0.6F);
  }
};

struct FriendsIn : Friends, ::testing::WithParamInterface<Language> {
  FriendsIn() : Friends(GetParam()) {}
  // Cuts the four letters "Lan_" off the enum's name, which gives pictures such as "Chinese
  // search".
  static void Picture(const std::string& name) { drive::Picture(EnumName(GetParam()).substr(4) + " " + name); }
};

TEST_P(FriendsIn, TwoWantToKnowHimAndSendEnergyBack) {
  Open();
  Picture("recommended");
  Press("m_btnSearchTab");
  Picture("search");
  Press("m_btnWaitAgree");
  Picture("requests");
  // Two requests wait for a player of this level from the start. One is agreed to from its row and
  // the other by the button for all, so both ways are tried.
  EXPECT_EQ(2U, Rows("m_gridWaitAgree"));
  PressRow("m_gridWaitAgree");
  EXPECT_EQ(1U, Rows("m_gridWaitAgree"));
  Press("m_btnAgreeAll");
  EXPECT_THAT(save().FriendShip, SizeIs(2));
  EXPECT_THAT(save().FriendWait, IsEmpty());
  Press("m_btnFriend");
  Picture("friends");
  PressRow("m_gridFriend");
  // One friend already has his energy from the row above, so this covers the one who is left.
  Press("m_btnSendEnergyAll");
  Picture("sent");
  // Friends give back within a minute, and the tab shines to tell of it.
  Pass(TimeSpan::FromSeconds(60));
  EXPECT_TRUE(Part("m_btnReceive")->Get<ClickDad>()->IsShin());
  Press("m_btnReceive");
  Picture("gifts");
  const int before = Energy();
  PressRow("m_gridEnergy");
  // Each gift is worth 3. The first is taken from its row and the second by the button for all,
  // which makes 6 over the energy before.
  EXPECT_EQ(before + 3, Energy());
  Press("m_btnRevEnergyP");
  EXPECT_EQ(before + 6, Energy());
  // The client's own count must agree with what the server has saved.
  EXPECT_EQ(save().Base.Energy, Energy());
  Picture("no gifts");
  EXPECT_EQ(0U, Rows("m_gridEnergy"));
  EXPECT_THAT(drive::Lines(LogKind::Error), IsEmpty());
}

// The empty first argument leaves the suite without a prefix. The names made here are the bare
// language, since a test's name may hold only letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(, FriendsIn, ::testing::Values(Language::Lan_Chinese, Language::Lan_English),
                         [](const auto& info) { return EnumName(info.param).substr(4); });

TEST_F(Friends, CanBeSentEnergyAgainAfterMidnight) {
  Befriend(12);
  drive::Picture("twelve friends");
  Press("m_btnSendEnergyAll");
  // Twelve friends, but only ten gifts a day: two friends go without, and the button is switched
  // off.
  EXPECT_EQ(10, FriendList::GiftsSent());
  EXPECT_FALSE(Part("m_btnSendEnergyAll")->Get<ClickDad>()->isEnabled());
  // Carries the clock over midnight into 8 March 2024, the key under which the second ten gifts
  // are then saved.
  Pass(TimeSpan::FromSeconds(12 * 3600));
  EXPECT_EQ(0, FriendList::GiftsSent());
  Press("m_btnSendEnergyAll");
  EXPECT_THAT(save().EnergySend.at("20240308"), SizeIs(10));
}

TEST_F(Friends, GiveBackOnceForEachDay) {
  Befriend(1);
  // Stops just short of midnight, so the first gift belongs to the old day and the one sent 40 s
  // later to the new one.
  Pass(TimeSpan::FromSeconds(12 * 3600 - 30));
  Press("m_btnSendEnergyAll");
  Pass(TimeSpan::FromSeconds(40));  // past midnight, and the friend hasn't given back yet
  Press("m_btnSendEnergyAll");
  Pass(TimeSpan::FromSeconds(60));
  Press("m_btnReceive");
  const int before = Energy();
  Press("m_btnRevEnergyP");
  // Two gifts of 3, one for each day. Had the second day's gift replaced the first before it was
  // answered, only 3 would come.
  EXPECT_EQ(before + 6, Energy());
}

TEST_F(Friends, OnlyThoseWhoAreTickedAreDeleted) {
  Befriend(5);
  Press("m_btnDelete");
  PressRow("m_gridDelete", "m_btnCheckBox");
  const int gone = FriendList::ListDeleteFriend.at(0)->UID, other = FriendList::ListFriendsInfo.at(2)->UID;
  // Ticks the third friend straight in the list. The first was ticked by a tap on his row.
  FriendList::ListDeleteFriend.push_back(FriendList::ListFriendsInfo.at(2));
  drive::Picture("delete");
  // The first one ends it himself meanwhile.
  server::Request request(peer().realm, peer().player, ToolTime::SerTimeNewest);
  FriendInfo one;
  one.UID = gone;
  // The server forgets the friend before the push tells the client, so that both sides agree when
  // the deletion is asked for.
  save().FriendShip.erase(std::to_string(gone));
  request.Push("PushFriendDelete", ToJson(one));
  drive::Run(0.5F);
  // The friend who left is gone from both numbers: two of five were ticked, now one of four.
  EXPECT_EQ("1/4", Text<ViewTiny_Friends>("m_lblSelDel"));
  Press("m_btnDelSure");
  // Of five friends one left by himself and one was deleted, which leaves three.
  EXPECT_THAT(save().FriendShip, SizeIs(3));
  EXPECT_FALSE(save().FriendShip.contains(std::to_string(other)));
  EXPECT_EQ(3U, Rows("m_gridDelete"));
  EXPECT_EQ("0/3", Text<ViewTiny_Friends>("m_lblSelDel"));
}

TEST_F(Friends, NothingIsLostOrCountsTwiceOnACutLine) {
  Open();
  // From here on messages get lost between client and server, so requests have to be repeated.
  peer().losesOneIn = 1;
  const auto press = [](const char* button) {
    Press(button);
    // Leaves time for a lost message to be sent again. By then the lock over the screen must be
    // gone, or the player could press nothing more.
    drive::Run(40);
    EXPECT_FALSE(View_Masks::IsLock()) << button;
  };
  press("m_btnWaitAgree");
  press("m_btnAgreeAll");
  EXPECT_THAT(FriendList::ListFriendsInfo, SizeIs(2));
  press("m_btnFriend");
  press("m_btnSendEnergyAll");
  // One gift for each of the two friends: a request that arrives a second time must not count
  // again.
  EXPECT_EQ(2, FriendList::GiftsSent());
  Pass(TimeSpan::FromSeconds(60));
  press("m_btnReceive");
  const int before = Energy();
  // Pressed without the 40 s that the helper above waits, so that the window closes while the
  // answer is still out.
  Press("m_btnRevEnergyP");
  SingleView<ViewTiny_Friends>::Living()->Close();  // the answer comes without the window
  drive::Run(40);
  // Exactly two gifts of 3: less would mean one was lost, more that a repeated request was paid
  // twice.
  EXPECT_EQ(before + 6, Energy());
  EXPECT_EQ(save().Base.Energy, Energy());
}

TEST_F(Friends, AreFoundByTheirNumber) {
  // The player himself has 10101, so Ann gets the next number, 10102, which is searched for below.
  server::Player& ann = peer().players.Add();
  ann.Data.SettingInfo = Ptr<SettingInfo>::New();
  ann.Data.SettingInfo->Name = "Ann";
  Befriend(1);
  Press("m_btnApply");
  const Ref<InputField> input = Part("m_input")->Get<InputField>();
  // Empties the record of requests, so that the check after the loop sees only what the searches
  // sent.
  server->Taken();
  // The others are no number, too large for an int, or just below the first friend's number. All
  // six are turned down by the client, without a request.
  for (const char* id : {"", "10000", "99999999999", "fish", "10001", "10101"}) {  // the last two: a friend, himself
    input->value(id);
    Press("m_btnSearch");
  }
  EXPECT_THAT(server->Taken(), IsEmpty());
  input->value("10102");
  Press("m_btnSearch");
  EXPECT_TRUE(ann.Data.FriendWait.contains("10101"));
  EXPECT_THAT(FriendList::ListApplyInfo, SizeIs(1));
  // One who has asked already agrees, and asks no more.
  const int asking = FriendList::ListWaitAgreeInfo.at(0)->UID;
  input->value(std::to_string(asking));
  Press("m_btnSearch");
  Pass(TimeSpan::FromSeconds(20));
  // The search made a friend of the one who had asked: one friend and one more are two, and of the
  // two requests one is left.
  EXPECT_THAT(FriendList::ListFriendsInfo, SizeIs(2));
  EXPECT_THAT(FriendList::ListWaitAgreeInfo, SizeIs(1));
  Press("m_btnCopy");
  EXPECT_EQ("10101", Device::clipboard());
}

// --- What the lists make of a reply

class FriendLists : public PlayerWindows {
 protected:
  // Plays one round by hand: asks for the lists, checks that a single request went out although
  // two were made, then sends the given answer. Taken() also clears the record, so the next Load()
  // counts from nothing.
  void Load(const std::string& answer) {
    FriendList::GetFriendsBaseInfo();
    FriendList::GetFriendsBaseInfo();  // one at a time is enough
    drive::Run(0.2F);
    EXPECT_THAT(server->Taken(), SizeIs(1));
    server->Answer<proto::ResGetFriendInfo2>(+StateUnit::OK, answer);
    drive::Run(0.2F);
  }
};

TEST_F(FriendLists, TellMissingOnesFromEmptyOnes) {
  const auto gift = [](int uid) { return Ptr<FriendEnergy>::New(FriendEnergy{uid, 1, 0, "", "2030-01-01 00:00:00"}); };
  // Gifts known before the reply comes. 7 is among the friends in it and 70 is named under Energy,
  // but 71 appears nowhere and so isn't shown.
  zq_UserInfo::UserData()->ListEnergyRecv = {gift(7), gift(70), gift(71)};
  Load(R"({"State":1,"Friend":[{"UID":7,"IsRead":1},{"UID":9},{"UID":3,"IsRead":1}],"Wait":[{"UID":8}],)"
       R"("Energy":[{"UID":70,"Name":"Former"}]})");
  const auto uids = [](const FriendList::Infos& list) {
    std::vector<int> result;
    for (const Ptr<FriendInfo>& one : list) result.push_back(one->UID);
    return result;
  };
  // Only 9 lacks IsRead, which makes it the new one and moves it ahead of the friends already
  // seen.
  EXPECT_THAT(uids(FriendList::ListFriendsInfo), ::testing::ElementsAre(9, 3, 7)) << "the new one first";
  EXPECT_THAT(uids(FriendList::ListFriendsEnergy), ::testing::ElementsAre(7, 70)) << "nobody knows the third";
  Load(R"({"State":1,"Energy":[{"UID":70}]})");
  // Without Friend in the reply the list is emptied. Gift 70 now comes without a name and 7 is no
  // friend any more, so no gift can be shown either.
  EXPECT_TRUE(FriendList::ListFriendsInfo.empty() && FriendList::ListFriendsEnergy.empty());
  Load(R"({"State":-991})");
  EXPECT_TRUE(FriendList::IsMaintain);
  // Neither of the last two replies had a Wait, yet 8 from the first one still stands: a missing
  // Wait leaves its list alone, while a missing Friend empties the other.
  EXPECT_THAT(uids(FriendList::ListWaitAgreeInfo), ::testing::ElementsAre(8));
}

// --- With the real start and the real server

struct FriendsOfOneWhoPlays : QuickRound {};

TEST_F(FriendsOfOneWhoPlays, ComeWithLevelEightAtTheWater) {
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  // Level 7 with experience so near the next level that the one fish landed below is enough to
  // reach it.
  const std::string save =
      R"({"Base":{"Exp":1789,"Level":7},"PlayData":{"CastingCnt":60,"CatchCnt":50,"IsSkipTut":1}})";
  Files::Write(file, Bytes(save.begin(), save.end()));
  server::Order(server, "player " + file);
  ASSERT_TRUE(Enter());
  const Ref<ViewInner_InGame> panel = ViewInner_InGame::Instance;
  EXPECT_FALSE(panel->btn_Frind->IsShin());
  ASSERT_TRUE(Land("Fish_01_01_01"));  // no rare one: that would bring a lesson
  // Puts the photo away, sells the fish, and goes on past what the new level brings.
  constexpr Vec2 taps[] = {{0, -492}, {-150, -450}, {0, -370}};
  // Taps the three places in turn, one a second, until the button shines and no window is left on
  // the stack. The limit of 90 makes a stuck window fail the checks below instead of running on
  // for ever.
  for (std::size_t i = 0; i < 90 && !(panel->btn_Frind->IsShin() && IView_Tiny::StackUI().empty()); ++i) {
    drive::Run(1);
    drive::Tap(taps[i % 3]);
  }
  drive::Run(2);
  EXPECT_EQ(8, zq_UserInfo::UserData()->m_nLevel());
  EXPECT_TRUE(panel->btn_Frind->IsShin());
  EXPECT_THAT(FriendList::ListWaitAgreeInfo, SizeIs(2));
  drive::Picture("at the water");
  // A quest's reward may come up meanwhile.
  const auto visit = [&panel] {
    drive::Run(1);
    if (!IView_Tiny::StackUI().empty()) drive::Back();
    // The button can be reached only while the row of functions is open. Otherwise this round
    // opens it and returns false, and Until() calls again.
    if (panel->eFunctionType == FunctionType::Open) return drive::Tap(panel->btn_Frind);
    drive::Tap(panel->m_btnShowFunctionList);
    drive::Run(1);
    drive::Picture("functions");
    return false;
  };
  EXPECT_TRUE(drive::Until(visit));
  drive::Run(1.5F);
  EXPECT_TRUE(SingleView<ViewTiny_Friends>::IsLifeOn(true));
  drive::Picture("friends at the water");
}

struct FriendsOnOneServer : StartedGame {
  // Sends what another player's game would: the request's code with one number, which in these
  // tests is a UID. The reply is dereferenced unchecked, so it must be readable.
  static ResponseM Ask(server::PlainClient& client, const RequestRow& request, int number) {
    RequestM asked;
    asked.Code = +request.code;
    asked.I = number;
    return *FromJson<ResponseM>(ReplyText::Unwrap(client.Ask(request, ToJson(asked))));
  }
};

TEST_F(FriendsOnOneServer, GiveBackWhileThePlayerIsAway) {
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  const std::string save = R"({"Base":{"Exp":2000,"Level":8},"PlayData":{"CastingCnt":60,"CatchCnt":50,"IsSkipTut":1},
      "FriendShip":{"10003":{"UID":10003,"FriendTime":"2024-03-01 12:00:00","IsRead":1}}})";
  Files::Write(file, Bytes(save.begin(), save.end()));
  server::Order(server, "player " + file);
  drive::Frames();  // by the test's clock
  server::Order(server, "clock 2024-04-10 12:00:00");
  {
    // Logs in with this game's own IMEI and is therefore the same player. He sends energy to 10003
    // and is gone at the end of the block, before the game itself starts.
    server::PlainClient before(server.port());
    ReqAccount account;
    account.RegInfo = Ptr<RegInfo>::New();
    account.RegInfo->IMEI = RegistOl::UNIQUE_ID();
    before.LogIn(account);
    Ask(before, requests::ReqFriendEnergy, 10003);
  }
  // Two minutes later, with nobody logged in meanwhile, the friend must have given back: the gift
  // is there when the game starts.
  server::Order(server, "clock 2024-04-10 12:02:00");
  ASSERT_TRUE(Start());
  drive::Run(3);
  EXPECT_THAT(FriendList::ListFriendsEnergy, SizeIs(1));
}

// By the back key, which passes the cross.
TEST_F(FriendsOnOneServer, NothingShinesOnceHeHasLooked) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/collector.json");
  ASSERT_TRUE(Start());
  const Ref<ClickDad> friends = Node::FindActive("Menu")->FindDeep("m_btnFriend")->Get<ClickDad>();
  // Has to shine first, or the check at the end would prove nothing.
  ASSERT_TRUE(drive::Until([friends] { return friends->IsShin(); }));
  EXPECT_TRUE(drive::Tap(friends));
  drive::Run(1.5F);
  EXPECT_TRUE(drive::Tap(SingleView<ViewTiny_Friends>::Living()->node()->FindDeep("m_btnWaitAgree")));
  drive::Run(1);
  drive::Back();
  drive::Run(1);
  EXPECT_FALSE(friends->IsShin());
}

TEST_F(FriendsOnOneServer, SeeAtOnceWhatTheOtherDoes) {
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  const std::string save =
      R"({"Base":{"Exp":2000,"Level":8},"PlayData":{"CastingCnt":60,"CatchCnt":50,"IsSkipTut":1}})";
  Files::Write(file, Bytes(save.begin(), save.end()));
  server::Order(server, "player " + file);
  drive::ScreenSize(540, 1200);
  ASSERT_TRUE(Start());
  drive::Run(3);
  const int self = zq_UserInfo::UserData()->m_iUID;
  server::PlainClient ann(server.port());
  const int other = ann.LogIn().UID;
  Ask(ann, requests::ReqSearchFriend, self);
  // Two requests wait from the start, and Ann's makes three. It must show up without the player
  // asking for the lists.
  EXPECT_TRUE(drive::Until([] { return FriendList::ListWaitAgreeInfo.size() == 3; }));
  EXPECT_TRUE(Node::FindActive("Menu")->FindDeep("m_btnFriend")->Get<ClickDad>()->IsShin());
  drive::Picture("harbour");
  drive::Tap(Node::FindActive("Menu")->FindDeep("m_btnFriend"));
  drive::Run(1.5F);
  drive::Picture("in the harbour");
  FriendList::Agree(other, {});
  // Ann is connected as well, so she is told at once. Each answer is read before the next action,
  // which keeps the two pushes apart.
  EXPECT_THAT(*ann.Receive("ResCommon"), ::testing::HasSubstr("PushFriendAgree"));
  FriendList::GiveEnergy(other, {});
  EXPECT_THAT(*ann.Receive("ResCommon"), ::testing::HasSubstr("PushFriendEnergy"));
  // Hers comes while the line is down.
  server::Order(server, "once close ReqRead");
  // The order above closes the line at the next ReqRead, and this call sends one. Ann's gift goes
  // out only after the client has noticed, so no push can reach it; the gift has to come with the
  // lists after the new login.
  FriendList::Read(ReadNtype::AddFriendSuc);
  ASSERT_TRUE(drive::Until([] { return !NetLogin::Instance->IsKnown(); }));
  Ask(ann, requests::ReqFriendEnergy, self);
  EXPECT_TRUE(drive::Until([] { return FriendList::ListFriendsEnergy.size() == 1; }));
  // Pushes with no content, an empty object, a UID that is no friend, and something that isn't
  // JSON. Ann must still be the one friend afterwards.
  for (const char* push :
       {"PushFriendEnergy", "PushFriendWait {}", R"(PushFriendDelete {"UID":5})", "PushFriendAgree x"}) {
    server::Order(server, "push " + std::string(push));
  }
  drive::Run(1);
  EXPECT_THAT(FriendList::ListFriendsInfo, SizeIs(1));
}

}  // namespace
}  // namespace game
