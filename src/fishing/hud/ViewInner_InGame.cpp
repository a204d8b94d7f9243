#include "fishing/hud/ViewInner_InGame.h"

#include "engine/log.h"

namespace game {

Ref<ViewInner_InGame> ViewInner_InGame::Instance;

void ViewInner_InGame::CloseIngameUI(bool) { NOT_BUILT(); }
void ViewInner_InGame::OpenInGameUI(ActionDefault, bool) { NOT_BUILT(); }
void ViewInner_InGame::PlayAnimForEquipTip() { NOT_BUILT(); }
void ViewInner_InGame::OneKeyAnimCtrl() { NOT_BUILT(); }
void ViewInner_InGame::RefreshUpgradeMarks(std::string_view, std::string_view) { NOT_BUILT(); }
void ViewInner_InGame::SetNextOpenFunc() { NOT_BUILT(); }
void ViewInner_InGame::CommonHelpDestroy() { NOT_BUILT(); }
void ViewInner_InGame::BtnClickCtrl() { NOT_BUILT(); }

}  // namespace game
