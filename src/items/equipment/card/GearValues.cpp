/*
 * Gathers the numbers behind the value bars from the level tables. GearRows picks the rows of the
 * present and the next level, and GearValues turns such rows into lists that share one index.
 */
#include "items/equipment/card/GearValues.h"

#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "items/BagDataTool.h"
#include "items/StoreItem.h"

namespace game {

Ptr<zq_PropData> TierOf(const zq_PropData& row) {
  // Level 7 tries 10, 9 and 8; level 10 starts at 20. If the table ends at 45, level 42 tries 50
  // down to 46 in vain and gets 45. At the last level its own row is left.
  for (int level = (row.Lv + 10) / 10 * 10; level > row.Lv; --level) {
    if (const Ptr<zq_PropData> tier = zq_GameData::GetLevelRow(row.m_strID, level)) return tier;
  }
  return zq_GameData::GetLevelRow(row.m_strID, row.Lv);
}

GearRows::GearRows(const Ptr<Equip>& item, const Ptr<Trial>& lentAs)
    : now(zq_GameData::GetLevelRow(item->ID, lentAs ? lentAs->Upglv : item->UpgLv)) {
  // At level 0 the step on offer is the present row itself, so the gain between the two is 0.
  if (!lentAs) next = item->UpgLv == 0 ? now : zq_GameData::GetLevelRow(item->ID, item->UpgLv + 1);
}

GearValues::GearValues(const Ptr<zq_PropData>& row, const Ptr<zq_PropData>& next, const Ptr<Equip>& equip,
                       const StoreItem& item)
    : names(BagDataTool::GetAttributeNames(item.m_viewItemType)),
      now(BagDataTool::GetItemAttribute(row, item.m_viewItemType)),
      most(BagDataTool::GetItemMaxAttribute(row, item.m_viewItemType)),
      look(BagDataTool::SkinAddAttribute(equip, item)),
      tier(BagDataTool::GetItemAttribute(row ? TierOf(*row) : nullptr, item.m_viewItemType)) {
  const std::vector<float> then = BagDataTool::GetItemAttribute(next, item.m_viewItemType);
  // Without values for a next row the gains are 0, but the list is still as long as `now`. A gain
  // is negative where the next row has less.
  for (std::size_t i = 0; i < now.size(); ++i) gain.push_back(then.empty() ? 0 : then[i] - now[i]);
}

}  // namespace game
