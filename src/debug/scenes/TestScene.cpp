/*
 * Clears away the views of the house when a test scene is created, and goes back by way of the
 * loading scene. TestSceneOpener loads whichever scene its field names.
 */
#include "debug/scenes/TestScene.h"

#include "boot/GlobeBundle.h"
#include "boot/PreStart.h"
#include "debug/console/EnableCMD.h"
#include "engine/resources.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "quests/quests.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(TestScene, Component)
REGISTER(TestSceneOpener, Component)

void TestScene::OnCreated() {
  // The house, the bar and the console are told to go only if found, so the scene also opens
  // without them.
  if (const Ref<IView> house = UI_ViewPool::Find("UI_House")) house->Out();
  if (const auto bar = SingleView<ViewInner_CommTops>::Living()) bar->Out();
  ZqUtil::MainQuestCloseCtr();
  const Ref<EnableCMD> console = PreStart::Instance ? PreStart::Instance->node()->Get<EnableCMD>() : nullptr;
  if (console) console->Hide();
}

void TestScene::Leave() {
  // Set first, so the target is in place before the loading scene begins.
  GlobeBundle::ETargetScene = ESceneType::UIMain;
  Scene::Load(GlobeBundle::LOADING);
}

void TestSceneOpener::Open() { Scene::Load(scene); }

}  // namespace game
