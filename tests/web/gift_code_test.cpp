/*
 * Plays the redeeming of gift codes from the input field to the player's purse, with the window
 * and the server's rules in one process. Redeem types a code and taps the button, passes the
 * captured request to the server's handler, gives the result back through the scripted peer and
 * returns the text of the prompt. The server's player lives as long as the fixture, so a code used
 * once is remembered by the next call.
 */
#include "web/ViewTiny_GetCDK.h"

#include "net/session/ScriptedPeer.h"
#include "player/zq_UserInfo.h"
#include "server/Answers.h"
#include "server/players/Rules.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/stage.h"

namespace game {
namespace {

// The window, and the server's own answers.
class GiftCodes : public UiScene {
 protected:
  GiftCodes() : peer(ScriptedPeer::New()) {
    zq_UserInfo::Instance().LoadWithNet(SaveData());
    player.Data = server::NewSave(tables, now);
    window = SingleView<ViewTiny_GetCDK>::Instance();
    window->Show();
    drive::Run(1);
  }
  // What the player is told.
  std::string Redeem(const char* code) {
    // Cleared so that it shows whether this tap sent anything. A code that the window itself
    // refuses leaves it empty, and the server is not asked.
    peer->last = "";
    window->node()->FindDeep("m_Input")->Get<InputField>()->value(code);
    EXPECT_TRUE(drive::Tap(window->node()->FindDeep("m_sure")));
    drive::Frames(2);
    if (!peer->last.empty()) {
      server::Realm realm(players, tables, chance);
      server::Request request(realm, player, now, {}, peer->last);
      peer->Answer<proto::NewResCDKReward>(1, server::Answers::For(requests::NewReqCDKReward)->run(request));
    }
    drive::Run(1);
    const Ref<ViewTiny_CommonPrompt> prompt = Node::FindType<ViewTiny_CommonPrompt>();
    if (!prompt) return "";
    const std::string text = prompt->m_lblContent->text();
    // Closes the prompt, so the next call cannot find it and return its old text.
    EXPECT_TRUE(drive::Tap(prompt->m_btnA));
    drive::Run(1);
    return text;
  }

  const Ref<ScriptedPeer> peer;
  const server::Tables tables{"{}"};
  // The codes are judged by this fixed day: "opening" is over by then, and "century" has yet to
  // begin.
  const DateTime now{2024, 3, 7};
  server::Chance chance{1};
  server::Players players{""};
  server::Player player;
  Ref<ViewTiny_GetCDK> window;
};

TEST_F(GiftCodes, BringTheirItemsOnce) {
  EXPECT_EQ("", Redeem(" welcome "));
  // Typed in small letters with spaces around it, the code is sent trimmed and in capitals.
  EXPECT_NE(peer->last.npos, peer->last.find(R"("CdkCode":"WELCOME")"));
  EXPECT_FALSE(window);
  const Ref<ViewTiny_MainQuestReward> reward = ViewTiny_MainQuestReward::Instance();
  EXPECT_TRUE(reward->Running());
  EXPECT_EQ(reward, UIManager::GetTopViewTiny());
  EXPECT_EQ(3U, reward->node()->FindDeep("grid_Rewards")->childCount());
  EXPECT_EQ(2000, zq_UserInfo::UserData()->m_nGold());
  EXPECT_EQ(50, zq_UserInfo::UserData()->m_nCash());
  reward->Out();

  // The first window went away with its success, so the second attempt needs a new one. The
  // server's player is the same, and the gold stays at 2000.
  window = SingleView<ViewTiny_GetCDK>::Instance();
  window->Show();
  drive::Run(1);
  EXPECT_EQ("_CDK_HadGive", Redeem("WELCOME"));
  EXPECT_EQ(2000, zq_UserInfo::UserData()->m_nGold());
}

TEST_F(GiftCodes, TellWhyTheyDoNotCount) {
  EXPECT_EQ("_Friend_Message_34", Redeem(""));
  EXPECT_EQ("_CDK_CheckInput", Redeem("兑换码"));
  // Refused on the spot, without a request.
  EXPECT_EQ("", peer->last);
  EXPECT_EQ("_CDK_CheckInput", Redeem("兑换码x"));
  EXPECT_EQ("_CDK_OutDate", Redeem("opening"));
  EXPECT_EQ("_CDK_DateNotCome", Redeem("century"));
  EXPECT_TRUE(window->Running());
}

TEST_F(GiftCodes, SurviveBadAnswers) {
  // No text, JSON that breaks off, a State of 7, and a success that lists no items. None of them
  // may stop the next attempt.
  for (const char* answer : {"", "[1", R"({"State":7})", R"({"CanUse":1,"State":1})"}) {
    window->CDKFind("A");
    drive::Frames(2);
    peer->Answer<proto::NewResCDKReward>(1, answer);
    drive::Run(1);
  }
  // The last answer counts as a success, but with no items in it no reward window is made.
  EXPECT_EQ("_CDK_GiveSuc", Node::FindType<ViewTiny_CommonPrompt>()->m_lblContent->text());
  EXPECT_FALSE(SingleView<ViewTiny_MainQuestReward>::Living());
  // What was redeemed is the player's, even if the window has been closed.
  window->CDKFind("A");
  drive::Frames(2);
  // Closed while the answer is still on its way. The gold must arrive all the same, and exactly 5
  // shows that the bad answers before it gave nothing.
  window->Out();
  peer->Answer<proto::NewResCDKReward>(1, R"({"State":1,"CdkEquipItem":[{"EquipId":"Ie_gold_01","Count":5}]})");
  drive::Run(1);
  EXPECT_EQ(5, zq_UserInfo::UserData()->m_nGold());
}

}  // namespace
}  // namespace game
