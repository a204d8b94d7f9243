// The world boss, from the real start on.
#include "events/competitive/worldboss/ViewTiny_WorldBoss.h"

#include "core/Debugger.h"
#include "core/MessageCenter.h"
#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/Contests.h"
#include "events/competitive/worldboss/ViewTiny_WorldBossStore.h"
#include "events/competitive/worldboss/WBIcon.h"
#include "fishing/Angler.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "player/profile/SaveData_User.h"
#include "server/played.h"
#include "ui/button/ClickDad.h"
#include "ui/language.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

using Boss = WorldBossActivity;
using Window = ViewTiny_WorldBoss;

// Plays the world boss against a running server, whose clock, player and failures are set by
// orders in plain words. StartAt chooses player and hour before the game starts, Contests::Visit
// opens the window, and from there Tap presses buttons by name and Fight carries a round through
// to the way home. What the boss has suffered and where the player stands is read from the static
// members of Boss. Other players are clients of their own on the same server. The last two tests
// do without the clock orders and work on played windows alone.
class WorldBossDay : public Angler {
 protected:
  bool StartAt(const std::string& time, const std::string& player = SOURCE_DIR "/tests/server/hero.json") {
    server::Order(server, "player " + player);
    drive::Frames();  // from here on it is a Thursday in 2024
    server::Order(server, "clock 2024-03-07 " + time);
    return Start();
  }
  static bool IsOpen() { return SingleView<Window>::IsLifeOn(true); }
  int m_damage = 0;  // of the last fight, as the player reads it
  // Another player of this server, on a game of his own.
  void SomebodyStrikes(int damage) {
    // Logs in and asks to fish before it reports, the same order a real fight has. In these tests
    // 18 million is enough to beat the boss, while 5 million merely lowers its bar.
    server::PlainClient other(server.port());
    other.LogIn();
    other.Call(requests::ReqWBfishing);
    other.Call(requests::ReqUpLoadDamge, {{"Dmg", damage}});
  }
  // What he has left when the answer has come.
  static bool Has(int jewels) {
    return drive::Until([jewels] { return zq_UserInfo::UserData()->m_nCash() == jewels; });
  }
  // The scene alone is not enough: it can be active before the angler is ready.
  static bool Arrives() {
    return drive::Until([] { return Scene::active() == "WorldBoss_01" && IsReady(); });
  }
  static bool Hooks() {
    return drive::Until([] { return Round() == FSMRule::GameHook_R; });
  }
  // To the end of a fight, and home.
  bool Fight() {
    // Go must have been tapped before. False means that the water, the bite or the way home did
    // not come in time.
    if (!Arrives()) return false;
    EXPECT_EQ("Drowned Temple", Node::FindActive("lbl_Place")->Get<Label>()->text());
    drive::Picture("water");
    if (!Hooks()) return false;
    // Up to three stretches of FightUntil, as one may run out of time before the fight is over.
    // The work is done in the condition, so the body is empty.
    for (int part = 0; part < 3 && !FightUntil([] { return Round() == FSMRule::GameDefeat_R; }); ++part) {
    }
    // A reference, so that each look below sees the present value and not the one from this
    // moment.
    const int& damage = Boss::CurrActivity->CurrDamage;
    m_damage = damage;
    // Keeps the highest damage seen and stops when the counter falls below it. With 600000 and
    // then 650000 it goes on; when the counter is set back to 0, that is less than 650000, so it
    // stops and m_damage keeps 650000.
    drive::Until([&] { return damage < std::exchange(m_damage, std::max(m_damage, damage)); });
    drive::Run(10);
    const bool isHome = drive::Until([] { return Scene::active() == "UIMain"; });
    drive::Run(6);
    return isHome;
  }
  // The window, or what opens from it, in all languages, and on a narrow and a wide screen.
  static void Pictures(const char* popup = "") {
    // English comes last because the tests read English texts afterwards, such as the name of the
    // place in Fight.
    for (const Language language : {Language::Lan_Chinese, Language::Lan_Indonesia, Language::Lan_English}) {
      Speak(language);
      // An open window would keep the texts of the language before, so it is built anew.
      SingleView<Window>::TryKill();
      ASSERT_TRUE(Contests::Visit(Contest::Boss));
      drive::Run(2);
      if (*popup) ASSERT_TRUE(Tap(popup)) << popup;
      // The screens are 400 by 900, 800 by 900 and at last 640 by 1136, which is the size the game
      // is left with.
      for (const int width : {400, 800, 640}) {
        drive::ScreenSize(width, width == 640 ? 1136 : 900);
        drive::Run(0.1F);
        drive::Picture(popup + EnumName(language) + std::to_string(width));
      }
      if (*popup) UIManager::GetTopViewTiny()->Close();
      drive::Run(1);
    }
  }
  // Finds the button among the active nodes and gives false if there is none or the tap fails. The
  // wait comes in either case, so that what the tap opens can be found by the next call.
  static bool Tap(const char* name) {
    const Ref<Node> button = Node::FindActive(name);
    const bool isTapped = button && drive::Tap(button);
    drive::Run(1.5F);
    return isTapped;
  }
};

TEST_F(WorldBossDay, WaitsUntilWhatHasComeUpIsRead) {
  ASSERT_TRUE(StartAt("20:05:00"));
  ASSERT_TRUE(Contests::Visit(Contest::Boss));
  drive::Run(2);
  EXPECT_TRUE(Tap("Go"));
  ASSERT_TRUE(Arrives());
  // Comes up at the water before the line is cast; the round has to stay at GameReady_R until it
  // is hidden.
  const auto notice = ViewTiny_CommonPrompt::InstantiateSimple("_Save_NoSpace", {}, {1});
  drive::Run(2);
  EXPECT_EQ(FSMRule::GameReady_R, Round());
  notice->Hide(false);
  EXPECT_TRUE(Hooks());
}

// He came with a lent one, and hears only at the second attempt that its time is over.
TEST_F(WorldBossDay, WaitsForAnotherRod) {
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  const std::string player = *Files::ReadText(SOURCE_DIR "/tests/server/hero.json");
  // Makes the rod a lent one that ends at 20:10:00. The text to replace must stand in hero.json
  // letter for letter, spaces included.
  Files::Write(file,
               Text::Replace(player, R"("Rod_0005_01", "UpgLv": 15)",
                             R"("Rod_0005_01", "Trial": 1, "Trials": [{"EndT": "2024-03-07 20:10:00", "Index": 1}])"));
  ASSERT_TRUE(StartAt("20:05:00", file));
  ASSERT_TRUE(Contests::Visit(Contest::Boss));
  drive::Run(2);
  // The first question about the expired rod gets no answer, and later ones get a slow one. Both
  // orders must be in place before the clock passes the end.
  server::Order(server, "once silent ReqEquipTrialExpired");
  server::Order(server, "slow 1000 ReqEquipTrialExpired");
  EXPECT_TRUE(Tap("Go"));
  // Ten seconds past the end and after Go, so the rod runs out on the way to the water.
  server::Order(server, "clock 2024-03-07 20:10:10");
  ASSERT_TRUE(Arrives());
  EXPECT_TRUE(Hooks());
  // The rod he falls back on; the bite above shows that the round waited for the change.
  EXPECT_EQ("Rod_0001_01", zq_UserInfo::UserData()->m_EquipOn.RodID);
}

TEST_F(WorldBossDay, IsFoughtTwiceAndBeaten) {
  ASSERT_TRUE(StartAt("20:05:00"));
  ASSERT_TRUE(Contests::Visit(Contest::Boss));
  drive::Run(2);
  EXPECT_EQ("-", Node::FindActive("m_myRank")->FindDeep("Num")->Get<Label>()->text());
  Pictures();
  for (const char* popup : {"BtnAward", "BtnStore", "BtnExplain"}) Pictures(popup);
  EXPECT_TRUE(Tap("BtnGetDamageUp"));
  drive::Picture("BtnGetDamageUp");
  const int jewels = zq_UserInfo::UserData()->m_nCash();
  // Mtog is set before the purchase is confirmed, which is why the second one below goes through
  // without a prompt.
  EXPECT_TRUE(Tap("Mtog") && Tap("True"));
  ASSERT_TRUE(Has(jewels - 20));
  EXPECT_TRUE(Tap("BtnGetDamageUp"));  // without a question
  ASSERT_TRUE(Has(jewels - 40));
  // Two purchases of 20 jewels each, with 20% for each of them.
  EXPECT_EQ("+40%", Node::FindActive("CurrDamageUpLv")->Get<Label>()->text());

  EXPECT_TRUE(Tap("Go"));
  ASSERT_TRUE(Fight());
  drive::Picture("back");
  ASSERT_TRUE(IsOpen());
  // A copy, to be compared after the second fight, whose damage must be added to it.
  const int damage = Boss::MRankInfo.Damage;
  EXPECT_GT(damage, 500'000);
  EXPECT_TRUE(Tap("Go"));
  drive::Picture("wait");
  EXPECT_TRUE(Tap("True"));
  // The 40 already spent and 50 more for not waiting until the next fight. That payment does not
  // start the fight, so Go is tapped again.
  ASSERT_TRUE(Has(jewels - 90));
  EXPECT_TRUE(Tap("Go"));
  ASSERT_TRUE(Fight());
  EXPECT_GT(Boss::MRankInfo.Damage, damage + 500'000);

  // More than the player's two fights together, which makes him second below.
  SomebodyStrikes(18'000'000);
  ViewInner_CommTops::TryExit();
  drive::Run(2);
  ASSERT_TRUE(Contests::Visit(Contest::Boss));
  ASSERT_TRUE(drive::Until([] {
    return Boss::IsDead && Boss::CurrActivity->MActiveState == ActivityState::WaitActivityOpen;  // the next one
  }));
  drive::Run(1);
  drive::Picture("beaten");
  EXPECT_EQ(2, Boss::MRankInfo.Num);
  ViewInner_CommTops::TryExit();
  drive::Run(4);
  drive::Picture("home");
  EXPECT_FALSE(IsOpen());
  EXPECT_TRUE(ViewInner_CommTops::IsInMain());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());

  // Just after the boss's hour, which ends at 21:00, when the letter is due. The last key of the
  // mail is taken as the newest letter.
  server::Order(server, "clock 2024-03-07 21:01:02");
  EXPECT_TRUE(drive::Until([] {
    const std::string newest = zq_GameData::m_dicMailData.keys().back();
    return zq_GameData::m_dicMailData.at(newest)->Content == "_Boss_Letter_2";
  }));
}

// Each answer is lost once, and the connection with it.
TEST_F(WorldBossDay, CostsAndGivesOnceOnACutLine) {
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  std::string player = *Files::ReadText(SOURCE_DIR "/tests/server/hero.json");
  // Put right behind the opening brace, with a comma at its end so that the rest of the object
  // still follows correctly.
  Files::Write(file, player.insert(1, R"("CoinActivity":{"Coins":{"Ie_act_139_01":100}},)"));
  ASSERT_TRUE(StartAt("20:05:00", file));
  ASSERT_TRUE(Contests::Visit(Contest::Boss));
  drive::Run(2);
  // Before the first answer the button is disabled and a tap would be lost.
  ASSERT_TRUE(drive::Until([] {  // the server has said how it stands
    const Ref<Node> button = Node::FindActive("BtnGetDamageUp");
    return button && button->Get<ClickDad>()->isEnabled();
  }));
  const int jewels = zq_UserInfo::UserData()->m_nCash();
  server::Order(server, "once close ReqBuyBossBoost");
  EXPECT_TRUE(Tap("BtnGetDamageUp") && Tap("True"));
  // The request is sent again after the cut, yet 20 jewels may go just once and the boost may rise
  // by just one.
  ASSERT_TRUE(Has(jewels - 20));
  EXPECT_EQ(1, Boss::CurrActivity->DamageUpLv);

  server::Order(server, "once close ReqWBShopBuy");
  EXPECT_TRUE(Tap("BtnStore"));
  EXPECT_TRUE(drive::Tap(Node::FindActive("Grid")->Child(0)));
  drive::Run(1);
  EXPECT_TRUE(Tap("BtnBuy"));
  // The purchase costs 60 of the 100 coins, so 40 must remain despite the lost answer.
  ASSERT_TRUE(drive::Until([] { return Boss::WBCurrency() == 40; }));
  EXPECT_EQ(40, zq_UserInfo::UserData()->m_DCoinS.value("Ie_act_139_01"));  // which the wheel takes
  EXPECT_EQ(2, zq_UserInfo::Instance().GetProp("Rod_0008_01")->Count);
  drive::Run(1);
  drive::Picture("bought");
  drive::Tap({0, -500});
  drive::Run(1);
  SingleView<ViewTiny_WorldBossStore>::Living()->Close();
  drive::Run(1);

  server::Order(server, "once close ReqEntryWBScene");
  EXPECT_TRUE(Tap("Go"));
  // Ordered twice, so that two damage reports in the same fight lose their line.
  for (int report = 0; report < 2; ++report) server::Order(server, "once close ReqUpLoadDamge");
  server::Order(server, "once close ReqFishingFailed");
  ASSERT_TRUE(Fight());
  ASSERT_TRUE(IsOpen());
  EXPECT_EQ(1, zq_UserInfo::UserData()->m_LiveInfo->Kun);
  EXPECT_GT(m_damage, 500'000);
  // Exactly what the player read during the fight: a report repeated after a cut may neither be
  // missing nor count twice.
  EXPECT_TRUE(drive::Until([this] { return Boss::MRankInfo.Damage == m_damage; })) << Boss::MRankInfo.Damage;
  EXPECT_FALSE(View_Masks::IsLock());
  ViewInner_CommTops::TryExit();
  drive::Run(3);
  bool isNext = false;
  // A probe: it runs only if the fight and its windows have left the queue free.
  ViewQueue::Begin_Add(QueueType::GoodPing, [&isNext] { isNext = true; });
  drive::Run(2);
  EXPECT_TRUE(isNext) << "what pops up next has its turn";
}

// Whoever comes too late or too early is led home.
TEST_F(WorldBossDay, LetsNobodyInBeforeItIsThere) {
  ASSERT_TRUE(StartAt("19:55:00"));
  ASSERT_TRUE(Contests::Visit(Contest::Boss));
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(Boss::CurrActivity); }));
  drive::Run(2);
  drive::Picture("waiting");
  // Called directly, past the window's button, five minutes before the start.
  Boss::EnterScene();
  EXPECT_TRUE(drive::Until([] { return !IsOpen() && ViewInner_CommTops::IsInMain(); }));
}

// Its window goes with the clock and with what the others do.
TEST_F(WorldBossDay, ChangesWhileHeLooks) {
  ASSERT_TRUE(StartAt("19:55:00"));
  ASSERT_TRUE(Contests::Visit(Contest::Boss));
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(Boss::CurrActivity); }));
  server::Order(server, "clock 2024-03-07 20:05:00");
  const auto text = [](const char* label) {
    const Ref<Node> node = Node::FindActive(label);
    return node ? node->Get<Label>()->text() : "";
  };
  // From 20:05:00 to the end at 21:00 there are 55 minutes, so a moment later the label begins
  // with 00:54. The seconds are left out because they run on.
  ASSERT_TRUE(drive::Until([&] { return text("EndTime").starts_with("00:54:"); }));
  drive::Picture("begun");
  EXPECT_EQ("93%", text("BossHp"));
  SomebodyStrikes(5'000'000);
  // Nobody touches the window here, so the new figure must come from its own asking.
  EXPECT_TRUE(drive::Until([&] { return text("BossHp") != "93%"; }));
  drive::Picture("struck");

  int saves = 0;
  // Counts each message that would stem from an answer taken for lost; eight seconds of delay must
  // not cause one.
  MessageCenter::AddMsgListener(MsgType::SaveAgain, [&saves] { ++saves; });
  server::Order(server, "slow 8000 ReqWBInfo");
  drive::Run(30);
  EXPECT_EQ(0, saves) << "late answers to who only looks";

  // Without any answer it asks on, and not ever more often.
  Debugger::useLog = true;
  // Lifts the delay first, so that silence is the only trouble left.
  server::Order(server, "normal");
  server::Order(server, "silent ReqWBInfo");
  drive::Run(300);
  const auto isLost = [](const std::string& line) { return line.ends_with("ReqWBInfo timeout"); };
  // Fewer than 100 timeouts in 300 seconds means more than three seconds between them on average.
  EXPECT_GT(100, std::ranges::count_if(drive::Lines(LogKind::Info), isLost));
}

// At the water the icon tells of it, and leads to its window and back.
TEST_F(WorldBossDay, IsAnnouncedAtTheWater) {
  ASSERT_TRUE(StartAt("19:49:00"));
  ZqUtil::GoFishing(1, false, true, "");
  ASSERT_TRUE(GetReady());
  const Ref<WBIcon> icon = InGameUICtrlS::InGameActionNew()->wBicon;
  EXPECT_FALSE(icon->IsShow);
  // Two seconds before 19:50, the moment the icon should appear, ten minutes ahead of the boss
  // itself.
  server::Order(server, "clock 2024-03-07 19:49:58");
  ASSERT_TRUE(drive::Until([icon] { return icon->IsShow; }));
  drive::Run(2);
  drive::Picture("announced");
  server::Order(server, "clock 2024-03-07 19:59:58");
  ASSERT_TRUE(drive::Until([] { return Boss::GetCurrWoldBoss()->MActiveState == ActivityState::Activiting; }));
  drive::Run(2);
  drive::Picture("there");
  // Beaten while he is at the water, so the icon must go although the hour is not over.
  SomebodyStrikes(18'000'000);
  EXPECT_TRUE(drive::Tap(icon));
  drive::Run(2);
  drive::Picture("window_water");
  ASSERT_TRUE(IsOpen());
  EXPECT_TRUE(drive::Until([icon] { return !icon->IsShow; })) << "it is driven off";
  ViewInner_CommTops::TryExit();
  drive::Run(3);
  drive::Picture("water");
  EXPECT_FALSE(IsOpen());
  // Leaving the window must give the water back in a state where he can cast.
  EXPECT_TRUE(Cast());
}

// The game was in the background from before its start until after its end.
TEST_F(WorldBossDay, WinnersAreToldOnce) {
  std::vector<std::string> lines;
  MessageCenter::AddMsgListener(MsgType::Bulletin, [&lines](const KeyValuesUpdate& line) {
    if (line.Key == KeyType::WorldBoss) lines.push_back(line.Values.value<std::string>());
  });
  ASSERT_TRUE(StartAt("19:55:00"));
  drive::Focus(false);
  // The strike has to fall within the boss's hour, so the clock stops at 20:40 before it goes on
  // past the end. The game sees neither while it is in the background.
  server::Order(server, "clock 2024-03-07 20:40:00");
  SomebodyStrikes(18'000'000);
  server::Order(server, "clock 2024-03-07 21:10:00");
  drive::Run(1);
  drive::Focus();
  drive::Run(5);
  ASSERT_EQ(10U, lines.size());
  EXPECT_THAT(lines[0], ::testing::HasSubstr("did the most damage"));
  // A second return to the game must not announce the same ten lines again.
  drive::Focus(false);
  drive::Focus();
  drive::Run(5);
  EXPECT_EQ(10U, lines.size());
  // By now the current boss is the next one, which starts at noon.
  EXPECT_EQ(12, Boss::GetCurrWoldBoss()->MActivityDate.StatrTime.hour());
  // The listener writes into a local vector, so it must be gone before the test returns.
  MessageCenter::ClearALLMsgListener();
}

TEST_F(PlayedWindows, TheRulesOfTheBossHaveThePlayersHours) {
  Speak(Language::Lan_English);
  ToolTime::SerZoneOffset(8 * 3600);
  // 11 half hours make a zone of 5:30, two and a half hours behind the server's 8. Its 12:00 and
  // 20:00 thus become 09:30 and 17:30.
  ToolTime::LocalZoneOffset(11 * 1800);
  const std::string rules = TextOf(UI_ViewPool::GiveTinyUI("ViewTiny_WorldBossExplain")->node(), "Mlabel");
  EXPECT_THAT(rules, ::testing::HasSubstr("every day at [F1A91CFF]09:30[-] and [F1A91CFF]17:30[-]"));
}

TEST_F(PlayedWindows, AFightWithTheBossCountsAfterMinutesWithoutAnAnswerOrALine) {
  const auto isReported = ::testing::Contains(::testing::StartsWith("UpLoadDamge"));
  peer().isSilent = true;
  Boss::UpLoadDmg(1000);
  drive::Run(300);
  // Throws away what was sent in the first five minutes, so that the check below sees a report
  // from the last minute alone.
  server->Taken();
  drive::Run(60);
  EXPECT_THAT(server->Taken(), isReported);
  // Who fights again as soon as the line is back would else begin before the first fight is reported.
  for (const float cut : {.1F, .2F, .3F, 1.F, 3.F, 6.F, 9.F, 12.F, 60.F, 63.F, 66.F, 69.F, 72.F}) {
    drive::Run(1);
    server->valid = false;
    drive::Run(cut);
    server->Taken();
    server->valid = true;
    // No time passes between this and the check, so the report has to go out in answer to the
    // connection itself and not at the next repeat.
    server->Happens<proto::PeerConnected>();
    EXPECT_THAT(server->Taken(), isReported) << cut;
  }
}

}  // namespace
}  // namespace game
