/*
 * Passes the back key to what is in front, leads from the house into a fishing round, and opens
 * windows on a message. In Tick the popups come first, and the current screen gets the key only
 * when none is open. The static roots are null until the component is created; GoFishing needs
 * Instance to be there.
 */
#include "ui/window/UISceneManager.h"

#include <algorithm>

#include "aquarium/screens/Manager_AquaUIS.h"
#include "boot/GlobeBundle.h"
#include "boot/files/OtherBundle.h"
#include "engine/resources.h"
#include "engine/touch.h"
#include "hub/topbar/screens.h"
#include "quests/MainQuestSystem.h"
#include "scene/SceneType.h"
#include "tutorial/Tut_Switch.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/TinyPanelMgr.h"

namespace game {

Ref<UISceneManager> UISceneManager::Instance;
REGISTER(UISceneManager, Component)
REGISTER(UIManager, Component)

void UISceneManager::OnCreated() { Instance = this; }

Ref<Node> UISceneManager::IViewScene() { return Instance ? Instance->tmViewScene : nullptr; }
Ref<Node> UISceneManager::IViewTiny() { return Instance ? Instance->tmViewTiny : nullptr; }
bool UISceneManager::IsInMain() { return SceneType::Current == "Main"; }
bool UISceneManager::IsInGame() { return SceneType::Current == "InGame"; }
bool UISceneManager::IsInAqua() { return SceneType::Current == "Aqua"; }

void UISceneManager::GoFishing() {
  OpenScreen::CloseAll(true);
  ViewInner_CommTops::SetCurrUI(CurrUIView::InGame);
  // Find rather than Give: a house that doesn't live isn't loaded only to be sent out.
  if (const Ref<IView> house = UI_ViewPool::Find("UI_House")) house->Out();
  if (const auto bar = SingleView<ViewInner_CommTops>::Living()) bar->Out();
  Instance->CurrSceneTypeCtrlNew(SCENEType::UI_InGame);
  // Load is given only the loading scene, so the real target is noted here beforehand.
  GlobeBundle::ETargetScene = ESceneType::Fishing;
  Scene::Load(GlobeBundle::LOADING);
  OtherBundle::ClearOnLeaveScene();
}

void UISceneManager::ViewLock(bool isLock) { View_Masks::Lock(isLock); }

void UISceneManager::Tick() {
  // backPressed is asked last, and under either lock the key reaches neither popup nor screen.
  if (View_Masks::IsLock() || EscapeLock || !Touch::backPressed()) return;
  if (TinyPanelMgr::QueueSize() > 0) {
    TinyPanelMgr::Escape();
  } else {
    Escape();
  }
}

void UISceneManager::Escape() {
  // This holds back the key for screens only; Tick gives it to an open popup without coming
  // through here.
  if (Tut_Switch::IsTutMode() || MainQuestSystem::IsQuestTalkMode()) return;
  if (IsInAqua()) {
    if (Manager_AquaUIS::Instance) Manager_AquaUIS::Instance->OnSceneEscape();
    return;
  }
  const char* screen = IsInGame() ? "UI_InGame" : IsInMain() ? "UI_House" : "";
  if (const Ref<IView_UI> view = UI_ViewPool::Find(screen).As<IView_UI>()) view->OnSceneEscape();
}

// --- UIManager

void UIManager::OnCreated() { MessageCenter::AddMsgListener("OpenUI", {this, &UIManager::OpenUI}); }
void UIManager::OnDestroyed() { MessageCenter::RemoveMsgListener("OpenUI", {this, &UIManager::OpenUI}); }

void UIManager::OpenUI(KeyValuesUpdate v) {
  // GetInstance makes the window when none lives. A name whose prefix the pool doesn't know gives
  // none, and the message has no effect.
  if (const Ref<IView> window = GetInstance(v.Key)) window->In();
}

Ref<IView_Tiny> UIManager::GetTopViewTiny() {
  const std::vector<Ref<IView_Tiny>> open = IView_Tiny::StackUI();
  return open.empty() ? nullptr : open.back();
}

bool UIManager::IsLifeOn(Ref<IView_Tiny> popup) { return std::ranges::count(IView_Tiny::StackUI(), popup) > 0; }

}  // namespace game
