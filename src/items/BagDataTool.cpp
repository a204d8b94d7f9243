#include "items/BagDataTool.h"

#include "engine/log.h"

namespace game {

std::vector<int> BagDataTool::GetCanLvUpItem() { return NOT_BUILT(); }

}  // namespace game
