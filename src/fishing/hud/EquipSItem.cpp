#include "fishing/hud/EquipSItem.h"

#include "engine/widgets.h"
#include "items/BagDataTool.h"
#include "items/StoreInfoS.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"

namespace game {

REGISTER(EquipSItem, Component)

void EquipSItem::OnCreated() {
  m_btn->onClick = {this, [this] { m_callBack(); }};
}

void EquipSItem::SetEquipIt(std::string_view id, const std::string& iconName) {
  if (iconName.empty()) return;
  lastEquipUID = id;
  m_icon->spriteName(iconName);
  m_star->sprite = StoreInfoS::GradeSprite(id);
}

void EquipSItem::SetUpgradeText(const std::string& value) { m_upgrade->text(value); }
void EquipSItem::SetDurationText(const std::string& value) { m_duration->text(value); }
void EquipSItem::IsEquipForWater() { WarnObj->active(!BagDataTool::IsEquipAdaptWater(lastEquipUID)); }

}  // namespace game
