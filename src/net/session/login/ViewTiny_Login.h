// The login panel of the first scene: logs the player in at the package's channel, then registers that account with the
// game server. Whoever cannot log in there plays as a guest. It goes once a registration is through.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class ViewTiny_Login : public Component {
 public:
  // `act` runs once, after the registration. `bind`: the account is bound to the player known so far.
  void Show(ActionDefault act, bool bind);
  void Close();

 private:
  void LoginChannelAccount(const ActionDefault& act);
  void LoginFailedCallback(const ActionDefault& act);
  Routine Login(ActionDefault act, std::string account);
  Routine ShowFailure(ActionDefault act);
  void Regist(int type, const ActionDefault& act);

  bool m_bIsBind = false;
};

}  // namespace game
