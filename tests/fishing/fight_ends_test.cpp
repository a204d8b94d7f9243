// What becomes of a fight that nobody goes on with, or that ends otherwise than by a loss or a catch.
#include "debug/TestFishForTop.h"
#include "engine/sound.h"
#include "engine/widgets.h"
#include "fishing/Angler.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/zq_SpecialData.h"
#include "payment/orders/HttpPayCtrl.h"
#include "payment/orders/View_FloatWaiting.h"
#include "player/profile/SaveData_User.h"
#include "scene/sound/INGAME_EFFECT_SOUND.h"
#include "ui/popup/ViewTiny_DialogWait.h"

namespace game {
namespace {

using Fish = TargetFishing;

// The sound's number is part of the name of its node, which has to be active in the scene to be
// found.
bool IsHeard(INGAME_EFFECT_SOUND sound) {
  return Node::FindActive("spec_effect" + std::to_string(+sound))->Get<SoundSource>()->isPlaying();
}

class FightEnds : public Angler {
 protected:
  // The server gets the saved player before the scene is entered, so that the login finds it. The
  // steps stop at the first that fails, and true means that a fish is on the line and the fight
  // has begun.
  bool Begin(const char* save) {
    server::Order(server, std::string("player " SOURCE_DIR "/tests/server/") + save);
    return Enter() && Cast() && FightUntil([] { return Round() == FSMRule::GameFighting_R; });
  }
};

TEST_F(FightEnds, ABeatenFishWaitsWithoutAlarm) {
  ASSERT_TRUE(Begin("boss.json"));
  Fish::m_fCurHP = 0;
  drive::Frames();
  ASSERT_EQ(FSMRule::DizzyCycle_R, Fish::FishState);
  // 95 percent would set off the alarm in a running fight, so its absence below means that the
  // beaten fish has silenced it.
  zq_EquipInfo::m_fCurTensCalc = zq_EquipInfo::m_fTensCount * 0.95F;
  zq_EquipInfo::m_fCurTensRate = 0.95F;
  // The waiting must show as the floating sign, not as the dialog, which would stand in the way of
  // the fight.
  HttpPayCtrl::Instance->_SDkCallBack(0, HttpPayCtrl::Instance->_TryUnuseOrder());  // a payment that is late
  drive::Run(3);
  EXPECT_TRUE(Node::FindType<View_FloatWaiting>());
  EXPECT_FALSE(SingleView<ViewTiny_DialogWait>::Living());
  const Ref<Node> crank = GameRodCtrl::Instance->node()->FindDeep("crank");
  drive::Press(kReel);
  drive::Frames(3);
  drive::Release();
  // Taken after the release, as the short press may have turned the handle. From here nothing may
  // move it.
  const Quat handle = crank->localRotation();
  drive::Run(57);
  drive::Picture("beaten");
  EXPECT_EQ(handle, crank->localRotation());  // nobody winds
  EXPECT_EQ(FSMRule::GameFighting_R, Round());
  EXPECT_FALSE(InGameUICtrlS::GetCtrl_Tension()->BorderRed->node()->active());
  EXPECT_TRUE(GameReelUICtrl::Instance->m_goLineWidget->active());  // "hold the reel"
  // A whole minute without a hand on the reel has neither lost the fish nor landed it; holding the
  // reel again does.
  drive::Press(kReel);
  EXPECT_TRUE(drive::Until([] { return Round() == FSMRule::GameLanding_R; }));
}

TEST_F(FightEnds, WhatCantLeapGivesTheWaterBack) {
  ASSERT_TRUE(Begin("boss.json"));
  Fish::m_bAllowFishJump = false;
  Fight(false);
  EXPECT_EQ(FSMRule::GameDefeat_R, Round());
  drive::Frames(2);
  // The sound is looked for two frames after the defeat, while it is still playing.
  EXPECT_TRUE(IsHeard(INGAME_EFFECT_SOUND::GlassBreak));
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  drive::Run(1);
  drive::Picture("got away");
  // A new cast shows that the round has really been cleared, beyond looking ready.
  EXPECT_TRUE(Cast());
}

TEST_F(FightEnds, TheFishWaitsWhileABeginnerReads) {
  TestFishForTop::bEnhanceTestFishId = true;
  TestFishForTop::_strCurrFishId = "Fish_01_01_01";  // a bottle wouldn't leap
  ASSERT_TRUE(Begin("twelve_catches.json"));
  zq_UserInfo::UserData()->m_nIsSkipTut = 0;
  // At odds of 100 the leap is certain when its chance comes, and with this much health the fish
  // can't be worn out before.
  Fish::m_nJumpOdds = 100;
  Fish::m_fCurHP = Fish::m_fHP = 100000;
  ASSERT_TRUE(FightUntil([] {
    Fish::m_fVirDist = std::max(Fish::m_fVirDist, 15.0F);  // it is neither beaten nor landed before it leaps
    return GameFishCtrl::Instance->State() == FSMEvent::FishJumping_E;
  }));
  drive::Press(kReel);
  EXPECT_TRUE(IsHeard(INGAME_EFFECT_SOUND::Reeling));
  // The reel is still pressed here, so it is the pause that has to stop the sound. The release
  // comes after the check.
  GameMainCtrl::Instance->ChangeRule(FSMRule::GamePause_R);
  drive::Frames(2);
  EXPECT_FALSE(IsHeard(INGAME_EFFECT_SOUND::Reeling));
  drive::Release();
  const float distance = Fish::m_fVirDist;
  const Vec3 mouth = GameFishCtrl::Instance->GetLureDummyPosition();
  drive::Run(10);
  // The distance must be exactly the same after ten seconds, while the mouth may sway by less than
  // 0.1.
  EXPECT_EQ(distance, Fish::m_fVirDist);
  EXPECT_LT(Math::Distance(mouth, GameFishCtrl::Instance->GetLureDummyPosition()), 0.1F);
  // The pause came in the middle of a leap, which must now be finished and lead back to the
  // ordinary fight.
  GameMainCtrl::Instance->ChangeRule(FSMRule::GameFighting_R);
  EXPECT_TRUE(FightUntil([] { return GameFishCtrl::Instance->State() == FSMEvent::FishFighting_E; }));
}

// The lure falls in where the distance that the meter promises ends, and the line lies on the water up to there.
TEST_F(FightEnds, TheLineFloatsToTheLure) {
  ASSERT_TRUE(Enter());
  // Dragging from the reel by 300 is the cast; no other input follows until the lure is in the
  // water.
  drive::Drag(kReel, kReel + Vec2(0, 300));
  ASSERT_TRUE(drive::Until([] { return Round() == FSMRule::GameWait_R; }));
  const Vec3 lure = GameLureCtrl::Instance->node()->position();
  EXPECT_NEAR(zq_SpecialData::fCastLureDist, lure.z, 0.3);
  drive::Run(0.2F);
  drive::Picture("waits");
  // Both points are compared along z, the direction of the cast. A line that entered the water far
  // short of the lure would give a large difference.
  EXPECT_LT(lure.z - GameLineCtrl::Instance->GetIntersectPt().z, 0.8F);
}

}  // namespace
}  // namespace game
