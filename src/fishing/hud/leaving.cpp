// The ways from a fishing place: to the house and into the aquarium.
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "boot/GlobeBundle.h"
#include "boot/PreStart.h"
#include "boot/SceneLoading.h"
#include "engine/resources.h"
#include "events/competitive/Contests.h"
#include "events/competitive/challenge/ViewTiny_EquipChallenge.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "events/competitive/zq_EquipChallenge.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/reel/pressToCast.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/lessons.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "hub/notices/GoNot.h"
#include "hub/notices/HttpBor.h"
#include "hub/settings/zq_SettingData.h"
#include "hub/topbar/screens.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "ui/effects/fades.h"
#include "ui/popup/MayOpen.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

void OpenHouse() {
  if (const Ref<IView_UI> house = UI_ViewPool::GiveSceneUI("UI_House")) house->In();
}

ActionDefault Opens(const char* name) {
  return [name] { OpenWindows::Visit(name); };
}

// Where the player chose an event's round, he can choose the next one. None after an ordinary round.
ActionDefault EventWindow() {
  if (zq_ActHeroFishing::isWorldBoss) return Opens("ViewTiny_WorldBoss");
  if (zq_ActHeroFishing::isActHero) return Opens("ViewTiny_ActHero");
  if (UISceneManager::Instance->sceneType != InGameSceneType::EquipChallenge) return {};
  return [water = +zq_EquipChallenge::m_ChallengeType - 1] {
    SingleView<ViewTiny_EquipChallenge>::Instance()->Show(water);
  };
}

// The house takes the top bar as it comes in; a window that opens before that has no way back.
Routine OpenAtHome(ActionDefault open) {
  while (SceneLoading::instance) co_await NextFrame();
  co_await NextFrame();
  open();
}

void GoTo(SCENEType screen, ESceneType scene) {
  UISceneManager::Instance->CurrSceneTypeCtrlNew(screen);
  GlobeBundle::ETargetScene = scene;
  Scene::Load(GlobeBundle::LOADING);
}

void Leave() {
  GoNot::FadeStrip(true);
  // What somebody still says belongs to this place.
  if (SingleView<ViewTiny_StoryMode>::IsLifeOn(true)) SingleView<ViewTiny_StoryMode>::Living()->StoryClose(true);
  const ActionDefault event = EventWindow();
  // So does what has opened in the same moment: over the house nobody could close it.
  OpenScreen::CloseAll();
  UISceneManager::listActionDefault.push_back(&OpenHouse);
  if (event) UISceneManager::listActionDefault.push_back([event] { PreStart::GoCoroutine(OpenAtHome(event)); });
  if (const auto screen = SingleView<UI_InGame>::Living()) {
    screen->EndActHeroDefeat();
    screen->Exit();
  }
  if (IViewInGame_Success::Living) IViewInGame_Success::Living->WaitToStopActSuccess();
  Contests::End();
  GoTo(SCENEType::UI_Main, ESceneType::UIMain);
  constexpr int ordinary = 1, other = -99;
  const int kind = !event.empty() || Tut_Switch::sm_bTutToNextScene ? other : ordinary;
  if (HttpBor::Instance) PreStart::GoCoroutine(HttpBor::Instance->GetActivity({}, kind));
}

}  // namespace

// The round says whether he may go, not the bars: whoever has sent them away may have forgotten them.
void ViewInner_InGame::Exit() {
  const Ref<IViewInGame_Success>& result = IViewInGame_Success::Living;
  const bool isReady = FSMManager::Instance->IsReadyState() || Tut_Switch::sm_bTutorialDrag;
  if (!isReady || ZqUtil::IsCasting() || (result && result->node()->active())) return;
  if (Tut_Switch::sm_bFirstInGame) return CommUIRem::ShowCommonMark("Castrod_teaching");  // the first cast comes first
  if (Tut_Switch::sm_bNovice) return CommUIRem::ShowCommonMark("_HomeOpens");
  _Exit();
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
  ViewInner_CommTops::SetCurrToLock();
  ZqUtil::UICamerMask(zq_UICamerMaskMode::black, 0.5F, true, &Leave);
}

void ViewInner_InGame::InGameToAqua(InGameActionEntry) {
  OpenScreen::CloseAll();
  ZqUtil::PressToCastCtrl(false);
  PreStart::Instance->CommonMarkDestroy(false);
  InGameCoreCtrlV2::m_AquaOut_AnimClose = true;
  ViewInner_CommTops::Instance()->SwitchTopBar(false, true, false);
  Data_AquaCurS::m_eLastType = SCENEType::UI_InGame;
  Data_AquaCurS::m_strCurAquaID(zq_UserInfo::AquaData()->m_strMainAquaID);
  CloseFunc(false);
  zq_SettingData::SetBullet(false);
  UI_InGame::Instance()->Out();
  GoTo(SCENEType::View_AquariumTop, ESceneType::Aquarium);
  Out();
}

}  // namespace game
