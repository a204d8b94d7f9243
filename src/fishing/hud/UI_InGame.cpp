#include "fishing/hud/UI_InGame.h"

#include "data/tables/EquipmentTables.h"
#include "engine/log.h"
#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"
#include "fishing/hud/ViewInGame_CountDown.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/round/SubCtrl_CastSPower.h"

namespace game {

REGISTER(UI_InGame, IView_UI)

Ref<UI_InGame> UI_InGame::Instance() { return NOT_BUILT(); }
void UI_InGame::In() { NOT_BUILT(); }
void UI_InGame::Exit() { NOT_BUILT(); }
void UI_InGame::JudgeInGameAction(InGameActionEntry) { NOT_BUILT(); }
void UI_InGame::UnitiveOut() { NOT_BUILT(); }
void UI_InGame::LandingAfterEquipChange() { NOT_BUILT(); }
void UI_InGame::ReelActive(bool) { NOT_BUILT(); }
void UI_InGame::BulletCtrl(bool) { NOT_BUILT(); }
void UI_InGame::OpenActHeroDefeat(ActionDefault, float) { NOT_BUILT(); }
void UI_InGame::EndActHeroDefeat() { NOT_BUILT(); }
void UI_InGame::PlayerBeat() { NOT_BUILT(); }
void UI_InGame::SetTopBarPanelNew(int, bool, bool) { NOT_BUILT(); }
void UI_InGame::OnSceneEscape() { NOT_BUILT(); }

}  // namespace game
