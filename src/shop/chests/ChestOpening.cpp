/*
 * Carries what chest windows share from Show to End: Show stores the chest type and the items
 * before it starts Reveal, whose overrides read them, and the sound of the surroundings is stopped
 * in between.
 */
#include "shop/chests/ChestOpening.h"

#include "fishing/round/parts.h"
#include "shop/chests/OpeningChest.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"

namespace game {

REGISTER(ChestOpening, IView_Tiny)

void ChestOpening::OnCreated() {
  IView_Tiny::OnCreated();
  btn_Click->onClick = {this, [this] {
                          View_Masks::LockSecond(0.3F);
                          OnTap();
                        }};
  MayTap(false);
}

void ChestOpening::Show(ChestType type, const std::vector<Ptr<Equip>>& list) {
  In();
  WithScene([](InGameCoreCtrlV2& place) { place.StopEnvirSound(); });
  chestType = type;
  list_Item = list;
  chest->Prepare(type);
  start(Reveal());
}

void ChestOpening::MayTap(bool may) {
  btn_Click->isEnabled(may);
  tapHint->active(may);
}

void ChestOpening::End() {
  WithScene([](InGameCoreCtrlV2& place) { place.PlayEnvirSound(); });
  MayTap(false);
  // The callback runs before Close, with taps already off.
  act();
  Close();
}

}  // namespace game
