#include "fishing/hud/ViewTiny_InGameFighting.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_InGameFighting, IView_Tiny)

void ViewTiny_InGameFighting::JudgeState_ActiveTopBar(bool) { NOT_BUILT(); }
Routine ViewTiny_InGameFighting::JudgeState_ActiveTopBar(bool, float) {
  NOT_BUILT();
  co_return;
}
void ViewTiny_InGameFighting::LineBarActiveCtrl(bool) { NOT_BUILT(); }
void ViewTiny_InGameFighting::HpBarActiveCtrl(bool) { NOT_BUILT(); }
void ViewTiny_InGameFighting::TensionBarActiveCtrl(bool) { NOT_BUILT(); }
void ViewTiny_InGameFighting::HPPanelCtrl(bool, float) { NOT_BUILT(); }
void ViewTiny_InGameFighting::TensionPanelCtrl(bool, float) { NOT_BUILT(); }
void ViewTiny_InGameFighting::BlindnessCtrl(bool) { NOT_BUILT(); }
void ViewTiny_InGameFighting::Msg_Combo(FIGHTING_MSG) { NOT_BUILT(); }
void ViewTiny_InGameFighting::HpBarState(FISHINFO_STATE) { NOT_BUILT(); }
void ViewTiny_InGameFighting::LineStyle(LINE_STYLE) { NOT_BUILT(); }
void ViewTiny_InGameFighting::Action_SkillSpeedUp(bool) { NOT_BUILT(); }
void ViewTiny_InGameFighting::TimerMianCtrl(float) { NOT_BUILT(); }
void ViewTiny_InGameFighting::ResetTimerCtrl() { NOT_BUILT(); }
void ViewTiny_InGameFighting::Out() { NOT_BUILT(); }

}  // namespace game
