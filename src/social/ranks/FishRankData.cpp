#include "social/ranks/Rank.h"

namespace game {

void FishRankData::Restore() {
  PromotedWorld = PromotedNation = PromotedProvince = PromotedCity = false;
  RankUpWorld = RankUpNation = RankUpProvince = RankUpCity = false;
  WorldRank = NationRank = ProvinceRank = CityRank = None;
  LastWorldRank = LastNationRank = LastProvinceRank = LastCityRank = None;
  oldWorldRank = oldNationRank = oldProvinceRank = oldCityRank = None;
  OldArrWorld = OldArrNation = OldArrProvince = OldArrCity = FishRanks();
}

}  // namespace game
