// The chat, from the harbour's button to the server and back.
//   PICTURES=/tmp/pictures ./test Chat     saves what it looks like
#include "core/ToolTime.h"
#include "engine/json.h"
#include "engine/letters.h"
#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/CommonRes.h"
#include "net/session/Netres.h"
#include "net/transport/records/SocialRecords.h"
#include "server/Answers.h"
#include "server/SmallTalk.h"
#include "server/played.h"
#include "social/StandIns.h"
#include "social/chat/ChatEmoji.h"
#include "social/chat/ViewTiny_ChatSystem.h"
#include "social/chat/chatRows.h"
#include "social/records.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::EndsWith;
using testing::IsEmpty;

// A window, its parts by name, and lines as the server pushes them.
struct ChatWindow {
  // Looks the window up at each call instead of keeping it, so that the helpers still work after a
  // test has killed one window and shown another.
  static Ref<ViewTiny_ChatSystem> It() { return SingleView<ViewTiny_ChatSystem>::Living(); }
  static Ref<Node> Part(std::string_view name) { return It()->node()->FindDeep(name); }
  static void Tap(std::string_view part) { EXPECT_TRUE(drive::Tap(Part(part))) << part; }
  // Hands the line straight to the client's receiver, past any server. The line is JSON packed as
  // a string into an outer JSON that names its handler, hence the two calls of ToJson.
  static void Say(int uid, const std::string& word, int avatar = 3, const std::string& name = "Marina") {
    const zq_ChatPushData line{uid, avatar, name, word, 12};
    CommonRes::Receive(ToJson(ResCommonData{"zq_ChatPush", ToJson(line)}));
  }
  // What the rows of a list say.
  static std::vector<std::string> Lines(const char* table = "m_WorldChatTable") {
    std::vector<std::string> lines;
    for (const Ref<Node>& row : Part(table)->children()) {
      const Ref<Node> text = row->FindDeep("m_lblChat");
      // A row without m_lblChat must have an m_Text, as the label found is read unchecked.
      lines.push_back((text ? text : row->FindDeep("m_Text"))->Get<Label>()->text());
    }
    return lines;
  }
};

struct Chat : StartedGame, ChatWindow {};

TEST_F(Chat, GoesFromTheHarbourToAllAndBack) {
  // Goes out before Start(), so that the game already finds this player when it logs in.
  server::Order(server, "player " SOURCE_DIR "/tests/server/twelve_catches.json");
  ASSERT_TRUE(Start());
  const auto open = [] { return drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_BtnChat")); };
  EXPECT_TRUE(open());
  drive::Run(1);
  ASSERT_TRUE(It() && It()->Running());
  // This word is a key, not text: the check on the first row below wants it gone from what is
  // shown.
  Say(StandIn::First, "_Chat_Word_17");
  Say(10112, "The wind is getting up at sea, so keep your line short #0_07 and mind the rocks", 12345);
  // Wide characters and a run of faces with no space between them, for the picture to show where
  // such a line breaks.
  Say(10113, "好好好好好好好好好好#0_02 再来一条#0_05#0_05#0_05#0_05#0_05#0_05#0_05");
  Tap("m_InputField");
  drive::Type("Hello, idiot! ");
  Tap("m_BtnEmoji");
  drive::Picture("chat_faces");
  EXPECT_TRUE(drive::Tap(Part("m_EmojiGrid")->Child(2)->FindDeep("m_IconItem")));
  EXPECT_FALSE(Part("m_EmojiBg")->active());
  Tap("m_BtnChatSend");
  // Three lines were pushed in above, so the fourth is the one just sent. Its five-letter insult
  // is shown as five stars.
  EXPECT_TRUE(drive::Until([] { return Lines().size() == 4; }));
  EXPECT_THAT(Lines().front(), testing::Not(testing::HasSubstr("_Chat_Word")));
  EXPECT_THAT(Lines().back(), testing::StartsWith("Hello, *****! "));
  // The face picked from the grid travelled as a code at the end of the text; in the row it has
  // become one child below the text.
  EXPECT_EQ(1U, Part("m_WorldChatTable")->Child(3)->AllBelow<ChatEmoji>()[0]->node()->childCount());
  drive::Run(0.5F);
  drive::Picture("chat_lobby");

  server::Order(server, R"(push zq_SystemChatPush {"SysString":"_TodayNotActivity"})");
  const std::string told = LocalizationFishS::Get("_TodayNotActivity");
  EXPECT_TRUE(drive::Until([&] { return Lines("m_SysTable").back() == told; }));
  EXPECT_EQ(2U, Lines("m_SysTable").size()) << "the harbour's greeting stands before it";
  Tap("system");
  drive::Run(0.5F);
  drive::Picture("chat_system");

  Tap("m_BtnClose");
  drive::Run(0.1F);
  It()->Show();  // while it is still on its way out
  // Long enough for the interrupted closing to have run out: it must not take the window away
  // after all.
  drive::Run(1);
  EXPECT_TRUE(It()->Running());
  EXPECT_TRUE(Part("m_SystemChat")->active()) << "the tab stays";
  Tap("m_BtnClose");
  drive::Run(1);
  EXPECT_FALSE(It()->Running());
  // The window is closed now, so this line can only be seen in the harbour's own strip,
  // m_ChatText.
  Say(10112, "Good night #0_04");
  drive::Run(0.2F);
  drive::Picture("chat_strip");
  for (std::size_t length = 20; length < 60; ++length) {  // no piece of a face's code at the end of the room
    // One more letter each time pushes the code step by step towards and past the end of the
    // strip. A face that fits has its code replaced and one that doesn't is dropped whole, so a
    // '#' left in the label would be a piece of a code.
    Say(10112, std::string(length, 'o') + " #0_04");
    EXPECT_EQ(std::string::npos,
              UI_HouseMenu::Instance->node()->FindDeep("m_ChatText")->Get<Label>()->text().find('#'));
  }
  EXPECT_TRUE(open());
  drive::Run(1);
  drive::Back();
  drive::Run(1);
  EXPECT_FALSE(It()->Running());
  EXPECT_THAT(drive::Lines(LogKind::Error), IsEmpty());
}

// Starts each test logged in, with the window open and both lists empty. The lists are static and
// would carry lines from one test into the next; they are cleared before Show(), so that the
// window has no old lines to draw.
struct ChatRules : PlayedWindows, ChatWindow {
  ChatRules() {
    LogIn();
    zq_UserInfo::ListChatData.clear();
    zq_UserInfo::ListChatSystemData.clear();
    SingleView<ViewTiny_ChatSystem>::Instance()->Show();
    drive::Run(0.5F);
  }
  static bool CanSend() { return Part("m_BtnChatSend")->Get<ClickDad>()->isEnabled(); }
  static Ref<InputField> Input() { return Part("m_InputField")->Get<InputField>(); }
};

TEST_F(ChatRules, OneLineEachTenSecondsOfTheServersTime) {
  // An ordinary space and the wide ideographic one: both count as blank. The next line shows that
  // spaces around a real word are kept.
  Input()->value(" \u3000");
  Tap("m_BtnChatSend");
  EXPECT_TRUE(CanSend()) << "a blank line isn't sent";
  Input()->value(" a ");
  Tap("m_BtnChatSend");
  drive::Run(0.2F);
  EXPECT_THAT(Lines(), ElementsAre(" a "));
  EXPECT_FALSE(CanSend());
  EXPECT_EQ("10s", Part("m_BtnChatSend")->Get<ClickDad>()->Text()->text());
  It()->Out();
  // The server's clock jumps ten seconds while the game runs only 0.6, so it is the clock that
  // frees the button, not the frames that have passed.
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddSeconds(10);
  drive::Run(0.6F);
  EXPECT_TRUE(CanSend()) << "though it is hidden";
}

TEST_F(ChatRules, ClubsAreToldOfOnceAtATime) {
  Tap("club");
  drive::Run(1);
  // Destroy_ is the toast's component. While it stands the notice inside the window stays hidden,
  // and 1.5 s later the notice has taken over.
  EXPECT_TRUE(Node::FindType<Destroy_>() && !Part("m_noClubs")->active()) << "the toast says it";
  drive::Run(1.5F);
  EXPECT_TRUE(Part("m_noClubs")->active());
  Tap("club");
  // Leaves the tab at once, while the notice is still due. It must not turn up after the player
  // has gone to another tab.
  Tap("world");
  drive::Run(2.5F);
  EXPECT_FALSE(Part("m_noClubs")->active());
}

TEST_F(ChatRules, AMutedPlayerIsTold) {
  // Keeps the playing server from answering, so that the reply written out below, with State 500,
  // is the one the client gets.
  peer().isSilent = true;
  Input()->value("a");
  Tap("m_BtnChatSend");
  PlayerWindows::server->Answer<proto::ResChatLobby>(1, R"({"State":500})");
  drive::Frames(3);
  const Ref<Destroy_> toast = Node::FindType<Destroy_>();
  ASSERT_TRUE(toast);
  EXPECT_EQ(LocalizationFishS::Get("_Chat_Muted"), toast->node()->Below<Label>()->text());
}

TEST_F(ChatRules, KeepsAsManyLinesAsTheServerSays) {
  // With room for three, the fourth line pushes out the oldest: 1 2 3 4 becomes 2 3 4.
  zq_UserInfo::m_MainTen->ChatLineLtd = 3;
  for (const char* line : {"1", "2", "3", "4"}) Say(10112, line);
  EXPECT_THAT(Lines(), ElementsAre("2", "3", "4"));
  SingleView<ViewTiny_ChatSystem>::TryKill();
  drive::Run(0.1F);
  // No window lives at this moment. The line must be kept all the same and push out "2", so that
  // the next window opens with 3 4 5.
  Say(10112, "5");
  SingleView<ViewTiny_ChatSystem>::Instance()->Show();
  EXPECT_THAT(Lines(), ElementsAre("3", "4", "5"));
  // Contents that are empty, null, of the wrong shape or with text for a number, sent to both
  // handlers: none of them may bring the window down.
  for (const char* push : {"", "null", "[1]", "{\"UID\":\"x\"}"}) {
    CommonRes::Receive(ToJson(ResCommonData{"zq_ChatPush", push}));
    CommonRes::Receive(ToJson(ResCommonData{"zq_SystemChatPush", push}));
  }
  drive::Run(0.5F);
  EXPECT_TRUE(It()->Running());
}

TEST_F(ChatRules, ShowWhatPlayersWriteAsItStands) {
  Say(10112, "[b]a[-]");
  const Ref<Label> line = Part("m_WorldChatTable")->Child(0)->FindDeep("m_lblChat")->Get<Label>();
  std::string shown;
  // Reads the letters as they are laid out, not the label's text, since square brackets are markup
  // to a label and the text may hold more than is seen. The cast to char is enough because the
  // line is plain ASCII.
  for (const Letters::Letter& letter : Letters::Of(*line, line->text(), 20)) shown += static_cast<char>(letter.code);
  EXPECT_EQ("[b]a[-]", shown);
}

TEST_F(ChatRules, OnlyWholeFacesComeIntoALine) {
  // A face's code has five characters, so the first makes 58. The second would make 63 and is
  // refused whole, not cut to fit; the server itself keeps 60.
  Input()->value(std::string(53, 'a'));
  for (int i = 0; i < 2; ++i) {
    Tap("m_BtnEmoji");
    EXPECT_TRUE(drive::Tap(Part("m_EmojiGrid")->Child(0)->FindDeep("m_IconItem")));
  }
  EXPECT_EQ(std::string(53, 'a') + "#0_01", Input()->value());
}

// --- Faces among letters

template <class Kind>
struct Faces {
  // Must be declared before faces, which is added to this label's node while the members are being
  // initialized.
  Ref<Label> label = Node::New("label")->Add<Label>();
  Ref<Kind> faces = label->node()->Add<Kind>();
  Faces() {
    label->pivot(Pivot::TopLeft);
    label->align(Align::Left);
    label->overflow(Overflow::Grow);
    label->size({252, 30});
    label->font(22);
  }
  // The visible ones, with the line in which they stand: "#0_03 1".
  std::vector<std::string> Of(const std::string& text) {
    label->text(text);
    // The two kinds do the same job through differently named methods, so the choice has to be
    // made at compile time.
    if constexpr (std::is_same_v<Kind, ChatEmoji>) {
      faces->ReplaceFace4();
    } else {
      faces->DefFromHouseMenu();
    }
    std::vector<std::string> seen;
    const float pitch = 26 + label->spacing().y;
    for (const Ref<Node>& face : label->node()->children()) {
      const float middle = face->localPosition().y + FaceText::Size / 2.0F;
      const int line = static_cast<int>(std::lround((-11 - middle) / pitch)) + 1;
      // The same label takes text after text, so children that are switched off are passed over
      // and only the faces now shown count.
      if (face->active()) seen.push_back(face->template Get<Sprite>()->sprite + " " + std::to_string(line));
    }
    return seen;
  }
};

TEST(ChatFaces, StandWhereTheTextHasLeftRoom) {
  Resources::assets(SOURCE_DIR "/assets");
  Faces<ChatEmoji> row;
  EXPECT_THAT(row.Of("no face #0_0"), IsEmpty());
  EXPECT_EQ("no face #0_0", row.label->text());
  // Three codes that look like faces but aren't, then a real one. Only the last gets a sprite; the
  // others stay in the text as they were written.
  EXPECT_THAT(row.Of("#1_to #5_08 #0_08 #0_03"), ElementsAre("#0_03 1"));
  EXPECT_THAT(row.label->text(), testing::StartsWith("#1_to #5_08 #0_08 "));
  EXPECT_THAT(row.Of("#0_03"), ElementsAre("#0_03 1"));
  EXPECT_EQ(0, row.label->node()->Child(0)->localPosition().x);
  EXPECT_THAT(row.Of("一二三四五六七八九十#0_01"), ElementsAre("#0_01 2")) << "the line is full";
  // The label takes the whole word to the next line, and the face with it.
  EXPECT_THAT(row.Of("Keep your line as short as shortest#0_02 and #0_04"), ElementsAre("#0_02 2", "#0_04 2"));
  // The tag [ffffff00], white with no opacity, marks the place kept free for a face. The first
  // face must start exactly there, and further in than 40, which shows that it follows its word
  // and isn't just put at the line's start.
  const float word = Letters::CornerAfter(*row.label, row.label->text().find("[ffffff00]"))->x;
  EXPECT_EQ(word, row.label->node()->Child(0)->localPosition().x);
  EXPECT_GT(word, 40);
}

TEST(ChatFaces, EndALineInTheHarbourThatTheyDontFitInto) {
  Resources::assets(SOURCE_DIR "/assets");
  Faces<MainMenuChatEmoji> strip;
  EXPECT_THAT(strip.Of("a#0_01b#0_02"), ElementsAre("#0_01 1", "#0_02 1"));
  // Follows a text with two faces on the same label: the second one must not stay behind.
  EXPECT_THAT(strip.Of("c#0_03"), ElementsAre("#0_03 1"));
  // The first face no longer fits, so the text ends before it, and what comes after it goes too,
  // even a character and a face that might have fitted.
  EXPECT_THAT(strip.Of("一二三四五六七八九十一二#0_01三#0_02"), IsEmpty());
  EXPECT_EQ("一二三四五六七八九十一二", strip.label->text());
  strip.label->overflow(Overflow::Clamp);
  strip.label->size({252, 30});  // room for one line: a word that is too long takes its face along
  EXPECT_THAT(strip.Of("Marina: #0_01" + std::string(30, 'w')), IsEmpty());
}

}  // namespace
}  // namespace game

// --- The server's side

namespace game::server {
namespace {

// Takes the place of the players' connections. Each Tell() is one listener hearing one line, so
// with two UIDs in here a single line is counted twice.
struct Listeners : Lines {
  std::vector<zq_ChatPushData> heard;
  std::vector<int> here{10101, 10102};
  std::vector<int> Here() const override { return here; }
  void Tell(int, const std::string& handler, const std::string& content) override {
    EXPECT_EQ("zq_ChatPush", handler);
    heard.push_back(*FromJson<zq_ChatPushData>(content));
  }
};

TEST(ChatServer, TellsAllWhatAPlayerSaysInHisOwnName) {
  Players players("");
  const Tables tables;
  Chance chance{1};
  Realm realm(players, tables, chance);
  Listeners lines;
  realm.lines = &lines;
  Player& player = players.Add();
  player.Data.SettingInfo = Ptr<SettingInfo>::New();
  player.Data.SettingInfo->Name = "Finn";
  // Expects State 1 for whatever is sent, even for nothing at all, and calls Deliver() before the
  // caller counts what was heard.
  const auto say = [&](const std::string& text) {
    Request request(realm, player, {}, {}, text);
    EXPECT_EQ(R"({"State":1})", Answers::For(requests::ReqChatLobby)->run(request));
    realm.Deliver();
  };
  // Claims another UID, starts with control characters and is far too long. The lines heard carry
  // the player's own UID and name. Sixty letters are left, not 58, so the control characters are
  // taken out before the cut.
  say(ToJson(ReqChatLobbyInfo{10102, "\n\x01" + std::string(5000, 'a')}));
  ASSERT_EQ(2U, lines.heard.size()) << "the sender too";
  EXPECT_EQ(player.UID, lines.heard[0].UID);
  EXPECT_EQ("Finn", lines.heard[0].Name);
  EXPECT_EQ(std::string(60, 'a'), lines.heard[0].Word);
  for (const char* nothing : {"", "{}", "[", R"({"Message":"\n \t"})"}) say(nothing);
  EXPECT_EQ(2U, lines.heard.size());
}

TEST(ChatServer, LetsOthersSpeakWhileSomebodyIsThere) {
  Players players("");
  const Tables tables = Tables::Load(SOURCE_DIR "/assets/Config/dataIn.json");
  Chance chance{1};
  Realm realm(players, tables, chance);
  Listeners lines;
  lines.here.clear();
  realm.lines = &lines;
  SmallTalk talk(realm);
  // Returns all lines heard since the start, not those of this pass alone.
  const auto pass = [&](int seconds) {
    for (int i = 0; i < seconds; ++i) talk.Second();
    return lines.heard.size();
  };
  EXPECT_EQ(0U, pass(1000));
  lines.here = {10101};
  // The thousand seconds with nobody there don't count: the wait begins with the first listener,
  // and the first line comes in the 30th second.
  EXPECT_EQ(0U, pass(29));
  EXPECT_EQ(1U, pass(1));
  // The gap to the second line may vary. It is at least 180 s, and after 179 + 182 = 361 s exactly
  // one more has come.
  EXPECT_EQ(1U, pass(179));
  EXPECT_EQ(2U, pass(182));
  EXPECT_TRUE(StandIn::Is(lines.heard[0].UID));
  // No line is said twice in a row.
  EXPECT_NE(lines.heard[0].Word, lines.heard[1].Word);
}

}  // namespace
}  // namespace game::server
