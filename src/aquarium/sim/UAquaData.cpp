#include "aquarium/sim/UAquaData.h"

#include <algorithm>

#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/json.h"
#include "engine/log.h"

namespace game {

void UAquaData::Write(JSONObject json) const {
  const JSONObject written(ToJson(m_info));
  for (const char* key : {"id", "p", "a"}) json.SetField(key, written[key]);
}

int UAquaData::GetMaxFishCount(std::string_view) const { return NOT_BUILT(); }

int UAquaData::GetAquaCurrSize(std::string_view strAquaID) const {
  const auto* fish = m_info.p.get(strAquaID);
  return fish ? static_cast<int>(fish->size()) : 0;
}

int UAquaData::GetAquaMaxSize(std::string_view strAquaID) const {
  const Ptr<zq_Data_Aquarium> tank = zq_GameData::GetAquarium(strAquaID);
  return tank ? tank->m_iMaxCount : 0;
}

bool UAquaData::IsFullAqua(int reserve) const {
  int room = 0;
  for (const std::string& tank : m_info.a) room += GetAquaMaxSize(tank) - GetAquaCurrSize(tank);
  return room <= reserve;
}

std::string UAquaData::GetAquaForLandingFish() const {
  if (HasRoom(m_info.id)) return m_info.id;
  const auto found = std::ranges::find_if(m_info.a, [this](const std::string& tank) { return HasRoom(tank); });
  return found == m_info.a.end() ? "" : *found;
}

void UAquaData::AddFish(const std::string& strAquaID, const Ptr<AquaInfo::AquaFish>& fish) {
  const auto found = std::ranges::find(m_info.a, strAquaID);
  if (found == m_info.a.end()) return;
  fish->t3 = strAquaID;
  m_info.p[strAquaID].push_back(fish);
}

}  // namespace game
