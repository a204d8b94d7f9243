// The way back from the screen that the top bar serves.
#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "events/competitive/Race.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/round/FSMManager.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "hub/topbar/leaving.h"
#include "hub/topbar/screens.h"
#include "platform/StoreChannel.h"
#include "social/mails.h"
#include "tutorial/Tut_Switch.h"
#include "ui/mask/View_Masks.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

using Bar = ViewInner_CommTops;
using UI = CurrUIView;

}  // namespace

void Bar::TryExit() {
  if (const Ref<Bar> bar = SingleView<Bar>::Living()) bar->_Exit();
}

bool Bar::CanGoBack() const {
  const bool isBookLesson = Tut_Switch::sm_bTutGetAllBook && (Tut_Switch::tutIndex == 1 || Tut_Switch::tutIndex == 2);
  // Any other screen he has opened before the lesson's hand came, and has to leave first.
  const bool isItsScreen = m_eCurrUI == UI::InGame || m_eCurrUI == UI::FishBook || m_eCurrUI == UI::DailyQuest;
  // Another window may have taken the hand away, and then nothing shows him how to go on.
  const bool isLed = PreStart::Instance->commonMask.operator bool();
  const bool isHeld = isItsScreen && isLed && (Tut_Switch::sm_bTutDaily || isBookLesson);
  return !isHeld && !(Tut_Switch::IsTutMode() && m_eCurrUI == UI::Select) && !View_Masks::IsLock();
}

// The uppermost window closes, or the scene ends.
void Bar::_Exit() {
  m_LeadScencOut_Hand->active(false);
  if (!CanGoBack()) return;
  const bool isInScene = UISceneManager::IsInMain() || UISceneManager::IsInGame() || UISceneManager::IsInAqua();
  if (!isInScene) return Debugger::LogError("未知的场景");  // on the way to the next one
  View_Masks::LockSecond(0.2F);
  if (m_eCurrUI == UI::Bag && actUpgradeOut) return actUpgradeOut();
  if (m_eCurrUI == UI::Bag && actOut) return actOut();
  Ref<IView_Tiny> window = OpenScreen::Find().window;
  if (!window) window = OpenScreen::Expected(m_eCurrUI);
  if (window) {
    if (!window->Call("Exit", ActionDefault())) window->Close();
  } else if (IsOnTheWay()) {
    return;
  } else if (UISceneManager::IsInMain()) {
    StoreChannel::Exit();
  } else if (UISceneManager::IsInAqua()) {
    AquaUISceneManager::instance()->Return(
        Data_AquaCurS::m_eLastType == SCENEType::UI_Main ? ActionDefault{this, &Bar::_MainUISwtich} : ActionDefault());
  } else if (Race::Type == RaceType::Null || Race::IsMyTimeOut) {
    LeaveRound();
  } else if (FSMManager::Instance && FSMManager::Instance->IsReadyState()) {  // a fish has to be finished first
    ViewTiny_CommonPrompt::RaceNotEndRemider({this, &Bar::LeaveRound});
  }
}

void Bar::SetKind(CurrUIView screen) {
  INCtrlBySceneType(screen);
  SetCurrUI(screen);
}

// --- From a window to somewhere else

namespace {

// The bar has to be home first, or the harbour's buttons do nothing.
Routine OnceHome(ActionDefault go) {
  while (UISceneManager::IsInMain() && (!Bar::IsInMain() || View_Masks::IsLock())) co_await NextFrame();
  go();
}

}  // namespace

void ZqUtil::LeaveFor(const char* window, ActionDefault go) {
  if (const Ref<IView> living = UI_ViewPool::Find(window)) living->Out();
  PreStart::GoCoroutine(OnceHome(std::move(go)));
}

// --- Out of a fishing place

void Bar::LeaveRound() {
  if (Tut_Switch::sm_bTutLimitTheShop && UI_HouseMenu::Instance) UI_HouseMenu::Instance->BCanClick(false);
  PreStart::Instance->CommonMarkDestroy(false);
  if (ViewInner_InGame::Instance) ViewInner_InGame::Instance->Exit();
  ZqUtil::UpdateMailInfo();
}

void Bar::ExitGame() {
  PreStart::Instance->CommonMarkDestroy(false);
  if (ViewInner_InGame::Instance) ViewInner_InGame::Instance->_Exit();
  Instance()->SwitchTopBar_AtOnce(true);
}

}  // namespace game
