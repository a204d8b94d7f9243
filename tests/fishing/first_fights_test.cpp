// What a beginner who has not skipped the lessons sees in the first fights.
#include "engine/widgets.h"
#include "fishing/Angler.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fight/NewFishData.h"
#include "fishing/fight/Sub_DamageFloat.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "player/profile/SaveData_User.h"
#include "tutorial/FightLesson.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
namespace {

// The parameter is the number of catches and the form of the lessons. Several tests below use the
// fixture by TEST_F and so have no parameter: they must not call GetParam.
class FirstFights : public Angler, public testing::WithParamInterface<std::pair<int, int>> {
 protected:
  // Turns the lessons on and sets the catches once the scene has been entered, but before the
  // cast, then goes on until the fish is hooked. False means that one of these steps failed.
  bool Hook(int catches) {
    if (!Enter()) return false;
    zq_UserInfo::UserData()->m_nIsSkipTut = 0;
    zq_UserInfo::UserData()->m_nCatchCnt = catches;
    drive::Run(1);
    return Cast() && FightUntil([] { return Round() == FSMRule::GameFighting_R; });
  }
  // Tells whether a damage number that can be seen has its centre within the box around the text.
  // Halving the scale gives half the size at once: a box 200 wide at scale 1 reaches 100 to either
  // side. Numbers that have faded to half or less don't count.
  static bool HidesDamage(const Ref<Label>& text) {
    const Ref<Widget> box = text->node()->parent()->Get<Widget>();
    const float scale = box->node()->worldScale().x / 2;
    for (const Ref<Label>& number : Sub_DamageFloat::Instance->node()->AllBelow<Label>()) {
      const Vec3 way = number->node()->position() - box->node()->position();
      const bool isBehind = std::abs(way.x) < box->width() * scale && std::abs(way.y) < box->height() * scale;
      if (isBehind && number->visibleAlpha() > 0.5F) return true;
    }
    return false;
  }
};

// Beside the bar that it is about, or in the middle of the screen.
TEST_P(FirstFights, TeachWhatToDo) {
  const auto [catches, form] = GetParam();
  // The form of the lessons comes with the login, so it has to be ordered before Hook enters the
  // scene.
  Order(server, "login {\"AOrBTeach\": " + std::to_string(form) + "}");
  ASSERT_TRUE(Hook(catches));
  EXPECT_NEAR(0.5F, InGameUICtrlS::GetCtrl_Tension()->m_texTension->fill, 0.02F) << "in the first frame";
  const Ref<FightLesson> lesson = Node::FindType<FightLesson>();
  ASSERT_TRUE(lesson);
  EXPECT_EQ(form == 0, lesson->node()->FindDeep("arrow")->active());
  // A copy, to notice when the label moves on to its next text.
  const std::string first = lesson->text->text();
  EXPECT_TRUE(FightUntil([&] { return lesson->text->text() != first; }));
  drive::Run(0.4F);
  drive::Picture("lesson " + std::to_string(catches) + " " + std::to_string(form));
  // Also stops when the lesson covers a number. The round is then still GameFighting_R, so the
  // check for the landing fails and reports it.
  FightUntil(
      [&, form = form] { return Round() != FSMRule::GameFighting_R || (form == 0 && HidesDamage(lesson->text)); });
  EXPECT_EQ(FSMRule::GameLanding_R, Round());
  // The reference turns empty when the lesson is destroyed.
  EXPECT_TRUE(drive::Until([&] { return !lesson; })) << "it goes with the fight";
  EXPECT_FALSE(GameReelUICtrl::Instance->m_goLineWidget->active()) << "and so does the hand at the reel";
  EXPECT_THAT(drive::Lines(LogKind::Error), testing::IsEmpty());
}
INSTANTIATE_TEST_SUITE_P(Catches, FirstFights,
                         testing::Values(std::pair(0, 0), std::pair(1, 0), std::pair(2, 0), std::pair(3, 0),
                                         std::pair(1, 1)));

using SixthFight = FirstFights;

// The alias gives the same fixture a second suite name, so that these parameters stay apart from
// those of the lessons above.
TEST_P(SixthFight, ExplainsCombosBesideTheDamage) {
  const auto [catches, form] = GetParam();
  Order(server, "login {\"AOrBTeach\": " + std::to_string(form) + "}");
  ASSERT_TRUE(Hook(catches));
  const Ref<Label>& text = InGameUICtrlS::GetCtrl_Tension()->M_tutAngerReleasetext;
  // As above, stopping at a covered number leaves the round short of its landing. The text counts
  // just while it is active.
  FightUntil([&] { return Round() != FSMRule::GameFighting_R || (text->node()->active() && HidesDamage(text)); });
  EXPECT_EQ(FSMRule::GameLanding_R, Round());
}
INSTANTIATE_TEST_SUITE_P(Forms, SixthFight, testing::Values(std::pair(5, 0), std::pair(5, 1)));

// "Hold the reel to pull it in": who does so at once pulls.
TEST_F(FirstFights, BeginWithThePressThatIsAskedFor) {
  ASSERT_TRUE(Enter());
  zq_UserInfo::UserData()->m_nCatchCnt = 0;
  ASSERT_TRUE(Cast());
  // The time of the game stands still until the player does what is asked.
  ASSERT_TRUE(drive::Until([] { return Time::scale() == 0; }));
  drive::Run(0.3F);
  // A tap that isn't the press on the reel must not spoil the press that follows.
  drive::Tap({0, 0});
  drive::Run(0.3F);
  drive::Picture("hold the reel");
  drive::Press(kReel);
  drive::Run(0.5F);
  EXPECT_EQ(FSMRule::GameFighting_R, Round());
  EXPECT_TRUE(GameReelUICtrl::Instance->bReelOnPress);
  // The angle on the screen and the crank on the rod are both noted while the reel is held, as
  // they have to turn together.
  const float turned = GameReelUICtrl::Instance->fTotRotAngle;
  const Ref<Node> crank = GameRodCtrl::Instance->node()->FindDeep("crank");
  const Quat before = crank->localRotation();
  drive::Run(0.2F);
  EXPECT_LT(turned, GameReelUICtrl::Instance->fTotRotAngle);
  EXPECT_NE(before, crank->localRotation()) << "the handle of the reel at the rod";
  drive::Release();
  drive::Frames(2);
  EXPECT_FALSE(GameReelUICtrl::Instance->bReelOnPress);
}

// He needs a moment to read it.
TEST_F(FirstFights, LeadToAngerWhoeverDoesAsTheySay) {
  ASSERT_TRUE(Hook(3));
  // With lessons on, the fish of the fourth fight has 300 points of health, enough for the anger
  // to be used before it is beaten.
  EXPECT_EQ(300, TargetFishing::m_fHP);
  const Ref<Label> text = Node::FindType<FightLesson>()->text;
  const Ref<Widget> box = text->node()->parent()->Get<Widget>();
  std::string read;
  int frames = 0;
  FightUntil(
      [&] {
        EXPECT_LE(std::abs(box->node()->position().x) + box->width() * box->node()->worldScale().x / 2, 320) << read;
        // The exchange stores the present text and hands back the one before, so the count of
        // frames starts anew whenever the text changes.
        if (std::exchange(read, text->text()) != text->text()) frames = 0;
        // Equality makes him act once for each text, 40 frames or two thirds of a second after it
        // appeared. Dialogue 12 makes him let go, 13 makes him drag upwards and then hold, and any
        // other makes him hold.
        if (++frames == 40) {
          drive::Release();
          if (read == LocalizationFishS::Get("_Start_Dialogue_13")) drive::Drag(kReel, kReel + Vec2(0, 300));
          if (read != LocalizationFishS::Get("_Start_Dialogue_12")) drive::Press(kReel);
        }
        return TargetFishing::m_iAngerUseTime > 0 || Round() != FSMRule::GameFighting_R;
      },
      false);
  // The wait above also ends when the round leaves the fight, so these two checks tell success
  // from a lost line.
  EXPECT_EQ(1, TargetFishing::m_iAngerUseTime);
  EXPECT_EQ(FSMRule::GameFighting_R, Round()) << "no line has broken";
}

// Also with a calm fish, which hardly tightens a line that is nearly at its end.
TEST_F(FirstFights, BreakTheLineWhereTheySaySo) {
  ASSERT_TRUE(Hook(2));
  NewFishData::Instance->newCtrlFishState = NewCtrlFishState::Green;
  drive::Press(kReel);
  // Close to the end of what the line bears, yet not beyond it: the warning has to come before the
  // break.
  zq_EquipInfo::m_fCurTensCalc = 0.94F * zq_EquipInfo::m_fTensCount;
  drive::Frames(2);
  EXPECT_EQ(LocalizationFishS::Get("_Start_Dialogue_12"), Node::FindType<FightLesson>()->text->text());
  const double warned = Time::game();
  EXPECT_TRUE(FightUntil([] { return Round() == FSMRule::GamePause_R; }, false));
  // The player has between 1.5 and 2.5 seconds of the game's time from the warning to the pause.
  EXPECT_NEAR(2, Time::game() - warned, 0.5);
}

TEST_F(FirstFights, ShowOneHandAtATime) {
  ASSERT_TRUE(Hook(3));
  const GameReelUICtrl& reel = *GameReelUICtrl::Instance;
  ASSERT_TRUE(FightUntil([&] { return reel.m_goLineWidget->active(); }, false)) << "who lets go is shown how to hold";
  // 100 points fill one anger gauge, which opens the flick. The hint to hold the reel must then
  // give way.
  InGameUICtrlS::GetCtrl_Tension()->DizzyDamage(100);
  ASSERT_TRUE(FightUntil([&] { return reel.bReelJerkUpOpen; }, false));
  drive::Run(0.3F);
  drive::Picture("flick");
  EXPECT_TRUE(reel.bReelJerkUpOpen);
  EXPECT_FALSE(reel.m_goLineWidget->active());
}

TEST_F(FirstFights, ShowWhoHesitatesHowToFlick) {
  ASSERT_TRUE(Hook(6));
  const Ref<Node> hand = Node::FindType<UI_InGame_SomeEffectCtrl>()->node()->FindDeep("m_SkillPowerHand");
  InGameUICtrlS::GetCtrl_Tension()->DizzyDamage(100);
  // The condition also does some work: by setting the tension to half each time it is asked, it
  // keeps the line from breaking while the player hesitates.
  const auto isShown = [&hand] {
    zq_EquipInfo::m_fCurTensCalc = 0.5F * zq_EquipInfo::m_fTensCount;
    return hand->active();
  };
  EXPECT_TRUE(FightUntil(isShown, false));
}

TEST_F(FirstFights, AreNotLost) {
  ASSERT_TRUE(Hook(3));
  // All three dangers happen in one fight, so each rescue has to leave it in a state from which it
  // can go on.
  for (const std::string why : {"too slack", "too tight", "out of line"}) {
    SCOPED_TRACE(why);
    // Holding the reel leads to "too tight"; for "too slack" it is enough to leave it alone.
    if (why == "too tight") drive::Press(kReel);
    const auto isPaused = [&why] {
      if (why == "out of line") TargetFishing::m_fVirDist = TargetFishing::m_fMaxDist;
      // Without this the later check for the hand would prove little, as no hint might have been
      // due.
      GameReelUICtrl::Instance->fReelHintTimer = -1;  // the hint to hold it is due
      return Round() == FSMRule::GamePause_R;
    };
    ASSERT_TRUE(FightUntil(isPaused, false));
    drive::Release();
    drive::Run(0.5F);
    const Ref<Node> goOn = InGameUICtrlS::GetCtrl_Tension()->TutProtect->FindDeep("m_closeHint");
    // Half a second after the pause the tap comes too early and must have no effect. The same tap
    // works after three more seconds.
    drive::Tap(goOn);
    EXPECT_EQ(FSMRule::GamePause_R, Round()) << "not before it can have been read";
    const auto age = [] { return Time::game() - TargetFishing::m_fHookBeginTime; };
    const double before = age();
    drive::Run(3);
    drive::Picture(why);
    EXPECT_FALSE(GameReelUICtrl::Instance->m_goLineWidget->active()) << "no hand points at a reel that rests";
    EXPECT_TRUE(drive::Tap(goOn));
    drive::Run(0.2F);
    EXPECT_EQ(FSMRule::GameFighting_R, Round());
    // 3.2 seconds have been run since the first reading, but the age of the fight may grow by less
    // than 0.5.
    EXPECT_LT(age(), before + 0.5) << "reading is no part of the fight";
  }
  // After three rescues the fish can still be landed.
  Fight(true);
  EXPECT_EQ(FSMRule::GameLanding_R, Round());
}

}  // namespace
}  // namespace game
