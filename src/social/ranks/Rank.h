// The rankings of fish sizes: in the whole world, and in the player's nation, province and city.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/fields.h"
#include "social/FriendSave.h"

namespace game {
using namespace engine;

ENUM(RankIn, World, Nation, Provice, City)
ENUM(ERankChange, Down = -1, NoChange, Up)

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

  // The widest region in which he has a place, or the world.
  RankIn Widest() const;

  // What the last list was fetched for: the fish and the place that asked.
  static inline std::string FishStrLast;
  static bool IsReGetRank(std::string_view str) { return str == FishStrLast; }
};

struct ResRaceResult;

struct Rank {
  static bool RankCanGet() { return canGet; }
  static inline bool canGet = false;  // no server keeps rankings; tests bring their own

  static inline RankIn CurType = RankIn::World;  // what the list shows
  static inline Ptr<FishRkInfo> Fish_Cache;      // what was fetched last, for FishRankData::FishStrLast

  // There is nobody to ask: these never answer.
  static void GameLoadGetOldFishRank(const std::string&, const ActionGeneric<Ptr<FishRkInfo>>&) {}
  static void GetFishRankB(const std::string&, const ActionGeneric<Ptr<FishRkInfo>>&) {}
  static void OwnFishRank(bool, const ActionGeneric<ERankChange>&) {}

  // --- Lists. Who isn't in one has the place FishRankData::None.
  using ByPlayer = Map<int, Ptr<SingleFishRankInfo>>;
  static FishRanks GetArrFishRank(const std::optional<FishRanks>& list);  // gives the entries their places
  static FishRanks GetArrFishRank(const ByPlayer& players);               // the heaviest first
  static bool SortByRankWeight(const Ptr<SingleFishRankInfo>& a, const Ptr<SingleFishRankInfo>& b) {
    return a->t5 > b->t5;
  }
  // The name of the player's part of the world.
  static std::string RegionName(RankIn region);
  static std::string RegionName(int code);

  // --- What a reply means for the player. The action runs when the others' pictures are there too.
  static void _DoRes(const Ptr<FishRkInfo>& reply, const ActionGeneric<Ptr<FishRkInfo>>& act);

  // --- What the present catch changes
  static Ptr<SingleFishRankInfo> _GetOneRankInfo();
  static FishRanks _AssignNewRank(const FishRanks& list);  // another list
  static void _AssignNewRank(ByPlayer& players);
  static int _OutRankNum(const ByPlayer& players);
  static int _OutRankNum(const FishRanks& list);
  static void _JudgeRankChange();  // whether it is to be told

  // Fetches the pictures of those who have their own, as far as they come.
  static void GetOtherHead2(const ResRaceResult& result, const ActionDefault& act);
};

}  // namespace game
