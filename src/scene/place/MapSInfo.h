// The fishing place where the player is, as the place table knows it, and which places the player's level has opened.
#pragma once

#include <array>
#include <string>
#include <string_view>

#include "engine/values.h"

namespace game {
using namespace engine;

struct zq_MapData;

struct MapSInfo {
  // All ordinary places, in the order in which they open.
  static constexpr std::array<const char*, 9> Places{"Map_0001_01", "Map_0001_02", "Map_0001_03",
                                                     "Map_0002_01", "Map_0002_02", "Map_0002_03",
                                                     "Map_0003_01", "Map_0003_02", "Map_0003_03"};
  static constexpr int MapNum = 9;
  static constexpr int MapDailyStage = 3;
  static constexpr const char* GPlaceOrderPre = "Map_000";

  // The first place before any has been set.
  static Ptr<zq_MapData> CurPlace();
  static void SetPlaceDataByID(std::string_view id);
  static inline std::string m_strLastLeavePlaceID;

  static bool IsOceanWater();
  static bool IsLakeWater();
  static bool IsRiverWater();

  static int GetCurrMaxPlaceIndex();       // from 1
  static Ptr<zq_MapData> NextOpenPlace();  // the last place once all are open; none before the first one is

  // "Ocean", "Lake" or "River" in the player's language, of a place or of such a text; else empty.
  static std::string GetPlaceDataByID(std::string_view id);
  static std::string GetCurrPlace(std::string_view waterType);

 private:
  static inline Ptr<zq_MapData> m_dataPlace;
};

}  // namespace game
