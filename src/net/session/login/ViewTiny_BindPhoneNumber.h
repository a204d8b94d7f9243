// Lets the player prove a phone number by a code from a text message. What follows is the opener's: it closes the popup
// when it is content, and else calls SetReVerify, so that the player can try again.
#pragma once

#include <string>

#include "platform/SMS.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;

ENUM(AcctAction, Login, Bind)

class ViewTiny_BindPhoneNumber : public IView_Tiny {
 public:
  // `act` runs once SMS::Phone is proven, `actClose` when the player leaves a login.
  void Show(AcctAction acctType, ActionDefault act, ActionDefault actClose = {});
  void SetReVerify();  // the code can be sent again

  void OnTinyEscape() override;

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void Leave();
  void GetCode();
  void VarifyCode();
  void OnAnswer(SmsAction action, bool succeeded, const std::string& words);
  void ShowCountDown();

  Ref<Label> m_lblTitle, lbl_GetCode, lbl_VarifyCode;
  Ref<InputField> m_InputPhoneNum, m_InputCode;
  Ref<ClickDad> m_btnGetCode, m_btnVarifyCode, m_btnClose;
  SmsAction _bindState = SmsAction::GetCode;  // what was asked last
  std::string m_asked;                        // the number whose code is being checked
  ActionDefault _Act, m_actClose;
  FIELDS(ViewTiny_BindPhoneNumber, m_lblTitle, lbl_GetCode, lbl_VarifyCode, m_InputPhoneNum, m_InputCode, m_btnGetCode,
         m_btnVarifyCode, m_btnClose)
};

}  // namespace game
