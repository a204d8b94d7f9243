/*
 * Shows one event as a picture with a button. Show fills in the texts and the picture, ties the
 * kind of event to the button and opens the window. A tap runs Go, which gets its way from
 * ActItem::WayTo by handing it a makeshift event that carries only the kind.
 */
#include "events/framework/ViewTiny_ImageShow.h"

#include "engine/widgets.h"
#include "events/framework/ActItem.h"
#include "events/framework/Commondata_Act.h"
#include "hub/notices/HttpBor.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_ImageShow, IView_Tiny)

void ViewTiny_ImageShow::Show(int value, const std::string& Title, const std::string& BtnString,
                              const std::string& TextureName) {
  m_lblTitle->text(LocalizationFishS::Get(Title));
  m_btnClick->SetText(BtnString);
  m_btnClick->onClick = {this, [this, value] { Go(value); }};
  HttpBor::LoadBoardImage(m_texMainTex, TextureName);
  Open();
}

// It shows again when the player has left the store.
void ViewTiny_ImageShow::Go(int value) {
  using enum CallBoardCSProtocal;
  // With other kinds a tap does nothing and the window stays.
  if (value != +GoStore && value != +GoChest && value != +GoFishing) return;
  ActivityItemData target;
  target.returnenum = value;
  const Ref<Node> window = node();
  const ActionDefault way = ActItem::WayTo(target, {window, [window] { window->active(true); }});
  if (value == +GoFishing) {
    Out();
  } else {
    // It is only hidden, so that the callback given to WayTo can switch the same node on again.
    window->active(false);
  }
  way();
}

}  // namespace game
