#include <gmock/gmock.h>

#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "fishing/fight/FightingProcData.h"
#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "fishing/fight/SubCtrl_LineSLength.h"
#include "fishing/fight/Sub_DamageFloat.h"
#include "fishing/fight/messages/SubCtrl_ComSbo.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/round/TargetFishing.h"

namespace game {
namespace {

TEST_F(FishingScene, Looks) {
  ASSERT_TRUE(Enter());
  const auto fight = InGameUICtrlS::InGameFighting();
  ASSERT_TRUE(fight);
  TargetFishing::m_fHP = TargetFishing::m_fCurHP = 100;
  TargetFishing::m_fMaxDist = 60;
  TargetFishing::m_fVirDist = 23.4F;
  TargetFishing::FishState = FSMRule::Fighting1StepCycle_R;
  GameMainCtrl::Instance->ChangeRule(FSMRule::GameFighting_R);
  drive::Frames(2);
  Log::Info("rule " + EnumName(GameMainCtrl::Instance->GetCtrl_R()));
  fight->node()->active(true);
  const auto hp = SubCtrl_HpSDamage::Instance;
  hp->SetFishingInfoState(FISHINFO_STATE::In);
  hp->In();
  SubCtrl_LineSLength::Instance->In();
  drive::Frames(10);
  drive::Picture("a");
  Log::Info("rule " + EnumName(GameMainCtrl::Instance->GetCtrl_R()));
}
}  // namespace
}  // namespace game
