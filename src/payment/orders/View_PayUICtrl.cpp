/*
 * Shows the player that a payment is still awaited. Wait only picks a state, and Tick then brings
 * up the view that belongs to it: the dialog when FaHuoXiTong::IsCalm says so, else the notice.
 * Putting the dialog away moves the state on to the notice, and Leave ends both.
 */
#include "payment/orders/View_PayUICtrl.h"

#include "engine/widgets.h"
#include "payment/orders/FaHuoXiTong.h"
#include "payment/orders/View_FloatWaiting.h"
#include "ui/popup/ViewTiny_DialogWait.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(View_PayUICtrl, Component)

void View_PayUICtrl::Wait() {
  // A further call changes nothing, so a dialog that he has put away for the notice doesn't come
  // back.
  if (_eDoState == PayOnUI_State::DialogWait || _eDoState == PayOnUI_State::FloatWait_Show) return;
  DoState(FaHuoXiTong::IsCalm() ? PayOnUI_State::DialogWait : PayOnUI_State::FloatWait_Show);
  // Tick switches the component off in Nil, and without this the new state would never be shown.
  IsEnable(true);
}

void View_PayUICtrl::Leave() {
  DoState(PayOnUI_State::End);
  // The flags go first: the dialog's dismiss handler would otherwise find its flag set and bring
  // up the notice again.
  _bShowDialogWaiting = _bShowFloatWaiting = false;
  if (_viewDialogWait && _viewDialogWait->Running()) _viewDialogWait->Out();
  if (_viewFloatWaiting) _viewFloatWaiting->Out();
}

void View_PayUICtrl::Tick() {
  switch (_eDoState) {
    case PayOnUI_State::Nil:
      return IsEnable(false);
    case PayOnUI_State::NormalWait:
      ShowWaiting = true;
      return;
    case PayOnUI_State::DialogWait:
      if (!_bShowDialogWaiting) ShowDialogWaiting(true);
      return;
    case PayOnUI_State::FloatWait_Show:
      // A notice that went with its scene leaves the flag true, so the empty reference has to ask
      // for a new one too.
      if (!_bShowFloatWaiting || !_viewFloatWaiting) ShowFloatWaiting(true);
      return;
    case PayOnUI_State::ResultReady:
    case PayOnUI_State::End:
      return;
  }
}

void View_PayUICtrl::ShowDialogWaiting(bool shows) {
  if (_bShowDialogWaiting == shows) return;
  // Set before the rest, so that the dismissal which follows the flight finds it false and doesn't
  // start a second one.
  _bShowDialogWaiting = shows;
  if (shows) {
    if (!_viewDialogWait) _viewDialogWait = SingleView<ViewTiny_DialogWait>::Instance();
    _viewDialogWait->ActJudge = {this, [this] { ShowDialogWaiting(false); }};
    // The back key puts it away as well, and so does another scene.
    _viewDialogWait->SetOnceAct_DisMissAfter({this, [this] {
                                                if (_bShowDialogWaiting) ShowDialogWaiting(false);
                                              }});
    return _viewDialogWait->In();
  }
  DoState(PayOnUI_State::FloatWait_Show);
  ShowFloatWaiting(true);
  start(FlyIntoNotice());
}

Routine View_PayUICtrl::FlyIntoNotice() {
  co_await EndOfFrame();  // a new notice has its place at the edge of the screen from now on
  if (!_viewDialogWait || !_viewDialogWait->Running() || !_viewFloatWaiting) co_return;
  // A node beside the dialog turns the notice's position into coordinates of the dialog's own
  // parent.
  const Ref<Node> target = Node::New("TempTarget", _viewDialogWait->node()->parent());
  target->position(_viewFloatWaiting->m_tmCacheTarget->position());
  _viewDialogWait->SetTarget(target->localPosition());
  Destroy(target);
  _viewDialogWait->Out();
}

void View_PayUICtrl::ShowFloatWaiting(bool shows) {
  _bShowFloatWaiting = shows;
  if (!shows) return;
  if (!_viewFloatWaiting) {
    _viewFloatWaiting = UI_ViewPool::GetCommonUI<View_FloatWaiting>("View_FloatWaiting", UISceneManager::IViewTiny());
  }
  _viewFloatWaiting->In();
}

}  // namespace game
