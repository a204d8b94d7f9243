#include "items/BagDataTool.h"

#include "engine/log.h"

namespace game {

void BagDataTool::GetListItem() { NOT_BUILT(); }
std::vector<int> BagDataTool::GetCanLvUpItem() { return NOT_BUILT(); }

}  // namespace game
