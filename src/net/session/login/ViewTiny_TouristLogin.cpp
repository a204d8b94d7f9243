#include "net/session/login/ViewTiny_TouristLogin.h"

#include "engine/log.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_TouristLogin, IView_Tiny)

Ref<ViewTiny_TouristLogin> ViewTiny_TouristLogin::Instance() { return SingleView<ViewTiny_TouristLogin>::Instance(); }
void ViewTiny_TouristLogin::Open(ActionDefault) { NOT_BUILT(); }

}  // namespace game
