/*
 * Registers the round's controller with CtrlManager as its base. Each method body here, the
 * overrides of ChangeRule, GetCtrl_R and MakeFSM among them, calls NOT_BUILT(), which also
 * supplies the value where one is returned.
 */
#include "fishing/round/GameMainCtrl.h"

#include "engine/log.h"

namespace game {

REGISTER(GameMainCtrl, CtrlManager)

void GameMainCtrl::ChangeRule(FSMRule) { NOT_BUILT(); }
FSMRule GameMainCtrl::GetCtrl_R() const { return NOT_BUILT(); }
void GameMainCtrl::FightingResult(bool, bool, std::string_view) { NOT_BUILT(); }
void GameMainCtrl::RandomWaitTimeCtrl() { NOT_BUILT(); }
void GameMainCtrl::WaitToChangeCtrl() { NOT_BUILT(); }
// The co_return makes this a coroutine; without it there would be no Routine to return.
Routine GameMainCtrl::PlaySharkAnim() {
  NOT_BUILT();
  co_return;
}
void GameMainCtrl::ProcessReeling() { NOT_BUILT(); }
void GameMainCtrl::UpdateReeling(float, float) { NOT_BUILT(); }
bool GameMainCtrl::CheckFightingFail() { return NOT_BUILT(); }
void GameMainCtrl::CheckGroggyMessage() { NOT_BUILT(); }
void GameMainCtrl::TensionAngerCtrl() { NOT_BUILT(); }
void GameMainCtrl::LongRunCtrl() { NOT_BUILT(); }
void GameMainCtrl::ComboCtrl() { NOT_BUILT(); }
void GameMainCtrl::LineBreakTimeCtrl() { NOT_BUILT(); }
void GameMainCtrl::MakeFSM() { NOT_BUILT(); }

}  // namespace game
