/*
 * Fills the head of an item's page from its table row. Show sets everything that the row gives,
 * name and level included, so Held, Level and Name come after it to change single parts.
 */
#include "items/equipment/card/ItemHead.h"

#include "data/tables/EquipmentTables.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "items/BagDataTool.h"
#include "items/StoreInfoS.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(ItemHead, Component)

void ItemHead::Show(const zq_PropData& row, const std::string& picture) {
  const bool isRod = row.m_ePropType == zq_PropType::PT_Rod;
  const bool isGear = isRod || row.m_ePropType == zq_PropType::PT_Reel;
  Name(LocalizationFishS::Get(row.m_strID));
  m_EquipBg->sprite = StoreInfoS::GetPropBg(row.m_strID);
  // The sprite is chosen by the number of stars: 3 gives "Debris_3".
  m_EquipLvBg->sprite = "Debris_" + std::to_string(row.m_nStar);
  m_EquipIcon->spriteName(picture.empty() ? row.m_strIcon : picture);
  m_EquipIcon->node()->localEuler({0, 0, isRod ? 9.0F : 0.0F});
  m_gear->active(isGear);
  // The grade is only ever hidden here, not shown again, because BaseItemInfo turns it off and on
  // during its clips.
  if (!isGear) m_EquipLvBg->node()->active(false);
  m_UpgradeLv->text(isGear ? std::to_string(row.Lv) : "");
  m_TipWater->text(LocalizationFishS::Get("_" + row.m_strWaterType));
  m_WaterBg->sprite = row.m_strWaterType + "Corner2";
  // The speed of a rod comes from another column than that of a reel.
  BagDataTool::GetSpeed(m_sprSpeed, isRod ? row.m_fDragTensionSpeed : row.circlespeed);
}

void ItemHead::Held(bool isHeld) {
  m_lock->node()->active(!isHeld);
  m_UpgradeLv->node()->active(isHeld);
}

void ItemHead::Level(int level) {
  // Held swaps the lock for the level's label, so the label is already on when its tween restarts.
  Held(true);
  m_UpgradeLv->text(std::to_string(level));
  integerTween->Restart();
}

void ItemHead::Name(const std::string& text) { ZqUtil::SetTextShadow(m_EquipName, text); }

}  // namespace game
