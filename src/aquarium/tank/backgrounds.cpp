#include "aquarium/tank/backgrounds.h"

#include "aquarium/sim/UAquaData.h"
#include "core/Debugger.h"
#include "player/zq_UserInfo.h"

namespace game {

// Four pictures for all. Only the second digit of a tank's number counts.
std::string AquaBgName(std::string_view strAquaId) {
  constexpr std::size_t digit = 6;
  constexpr int pictures = 4;
  if (strAquaId.empty()) {
    Debugger::LogError("strAquaId == string.Empty ");
    strAquaId = zq_UserInfo::AquaData()->m_strMainAquaID;
  }
  const char number = strAquaId.size() > digit ? strAquaId[digit] : '0';
  const int tank = number >= '0' && number <= '9' ? number - '0' : 0;
  return "ScaleTexture/Aquarium/AquariumBk_" + std::to_string(tank > pictures && tank < 8 ? tank - pictures : tank);
}

}  // namespace game
