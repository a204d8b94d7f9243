#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fish/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "ui/stage.h"

namespace game {
namespace {

using enum FSMRule;

// The reel alone on its screen, in the midst of a fight, stepped as the scene does it.
class Reel : public UiScene {
 protected:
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
  for (int rule = +ReelUINull_R; rule <= +ReelUIRetry_R; ++rule) {
    const Ref<GameReelUICtrl> one = NewReel();
    one->ChangeRule(static_cast<FSMRule>(rule));
    if (+one->State() != rule) continue;  // no state of the reel
    one->bJerkOK = true;
    one->OnReelPress(true);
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
    drive::Frames(rate, 1 / static_cast<float>(rate));
    EXPECT_NEAR(720, reel->fTotRotAngle, 1) << rate;
    reel->OnReelPress(false);
    EXPECT_EQ(0, reel->fTotRotAngle + reel->fRotAngle);
  }
}

TEST_F(Reel, GivesLineOnlyWhenItIsReleased) {
  const auto turned = [this] {
    reel->tmReelHandle->localEuler(Vec3(0));
    TargetFishing::m_fVirDist += 0.5F;
    drive::Frames();
    return std::lround(reel->tmReelHandle->localEuler().z);
  };
  EXPECT_EQ(60, turned());
  InGameInfoS::m_bInDragTime = true;
  EXPECT_EQ(0, turned());
  InGameInfoS::m_bInDragTime = false;
  zq_EquipInfo::m_fReelSpeed = 3;
  reel->OnReelPress(true);
  EXPECT_EQ(347, turned());  // 18 degrees, a little less on the handle, the other way
}

TEST_F(Reel, AnAnswerThrowsItToTheFishsSide) {
  for (const bool right : {true, false}) {
    TargetFishing::m_bMoveRight = right;
    reel->ChangeRule(ReelUIDraggingGo_R);
    drive::Frames(4);
    EXPECT_EQ(FSMEvent::ReelUIDraggingGo_E, reel->State());
    drive::Frames();
    EXPECT_EQ(Vec3(right ? 100 : -100, 0, 0), reel->tmReelButton2->localPosition());
    EXPECT_EQ(FSMEvent::ReelUIDraggingBack_E, reel->State());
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
  EXPECT_EQ(Vec3(1), reel->tmReelButton->localScale());
  reel->tmReelHandle->localEuler(Vec3(0));
  drive::Frames();
  EXPECT_NEAR(25, reel->tmReelHandle->localEuler().z, 0.1F);
}

TEST_F(Reel, ARetryWaitsForTheBiteAtOnce) {
  reel->ChangeRule(ReelUIRetry_R);
  drive::Frames();
  EXPECT_EQ(FSMEvent::ReelUIHitWater_E, reel->State());
  EXPECT_FALSE(reel->sprReady->active());
  drive::Run(0.9F);
  EXPECT_EQ(1, reel->sprReelIcon->alpha());
  drive::Run(2);
  EXPECT_FLOAT_EQ(0.35F, reel->sprReelIcon->alpha());
}

}  // namespace
}  // namespace game
