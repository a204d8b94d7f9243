// The way from a fishing place to the house.
#include "boot/GlobeBundle.h"
#include "engine/resources.h"
#include "events/competitive/Race.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fish/GameReelUICtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/SubCtrl_CastSPower.h"
#include "fishing/round/lessons.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "ui/effects/fades.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

void OpenHouse() {
  if (const Ref<IView_UI> house = UI_ViewPool::GiveSceneUI("UI_House")) house->In();
}

void Leave() {
  UISceneManager::listActionDefault.push_back(&OpenHouse);
  if (const auto screen = SingleView<UI_InGame>::Living()) screen->Exit();
  zq_ActHeroFishing::ActHeroRestore();
  Race::Type = RaceType::Null;
  UISceneManager::Instance->sceneType = InGameSceneType::Ordinary;
  UISceneManager::Instance->CurrSceneTypeCtrlNew(SCENEType::UI_Main);
  GlobeBundle::ETargetScene = ESceneType::UIMain;
  Scene::Load(GlobeBundle::LOADING);
}

bool IsCasting() {
  const auto power = InGameUICtrlS::GetCtrl_CastPower();
  return (power && power->isOn()) || GameRodCtrl::Instance->GetCtrl_R() > FSMRule::RodIdle_R;
}

}  // namespace

void ViewInner_InGame::Exit() {
  if (_bInAtiveOnPlay || _bActiveOnSuccess) return;
  const bool isReady = FSMManager::Instance->IsReadyState() || Tut_Switch::sm_bTutorialDrag;
  if (isReady && !IsCasting()) _Exit();
}

void ViewInner_InGame::_Exit() {
  ZqUtil::TutScriptCtrl();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->WaitToReadyRestore();
  if (const auto scene = FSMManager::GetGameCoreCtrl()) {
    scene->StopEnvirSound();
    scene->SafeStopAllEffectSound();
  }
  UI_InGame::BulletCtrl(false);
  ZqUtil::UICamerMask(zq_UICamerMaskMode::black, 0.5F, true, [lock = InputLock()] { Leave(); });
}

}  // namespace game
