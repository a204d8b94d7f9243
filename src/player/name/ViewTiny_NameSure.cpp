/*
 * Asks the player to approve a new name and, on approval, sends it through Renaming. Show must
 * come first, as it stores the name and the callback that the two buttons work with. Both ways
 * out, Leave and the answer to _Sure, run that callback before the window closes.
 */
#include "player/name/ViewTiny_NameSure.h"

#include "engine/text.h"
#include "engine/widgets.h"
#include "player/name/Renaming.h"
#include "player/name/ViewTiny_ModifyName.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_NameSure, IView_Tiny)

void ViewTiny_NameSure::OnCreated() {
  IView_Tiny::OnCreated();
  mBgCollider->Get<Widget>()->alpha(100 / 255.0F);
  m_btnSure->onClick = {this, &ViewTiny_NameSure::_Sure};
  m_btnCancel->onClick = {this, &ViewTiny_NameSure::Leave};
}

void ViewTiny_NameSure::Show(const std::string& name, const std::string& price, ActionDefault act) {
  _name = name;
  _act = std::move(act);
  // A price of "0" takes the free wording, which gets the name alone; "50" takes the one that also
  // shows the price.
  m_lblDesc->text(Text::Int(price) < 1 ? LocalizationFishS::Get("_MakeSureFree", {name})
                                       : LocalizationFishS::Get("_MakeSureCost", {name, price}));
  Open();
}

void ViewTiny_NameSure::Leave() {
  RunOnce(_act);
  Close();
}

void ViewTiny_NameSure::OnTinyEscape() {
  // In the tutorial the escape key does nothing, so one of the buttons has to be used.
  if (!Tut_Switch::IsTutMode()) Leave();
}

void ViewTiny_NameSure::_Sure() {
  // The window stays open until the answer comes. After a refusal only this window closes, so the
  // rename popup remains for another try.
  Renaming::Ask(_name, {this, [this](bool isRenamed) {
                          RunOnce(_act);
                          const Ref<ViewTiny_ModifyName> rename = SingleView<ViewTiny_ModifyName>::Living();
                          if (isRenamed && rename) rename->Close();
                          Close();
                        }});
}

}  // namespace game
