#include "events/competitive/ContestWindow.h"

#include <algorithm>

#include "engine/widgets.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/lessons.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "scene/CameraSubst.h"
#include "tutorial/Tut_Switch.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ContestWindow, IView_Tiny)

void ContestWindow::Show(ActionDefault opened) {
  In();
  start(Arrive(std::move(opened)));
}

Routine ContestWindow::Arrive(ActionDefault opened) {
  co_await ViewInner_CommTops::ComeIn(mPanel, Screen());
  opened();
}

void ContestWindow::In() {
  IView_Tiny::In();
  for (const Ref<ScrollView>& list : node()->AllBelow<ScrollView>(Node::Inactive)) {
    list->panel()->depth(mPanel->depth() + 1);
  }
  if (!UISceneManager::IsInGame()) return;
  ZqUtil::PressToCastCtrl(false);
  FSMManager::Instance->HideScene();
}

void ContestWindow::Out() {
  IView_Tiny::Out();
  const auto isContest = [](const Ref<IView_Tiny>& one) { return static_cast<bool>(one.As<ContestWindow>()); };
  if (!UISceneManager::IsInGame() || std::ranges::any_of(StackUI(), isContest)) return;
  CameraSubst::SetFailedBlur(false);
  FSMManager::Instance->ShowScene(!FSMManager::Instance->IsGetGameSate(FSMRule::GameDefeat_R));
  FSMManager::Instance->SceneFishingEquipRefresh();
  ZqUtil::PressToCastCtrl(true);
}

void ContestWindow::OnTinyEscape() {
  if (!Tut_Switch::IsTutMode()) ViewInner_CommTops::TryExit();
}

}  // namespace game
