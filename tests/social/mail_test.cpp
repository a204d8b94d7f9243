// Letters: who gets which, how the mailbox shows them, and what the player takes out of them.
//   PICTURES=/tmp/pictures ./test Letters     saves what they look like
#include "social/mail/Mail.h"

#include "data/Equip.h"
#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "net/session/CommonRes.h"
#include "net/session/StateUnit.h"
#include "net/transport/records/SocialRecords.h"
#include "server/features/hub/feedback.h"
#include "server/played.h"
#include "social/mail/ViewTiny_Mail.h"
#include "social/mail/ViewTiny_MailContent.h"
#include "social/mail/ViewTiny_MailItem.h"
#include "social/mails.h"
#include "ui/language.h"
#include "ui/window/OpenWindows.h"

namespace game {
namespace {

using ::testing::ElementsAre;

// Plays both ends in one process: AsServer() acts on the peer's realm and player directly, while
// Arrive(), Open() and Tap() drive the client. That is why the tests compare save() with
// zq_UserInfo::UserData(): a gift has to arrive on both sides.
struct Letters : PlayedWindows {
  // Built anew at each call, so it carries the clock as it stands then, also after a test has
  // moved SerTimeNewest.
  server::Request AsServer() { return {peer().realm, peer().player, ToolTime::SerTimeNewest}; }
  // As the game's start does it.
  void Arrive() {
    // The letters are asked for after the login, and the half second lets them come in. A second
    // call in one test counts as another visit by the same player.
    LogIn();
    zq_UserInfo::Instance().LoadMailData();
    drive::Run(0.5F);
  }
  void Open() {
    SingleView<ViewTiny_Mail>::Instance()->Show();
    drive::Run(0.6F);
  }
  // Looks the row up through the living window each time, because rows move and vanish when
  // letters are read or deleted. The mailbox must be open, and place 0 is the top row.
  static Ref<Node> Row(int place) {
    return SingleView<ViewTiny_Mail>::Living()->node()->FindDeep("m_Grid")->Child(static_cast<std::size_t>(place));
  }
  // The default button opens the letter; "m_btnDelete" removes that one row. The pause gives the
  // window and the server's reply time.
  static void Tap(int row, const char* button = "m_btnInfo") {
    Click(Row(row)->FindDeep(button)->Get<ClickDad>());
    drive::Run(0.6F);
  }
  // The order is that of the dictionary, not the one on the screen, which Mail::All() makes.
  std::vector<std::string> Titles() {
    std::vector<std::string> titles;
    for (const auto& [id, letter] : zq_GameData::m_dicMailData) titles.push_back(letter->Title);
    return titles;
  }
};

TEST_F(Letters, AreReadEmptiedAndDeleted) {
  Play([](SaveData& save) { save.Base.Energy = 100; });
  Arrive();
  ASSERT_THAT(Titles(), ElementsAre("_Letter_Welcome"));
  const int gold = zq_UserInfo::UserData()->m_nGold(), energy = zq_UserInfo::UserData()->m_nEnergy();
  Open();
  // The letter is unread and still full, so its row offers no deleting. The same button works
  // further down, after the gift is taken.
  EXPECT_FALSE(Row(0)->FindDeep("m_btnDelete")->active());
  Tap(0);
  // Opening is enough to mark it as read in the save; nothing has been taken yet.
  EXPECT_EQ(1, save().MailInfo->at("1")->Read);
  // One press takes the gift and closes the letter, so the window must be gone before the sums are
  // compared.
  Press<ViewTiny_MailContent>("m_btnBottom");
  EXPECT_FALSE(IsOpen<ViewTiny_MailContent>());
  EXPECT_EQ(gold + 500, save().Base.Gold);
  EXPECT_EQ(gold + 500, zq_UserInfo::UserData()->m_nGold());
  EXPECT_EQ(energy + 10, zq_UserInfo::UserData()->m_nEnergy());

  Tap(0);  // again: nothing is left in it
  Press<ViewTiny_MailContent>("m_btnBottom");
  // The second press just closes the letter. Paying again would make it gold + 1000.
  EXPECT_EQ(gold + 500, save().Base.Gold);
  Tap(0, "m_btnDelete");
  EXPECT_EQ(0U, SingleView<ViewTiny_Mail>::Living()->node()->FindDeep("m_Grid")->childCount());
  EXPECT_TRUE(SingleView<ViewTiny_Mail>::Living()->node()->FindDeep("m_sprEmpty")->active());
  // A new login gives the server its chance to send the welcome once more, which it must not take.
  Arrive();
  EXPECT_TRUE(save().MailInfo->empty()) << "it is gone, and doesn't come again";
}

TEST_F(Letters, GoTogetherOnceTheyAreDoneWith) {
  Play([](SaveData& save) { save.Base.Level = 12; });
  Arrive();
  Open();
  const auto rows = [] { return SingleView<ViewTiny_Mail>::Living()->node()->FindDeep("m_Grid")->childCount(); };
  EXPECT_EQ(5U, rows());
  // This is the window's own button, which clears all finished letters at once. None has been read
  // or has ended yet, so the five stay.
  Press<ViewTiny_Mail>("m_btnDelete");
  EXPECT_EQ(5U, rows());
  // The first is read too but still holds its gift, so it must survive the clearing. The second
  // and the third go: 5 - 2 = 3 rows.
  save().MailInfo->at("1")->Read = save().MailInfo->at("2")->Read = 1;  // the second has nothing in it
  save().MailInfo->at("3")->Expired = 1;
  const Ref<ScrollView> list = SingleView<ViewTiny_Mail>::Living()->node()->FindDeep("m_ScrollView")->Get<ScrollView>();
  // Taken before the list is moved, as the place to which it has to return. Without that, the
  // shorter list would stay scrolled past its end.
  const float start = list->node()->localPosition().y;
  list->MoveBy({0, 100});
  Press<ViewTiny_Mail>("m_btnDelete");
  EXPECT_EQ(3U, rows());
  EXPECT_NEAR(start, list->node()->localPosition().y, 0.1F) << "no gap below";
}

// Nobody sends it so far: energy as a letter, which the server knows by its day and sender.
TEST_F(Letters, MayBringEnergy) {
  // Put into the client by hand, and in both dictionaries: one holds the letter, the other its
  // state, and the mailbox needs the two together.
  const auto letter = Ptr<zq_MailData>::New();
  letter->MailID = Mail::EnergyMailID;
  letter->StartTime = "2024-03-07 10:00:00";
  zq_GameData::m_dicMailData.Set(Mail::EnergyMailID, letter);
  zq_UserInfo::m_dicMailInfo.Set(Mail::EnergyMailID, Ptr<MailInfo>::New());
  // The start time is the server's. 10:00 at eight hours ahead is 02:00 in UTC, and five hours
  // behind that is 21:00 of the day before, hence the 6th in the row.
  ToolTime::SerZoneOffset(8 * 3600);
  ToolTime::LocalZoneOffset(-5 * 3600);
  Open();
  // The letter has no title of its own, so the row shows the name of the energy item.
  EXPECT_EQ(LocalizationFishS::Get("Ie_vit_01"), TextOf(Row(0), "m_lblTitle"));
  EXPECT_EQ("2024/03/06", TextOf(Row(0), "m_lblDate")) << "where the player lives";
  Tap(0);
  // The request has to name the day as the server wrote it, not the 6th that the player sees. The
  // tap takes the energy at once, so no letter window opens.
  EXPECT_THAT(peer().last, ::testing::HasSubstr("2024-03-07"));
  EXPECT_FALSE(IsOpen<ViewTiny_MailContent>());
}

TEST_F(Letters, ComeWithLevelsAndWithAbsence) {
  Arrive();
  // Given on the server's side while the client is connected, so the letters for the new level
  // come without another login.
  server::Request(AsServer()).Give("Ie_exp_01", 2000);  // level 8, and the second place
  drive::Run(0.2F);
  EXPECT_EQ(8, save().Base.Level);
  EXPECT_THAT(Titles(), ElementsAre("_Letter_Welcome", "_Letter_Friends", "Map_0001_02_Name"));

  // An old save gets what its level is due, once.
  Play([](SaveData& save) { save.Base.Level = 20; });
  // With its notes emptied the save looks like one from before there were such letters. The first
  // arrival sends what is due, and the second has to leave the number at 6.
  peer().player.Notes.clear();
  Arrive();
  EXPECT_EQ(6U, Titles().size());
  Arrive();
  EXPECT_EQ(6U, Titles().size());

  // Logs in at the peer directly, past the client. Each call is a visit itself, so the days count
  // from the call before and not from the test's start.
  const auto stateAfter = [this](int days) {
    ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddDays(days);
    ReqAccount account;
    account.UID = peer().player.UID;
    return static_cast<StateUnit>(peer().replies.LogIn(account, ToolTime::SerTimeNewest).Msg->State);
  };
  // The limit lies between these two: 13 days away is still an ordinary visit, 14 days make a
  // returning player.
  EXPECT_EQ(StateUnit::OldPlayer, stateAfter(13));
  EXPECT_EQ(StateUnit::BackPlayer, stateAfter(14));
  Arrive();
  EXPECT_EQ("_Letter_Return", Titles().back());
  const zq_MailData& present = *zq_GameData::m_dicMailData.at(zq_GameData::m_dicMailData.keys().back());
  // The present grows with the level: 20 * 500 = 10000.
  EXPECT_EQ(20 * 500, present.BaseItem1Count);
  // What has ended stays for another month.
  EXPECT_EQ(StateUnit::BackPlayer, stateAfter(20));
  // By now 13 + 14 + 20 = 47 days have passed. The welcome letter has ended but is still kept.
  EXPECT_EQ(1, save().MailInfo->at("1")->Expired);
  // The 8 are the six from before and one for each of the two returns.
  EXPECT_EQ(8U + 3U, save().MailInfo->size());  // and the first reward of each season that he missed
  EXPECT_EQ(StateUnit::OldPlayer, stateAfter(13));
  // After 60 days the six old letters are cleared away. The two for returning are left, and a
  // further season adds its reward to the three.
  EXPECT_EQ(2U + 4U, save().MailInfo->size());
}

TEST_F(Letters, StandInTheirOrder) {
  // The four numbers of a state are read, ended, emptied and deleted, as the names of the cases
  // tell. The cases are listed in another order than the expected one, so that an unsorted list
  // fails.
  const struct {
    const char* id;
    const char* time;
    int annex;
    MailInfo state;
  } cases[] = {{"ended, read", "2024-03-06", 0, {1, 1, 0, 0}},   {"read, old", "2024-02-01", 0, {1, 0, 0, 0}},
               {"read, emptied", "2024-03-01", 1, {1, 0, 1, 0}}, {"read, full", "2024-01-01", 1, {1, 0, 0, 0}},
               {"new, old", "2024-01-02", 0, {0, 0, 0, 0}},      {"new", "2024-03-01", 0, {0, 0, 0, 0}},
               {"new, without date", "soon", 0, {0, 0, 0, 0}},   {"ended", "2024-03-07", 0, {0, 1, 0, 0}},
               {"deleted", "2024-03-07", 0, {0, 0, 0, 1}}};
  for (const auto& [id, time, annex, state] : cases) {
    const auto letter = Ptr<zq_MailData>::New();
    letter->MailID = id;
    letter->StartTime = time;
    // Tells that the letter holds something. It lifts "read, full" above "read, emptied", though
    // that one is two months younger.
    letter->Annex = annex;
    zq_GameData::m_dicMailData.Set(id, letter);
    zq_UserInfo::m_dicMailInfo.Set(id, Ptr<MailInfo>::New(state));
  }
  // A state without its letter has nothing to show and must be left out, as the deleted one is.
  zq_UserInfo::m_dicMailInfo.Set("unknown", Ptr<MailInfo>::New());
  std::vector<std::string> order;
  for (const MyMailInfo& one : Mail::All()) order.push_back(one.MailID);
  // New letters come first, then read ones with a gift, other read ones, and last those that have
  // ended. Within a group the younger stands higher, and a date that can't be read counts as the
  // oldest.
  EXPECT_THAT(order, ElementsAre("new", "new, old", "new, without date", "read, full", "read, emptied", "read, old",
                                 "ended", "ended, read"));
}

TEST_F(Letters, ReadAsTheyShould) {
  Speak(Language::Lan_English);
  const DateTime now(2024, 3, 7, 12);
  EXPECT_EQ("2 d  6 h ", Mail::TimeLeft({2024, 3, 9, 17, 10}, now));
  EXPECT_EQ("3 d  ", Mail::TimeLeft({2024, 3, 10, 11, 30}, now));
  EXPECT_EQ(" 1 h ", Mail::TimeLeft({2024, 3, 7, 12, 40}, now));
  // Even with no time left it says one hour, never zero.
  EXPECT_EQ("1 h ", Mail::TimeLeft(now, now));

  // Each part of a conversation begins with such a head, and "!---------!" stands between the
  // parts.
  const std::string head = "2024-03-07 12:00:00 (10101):";
  // The excerpt is the first part without its head and line breaks. Five characters fit, so
  // "Hello" stays whole and "A longer story" is cut to "A lon...".
  EXPECT_EQ("Hello", Mail::Excerpt(head + "Hel\nlo!---------!" + head + "Yes?"));
  EXPECT_EQ("A lon...", Mail::Excerpt(head + "A longer story!---------!"));
  EXPECT_EQ("", Mail::Excerpt("Short"));
  // The heads change colour from one writer to the other, while the texts share one. The separator
  // turns into an empty line.
  EXPECT_EQ(
      "[FEA002FF]2024-03-07 12:00:00 (10101):[-]\n[6A4D40FF]Hello[-]\n\n"
      "[1886FEFF]2024-03-07 12:00:00 (10101):[-]\n[6A4D40FF]Hi[-]",
      Mail::Conversation(head + "Hello!---------!" + head + "Hi"));
  // Without a head the whole text lands in the head's place, and no text follows.
  EXPECT_EQ("[FEA002FF]Hello:[-]\n", Mail::Conversation("Hello"));

  // A placeholder without a value and a bracket that isn't closed must come through unchanged
  // instead of throwing.
  EXPECT_EQ("Keep {7} and [b of it", Mail::Body("Keep {7} and [b of it"));
  zq_MailData race;
  race.ConditionType = zq_MailData::RaceResult;
  race.m_iRaceID = 7;
  race.Content = "You came in at {0}.";
  // The result isn't known yet, so a general text stands in. Once there is a record under the
  // race's number, written as text, its place fills {0}.
  EXPECT_EQ(LocalizationFishS::Get("_RaceBlurShow"), Mail::BodyWithGifts(race));
  zq_UserInfo::UserData()->DicRaceRecord.Set("7", Ptr<RaceInfo>::New(RaceInfo{3, 1.5F}));
  EXPECT_EQ("You came in at 3.", Mail::BodyWithGifts(race));
  Speak(Language::Lan_Chinese);
  // In Chinese one space is widened to three.
  EXPECT_EQ("two   words", Mail::Body("two words"));
}

// Whatever gets lost on the way, each gift counts once.
TEST_F(Letters, LoseNothingOnABadLine) {
  Arrive();
  // The welcome letter is number 1, so these get the numbers 2 to 21, which the second loop counts
  // through.
  for (int i = 0; i < 20; ++i) {
    zq_MailData letter;
    letter.Title = "Parcel";
    letter.BaseItem1Id = "Ie_gold_01";
    letter.BaseItem1Count = 100;
    AsServer().Mail(letter);
  }
  drive::Run(0.5F);
  ASSERT_EQ(21U, Titles().size());
  const int gold = save().Base.Gold;
  // Set after the letters have come, so that losses hit the taking and not the preparation.
  peer().losesOneIn = 2;
  for (int i = 2; i <= 21; ++i) {
    Mail::Receive(std::to_string(i), {}, {}, {});
    // Long enough for repeated requests to get through before the next letter's turn.
    drive::Run(30);
  }
  // 20 letters with 100 each. A lost request would leave less, and one counted twice would give
  // more.
  EXPECT_EQ(gold + 2000, save().Base.Gold);
  EXPECT_EQ(gold + 2000, zq_UserInfo::UserData()->m_nGold());
  EXPECT_FALSE(View_Masks::IsLock());
}

TEST_F(Letters, BearWhatMakesNoSense) {
  Arrive();
  zq_MailData odd;
  odd.Title = "{7} [b";
  odd.Content = "{7} [b {";
  odd.StartTime = odd.EndTime = "soon";
  odd.BaseItem1Id = "EMPTY";
  odd.BaseItem1Count = 1;
  odd.BaseItem2Id = "Ie_gold_01";
  odd.BaseItem2Count = 5;
  odd.Item1Id = "Nothing_01";
  odd.Item1Count = 1;
  odd.Item2Id = "D_Kun_01";
  odd.Item2Count = 2;
  odd.Item3Id = "Rod_0002_01";
  odd.Item3Count = 1;
  odd.Item3EnhancedLv = 5;
  AsServer().Mail(odd);
  drive::Run(0.2F);
  // Two pushes by hand, one without content and one with hardly any fields. Neither may keep the
  // mailbox from opening afterwards.
  CommonRes::Receive(R"({"ClassName":"MailPush","ResContent":""})");
  CommonRes::Receive(R"({"ClassName":"MailPush","ResContent":"{\"MailData\":{\"t1\":\"77\",\"t5\":\"never\"}}"})");
  // Read letters stand below unread ones, so the welcome letter leaves the top row, which is
  // tapped below, to the odd one.
  zq_UserInfo::m_dicMailInfo.at("1")->Read = 1;
  Open();
  const int gold = save().Base.Gold;
  Tap(0);
  ASSERT_TRUE(IsOpen<ViewTiny_MailContent>());
  // "EMPTY" counts as no gift, so just the gold has a cell. The other grid shows three, even the
  // item that doesn't exist.
  EXPECT_EQ(1U, SingleView<ViewTiny_MailContent>::Living()->node()->FindDeep("m_GridBaseItem")->childCount());
  EXPECT_EQ(3U, SingleView<ViewTiny_MailContent>::Living()->node()->FindDeep("m_GridItem")->childCount());
  drive::Picture("letter_odd");
  Press<ViewTiny_MailContent>("m_btnBottom");
  EXPECT_EQ(gold + 5, save().Base.Gold);
  EXPECT_EQ(gold + 5, zq_UserInfo::UserData()->m_nGold());
  // The rod must keep the level from the letter on its way into the bag.
  EXPECT_EQ(5, zq_UserInfo::Instance().GetStoredProp("Rod_0002_01")->UpgLv);
  SingleView<ViewTiny_Mail>::Living()->Close();
  drive::Run(5);
  // The gifts are in the bag now, so it too has to cope with them.
  OpenWindows::Visit("ViewTiny_NewBag");
  drive::Run(2);
  drive::Picture("letter_odd_bag");
}

// One of each kind, as pictures.
struct LetterPictures : Letters, ::testing::WithParamInterface<Language> {
  // The change fills in what a letter has beyond title and text, before it is sent. It may be left
  // empty, hence the check: calling an empty std::function throws.
  void Write(const char* title, const char* text, const std::function<void(zq_MailData&)>& change = {}) {
    zq_MailData letter;
    letter.Title = title;
    letter.Content = text;
    if (change) change(letter);
    AsServer().Mail(letter);
  }
  static void Save(const std::string& name) {
    // Cuts the "Lan_" off the language's name, so a picture is called "letters_English_box", for
    // example.
    drive::Picture("letters_" + EnumName(GetParam()).substr(4) + "_" + name);
  }
};

TEST_P(LetterPictures, OfEachKind) {
  Speak(GetParam());
  Play([](SaveData& save) { save.Base.Level = 13; });
  Arrive();
  // The text goes into the JSON as it is, so it must not contain quotes or backslashes.
  const auto asked = [](std::string_view text) { return R"({"Text":")" + std::string(text) + R"("})"; };
  // The question comes first, because the answer below needs one to reply to.
  peer().replies.For(peer().player, requests::ReqFeedBack, asked("My boat: where is it? I had it yesterday!"),
                     ToolTime::SerTimeNewest);
  EXPECT_TRUE(server::AnswerFeedback(AsServer(), "Thank you for asking: it is back in the harbour."));
  Write("Sr_0005_01", "You were the third.", [](zq_MailData& letter) {
    letter.WorldBossID = 1;
    letter.BaseItem1Id = "Ie_jewel_01";
    letter.BaseItem1Count = 50;
    letter.Item1Id = "Sr_0005_01";
    letter.Item1Count = 1;
    letter.Item1EnhancedLv = 7;
    letter.Item2Id = "D_Rod_0003_01";
    letter.Item2Count = 12;
  });
  drive::Run(0.3F);
  // Gives the box a read and an ended letter beside the new ones, so that one picture shows the
  // different looks.
  zq_UserInfo::m_dicMailInfo.at("2")->Read = 1;
  zq_UserInfo::m_dicMailInfo.at("3")->Expired = 1;
  Open();
  Save("box");
  // Finds the letter by the start of its translated title, wherever it was sorted to. It returns
  // right after the first match, since the rows may have changed by then. A missing letter fails
  // the test but lets the other pictures be taken.
  const auto open = [](const char* title, const std::string& name) {
    for (const Ref<Node>& row : SingleView<ViewTiny_Mail>::Living()->node()->FindDeep("m_Grid")->children()) {
      const std::string shown = TextOf(row, "m_lblTitle");
      if (!shown.starts_with(LocalizationFishS::Get(title))) continue;
      Click(row->FindDeep("m_btnInfo")->Get<ClickDad>());
      drive::Run(0.6F);
      Save(name);
      drive::Back();
      return drive::Run(0.5F);
    }
    ADD_FAILURE() << title;
  };
  open("_Letter_Friends", "text");
  open("Map_0001_03_Name", "gifts");
  open("Sr_0005_01", "gear");
  open("_Letter_Answer", "answer");
  drive::Back();
  drive::Run(0.5F);
  // Opened by its name, so no absence has to be played for the picture.
  OpenWindows::Visit("ViewTiny_MakeUpFor");
  drive::Run(0.6F);
  Save("back");
}

// The prefix is empty, so the tests' names begin with LetterPictures itself.
INSTANTIATE_TEST_SUITE_P(, LetterPictures, ::testing::Values(Language::Lan_Chinese, Language::Lan_English));

}  // namespace
}  // namespace game
