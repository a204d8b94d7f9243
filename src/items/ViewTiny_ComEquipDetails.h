// Explains one item: its picture, name and description.
#pragma once

#include <string_view>

#include "engine/values.h"
#include "ui/window/IView.h"

namespace game {

struct Equip;

class ViewTiny_ComEquipDetails : public IView_Tiny {
 public:
  // The item's picture stands in the atlas; `equip` is the player's own one, or none.
  void Open(std::string_view altas, std::string_view name, std::string_view title, const Ptr<Equip>& equip);
};

}  // namespace game
