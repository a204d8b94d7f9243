#include "items/BagDataTool.h"

#include "data/tables/EquipmentTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "scene/place/MapSInfo.h"

namespace game {

void BagDataTool::GetListItem() { NOT_BUILT(); }
std::vector<int> BagDataTool::GetCanLvUpItem() { return NOT_BUILT(); }

bool BagDataTool::IsEquipAdaptWater(std::string_view itemId) {
  const Ptr<zq_PropData> row = zq_GameData::GetLevelRow(itemId, 1);
  return row && row->m_strWaterType == MapSInfo::CurPlace()->m_strWaterType;
}

}  // namespace game
