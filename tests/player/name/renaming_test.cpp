/*
 * Drives the change of a player's name from the input window through the confirmation to the
 * server's reply. A test opens the window with a number of earlier renamings, types a name and
 * presses OK; a name that breaks a rule ends in a prompt, a good one in the confirmation, and only
 * the reply changes the settings. While the lesson flag in Tut_Switch is set, the confirmation is
 * left out. The name and the count in Settings() are shared by these steps, so the count has to be
 * set before the window is shown.
 */
#include "net/transport/records/EquipmentRecords.h"
#include "player/name/NameRules.h"
#include "player/name/ViewTiny_ModifyName.h"
#include "player/name/ViewTiny_NameSure.h"
#include "player/windows.h"
#include "tutorial/Tut_Switch.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

namespace {

using Rename = ViewTiny_ModifyName;
using Sure = ViewTiny_NameSure;
using Prompt = ViewTiny_CommonPrompt;

class Renaming : public PlayerWindows {
 protected:
  Renaming() { Settings().m_strName("Angler"); }

  static void Open(int timesRenamed) {
    Settings().m_iNameTimes = timesRenamed;
    SingleView<Rename>::Instance()->Show();
    drive::Run(0.6F);
  }
  static void Choose(const char* name) {
    SingleView<Rename>::Living()->node()->FindDeep("m_strInput")->Get<InputField>()->value(name);
    Press<Rename>("m_btnOK");
  }
  void Answer(StateUnit state, const char* name = "") {
    // The 5 ends up as the number of renamings and the 70 as the player's cash, which the tests
    // compare after a reply that is OK.
    server->Answer<proto::ResNameModify>(1, ToJson(ResNameSure{+state, name, 5, 0, 70}));
    drive::Run(0.6F);
  }
  // Gives an empty text when no prompt is open, so it may also be called where one only might be.
  // The text is read before the click that closes the prompt.
  static std::string ClosePrompt() {
    const Prompt::Self prompt = Prompt::Instance;
    if (!prompt) return "";
    const std::string text = prompt->m_lblContent->text();
    Click(prompt->m_btnA);
    drive::Run(0.6F);
    return text;
  }
};

TEST_F(Renaming, TellsWhatIsWrongWithAName) {
  Open(0);
  // Twelve letters pass in the next test and thirteen fail here. Seven Chinese characters fail
  // too, so one of them counts for more than a letter. Of two forbidden characters only the first
  // is named. In "my admin" the space is reported before the forbidden word, which "myadmin" shows
  // to be found inside a longer name as well.
  const std::pair<const char*, const char*> cases[] = {{"", "_Friend_Message_34"},
                                                       {"鱼", "_Friend_Message_17"},
                                                       {"一二三四五六七", "_Friend_Message_18"},
                                                       {"abcdefghijklm", "_Friend_Message_18"},
                                                       {"a b", "_NoSpaces"},
                                                       {"ab，cd！", "_ExistChar，"},
                                                       {"my admin", "_NoSpaces"},
                                                       {"myadmin", "_Friend_Message_16"},
                                                       {"Angler", "_NameSame"}};
  for (const auto& [name, text] : cases) {
    Choose(name);
    EXPECT_EQ(text, ClosePrompt()) << name;
    // The window stays open after a refusal, so one Open serves for the whole list of cases.
    EXPECT_TRUE(IsOpen<Rename>());
  }
  EXPECT_THAT(server->Taken(), IsEmpty());
}

TEST_F(Renaming, AsksAgainAndFollowsTheServer) {
  Open(1);
  EXPECT_THAT(server->Taken(), IsEmpty());
  Choose("大鱼");
  EXPECT_FALSE(IsOpen<Rename>());
  EXPECT_EQ("_MakeSureFree", Text<Sure>("m_lblDesc"));
  // Going back from the confirmation leads to the input window again instead of closing both.
  drive::Back();
  drive::Run(0.6F);
  EXPECT_FALSE(IsOpen<Sure>());
  EXPECT_TRUE(IsOpen<Rename>());

  Choose("大鱼");
  Press<Sure>("m_btnSure");
  EXPECT_THAT(server->last, HasSubstr("大鱼"));
  Answer(StateUnit::ERR_NAME);
  EXPECT_EQ("_NameInputError", ClosePrompt());
  EXPECT_FALSE(IsOpen<Sure>());
  EXPECT_TRUE(IsOpen<Rename>());
  EXPECT_EQ("Angler", Settings().m_strName());

  Choose("twelveletter");
  Press<Sure>("m_btnSure");
  // The reply's name differs from the typed one on purpose: the settings have to take what the
  // server says.
  Answer(StateUnit::OK, "Twelve");
  EXPECT_FALSE(IsOpen<Sure>() || IsOpen<Rename>());
  EXPECT_EQ("Twelve", Settings().m_strName());
  EXPECT_EQ(5, Settings().m_iNameTimes);
  EXPECT_EQ(70, zq_UserInfo::UserData()->m_nCash());
}

TEST_F(Renaming, TellsThePriceOfTheThirdName) {
  Open(2);
  EXPECT_THAT(server->Taken(), ElementsAre("NamePrice 0"));
  const Ref<Node> button = SingleView<Rename>::Living()->node()->FindDeep("m_btnOK");
  // Seven seconds without a reply bring exactly one more request, and the button stays disabled
  // meanwhile.
  drive::Run(7);
  EXPECT_FALSE(button->Get<ClickDad>()->isEnabled()) << "without a price it would seem to be free";
  EXPECT_EQ(1U, server->Taken().size()) << "it is asked for again";
  server->Answer<proto::ResNamePrice>(1, "100");
  drive::Frames(2);
  EXPECT_TRUE(button->Get<ClickDad>()->isEnabled());
  EXPECT_EQ("100", TextOf(button, "text"));
  EXPECT_TRUE(button->Find("jewel")->active());
  Choose("Sailor");
  EXPECT_EQ("_MakeSureCost", Text<Sure>("m_lblDesc"));
}

TEST_F(Renaming, LessonTakesTheFirstNameWithoutQuestion) {
  Tut_Switch::sm_bTutToName = true;
  Open(0);
  // This is the name he has already, which is refused as _NameSame outside the lesson. Here it is
  // taken without asking the server, and the count still goes from 0 to 1.
  Choose("Angler");
  EXPECT_FALSE(IsOpen<Rename>());
  EXPECT_EQ("Angler", Tut_Switch::strNameToTut);
  EXPECT_EQ(1, Settings().m_iNameTimes);
  EXPECT_THAT(server->Taken(), ElementsAre("Tut 1"));  // only how far the lesson is

  // He is greeted by the name that he has then.
  for (const auto& [state, name] : {std::pair{StateUnit::ERR_NAME, "Angler"}, {StateUnit::OK, "Sailor"}}) {
    Tut_Switch::sm_bTutToName = true;
    // Sets the count back to 0 as well, which the name taken above had raised to 1.
    Open(0);
    Choose("Sailor");
    EXPECT_FALSE(IsOpen<Sure>());
    // Even a refusal closes the window in the lesson. He then keeps "Angler" and is greeted by it.
    Answer(state, "Sailor");
    ClosePrompt();
    EXPECT_FALSE(IsOpen<Rename>());
    EXPECT_EQ(name, Settings().m_strName());
    EXPECT_EQ(name, Tut_Switch::strNameToTut);
  }
}

TEST_F(Renaming, LessonNeedsAName) {
  Settings().m_strName("");
  Tut_Switch::sm_bTutToName = true;
  Open(0);
  // The empty name equals the present one, but the lesson's leave to keep a name doesn't extend to
  // having none.
  Choose("");
  EXPECT_EQ("_Friend_Message_34", ClosePrompt());
  EXPECT_TRUE(IsOpen<Rename>());
  EXPECT_EQ(0, Settings().m_iNameTimes);
}

TEST_F(Renaming, DrawsNamesThatAreAllowed) {
  // The names are drawn at random, so a single draw could miss a bad one. Both bounds of the
  // length are themselves allowed.
  for (int i = 0; i < 200; ++i) {
    const std::string name = Rename::RandomName();
    EXPECT_EQ("", NameRules::ForbiddenIn(name)) << name;
    EXPECT_GE(NameRules::Length(name), NameRules::Shortest) << name;
    EXPECT_LE(NameRules::Length(name), NameRules::Longest) << name;
  }
}

}  // namespace
}  // namespace game
