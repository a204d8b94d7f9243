// Binding the game to an account outside, and changing that account: which of it a channel offers, and what it does.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;

class AccountButtons : public Component {
 public:
  void HadBind();  // shows the bound account in place of the way to bind one

 protected:
  void OnCreated() override;

 private:
  void Bind();
  void BindPhone();
  void BindAccount(bool isLoggedIn);
  void ShowBound();
  void Switch();

  Ref<ClickDad> m_btnBindAccount, m_btnBindAccountGray, m_btnSwitchAccount;
  FIELDS(AccountButtons, m_btnBindAccount, m_btnBindAccountGray, m_btnSwitchAccount)
};

}  // namespace game
