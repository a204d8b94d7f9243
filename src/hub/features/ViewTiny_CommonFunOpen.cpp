/*
 * Fills in icon and name, opens the window and plays two clips back to back. The close button
 * comes back after the second; each Init hides it anew, so a window used again starts the same
 * way.
 */
#include "hub/features/ViewTiny_CommonFunOpen.h"

#include "engine/animator.h"
#include "engine/widgets.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_CommonFunOpen, IView_Tiny)

void ViewTiny_CommonFunOpen::Init(const std::string& spriteName, const std::string& name) {
  MainFunIcon->sprite = spriteName;
  lblMainName->text(name);
  btnClose->node()->active(false);
  Open();
  start(Play());
}

Routine ViewTiny_CommonFunOpen::Play() {
  for (const char* const clip : {"LevelUpNewOpen", "LevelUpNewOpenFly"}) {
    m_FunOpen->Start(clip);
    co_await Seconds(m_FunOpen->Length(clip));
  }
  btnClose->node()->active(true);
}

}  // namespace game
