/*
 * Runs the market window: two tabs, of which one is shown, and the lock mode for the selling side.
 * Turn switches the tabs and ends the lock mode on the way to buying; SetLock keeps the mode and
 * sends it to the rows. Opening shows a tab first and then offers an order that has been finished
 * meanwhile.
 */
#include "items/market/ViewTiny_DecompositionEquip.h"

#include "core/MessageCenter.h"
#include "engine/widgets.h"
#include "items/market/DecompositionEquip_BuyPanel.h"
#include "items/market/DecompositionEquip_SellPanel.h"
#include "items/market/MarketOrder.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_DecompositionEquip, IView_Tiny)

void ViewTiny_DecompositionEquip::OnCreated() {
  IView_Tiny::OnCreated();
  btn_BuyEquip->onClick = {this, [this] { Turn(true); }};
  btn_SellEquip->onClick = {this, [this] { Turn(false); }};
  btn_Desc->onClick = [] { UI_ViewPool::GiveTinyUI("ViewTiny_Decomposition_Desc")->Open(); };
  btn_Lock->onClick = {this, [this] {
                         // Locks belong to the selling side, so that comes up first. Turning there
                         // leaves isInLock as it was, and the next line can reverse it.
                         Turn(false);
                         SetLock(!isInLock);
                       }};
}

void ViewTiny_DecompositionEquip::Open(ActionDefault, bool isBuyPanel) {
  In();
  Turn(isBuyPanel);
  MarketOrder::OfferWhatIsMade();
}

void ViewTiny_DecompositionEquip::In() {
  IView_Tiny::In();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn);
  // Each list's scroll panel goes one above the window's own depth.
  SellPanel->Above(mPanel->depth());
  BuyPanel->Above(mPanel->depth());
}

void ViewTiny_DecompositionEquip::Close(ActionDefault act) {
  // The window's own callback runs before the caller's, and both before it goes out.
  act_Out();
  act();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  Out();
}

void ViewTiny_DecompositionEquip::Renew() {
  SellPanel->RefreshUI();
  BuyPanel->RefreshUI();  // what an event that is over had made goes from the list
}

void ViewTiny_DecompositionEquip::Turn(bool isBuy) {
  View_Masks::LockSecond(0.2F);
  // Done before the selling panel is hidden, while its rows still listen.
  if (isBuy && isInLock) HideLockDesc();  // there is nothing to lock on that side
  BuyPanel->node()->active(isBuy);
  SellPanel->node()->active(!isBuy);
  btn_BuyEquip->GetSprite()->sprite = isBuy ? "tab_on" : "tab";
  btn_SellEquip->GetSprite()->sprite = isBuy ? "tab" : "tab_on";
}

void ViewTiny_DecompositionEquip::SetLock(bool locks) {
  // Set before the message goes out, since rows shown later read it from here.
  isInLock = locks;
  widget_LockDesc->node()->active(locks);
  MessageCenter::SendMessage(MsgType::BtnClick, {KeyType::Btn_DecomLock, locks});
}

void ViewTiny_DecompositionEquip::HideLockDesc() { SetLock(false); }

}  // namespace game
