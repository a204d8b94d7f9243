/*
 * Runs the top bar as one view that screens borrow in turn. SetParent parks it hidden under a
 * node; TryIn puts it one depth above the borrower's panel and shows either its head or its back
 * side. The value set through SetCurrUI decides where the back button leads. SetCurrUI and
 * m_TopBackBtnCtrl look for a living bar and do nothing without one.
 */
#include "hub/ViewInner_CommTops.h"

#include "boot/PreStart.h"
#include "engine/log.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "player/topbar/RoleValue.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewInner_CommTops, IViewInner)

Ref<ViewInner_CommTops> ViewInner_CommTops::Instance() { return SingleView<ViewInner_CommTops>::Instance(); }

void ViewInner_CommTops::OnCreated() {
  IViewInner::OnCreated();
  // The counters own these buttons; they are kept here too, so that m_TopBackBtnCtrl can reach
  // them through the bar. The three counters must be bound by now.
  m_btnEnergy = currEnergy->m_btnToEvt;
  m_btnGold = currGold->m_btnToEvt;
  m_btnJewel = currJewel->m_btnToEvt;
  m_btnBack->onClick = {this, &ViewInner_CommTops::TryExit};
}

// Until a screen takes it, its counters must not follow the player in place of those that are seen.
void ViewInner_CommTops::SetParent(Ref<Node> parent) {
  mGo->parent(parent);
  mGo->active(false);
}

void ViewInner_CommTops::TryIn(int panelDepth, TopInMode eInMode) {
  mPanel->depth(panelDepth + 1);
  ResetTopBar(eInMode == TopInMode::With_Head);
  mGo->localPosition(Vec3(0));
  mGo->active(true);
}

void ViewInner_CommTops::ResetTopBar(bool bMain) {
  m_tmWithHead->active(bMain);
  m_tmWithBack->active(!bMain);
}

void ViewInner_CommTops::INCtrlBySceneType(CurrUIView type) {
  m_btnBack->isEnabled(true);
  if (type != CurrUIView::InGame) {
    NOT_BUILT();
    return;
  }
  // The type names the screen to be served; the scene is asked as well, so the quest opens only
  // when the fishing scene is the present one.
  if (UISceneManager::IsInGame()) PreStart::Instance->OpenMainQuest();
}

void ViewInner_CommTops::SetCurrUI(CurrUIView type) {
  if (const auto bar = SingleView<ViewInner_CommTops>::Living()) bar->m_eCurrUI = type;
}

void ViewInner_CommTops::SwitchTopBar(bool bShow, bool bAtOnce, bool) {
  if (!bAtOnce) NOT_BUILT();
  Slide(bShow);
}

void ViewInner_CommTops::Slide(bool in) {
  mGo->active(true);
  // A slide still under way is ended first, or two tweens would pull at the same height. The
  // target heights come from two marker nodes.
  Tween::KillAll(m_tmTopBar);
  Tween::MoveY(m_tmTopBar, (in ? m_tmTopBarIn : m_tmTopBarOut)->localPosition().y, 0.335F);
}

void ViewInner_CommTops::TryExit() {
  if (Tut_Switch::sm_bTutDaily || View_Masks::IsLock()) return;
  if (m_eCurrUI != CurrUIView::InGame) {
    NOT_BUILT();
    return;
  }
  // Taps within the next 0.2 seconds end at the IsLock test above, so a double tap asks to exit
  // once.
  View_Masks::LockSecond(0.2F);
  PreStart::Instance->CommonMarkDestroy(false);
  if (ViewInner_InGame::Instance) ViewInner_InGame::Instance->Exit();
}

// Makes none of TryExit's checks and calls _Exit in place of Exit, so tutorials and locks don't
// hold it up. The bar is then slid in, wherever it was.
void ViewInner_CommTops::ExitGame() {
  PreStart::Instance->CommonMarkDestroy(false);
  if (ViewInner_InGame::Instance) ViewInner_InGame::Instance->_Exit();
  Instance()->SwitchTopBar(true, true, false);
}

void ViewInner_CommTops::HideHeadBadge() { NOT_BUILT(); }

void ZqUtil::m_TopBackBtnCtrl(bool enable, bool isShowOther) {
  const Ref<ViewInner_CommTops> bar = SingleView<ViewInner_CommTops>::Living();
  if (!bar) return;
  bar->m_btnBack->isEnabled(enable);
  for (const Ref<OnclickEnhance>& button : {bar->m_btnEnergy, bar->m_btnGold, bar->m_btnJewel}) {
    // With enable true, isShowOther changes nothing; it matters only when the back button goes
    // off.
    button->isEnabled(enable || isShowOther);
  }
}

}  // namespace game
