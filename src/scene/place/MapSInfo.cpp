/*
 * Holds the current place and works out from the player's level how far the list Places is open.
 * While no place is set, CurPlace fills in the first one, and the questions about water go through
 * it. HighestOpen feeds both the count of places and the choice of the next one.
 */
#include "scene/place/MapSInfo.h"

#include <algorithm>

#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

namespace {

// The last place whose level the player has reached, from 0; -1 for none. A table without one of the places knows
// fewer.
int HighestOpen() {
  int highest = -1;
  for (int i = 0; i < MapSInfo::MapNum; ++i) {
    const Ptr<zq_MapData> place = zq_GameData::m_dicPlace.value(MapSInfo::Places[static_cast<std::size_t>(i)]);
    // There is no stop at a closed place: a later one that asks for a lower level still counts.
    if (place && zq_UserInfo::UserData()->m_nLevel() >= place->m_iRequireLv) highest = i;
  }
  return highest;
}

}  // namespace

Ptr<zq_MapData> MapSInfo::CurPlace() {
  if (!m_dataPlace) m_dataPlace = zq_GameData::GetPlace(Places[0]);
  return m_dataPlace;
}
void MapSInfo::SetPlaceDataByID(std::string_view id) { m_dataPlace = zq_GameData::GetPlace(id); }

bool MapSInfo::IsOceanWater() { return CurPlace()->m_strWaterType == "Ocean"; }
bool MapSInfo::IsLakeWater() { return CurPlace()->m_strWaterType == "Lake"; }
bool MapSInfo::IsRiverWater() { return CurPlace()->m_strWaterType == "River"; }

// An index of 2 gives 3, and -1 for none still gives 1.
int MapSInfo::GetCurrMaxPlaceIndex() { return std::max(HighestOpen(), 0) + 1; }

Ptr<zq_MapData> MapSInfo::NextOpenPlace() {
  const int highest = HighestOpen();
  if (highest < 0) return nullptr;
  // With the last place open, it stays on that one.
  return zq_GameData::GetPlace(Places[static_cast<std::size_t>(std::min(highest + 1, MapNum - 1))]);
}

std::string MapSInfo::GetPlaceDataByID(std::string_view id) {
  return GetCurrPlace(zq_GameData::GetPlace(id)->m_strWaterType);
}
std::string MapSInfo::GetCurrPlace(std::string_view waterType) {
  if (waterType != "Ocean" && waterType != "Lake" && waterType != "River") return "";
  // "Lake" looks up "_Lake_1".
  return LocalizationFishS::Get("_" + std::string(waterType) + "_1");
}

}  // namespace game
