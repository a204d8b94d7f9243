// Asks for the player's phone number and for the code that the number gets: to log in by it at the start, or to bind the
// player to it.
#pragma once

#include "ui/window/IView.h"

namespace game {

ENUM(AcctAction, Login, Bind)

class ViewTiny_BindPhoneNumber : public IView_Tiny {
 public:
  // `act` runs once the number in SMS::Phone is proven; `actClose` when the player closes a login without that.
  void Show(AcctAction acctType, ActionDefault act, ActionDefault actClose = {});
  // Lets the player send the code again, after what `act` began has failed.
  void SetReVerify();
};

}  // namespace game
