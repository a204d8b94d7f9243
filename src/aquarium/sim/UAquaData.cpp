#include "aquarium/sim/UAquaData.h"

#include <algorithm>

#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/text.h"
#include "player/save/SaveData.h"

namespace game {

void UAquaData::TestParse(const SaveData& data) { m_info = data.Aqua; }

std::vector<std::string> UAquaData::MainFish() const {
  std::vector<std::string> kinds;
  const auto* fish = m_info.p.get(m_info.id);
  for (const Ptr<AquaInfo::AquaFish>& one : fish ? *fish : std::vector<Ptr<AquaInfo::AquaFish>>()) {
    if (one) kinds.push_back(one->t1);
  }
  return kinds;
}

std::vector<std::string> UAquaData::AllTanks() const {
  std::vector<std::string> tanks;
  for (const auto& [tank, fish] : m_info.p) tanks.push_back(tank);
  return tanks;
}

bool UAquaData::IsUserInclude(std::string_view tank) const {
  const Ptr<zq_Data_Aquarium> wanted = zq_GameData::GetAquarium(tank);
  return wanted && std::ranges::any_of(m_info.a, [&wanted](const std::string& owned) {
           const Ptr<zq_Data_Aquarium> row = zq_GameData::GetAquarium(owned);
           return row && row->m_strAquaBaseID == wanted->m_strAquaBaseID;
         });
}

// "Aqua_01_04" after "Aqua_01_03".
std::string UAquaData::GetNextAquaID(std::string_view strAquaID) {
  const std::size_t base = strAquaID.size() - std::min<std::size_t>(strAquaID.size(), 2);
  return std::string(strAquaID.substr(0, base)) + Text::Format("{0:00}", {Text::Int(strAquaID.substr(base)) + 1});
}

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
