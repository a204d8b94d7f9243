// The settings popup: who the player is, the switches, and the ways to account, notices, feedback and language.
#pragma once

#include "ui/window/IView.h"

namespace game {

class AccountButtons;
class ClickDad;

class ViewTiny_Set : public IView_Tiny {
 public:
  void Show();
  void Out() override;
  ActionDefault act_Out;  // when it closes
  void ShowCDK();         // the window for gift codes
  // The account is bound: shows it in place of the button.
  void HadBind();

  Ref<Picture> m_texAvatar;  // the player's head picture

 protected:
  void OnCreated() override;

 private:
  void _ShowAvatar();
  void ShowPackage();
  void AskForCodes();
  void ShowNotices();

  Ref<Label> m_lblName, m_lblID, m_lblChannelId, m_lblVersion, m_lblCSPhone;
  Ref<Node> m_tmTel;
  Ref<ClickDad> m_btnChangeAvatar, m_btnNameChange, m_btnCDK, m_btnFeedback, m_btnAnnouncement, btnSelectLanguage;
  Ref<AccountButtons> m_account;
  FIELDS(ViewTiny_Set, m_texAvatar, m_lblName, m_lblID, m_lblChannelId, m_lblVersion, m_lblCSPhone, m_tmTel,
         m_btnChangeAvatar, m_btnNameChange, m_btnCDK, m_btnFeedback, m_btnAnnouncement, btnSelectLanguage, m_account)
  OPERATIONS(ViewTiny_Set, Show)
};

}  // namespace game
