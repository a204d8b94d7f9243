// The test robot's hand on the reel: it plays one round after the other.
#include "debug/AutoRobotCtrl.h"
#include "engine/log.h"
#include "engine/time.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "player/profile/SaveData_User.h"
#include "player/topbar/ViewTiny_LevelUPError.h"
#include "player/zq_UserInfo.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

using Robot = AutoRobotCtrl;

void GameReelUICtrl::Tick() {
  if ((!Robot::Switch_Robot && !Robot::Switch_ConFight) || Robot::OnChangeEquip || !GameMainCtrl::Instance) return;
  switch (GameMainCtrl::Instance->GetCtrl_R()) {
    case FSMRule::GameReady_R:
      if (const auto news = SingleView<ViewTiny_LevelUPError>::Living()) news->CloseIt();
      if (!std::exchange(Once, true)) Casting();
      break;
    case FSMRule::GameFighting_R:
      Once = false;
      RobotFights();
      break;
    case FSMRule::GameLanding_R:
      RobotLands();
      break;
    case FSMRule::GameDefeat_R:
      m_RobotWaitTime += Time::delta();
      if (m_RobotWaitTime <= 5) break;
      m_RobotWaitTime = 0;
      ViewInGame_FailV2::Instance()->Quit();
      break;
    default:
      break;
  }
}

void GameReelUICtrl::RobotFights() {
  constexpr float low = 0.84F, high = 0.86F;
  const Ref<ISubCtrl_Tension> bar = InGameUICtrlS::GetCtrl_Tension();
  const float tension = bar ? bar->m_texTension->fill : 0;
  if (tension <= low) bReelOnPress = true;
  if (tension >= high) bReelOnPress = false;

  if (bReelJerkLROpen && Robot::_bDrag) {
    (ReelDragType == DragType::Left ? bReelDragLeftFinish : bReelDragRightFinish) = true;
    bReelJerkLROpen = false;
    ++TargetFishing::m_iDragTime;
  }
  if (bReelJerkUpOpen) {
    if (const auto effects = InGameUICtrlS::GetCtrl_SomeEffect()) effects->AngerReelLightCtrl(true);
    bReelJerkUpOpen = false;
    bReelDragUpFinish = true;
    ++TargetFishing::m_iAngerUseTime;
  }
}

void GameReelUICtrl::RobotLands() {
  constexpr float complete = -1;
  if (Robot::Switch_QuestStop && zq_UserInfo::UserData()->CurrQuestProgress == complete) {
    Log::Info("Finish");
    Robot::Switch_ConFight = false;
  }
  Once = false;
  const bool hangs = GameFishCtrl::Instance && GameFishCtrl::Instance->GetCtrl_R() == FSMRule::FishPostHang_R;
  if (hangs && IViewInGame_Success::Living) IViewInGame_Success::Living->SellFishFunc();
}

}  // namespace game
