// The bag.
#pragma once

#include "ui/window/IView.h"

namespace game {

ENUM(BagEquipGroup, Null = -1, OceanEquip, LakeEquip, RiverEquip)

class ViewTiny_NewBag : public IView_Tiny {
 public:
  BagEquipGroup m_EquipGroup = BagEquipGroup::Null;  // whose water the next item is put on for
  void RefreshEquipOn();                             // the bar of what is worn
  Ref<Node> CellOf(std::string_view itemId) const;   // cells have the names of their items
};

}  // namespace game
