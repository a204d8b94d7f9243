#include "net/session/login/ViewTiny_BindPhoneNumber.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_BindPhoneNumber, IView_Tiny)

void ViewTiny_BindPhoneNumber::Show(AcctAction, ActionDefault, ActionDefault) { NOT_BUILT(); }
void ViewTiny_BindPhoneNumber::SetReVerify() { NOT_BUILT(); }

}  // namespace game
