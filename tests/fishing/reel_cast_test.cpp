/*
 * Tries what a swipe on the reel does: cast, answer a jerk of the fish, or nothing but a message.
 * The Drags tests build a reel beside a round without a state machine and mostly hand it swipes
 * directly, then read the outcome from the saved number of casts, the reel's flags and the message
 * on screen. Much of that state is static, so Begin() sets up a new save and a new reel for
 * repeated cases, and the destructor puts shared values back. The FishingScene tests use simulated
 * fingers in an entered scene, where the round and other windows can interfere.
 */
#include "core/ToolTime.h"
#include "events/competitive/Race.h"
#include "events/competitive/ViewTiny_RaceInfos.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/FishingScene.h"
#include "fishing/fight/NewFishData.h"
#include "fishing/fight/NewPersonData.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/session/NetQAS.h"
#include "player/profile/SaveData_User.h"
#include "server/played.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/window/IView.h"

namespace game {
namespace {

using enum FSMRule;
using Fish = TargetFishing;

// A round that stays where it is put.
struct StillRound : GameMainCtrl {
  // With nothing built here, no state machine moves the round on by itself, and a rule set through
  // ChangeRule() can be relied on while a swipe is judged.
  void MakeFSM() override {}
};

// The reel, ready for a cast, and a player with all that he needs.
class Drags : public PlayedWindows {
 protected:
  // The round and the FSMManager must exist before Begin(), which changes the rule of the one and
  // hands the new reel to the other.
  Drags() {
    screen->Add<Panel>();
    const Ref<Node> scene = Node::New("scene");
    round = scene->Add<StillRound>();
    scene->Add<FSMManager>();
    scene->Add<NewPersonData>();
    scene->Add<NewFishData>();
    Begin();
  }
  // These values are static and outlive the fixture. Left as a test set them, a race, a hero or a
  // network error would decide the outcome of the next test.
  ~Drags() override {
    zq_ActHeroFishing::ActHeroRestore();
    Race::Type = RaceType::Null;
    Race::IsMyTimeOut = Tut_Switch::sm_bTutorialDrag = false;
    NetQAS::ENetState = NetState::OK;
    Fish::m_fVirDist = Fish::m_fRunAwayDist = 0;
  }

  // May be called again within a test. It clears the windows that the last case left, starts with
  // a save altered by `change`, and ends with round and reel both ready for a cast.
  void Begin(const std::function<void(SaveData&)>& change = {}) {
    for (const Ref<IView_Tiny>& window : IView_Tiny::StackUI()) {
      if (window) DestroyNow(window->node());
    }
    Play(change);
    UISceneManager::Instance->sceneType = InGameSceneType::Ordinary;
    // There is no reel yet on the first call. Later the old one goes before the new one is made,
    // and FSMManager is pointed at the new one, or it would keep a reel that has been destroyed.
    if (reel) DestroyNow(reel->node());
    reel = Resources::Make("View/VInGame/Reel", screen)->Get<GameReelUICtrl>();
    FSMManager::Instance->gameReelUICtrl = reel;
    round->ChangeRule(GameReady_R);
    reel->ChangeRule(ReelUIReadyToCast_R);
  }
  static int Casts() { return zq_UserInfo::UserData()->m_nCastingCnt; }
  // A toast is taken before a prompt, and the result is empty if neither is there. The tests
  // compare keys such as "_Energy_NotEnough".
  static std::string Notice() {
    const Ref<Node> toast = Popups()->Find("UIReminder");
    if (toast) return TextOf(toast, "Zarn_Label");
    const auto& prompt = ViewTiny_CommonPrompt::Instance;
    return prompt ? prompt->m_lblContent->text() : "";
  }

  const Ref<Node> screen = Node::New("screen");
  Ref<GameMainCtrl> round;
  Ref<GameReelUICtrl> reel;
};

TEST_F(Drags, ACastNeedsAllOfThis) {
  const auto in = [](InGameSceneType type) { UISceneManager::Instance->sceneType = type; };
  const auto without = [](const char* item) {
    return
        [item](SaveData& save) { std::erase_if(save.HaveItems, [item](const auto& one) { return one->ID == item; }); };
  };
  // `save` alters the save before the round is set up, while `given` runs afterwards, because
  // Begin() would undo a changed rule, reel or scene type. `outcome` is "cast", the expected
  // message, or empty if nothing at all happens; `canCast` is the reel's flag right after the
  // swipe.
  struct Case {
    const char* name;
    std::function<void(SaveData&)> save;
    std::function<void()> given;
    std::string outcome;
    bool canCast = true;
  };
  const std::vector<Case> cases{
      {"all", {}, {}, "cast"},
      {"a window is in the way", {}, [this] { reel->canCast = false; }, "", false},
      {"a fight", {}, [this] { round->ChangeRule(GameFighting_R); }, ""},
      {"the lesson", {}, [this] { round->ChangeRule(TutDragLead_R); }, "cast"},
      {"the reel is busy", {}, [this] { reel->ChangeRule(ReelUINull_R); }, ""},
      {"a hero that costs jewels", [](SaveData& save) { save.Base.Jewel = 0; },
       [] {
         zq_ActHeroFishing::isActHero = true;
         zq_UserInfo::UserData()->m_nAHTimeFree = zq_UserInfo::UserData()->m_nAHLevel = 1;
       },
       "_BuyFail_NotEnughJewel", false},
      {"a challenge that costs jewels", [](SaveData& save) { save.Base.Jewel = 0; },
       [&in] {
         // With m_nChaTime at 2 and no jewels the cast is refused. The challenge without energy
         // further down leaves both as they were loaded, and casts.
         in(InGameSceneType::EquipChallenge);
         zq_UserInfo::UserData()->m_nChaTime = 2;
       },
       "_BuyFail_NotEnughJewel", false},
      {"a race that is over", {}, [] { Race::Type = RaceType::Weight, Race::IsMyTimeOut = true; }, ""},
      {"no line", without("Line_0001_01"), {}, "_Line_NotEnough", false},
      {"no lure", without("Bait_0001_01"), {}, "_Lure_NotEnough", false},
      {"no energy", [](SaveData& save) { save.Base.Energy = 0; }, {}, "_Energy_NotEnough", false},
      {"a challenge without energy", [](SaveData& save) { save.Base.Energy = 0; },
       [&in] { in(InGameSceneType::EquipChallenge); }, "cast"},
      {"no aquarium", [](SaveData& save) { save.Aqua = {}; }, {}, "_Aqua_PushFull", false},
      {"a hero without an aquarium", [](SaveData& save) { save.Aqua = {}; },
       [] { zq_ActHeroFishing::isActHero = true; }, "cast"},
      {"no network", {}, [] { NetQAS::ENetState = NetState::Error; }, "_Error_CantConnect_Tip", false},
  };
  zq_UserInfo::m_MainTen = Ptr<MainTain>::New(server::Limits());
  for (const Case& one : cases) {
    Begin(one.save);
    if (one.given) one.given();
    // An upward swipe of 69 is just too short and must not even bring up a message, whatever else
    // is wrong. The same case is then tried with 70, the shortest that counts.
    reel->OnReelDrag_A({0, 69});
    EXPECT_EQ("", Notice()) << one.name;
    reel->OnReelDrag_A({0, 70});
    EXPECT_EQ(one.outcome, Casts() > 0 ? "cast" : Notice()) << one.name;
    EXPECT_EQ(one.canCast, reel->canCast) << one.name;
    // What has been told is over after a while, and the next flick counts.
    if (ViewTiny_CommonPrompt::Instance) ViewTiny_CommonPrompt::Instance->Hide(false);
    drive::Run(2.5F);
    // Cases with an empty outcome are left out: the one with a window in the way sets canCast to
    // false by hand, and no message is there whose end would set it back.
    if (!one.outcome.empty()) EXPECT_TRUE(reel->canCast) << one.name;
    // The destructor runs once, after all cases, so the static values are put back here as well.
    // The scene type needs no line, since Begin() sets it.
    zq_ActHeroFishing::ActHeroRestore();
    Race::Type = RaceType::Null;
    NetQAS::ENetState = NetState::OK;
  }
}

TEST_F(Drags, AFlickOfTheFingerCastsAndASlowDragDoesNot) {
  // The slow drag goes farther than the flick, up to 0 against -250, but takes 60 steps instead of
  // 6. Speed decides, not distance.
  drive::Drag(reel->sprReelIcon, drive::Place(0, 0), 60);
  EXPECT_EQ(0, Casts());
  drive::Drag(reel->sprReelIcon, drive::Place(0, -250), 6);
  EXPECT_EQ(1, Casts());
}

TEST_F(Drags, AnswersToAJerkGoToItsSide) {
  round->ChangeRule(GameFighting_R);
  // Opens the jerk on one side, swipes by x, and puts what happened into words, so that one
  // comparison covers all flags. RestoreJerk() at the end keeps an answer from reaching into the
  // next call.
  const auto drag = [this](bool isRight, float x, bool judgesJumps) {
    InGameInfoS::m_bInDragTime = true;
    reel->Show(isRight ? MAIN_PANEL_CTRL::RightDir : MAIN_PANEL_CTRL::LeftDir, true);
    reel->m_lblfishBaitDescOne->text("");
    // The counter is static and goes on from call to call, so an answer shows as a rise above this
    // value and not as a fixed number.
    const int answers = Fish::m_iDragTime;
    judgesJumps ? reel->OnReelDrag_B({x, 0}) : reel->OnReelDrag_A({x, 0});
    std::string result = reel->bReelJerkLROpen ? "open" : "closed";
    if (reel->bReelDragRightFinish) result += " right";
    if (reel->bReelDragLeftFinish) result += " left";
    if (Fish::m_iDragTime > answers) result += " counts";
    if (!reel->m_lblfishBaitDescOne->text().empty()) result += " " + reel->m_lblfishBaitDescOne->text();
    reel->RestoreJerk();
    return result;
  };
  struct Case {
    bool isRight;
    float x;
    const char *a, *b;
  };
  // The border lies at 50 to either side: 49 leaves the jerk open, 50 answers it. The wrong side
  // closes it without counting, and OnReelDrag_A says "Missing" where OnReelDrag_B says nothing.
  // The right side counts in both, but only B adds praise.
  for (const Case& one : {Case{true, 49, "open", "open"},
                          {true, 50, "closed right counts", "closed right counts _BeautifulLook"},
                          {true, -49, "open", "open"},
                          {true, -50, "closed Missing", "closed"},
                          {false, -50, "closed left counts", "closed left counts _BeautifulLook"},
                          {false, 50, "closed Missing", "closed"}}) {
    EXPECT_EQ(one.a, drag(one.isRight, one.x, false)) << one.x;
    EXPECT_EQ(one.b, drag(one.isRight, one.x, true)) << one.x;
  }
  // In the lesson a swipe to the wrong side leaves the jerk open, where the table above has
  // "closed Missing" for the same -50, so the pupil can try again.
  Tut_Switch::sm_bTutorialDrag = true;
  EXPECT_EQ("open", drag(true, -50, false));
}

TEST_F(Drags, AnAnsweredJerkBringsTheFishCloserOnce) {
  round->ChangeRule(GameFighting_R);
  Fish::m_fRunAwayDist = 20;
  // A distance of 15 comes down by 4 to 11. From 12 the same step would lead to 8, but 10.5 is the
  // least, and a fish already at 10 is set to 10.5 as well.
  for (const auto& [from, to] : {std::pair(15.0F, 11.0F), {12, 10.5F}, {10, 10.5F}}) {
    InGameInfoS::m_bInDragTime = true;
    Fish::m_fVirDist = from;
    Fish::m_bMoveRight = false;
    reel->Show(MAIN_PANEL_CTRL::RightDir, true);
    reel->OnReelDrag_A({60, 0});
    reel->CheckDraggingSkill();
    EXPECT_EQ(from, Fish::m_fVirDist) << "the fish has turned";
    // Now the fish moves to the side that was answered, so the answer may take effect. The second
    // swipe must add nothing: another step of 4 would take 15 past 11, down to the limit of 10.5.
    Fish::m_bMoveRight = true;
    reel->CheckDraggingSkill();
    reel->Show(MAIN_PANEL_CTRL::RightDir, true);
    reel->OnReelDrag_A({60, 0});
    reel->CheckDraggingSkill();
    EXPECT_FLOAT_EQ(to, Fish::m_fVirDist);
    reel->RestoreJerk();
  }
}

TEST_F(Drags, TheSlowMotionEndsAtFullSpeed) {
  reel->IsJumpPerfect = true;
  // The start is taken from real time, since game time itself slows down while the scale is
  // lowered.
  reel->timer = Time::real();
  float slowest = 1;
  for (int frame = 0; frame < 90; ++frame) {
    reel->DragJumpPerfectTimeScaleCtrl();
    slowest = std::min(slowest, Time::scale());
    drive::Frames();
  }
  // The lowest scale shows that the motion did slow down; without it a function that does nothing
  // would pass. The scale must then be exactly 1 again, because it holds for the whole game.
  EXPECT_LT(slowest, 0.5F);
  EXPECT_EQ(1, Time::scale());
  EXPECT_FALSE(reel->IsJumpPerfect);
}

TEST_F(Drags, AnUnansweredQuestionAboutALookDoesNotEndCasting) {
  const auto look = Ptr<EquipSkins>::New();
  look->Skin = "S_Rod_0001_01";
  // An end long past makes the look expired, so the reel has to ask the server about it before it
  // casts.
  look->EndT = "2024-01-01 00:00:00";
  zq_UserInfo::m_dicEquipSkin["Rod_0001_01"] = {look};
  peer().isSilent = true;
  reel->OnReelDrag_A({0, 70});
  reel->OnReelDrag_A({0, 70});
  // Two swipes, but one request: while the first question is open, the second swipe neither asks
  // again nor casts.
  EXPECT_THAT(peer().Taken(), testing::ElementsAre(testing::HasSubstr("EquipSkinExpire")));
  drive::Run(10);
  EXPECT_EQ(0, Casts());
  peer().isSilent = false;
  if (ViewTiny_CommonPrompt::Instance) DestroyNow(ViewTiny_CommonPrompt::Instance->node());
  // The silence has left a prompt and a timeout behind. Both are cleared so that the next swipe
  // meets a working connection, and it must then cast although the first question was never
  // answered.
  NetLogin::IsTimeOut = false;
  reel->OnReelDrag_A({0, 70});
  drive::Frames(3);
  EXPECT_EQ(1, Casts());
  zq_UserInfo::m_dicEquipSkin.clear();
}

TEST_F(Drags, AFullAquariumIsToldWhatHelps) {
  struct Case {
    std::vector<std::string> owned;
    std::string bought;  // of the tanks that the save tells of
    bool hasOffer;
  };
  // All owned tanks are full. Aqua_01_01 alone brings the offer and Aqua_01_06 alone does not, but
  // with Aqua_02_01 beside it, owned or merely known to the save, the offer is back. The bare key
  // "Aqua" names no tank and must not count as one.
  for (const Case& one : {Case{{}, "", false},
                          {{"Aqua_01_01"}, "", true},
                          {{"Aqua_01_06"}, "", false},
                          {{"Aqua_01_06", "Aqua_02_01"}, "", true},
                          {{"Aqua_01_06"}, "Aqua_02_01", true},
                          {{"Aqua_01_06"}, "Aqua", false}}) {
    Begin([&one](SaveData& save) {
      // The first owned tank is used if there is one; owned[0] on an empty list would be
      // undefined.
      save.Aqua = {one.owned.empty() ? "" : one.owned[0], {}, one.owned};
      const auto fish = Ptr<AquaInfo::AquaFish>::New();
      fish->t1 = "Fish_01_01_01";
      // Thirty entries that share one fish, which is enough to leave no room. The bought tank is
      // set afterwards with no fish in it.
      const std::vector<Ptr<AquaInfo::AquaFish>> full(30, fish);
      for (const std::string& tank : one.owned) save.Aqua.p.Set(tank, full);
      if (!one.bought.empty()) save.Aqua.p.Set(one.bought, {});
    });
    reel->OnReelDrag_A({0, 70});
    drive::Run(2.5F);
    const Ref<ViewTiny_CommonPrompt> prompt = ViewTiny_CommonPrompt::Instance;
    ASSERT_TRUE(prompt);
    EXPECT_EQ(one.hasOffer, prompt->m_btnAquaA->node()->active());
    EXPECT_TRUE(reel->bOnPopInfo);
    Click(prompt->m_btnClose);
    drive::Run(1);
    // Both must be false: the prompt's Ref, which empties when the window is destroyed, and the
    // reel's own flag, which was true while the prompt stood open.
    EXPECT_FALSE(prompt || reel->bOnPopInfo);
  }
}

TEST_F(FishingScene, AFlickBringsTheLureIntoTheWater) {
  ASSERT_TRUE(Enter());
  drive::Run(3.9F);
  drive::Picture("reel_ready");
  drive::Drag(GameReelUICtrl::Instance->sprReelIcon, drive::Place(20, -160), 6);
  drive::Picture("reel_cast");
  EXPECT_TRUE(drive::Until([] { return GameMainCtrl::Instance->GetCtrl_R() == GameWait_R; }));
}

// It would hide the fight, and nothing leads out of it then.
TEST_F(FishingScene, NoShopOpensWithACast) {
  for (const int moment : {1, 3, 5, 7}) {  // when another finger taps there, in frames of the flick
    SCOPED_TRACE(moment);
    // The scene is entered once. Later moments go on in the same round, after the shop of the last
    // one has been closed.
    ASSERT_TRUE(moment == 1 ? Enter() : drive::Until([] { return IsReady(); }));
    drive::Run(1);
    const drive::Place shop(Vec2(ViewInner_CommTops::Instance()->m_btnJewel->node()->position()));
    const Vec2 reel(GameReelUICtrl::Instance->sprReelIcon->node()->position());
    drive::Press(reel);
    // The first finger rises 50 a frame and lets go in frame 5, at 250. The second taps the shop
    // in the chosen frame, so 1 and 3 fall within the flick, 5 on its release, and 7 after it.
    for (int frame = 1; frame <= 8; ++frame) {
      if (frame <= 5) drive::Move(reel + Vec2(0, 50 * frame));
      if (frame == 5) drive::Release();
      if (frame == moment) drive::Press(shop, 1);
      if (frame == moment) drive::Release(1);
    }
    drive::Run(1.5F);
    const bool hasCast = !IsReady(), isInShop = !IView_Tiny::StackUI().empty();
    // Exactly one of the two must have happened. Both together would leave the shop over a fight,
    // and neither would mean that both fingers were lost.
    EXPECT_NE(hasCast, isInShop);
    // After a cast the round is no longer ready, so the remaining moments cannot be tried.
    if (hasCast) break;
    IView_Tiny::StackUI().back()->Close();
  }
}

TEST_F(FishingScene, AWindowThatOpensByItselfEndsTheFlick) {
  ASSERT_TRUE(Enter());
  drive::Press(GameReelUICtrl::Instance->sprReelIcon);
  // The window opens while the finger is already down. The moves after it, 60 at a time, would go
  // on with the flick, and the round must still be ready for a cast afterwards.
  SingleView<ViewTiny_RaceInfos>::Instance()->Show();
  for (const float way : {-340.0F, -280.0F, -220.0F}) drive::Move({0, way});
  drive::Release();
  drive::Run(1.5F);
  EXPECT_TRUE(IsReady());
}

}  // namespace
}  // namespace game
