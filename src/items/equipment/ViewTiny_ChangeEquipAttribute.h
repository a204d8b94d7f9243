// Lists how the player's values have changed, and closes by itself.
#pragma once

#include "items/equipment/ChangeEquipAttribute.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

class ViewTiny_ChangeEquipAttribute : public IView_Tiny {
 public:
  static Ref<ViewTiny_ChangeEquipAttribute> Instance() { return SingleView<ViewTiny_ChangeEquipAttribute>::Instance(); }
  void Show(const Map<std::string, float>& Attribute, ChangeEquipType type);
};

}  // namespace game
