// Opens a pack of chests: all that was in it comes out one after the other, the best first and the bonus last.
#pragma once

#include "engine/resources.h"
#include "shop/chests/ChestOpening.h"

namespace game {

class ItemPrefab;

// In what order they show. The first item of the bonus grade goes to the end.
struct WonOrder {
  WonOrder(const std::vector<Ptr<Equip>>& won, int bonusGrade);
  std::vector<Ptr<Equip>> items;
  std::vector<int> grades;
  bool hasBonus = false;
};

class ViewTiny_OpenBoxTenAnim : public ChestOpening {
 private:
  Routine Reveal() override;
  Routine ShowCell(Ref<ItemPrefab> cell, int grade);

  Ref<Grid> grid_Item_1;
  Ptr<Template> cell;
  Ref<Node> headline;
  FIELDS(ViewTiny_OpenBoxTenAnim, grid_Item_1, cell, headline)
};

}  // namespace game
