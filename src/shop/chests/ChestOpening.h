// What both windows share that open a chest. They only show: whoever opens them gives the player what he has won.
// Nothing closes them before all has been seen; then a tap does.
#pragma once

#include <vector>

#include "shop/chests/ChestType.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
class OpeningChest;
struct Equip;

class ChestOpening : public IView_Tiny {
 public:
  void Show(ChestType type, const std::vector<Ptr<Equip>>& list);
  ActionDefault act;  // runs when the player closes it
  void OnTinyEscape() override {}

 protected:
  void OnCreated() override;
  virtual Routine Reveal() { co_return; }
  virtual void OnTap() { End(); }
  void End();
  void MayTap(bool may);

  // Ends a routine that reveals something, whatever stops it: the player can go on.
  struct Ending {
    Ref<ChestOpening> window;
    ~Ending() {
      if (window) window->Revealed();
    }
  };
  virtual void Revealed() { MayTap(true); }

  ChestType chestType = ChestType::Nil;
  std::vector<Ptr<Equip>> list_Item;
  Ref<OpeningChest> chest;
  Ref<Node> particle_OpenBox, tapHint;
  Ref<ClickDad> btn_Click;
  FIELDS(ChestOpening, chest, particle_OpenBox, tapHint, btn_Click)
};

}  // namespace game
