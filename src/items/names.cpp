#include "data/zq_PropCommon.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

std::string zq_PropCommon::DisplayPropName(std::string_view propId, int upgNum) {
  const std::string name = LocalizationFishS::Get(propId);
  return upgNum >= 1 ? "+" + std::to_string(upgNum) + " " + name : name;
}

}  // namespace game
