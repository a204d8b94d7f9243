/*
 * Resets the player's standing in the four regions and finds the widest one in which he has a
 * place.
 */
#include <algorithm>

#include "social/ranks/Rank.h"

namespace game {

void FishRankData::Restore() {
  PromotedWorld = PromotedNation = PromotedProvince = PromotedCity = false;
  RankUpWorld = RankUpNation = RankUpProvince = RankUpCity = false;
  WorldRank = NationRank = ProvinceRank = CityRank = None;
  LastWorldRank = LastNationRank = LastProvinceRank = LastCityRank = None;
  oldWorldRank = oldNationRank = oldProvinceRank = oldCityRank = None;
  // Empty lists, not missing ones: the optionals hold a value after this.
  OldArrWorld = OldArrNation = OldArrProvince = OldArrCity = FishRanks();
}

RankIn FishRankData::Widest() const {
  // The order is that of RankIn, so the index is the region: {None, 12, 3, None} gives 1, the
  // nation.
  const int places[] = {WorldRank, NationRank, ProvinceRank, CityRank};
  const auto found = std::ranges::find_if(places, [](int place) { return place != None; });
  return found == std::end(places) ? RankIn::World : static_cast<RankIn>(found - places);
}

}  // namespace game
