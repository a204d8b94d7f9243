#include "fishing/hud/ViewInner_InGame.h"

#include "engine/log.h"

namespace game {

Ref<ViewInner_InGame> ViewInner_InGame::Instance;
REGISTER(ViewInner_InGame, IViewInner)

void ViewInner_InGame::In() { NOT_BUILT(); }
void ViewInner_InGame::Out() { NOT_BUILT(); }
void ViewInner_InGame::Active(bool) { NOT_BUILT(); }
void ViewInner_InGame::ActiveOnReady(bool) { NOT_BUILT(); }
void ViewInner_InGame::ActiveOnCast() { NOT_BUILT(); }
void ViewInner_InGame::ActiveOnSuccess() { NOT_BUILT(); }
void ViewInner_InGame::SetActiveOnPlay(bool) { NOT_BUILT(); }
void ViewInner_InGame::SetActiveOnSuccess(bool) { NOT_BUILT(); }
void ViewInner_InGame::TryTweenIn(bool) { NOT_BUILT(); }
void ViewInner_InGame::TryTweenOut() { NOT_BUILT(); }
void ViewInner_InGame::PanelAlphaCtrl(bool) { NOT_BUILT(); }
void ViewInner_InGame::AllInfo_GO_Show(bool) { NOT_BUILT(); }
void ViewInner_InGame::QuestActionCtrl(bool) { NOT_BUILT(); }
void ViewInner_InGame::ReEnter() { NOT_BUILT(); }
void ViewInner_InGame::CloseFunc(bool) { NOT_BUILT(); }
void ViewInner_InGame::Refresh(bool) { NOT_BUILT(); }
void ViewInner_InGame::UpdateEquipItem() { NOT_BUILT(); }
void ViewInner_InGame::RefreshEquipArr() { NOT_BUILT(); }
void ViewInner_InGame::OneKeyCtrl() { NOT_BUILT(); }
void ViewInner_InGame::FishBookCtrl() { NOT_BUILT(); }
void ViewInner_InGame::EqpChallengeTipCtr() { NOT_BUILT(); }
void ViewInner_InGame::GoToBag() { NOT_BUILT(); }
void ViewInner_InGame::InGameToAqua(InGameActionEntry) { NOT_BUILT(); }
void ViewInner_InGame::Exit() { NOT_BUILT(); }
void ViewInner_InGame::_Exit() { NOT_BUILT(); }
void ViewInner_InGame::CloseIngameUI(bool) { NOT_BUILT(); }
void ViewInner_InGame::OpenInGameUI(ActionDefault, bool) { NOT_BUILT(); }
void ViewInner_InGame::PlayAnimForEquipTip() { NOT_BUILT(); }
void ViewInner_InGame::OneKeyAnimCtrl() { NOT_BUILT(); }
void ViewInner_InGame::RefreshUpgradeMarks(std::string_view, std::string_view) { NOT_BUILT(); }
void ViewInner_InGame::SetNextOpenFunc() { NOT_BUILT(); }
void ViewInner_InGame::CommonHelpDestroy() { NOT_BUILT(); }
void ViewInner_InGame::BtnClickCtrl() { NOT_BUILT(); }

}  // namespace game
