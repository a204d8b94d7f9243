/*
 * Shows the achievement banner and takes it away again without the player's help. Init sets the
 * texts, then ShowNew leads to In, which places the banner, sounds it and starts the routine. The
 * routine ends in Out, which lets the popup queue go on.
 */
#include "quests/UI_PopupAch.h"

#include "aquarium/screens/AquaUISceneManager.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "hub/UI_HouseMenu.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/marks/MarkSMgr.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(UI_PopupAch, IView_Tiny)

Ref<UI_PopupAch> UI_PopupAch::GetInstance() {
  return OpenWindows::GiveTinyUI(VIEWType::UI_PopupAch, CustomPrefix::InAquarium).As<UI_PopupAch>();
}

void UI_PopupAch::Init(std::string_view strContent, std::string_view strDesc) {
  m_lblText->text(std::string(strContent));
  m_lblDesc->text(std::string(strDesc));
}

void UI_PopupAch::In() {
  constexpr int aboveAll = 600;
  IView_Tiny::In();
  mPanel->depth(aboveAll);
  if (MarkSMgr::Instance) MarkSMgr::Instance->ShowMarkNew_Yes(NumMarkType::Achievement);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::AchieveComplete);
  // The crosswise aquarium needs the banner turned by a quarter to be read upright.
  if (UISceneManager::IsInAqua() && AquaUISceneManager::IsCrosswise) mGo->localEuler({0, 0, -90});
  if (OpenWindows::IsTreasureChest()) mGo->localPosition({0, 360, 0});
  start(WaitingToPop(1));
}

// The ribbon takes 0.3 seconds, the stay `f` and the fading 0.3: with 1 second that makes about
// 1.6.
Routine UI_PopupAch::WaitingToPop(float f) {
  constexpr float unroll = 0.3F, appear = 0.2F;
  co_await Tween::ScaleY(m_ribbon, 1, unroll);
  m_light->active(true);
  // Not awaited: words and badge appear together, within the stay.
  Tween::Alpha(m_words, 1, appear);
  Tween::Alpha(m_badge, 1, appear);
  co_await Seconds(f);
  if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) UI_HouseMenu::Instance->BtnClickCtrl();
  co_await Tween::Alpha(mPanel, 0, unroll);
  Out();
}

void UI_PopupAch::Out() {
  // Whatever closes the banner has to pass here, or the queue would keep waiting for this step.
  ViewQueue::End_ChangeExecute();
  IView_Tiny::Out();
}

}  // namespace game
