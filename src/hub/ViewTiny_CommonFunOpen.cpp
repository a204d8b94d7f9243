/*
 * Announces one opened feature: creating the view starts two clips, one after the other, and Init
 * opens it and fills in icon and name. The close button stays hidden until both clips have run, so
 * it can't cut them short.
 */
#include "hub/ViewTiny_CommonFunOpen.h"

#include "engine/animator.h"
#include "engine/widgets.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_CommonFunOpen, IView_Tiny)

void ViewTiny_CommonFunOpen::OnCreated() {
  btnClose->node()->active(false);
  IView_Tiny::OnCreated();
  btnClose->onClick = {this, [this] { Close(); }};
  start(Play());
}

Routine ViewTiny_CommonFunOpen::Play() {
  for (const char* clip : {"LevelUpNewOpen", "LevelUpNewOpenFly"}) {
    m_FunOpen->Start(clip);
    co_await Seconds(m_FunOpen->Length(clip));
    m_FunOpen->Stop();
  }
  btnClose->node()->active(true);
}

void ViewTiny_CommonFunOpen::Init(const std::string& spriteName, const std::string& name) {
  Open();
  MainFunIcon->sprite = spriteName;
  lblMainName->text(name);
}

}  // namespace game
