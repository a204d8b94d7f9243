/*
 * Steps one reel through its states and checks how it turns, moves, shines and takes a press. The
 * fixture places it beside a round in the midst of a fight and makes it known to FSMManager. The
 * tests then change its rule or press it, let frames pass, and read angle, place, scale or state.
 * Angles and states follow from the number of frames run, so the counts in the tests matter.
 * Values such as the reel's speed and the fish's distance are static, and a test sets those it
 * depends on.
 */
#include "engine/device.h"
#include "engine/touch.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "player/profile/SaveData_User.h"
#include "tutorial/TutDragCtrl.h"
#include "tutorial/Tut_Switch.h"
#include "ui/stage.h"

namespace game {
namespace {

using enum FSMRule;

// The reel alone on its screen, in the midst of a fight, stepped as the scene does it.
class Reel : public UiScene {
 protected:
  // Both drag flags are cleared first because they are static and may still be set from another
  // test. The round is in its fight before the reel is made, so the reel never sees another rule.
  Reel() {
    LoadPlayer();
    InGameInfoS::m_bInDragTime = InGameInfoS::m_bUseDargOk = false;
    const Ref<Node> scene = Node::New("scene");
    round = scene->Add<GameMainCtrl>();
    round->ChangeRule(GameFighting_R);
    panel->Add<Panel>();
    FSMManager::Instance = scene->Add<FSMManager>();
    reel = FSMManager::Instance->gameReelUICtrl = NewReel();
  }
  Ref<GameReelUICtrl> NewReel() const { return Resources::Make("View/VInGame/Reel", panel)->Get<GameReelUICtrl>(); }

  const Ref<Node> panel = Node::New("screen");
  Ref<GameMainCtrl> round;
  Ref<GameReelUICtrl> reel;
};

TEST_F(Reel, APressCountsWhereTheButtonIsFree) {
  FSMManager::Instance->gameReelUICtrl = nullptr;
  std::string taken;
  // Goes through all numbers between the two rules. One that the reel does not take as its state
  // is skipped, and a new reel for each keeps one press from changing the next result.
  for (int rule = +ReelUINull_R; rule <= +ReelUIRetry_R; ++rule) {
    const Ref<GameReelUICtrl> one = NewReel();
    one->ChangeRule(static_cast<FSMRule>(rule));
    if (+one->State() != rule) continue;  // no state of the reel
    one->bJerkOK = true;
    one->OnReelPress(true);
    // "Yes" means that the reel is in ReelUIPressActive_R after the press. That rule itself
    // therefore says yes even if the press changes nothing.
    taken += EnumName(static_cast<FSMRule>(rule)) + (+one->State() == +ReelUIPressActive_R ? " yes" : " no");
    taken += one->bJerkOK ? "\n" : ", and the answer is forgotten\n";
  }
  EXPECT_EQ(
      "ReelUINull_R yes\nReelUIReady_R no\nReelUIReadyToCast_R yes\nReelUICasting_R no\nReelUIHitWater_R no\n"
      "ReelUIHooking_R no\nReelUIActive_R no\nReelUIPressActive_R yes\nReelUIActiveScaleUp_R yes\n"
      "ReelUIActiveScaleDown_R yes\nReelUIDraggingGo_R no\nReelUIDraggingBack_R no\n"
      "ReelUIDraggingShak_R yes, and the answer is forgotten\nReelUIPowerGo_R no\nReelUIPowerBack_R no\n"
      "ReelUIPowerShak_R no\nReelUIPowerEnd_R yes\nReelUIRetry_R no\n",
      taken);
}

TEST_F(Reel, TurnsAsFarAtAnyFrameRate) {
  zq_EquipInfo::m_fReelSpeed = 2;
  for (const int rate : {20, 60, 144}) {
    reel->OnReelPress(true);
    // As many frames as the rate, each 1/rate long, make one second: 20 of 0.05, for instance. At
    // speed 2 that is two turns, 2 * 360 = 720 degrees, however finely the second is cut.
    drive::Frames(rate, 1 / static_cast<float>(rate));
    EXPECT_NEAR(720, reel->fTotRotAngle, 1) << rate;
    reel->OnReelPress(false);
    EXPECT_EQ(0, reel->fTotRotAngle + reel->fRotAngle);
  }
}

TEST_F(Reel, GivesLineOnlyWhenItIsReleased) {
  // Sets the handle to 0, moves the fish 0.5 away and runs one frame, so the result is the turn of
  // that frame alone, in whole degrees.
  const auto turned = [this] {
    reel->tmReelHandle->localEuler(Vec3(0));
    TargetFishing::m_fVirDist += 0.5F;
    drive::Frames();
    return std::lround(reel->tmReelHandle->localEuler().z);
  };
  EXPECT_EQ(60, turned());
  InGameInfoS::m_bInDragTime = true;
  // The fish has moved just as far, but during a jerk the handle must stand still.
  EXPECT_EQ(0, turned());
  InGameInfoS::m_bInDragTime = false;
  zq_EquipInfo::m_fReelSpeed = 3;
  reel->OnReelPress(true);
  // 347 is 360 - 13: the handle went 13 degrees backwards, and angles are told from 0 to 360. The
  // growing distance no longer turns it while it is held.
  EXPECT_EQ(347, turned());  // 18 degrees, a little less on the handle, the other way
}

TEST_F(Reel, AnAnswerThrowsItToTheFishsSide) {
  for (const bool right : {true, false}) {
    TargetFishing::m_bMoveRight = right;
    reel->ChangeRule(ReelUIDraggingGo_R);
    // Four frames are still on the way; the fifth brings the button to its full 100 and changes
    // the state by itself.
    drive::Frames(4);
    EXPECT_EQ(FSMEvent::ReelUIDraggingGo_E, reel->State());
    drive::Frames();
    EXPECT_EQ(Vec3(right ? 100 : -100, 0, 0), reel->tmReelButton2->localPosition());
    EXPECT_EQ(FSMEvent::ReelUIDraggingBack_E, reel->State());
    // The reel is asked to become active while its button is still off centre. It shakes first,
    // and is back at 0 when that is over, so the second side starts from the middle.
    reel->ChangeRule(ReelUIActive_R);
    drive::Frames();
    EXPECT_EQ(FSMEvent::ReelUIDraggingShak_E, reel->State());
    drive::Run(1.1F);
    EXPECT_EQ(FSMEvent::ReelUINull_E, reel->State());
    EXPECT_EQ(Vec3(0), reel->tmReelButton2->localPosition());
  }
}

TEST_F(Reel, SpinsWhileTheLureFlies) {
  round->ChangeRule(GameReady_R);
  reel->ChangeRule(ReelUIReadyToCast_R);
  reel->ChangeRule(ReelUIPressActive_R);
  drive::Frames(10);  // so long the rod takes to throw; the button is still swollen
  reel->ChangeRule(ReelUICasting_R);
  drive::Frames(10);
  EXPECT_EQ(FSMEvent::ReelUICasting_E, reel->State());
  // The press had made the button larger. Casting has to bring it back to its normal size, or it
  // would stay swollen for the whole flight.
  EXPECT_EQ(Vec3(1), reel->tmReelButton->localScale());
  // Set to 0 so that the next line measures the turn of a single frame, which is about 25 degrees.
  reel->tmReelHandle->localEuler(Vec3(0));
  drive::Frames();
  EXPECT_NEAR(25, reel->tmReelHandle->localEuler().z, 0.1F);
}

TEST_F(Reel, ARetryWaitsForTheBiteAtOnce) {
  reel->ChangeRule(ReelUIRetry_R);
  drive::Frames();
  EXPECT_EQ(FSMEvent::ReelUIHitWater_E, reel->State());
  EXPECT_FALSE(reel->sprReady->active());
  // The icon is still fully visible after 0.9 seconds and has faded to 0.35 two seconds later, so
  // the fading starts with a delay.
  drive::Run(0.9F);
  EXPECT_EQ(1, reel->sprReelIcon->alpha());
  drive::Run(2);
  EXPECT_FLOAT_EQ(0.35F, reel->sprReelIcon->alpha());
}

TEST_F(Reel, PointsAtItselfWhileItIsReleased) {
  TargetFishing::m_fCurHP = 1;
  TargetFishing::m_bJumpShowTime = InGameInfoS::m_bUseStunOk = false;
  // The hint is hidden and its waiting restarted for each call, so a result cannot come from the
  // call before. The control is called by hand after each of the 40 frames, because the hint takes
  // a while to appear.
  const auto isShown = [this](int catches, float anger) {
    zq_UserInfo::UserData()->m_nCatchCnt = catches;
    zq_FightingInfo::m_fCurStunValue = anger;
    reel->m_hintTextBg->active(false);
    reel->RestartReelHint();
    for (int frame = 0; frame < 40; ++frame) {
      drive::Frames();
      reel->GameFightingPressReelCtrl();
    }
    return reel->m_hintTextBg->active();
  };
  EXPECT_FALSE(isShown(2, 0));
  // Three catches bring the hint and two do not. The calls after this keep the three, so that
  // anger alone is what hides it.
  EXPECT_TRUE(isShown(3, 0));
  EXPECT_FALSE(isShown(3, zq_FightingInfo::m_fStunMaxDMG));
  EXPECT_FALSE(isShown(3, zq_FightingInfo::m_fStunMaxDMG_Two)) << "over the arrows that ask for a flick";
}

TEST_F(Reel, CanBeHeldByTilting) {
  const auto holds = [this](float tilt) {
    Device::tilt({0, tilt, 0});
    reel->AccelerationPress_OnOrOff();
    return reel->bReelOnPress;
  };
  // The same tilt of -0.45 gives both answers: not enough to take hold, but enough to keep it. The
  // gap between taking hold and letting go keeps a trembling hand from switching the reel on and
  // off.
  EXPECT_FALSE(holds(-0.45F));
  EXPECT_TRUE(holds(-0.55F));
  EXPECT_TRUE(holds(-0.45F));
  EXPECT_FALSE(holds(-0.35F));
}

TEST_F(Reel, IsHeldUntilTheLastFingerGoes) {
  reel->ReelListenerCtrl();
  drive::Press(Vec2(-20, -390));
  drive::Press(Vec2(60, -390), 1);  // to swipe, or by accident
  // The second finger's release must not count as the reel's, or any touch beside it would let the
  // line go.
  drive::Release(1);
  EXPECT_TRUE(reel->bReelOnPress);
  drive::Release();
  EXPECT_FALSE(reel->bReelOnPress);
}

TEST_F(Reel, APressOnTheLessonsIntroductionOnlyLeadsOn) {
  const Ref<TutDragCtrl> lesson = Node::New("lesson")->Add<TutDragCtrl>();
  Tut_Switch::sm_bTutorialDrag = true;
  lesson->ChangeRule(TutDragIntroduce_R);
  reel->OnReelPress(true);
  // The switch is static, so it is turned off again before the checks.
  Tut_Switch::sm_bTutorialDrag = false;
  EXPECT_TRUE(lesson->bIsNextTut);
  EXPECT_FALSE(reel->bReelOnPress);
}

TEST_F(Reel, ShinesUnderTheFinger) {
  TouchListener::Of(reel->sprReelIcon->node())->onPress = [reel = reel](Ref<Node>, bool pressed) {
    reel->OnReelPress(pressed);
  };
  const Ref<Widget> light = panel->FindDeep("m_Alpha")->Get<Widget>();
  reel->ChangeRule(ReelUIActive_R);
  drive::Press(Vec2(60, -330));
  drive::Run(0.2F);
  EXPECT_EQ(1, light->alpha());
  EXPECT_NEAR(60, light->node()->position().x, 1);
  drive::Release();
  drive::Run(0.3F);
  EXPECT_EQ(0, light->alpha());

  drive::Press(Vec2(60, -330));
  drive::Run(0.2F);
  // Nobody releases the reel here, so the light has to go out by this call and cannot wait for the
  // finger.
  reel->TweenReelActive(false);  // the line has snapped, and the finger is still down
  drive::Run(0.3F);
  EXPECT_EQ(0, light->alpha());
}

}  // namespace
}  // namespace game
