// The rankings of fish sizes: in the whole world, and in the player's nation, province and city.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/fields.h"
#include "social/FriendSave.h"

namespace game {
using namespace engine;

ENUM(RankIn, World, Nation, Provice, City)

struct Rank {
  static bool RankCanGet() { return false; }  // no server keeps them
};

// An entry of a list.
struct SingleFishRankInfo {
  int t1 = 0, t2 = 0;  // the player and his city
  std::string t3;      // his name
  int t4 = 0;          // avatar
  float t5 = 0;        // the fish's weight in kg
  int Rank = 0;        // from 1
  FIELDS(SingleFishRankInfo, t1, t2, t3, t4, t5, Rank)
};

using FishRanks = std::vector<Ptr<SingleFishRankInfo>>;

// The lists of a species.
struct FishRkInfo {
  int t0 = 0;
  std::optional<FishRanks> t1, t2, t3;  // of the nation, the province and the city
  Ptr<LastRankData> t4;                 // the player's last entry
  std::optional<FishRanks> t5;          // of the world
  FIELDS(FishRkInfo, t0, t1, t2, t3, t4, t5)
};

// Where the player stands with the species that was caught or looked up last, before and after the latest catch.
struct FishRankData {
  static constexpr int None = -999;  // not in the list

  // He has come into a list, or risen in it.
  bool PromotedWorld = false, PromotedNation = false, PromotedProvince = false, PromotedCity = false;
  bool RankUpWorld = false, RankUpNation = false, RankUpProvince = false, RankUpCity = false;
  // Before
  int WorldRank = None, NationRank = None, ProvinceRank = None, CityRank = None;
  int oldWorldRank = 0, oldNationRank = 0, oldProvinceRank = 0, oldCityRank = 0;
  std::optional<FishRanks> OldArrWorld, OldArrNation, OldArrProvince, OldArrCity;
  // After
  int LastWorldRank = None, LastNationRank = None, LastProvinceRank = None, LastCityRank = None;
  FishRanks NewListWorld, NewDicNation, NewDicProvince, NewDicCity;

  void Restore();

  // What the last list was fetched for: the fish and the place that asked.
  static inline std::string FishStrLast;
  static bool IsReGetRank(std::string_view str) { return str == FishStrLast; }
};

}  // namespace game
