/*
 * Makes a notice from its resource, fills it and opens it; both of its buttons quit the game.
 */
#include "net/session/login/ViewTiny_CommonNonage.h"

#include "engine/device.h"
#include "engine/resources.h"
#include "engine/widgets.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/builtIn.h"

namespace game {

REGISTER(ViewTiny_CommonNonage, IView_Tiny)

void ViewTiny_CommonNonage::NonageTip(std::string_view text) {
  const Ref<Node> made = Resources::Make("View/VTiny/ViewTiny_CommonNonage");
  const Ref<ViewTiny_CommonNonage> notice = made ? made->Get<ViewTiny_CommonNonage>() : nullptr;
  // Without the resource or its component no notice appears, and the caller isn't told.
  if (!notice) return;
  notice->SetParent();
  // One above the masks, or one of them could cover the buttons that are the way out.
  notice->iDepth = View_Masks::GetPanelDepth() + 1;
  notice->lblTitle->text(BuiltIn("提示", "Notice", "Pemberitahuan"));
  notice->lblContent->text(std::string(text));
  notice->Open();
}

void ViewTiny_CommonNonage::OnCreated() {
  IView_Tiny::OnCreated();
  btnYes->onClick = btnExit->onClick = &Device::Quit;
}

}  // namespace game
