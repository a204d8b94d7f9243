#include "core/ZqUtil.h"
#include "engine/log.h"

namespace game {

bool ZqUtil::IsSpecialFish(int typeGroup) {
  return (typeGroup >= 131 && typeGroup <= 137) || typeGroup == 10 || typeGroup == 150;
}

void ZqUtil::PressToCastCtrl(bool) { NOT_BUILT(); }

}  // namespace game
