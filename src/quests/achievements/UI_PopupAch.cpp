/*
 * Plays a short announcement that closes itself. The popup comes from the pool and Init fills in
 * its texts. In raises the achievement mark, plays the sound and starts the routine that unrolls
 * the ribbon, waits, fades the panel and ends in Out.
 */
#include "quests/achievements/UI_PopupAch.h"

#include "aquarium/screens/AquaUISceneManager.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "hub/house/UI_HouseMenu.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/marks/MarkSMgr.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(UI_PopupAch, IView_Tiny)

Ref<UI_PopupAch> UI_PopupAch::GetInstance() { return UI_ViewPool::GiveTinyUI("UI_PopupAch").As<UI_PopupAch>(); }

void UI_PopupAch::Init(const std::string& strContent, const std::string& strDesc) {
  m_lblContent->text(strContent);
  m_lblDesc->text(strDesc);
}

void UI_PopupAch::In() {
  constexpr int aboveAll = 600;
  IView_Tiny::In();
  mPanel->depth(aboveAll);
  if (MarkSMgr::Instance) MarkSMgr::Instance->ShowMarkNew_Yes(NumMarkType::Achievement);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::AchieveComplete);
  node()->localEuler({0, 0, AquaUISceneManager::IsLying() ? -90.0F : 0});
  start(WaitingToPop());
}

Routine UI_PopupAch::WaitingToPop() {
  m_ribbon->localScale({1, 0, 1});
  m_words->alpha(0);
  co_await Tween::ScaleY(m_ribbon, 1, 0.3F).ending();
  m_light->active(true);
  // Not awaited: the fade of 0.2 s runs within the second of waiting below. From In to Out it
  // takes about 1.6 s: 0.3 + 1 + 0.3.
  Tween::Alpha(m_words, 1, 0.2F);
  co_await Seconds(1);
  if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) {
    UI_HouseMenu::Instance->OpenFunc();      // lessons go on
    UI_HouseMenu::Instance->BtnClickCtrl();  // with the marks of what waits
  }
  co_await Tween::Alpha(mPanel, 0, 0.3F).ending();
  Out();
}

void UI_PopupAch::Out() {
  ViewQueue::End_ChangeExecute();
  IView_Tiny::Out();
}

}  // namespace game
