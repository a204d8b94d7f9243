/*
 * Registers the title window and its parts, and hands its way back to the top bar unless a
 * tutorial is running.
 */
#include "player/titles/ViewTiny_Title.h"

#include "engine/widgets.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_Title, IView_Tiny)
REGISTER(TitleTypeUI, Component)
REGISTER(TitleUI, Component)

void ViewTiny_Title::OnTinyEscape() {
  if (!Tut_Switch::IsTutMode()) ViewInner_CommTops::Instance()->TryExit();
}

}  // namespace game
