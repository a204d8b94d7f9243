/*
 * Lets a selling popup borrow the fishing screen and hand it back. In takes the screen, and both
 * Leave and Out return it through GiveScreenBack, whose flag turns the second call into nothing.
 * Out is the common end of each way of closing and runs actOut last.
 */
#include "payment/OfferPopup.h"

#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/round/parts.h"
#include "scene/CameraSubst.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(OfferPopup, IView_Tiny)

void OfferPopup::OnCreated() {
  bDestroyOnClose = true;
  isFullScreen = true;
  IView_Tiny::OnCreated();
  MessageCenter::AddMsgListener(MsgType::CallBack_Pay, {this, &OfferPopup::HandleMessage});
}

void OfferPopup::OnDestroyed() {
  MessageCenter::RemoveMsgListener(MsgType::CallBack_Pay, {this, &OfferPopup::HandleMessage});
}

void OfferPopup::In() {
  IView_Tiny::In();
  m_isLeaving = false;
  if (m_hasScreen || !UISceneManager::IsInGame() || IsRoundLost()) return;
  m_hasScreen = true;
  CameraSubst::SetFailedBlur(true);
  UI_InGame::ReelActive(false);
  if (ViewInner_InGame::Instance) ViewInner_InGame::Instance->ActiveOnReady(false);
}

void OfferPopup::GiveScreenBack() {
  // The flag is cleared even if the game scene has gone by now; then there is no screen left to
  // restore.
  if (!std::exchange(m_hasScreen, false) || !UISceneManager::IsInGame()) return;
  CameraSubst::SetFailedBlur(false);
  UI_InGame::Instance()->UnitiveOut();
}

void OfferPopup::Leave() {
  if (std::exchange(m_isLeaving, true)) return;
  GiveScreenBack();
  GoAway();
}

void OfferPopup::OnTinyEscape() {
  if (!Tut_Switch::IsTutMode()) Leave();
}

void OfferPopup::Out() {
  GiveScreenBack();
  ZqUtil::RewardEvtName.clear();
  ZqUtil::RewardEvtEnterName.clear();
  // Moved out of the member before the base closes the popup, so it runs once and doesn't depend
  // on this object afterwards.
  const ActionDefault left = std::exchange(actOut, {});
  IView_Tiny::Out();
  left.RunLast();
}

}  // namespace game
