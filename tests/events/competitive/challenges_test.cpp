// The challenges of gear and of heroes, as a player meets them: from the harbour to the water and back.
#include "core/Debugger.h"
#include "engine/resources.h"
#include "events/competitive/challenge/ViewTiny_EqpChallengeFail.h"
#include "events/competitive/challenge/ViewTiny_EquipChallenge.h"
#include "events/competitive/challenge/ViewTiny_ListChallenge.h"
#include "events/competitive/hero/BaseActRewardItem.h"
#include "events/competitive/hero/ViewTiny_ActHero.h"
#include "events/competitive/hero/ViewTiny_ActHeroActForecast.h"
#include "events/competitive/hero/ViewTiny_ActHeroEquip.h"
#include "events/competitive/hero/ViewTiny_ActHeroExtendItem.h"
#include "events/competitive/hero/ViewTiny_ActHeroSkill.h"
#include "events/competitive/hero/ViewTiny_AdvanceNotice.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/Angler.h"
#include "fishing/results/IViewInGame_Success.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "hub/topbar/screens.h"
#include "player/profile/SaveData_User.h"
#include "tutorial/Guided.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/OpenWindows.h"

namespace game {
namespace {

// Plays the challenges through the game's own windows, against a test server that gets a prepared
// save and text orders. The helpers pair a tap with the wait for what follows it, so a test reads
// as one path: list, challenge, water, fight, reward and back. Fights are cut short by writing the
// static numbers of TargetFishing, which the running round reads. An order that silences a
// request, closes its line or moves the clock has to be given before the step it should disturb,
// and the tests then look at the player's data to see that nothing was lost or counted twice.
class Challenges : public Angler {
 protected:
  // The save is ordered before a test can call Start or Enter. Who needs another player orders him
  // in the test, still before entering, as ANewLevelLeadsToTheHeroes does.
  Challenges() { server::Order(server, "player " SOURCE_DIR "/tests/events/competitive/contender.json"); }

  static SaveData_User& Player() { return *zq_UserInfo::UserData(); }
  template <class Window>
  static Ref<Node> Part(std::string_view name) {
    // Null when the window isn't living. Tap turns a null button into false, so a window that is
    // missing fails the expectation there.
    const Ref<Window> window = SingleView<Window>::Living();
    return window ? window->node()->FindDeep(name) : nullptr;
  }
  template <class Window>
  static bool Shows() {
    return drive::Until([] { return SingleView<Window>::IsLifeOn(true) && !View_Masks::IsLock(); });
  }
  // And waits for the answer.
  static bool Tap(const Ref<Node>& button) {
    // The caller looks the button up before this pause, so it must exist when Tap is called. The
    // pause doesn't wait for it to appear.
    drive::Run(0.6F);
    const bool isTapped = button && drive::Tap(button);
    return isTapped && drive::Until([] { return !View_Masks::IsLock(); });
  }
  static bool OpenList() { return Tap(Node::FindActive("m_btnChallenge")) && Shows<ViewTiny_ListChallenge>(); }
  // Both numbers are positions from 0: water picks a Grid below the window, inactive ones
  // included, and difficulty a child of that Grid. Row(0, 0) is the first button of the first
  // grid. The window must be living.
  static Ref<Node> Row(int water, int difficulty) {
    const auto lists = SingleView<ViewTiny_EquipChallenge>::Living()->node()->AllBelow<Grid>(Node::Inactive);
    return lists.at(water)->node()->Child(difficulty)->FindDeep("m_BtnGoChallenge");
  }
  static bool BackToTheHarbour() {
    ViewInner_CommTops::TryExit();
    return drive::Until([] { return ViewInner_CommTops::IsInMain() && !View_Masks::IsLock(); });
  }
  bool EndsIn(FSMRule end, void (*help)()) {
    // The condition also drives the fight: at each check in GameFighting_R it calls help first and
    // compares afterwards, so the values are written anew whatever the fight has made of them
    // since. As help is a plain function pointer, the lambdas given here can't capture and work on
    // static fields.
    return Cast() && FightUntil([end, help] {
             if (Round() == FSMRule::GameFighting_R) help();
             return Round() == end;
           });
  }
};

TEST_F(Challenges, GearIsWonAfterALoss) {
  ASSERT_TRUE(Start());
  drive::Picture("harbour");
  ASSERT_TRUE(OpenList());
  drive::Picture("list");
  ASSERT_TRUE(Tap(Part<ViewTiny_ListChallenge>("BtnTrialFishing")) && Shows<ViewTiny_EquipChallenge>());
  drive::Picture("gear");
  server::Order(server, "once silent ReqVerifyEqpCha");
  // This request stays without an answer, yet Tap has to return true: the mask must let go by
  // itself, or the second try below could not be made.
  EXPECT_TRUE(Tap(Row(0, 0)));
  drive::Run(8);  // nothing comes, and he may try again
  ASSERT_TRUE(Tap(Row(0, 0)) && GetReady());

  // One unit beyond m_fMaxDist is enough to lose the fish, whatever its strength.
  ASSERT_TRUE(EndsIn(FSMRule::GameDefeat_R, [] { TargetFishing::m_fVirDist = TargetFishing::m_fMaxDist + 1; }));
  ASSERT_TRUE(Shows<ViewTiny_EqpChallengeFail>());
  drive::Run(1);
  drive::Picture("lost");
  EXPECT_TRUE(Tap(Part<ViewTiny_EqpChallengeFail>("m_btnAgin")) && GetReady());

  server::Order(server, "once silent ReqFishingResult");
  ASSERT_TRUE(EndsIn(FSMRule::GameLanding_R, [] { TargetFishing::m_fCurHP = 0, TargetFishing::m_fVirDist = 4; }));
  ASSERT_TRUE(Shows<ViewTiny_MainQuestReward>());
  drive::Run(1);
  drive::Picture("won");
  // A loss, a second try and a win whose first answer was withheld add up to one counted
  // challenge, not two.
  EXPECT_EQ(1, Player().m_nChaTime);
  drive::Tap({0, -500});
  ASSERT_TRUE(Shows<ViewTiny_EquipChallenge>());
  drive::Run(1);
  drive::Picture("gear_again");
  server::Order(server, "once silent ReqRefreshEquipChallenge");
  // Two seconds before midnight, with the window open. The first request for the new day goes
  // unanswered, and the label must still come to show a count of 0.
  server::Order(server, "clock 2024-03-07 23:59:58");
  const Ref<Label> rounds = Part<ViewTiny_EquipChallenge>("m_ChallenfeNum")->Get<Label>();
  EXPECT_TRUE(drive::Until([&] { return rounds->text() == LocalizationFishS::Get("EquipChallenge_Num", {0}); }));
  drive::Run(2);
  EXPECT_TRUE(BackToTheHarbour());
  EXPECT_TRUE(OpenList()) << "its buttons work";
}

// However often what they show may have changed, as long as no answer comes.
TEST_F(Challenges, AskOnceForTheNewDay) {
  ASSERT_TRUE(Start());
  // The clock moves only forward: the first window passes midnight from the 7th to the 8th, the
  // second one, almost a day later, from the 8th to the 9th.
  int day = 7;
  for (const auto& [window, request] : {std::pair("ViewTiny_ActHero", "ReqRefreshChallenge"),
                                        std::pair("ViewTiny_EquipChallenge", "ReqRefreshEquipChallenge")}) {
    OpenWindows::Visit(window);
    drive::Run(1);
    // Without "once" the silence lasts until the order "normal", so a repeated request can't be
    // excused by an answer.
    server::Order(server, std::string("silent ") + request);
    server::Order(server, "clock 2024-03-0" + std::to_string(day++) + " 23:59:58");
    Debugger::useLog = true;
    const std::string sent = std::string(request) + " : ";
    EXPECT_TRUE(drive::Until([&sent] { return drive::Logged(sent); }));
    // The first request is forgotten here. If its name turns up in the log after Renew, it has
    // been sent a second time.
    drive::ForgetLines();
    OpenScreen::Renew();
    drive::Run(1);
    EXPECT_FALSE(drive::Logged(sent));
    server::Order(server, "normal");
    EXPECT_TRUE(BackToTheHarbour());
  }
}

TEST_F(Challenges, AHeroIsBeatenAndSwept) {
  ASSERT_TRUE(Start());
  ASSERT_TRUE(OpenList());
  ASSERT_TRUE(Tap(Part<ViewTiny_ListChallenge>("BtnAncientMonster")) && Shows<ViewTiny_ActHero>());
  drive::Run(1);
  drive::Picture("hero");
  EXPECT_TRUE(Tap(Part<ViewTiny_ActHero>("level_4")));
  drive::Picture("hero_locked");
  // Tapping the fourth level must leave the third one chosen.
  EXPECT_EQ(3, Player().m_nAHLevel);

  const int gold = Player().m_nGold();
  server::Order(server, "once silent ReqBuyExtItem");
  EXPECT_TRUE(Tap(Part<ViewTiny_ActHero>("goBuyExtItem")) && Shows<ViewTiny_ActHeroExtendItem>());
  EXPECT_TRUE(Tap(Part<ViewTiny_ActHeroExtendItem>("YesBtn")) && Shows<ViewTiny_MainQuestReward>());
  drive::Run(1);
  drive::Tap({0, -500});
  EXPECT_TRUE(drive::Until([] { return !SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); }));
  // The first answer to the purchase was withheld, and the 2000 must still arrive exactly once.
  EXPECT_EQ(gold + 2000, Player().m_nGold());
  EXPECT_EQ(0, Player().m_nAHExtItem);
  EXPECT_TRUE(Tap(Part<ViewTiny_ActHero>("goBuyExtItem")) && Shows<ViewTiny_ActHeroExtendItem>());
  EXPECT_TRUE(Tap(Part<ViewTiny_ActHeroExtendItem>("YesBtn")));
  ASSERT_TRUE(drive::Until([] { return !!Node::FindActive("lbl_RewardName"); }));
  EXPECT_EQ(LocalizationFishS::Get("AHEnoughSupplements"), Node::FindActive("lbl_RewardName")->Get<Label>()->text());
  // The comparison above takes both texts from the same key and could agree even without a
  // translation, so the key itself is checked too.
  EXPECT_TRUE(LocalizationFishS::IsExists("AHEnoughSupplements"));
  SingleView<ViewTiny_ActHeroExtendItem>::Living()->Close();
  drive::Run(1);

  EXPECT_TRUE(Tap(Part<ViewTiny_ActHero>("level_1")));
  ASSERT_TRUE(Tap(Part<ViewTiny_ActHero>("goSceneBtn")) && GetReady());
  server::Order(server, "once close ReqFishingResult");
  // The health is capped at 1 instead of being set to 0, so the fight takes the last bit itself:
  // 500 becomes 1, while 0.4 stays 0.4. The round is awaited in GameReady_R here, not in
  // GameLanding_R.
  ASSERT_TRUE(
      EndsIn(FSMRule::GameReady_R, [] { TargetFishing::m_fCurHP = std::min<double>(TargetFishing::m_fCurHP, 1); }));
  drive::Run(7);
  ASSERT_TRUE(Tap(IViewInGame_Success::Current()->node()->FindDeep("m_btnActHeroGetReward")));
  ASSERT_TRUE(Shows<ViewTiny_ActHero>());
  EXPECT_EQ(1, Player().m_nAHTimeFree);
  // Counted from before the purchase: 2000 came with that, and the fight adds 1000, once, although
  // the line was closed on its result.
  EXPECT_EQ(gold + 3000, Player().m_nGold());
  drive::Run(1);
  drive::Picture("hero_again");
  EXPECT_TRUE(BackToTheHarbour());
}

// "Where from" leads there from the water, and the place waits behind.
TEST_F(Challenges, TheArrowLeadsBackToTheWater) {
  ASSERT_TRUE(Enter());
  for (const char* entry : {"BtnTrialFishing", "BtnAncientMonster"}) {
    OpenWindows::Visit("ViewTiny_ListChallenge");
    ASSERT_TRUE(Shows<ViewTiny_ListChallenge>() && Tap(Part<ViewTiny_ListChallenge>(entry)));
    ASSERT_TRUE(drive::Until([] { return OpenWindows::IsEquipChallenge() || OpenWindows::IsActHero(); }));
    drive::Run(1);
    EXPECT_TRUE(Tap(SingleView<ViewInner_CommTops>::Living()->m_btnBack->node()));
    drive::Run(1);
    // One step back closes the challenge and uncovers the list. The next one, below, leaves the
    // list for the water.
    EXPECT_TRUE(SingleView<ViewTiny_ListChallenge>::IsLifeOn(true));
    EXPECT_FALSE(OpenWindows::IsEquipChallenge() || OpenWindows::IsActHero());
    drive::Picture(std::string("back_from_") + entry);
    EXPECT_TRUE(Tap(SingleView<ViewInner_CommTops>::Living()->m_btnBack->node()));
    EXPECT_TRUE(drive::Until([] { return IsReady() && ViewInner_CommTops::IsInGame() && !View_Masks::IsLock(); }));
    drive::Run(1);
    drive::Picture(std::string("water_after_") + entry);
  }
  EXPECT_TRUE(Cast());
}

// No window shows such cells so far.
TEST_F(Challenges, ARewardTellsAboutItself) {
  ASSERT_TRUE(Start());
  OpenWindows::Visit("ViewTiny_ActHero");
  ASSERT_TRUE(Shows<ViewTiny_ActHero>());
  const Ref<Node> window = SingleView<ViewTiny_ActHero>::Living()->mPanel->node();
  const Ref<Node> cell = Resources::Make("View/Collaborative/ActRewardItem", window);
  cell->localPosition({0, -510, 0});
  cell->Get<BaseActRewardItem>()->Init("D_Rod_0005_01", 7);
  drive::Run(0.2F);
  EXPECT_TRUE(Tap(cell->FindDeep("btnMain")) && Shows<ViewTiny_ActHeroEquip>());
  // The mark on the cell lasts as long as the window that tells about it, and must be gone once
  // that is closed.
  EXPECT_TRUE(cell->FindDeep("m_SpriteScript")->active());
  EXPECT_TRUE(Tap(Part<ViewTiny_ActHeroEquip>("close")));
  drive::Run(0.5F);
  EXPECT_FALSE(cell->FindDeep("m_SpriteScript")->active());
}

// The notice comes after the new level, at the water, and the hand leads from there to the hero.
TEST_F(Challenges, ANewLevelLeadsToTheHeroes) {
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(file, R"({"Base":{"Level":17,"Exp":12945,"Energy":50},"FreeGiftInfo":{"lv_5":{"State":1}},)"
                     R"("PlayData":{"CastingCnt":300,"CatchCnt":260,"IsSkipTut":1,"MaxPlaceIdx":5}})");
  // Takes the place of the contender whom the constructor has ordered.
  server::Order(server, "player " + file);
  ASSERT_TRUE(Enter());
  ASSERT_TRUE(EndsIn(FSMRule::GameLanding_R, [] { TargetFishing::m_fCurHP = 0, TargetFishing::m_fVirDist = 4; }));
  Beginner player;
  const auto isTold = [] { return SingleView<ViewTiny_AdvanceNotice>::IsLifeOn(true); };
  // At most 60 * 90 = 5400 steps. Running out of them is no failure here; the wait for the notice
  // below decides.
  for (int i = 0; i < 60 * 90 && !isTold(); ++i) {
    player.Step();
    drive::Frames();
  }
  ASSERT_TRUE(Shows<ViewTiny_AdvanceNotice>());
  drive::Run(1);
  drive::Picture("notice");
  EXPECT_TRUE(Tap(Part<ViewTiny_AdvanceNotice>("m_btnGo")));
  EXPECT_EQ(Steps{"goSceneBtn"}, Guided::Obey("notice_hero"));
  ASSERT_TRUE(GetReady());
  EXPECT_TRUE(zq_ActHeroFishing::isActHero);
  // The notice must have left the queue by now, or later popups would wait behind it.
  EXPECT_FALSE(ViewQueue::IsQueue());
}

}  // namespace
}  // namespace game
