// Which place is chosen, and the keys of places: an area of three spots and a spot of it, "Map_0002_03".
#pragma once

#include <string>

namespace game {

struct zq_AllPlaceSubData {
  static inline int nSelGPlaceIdx = 0, nSelLPlaceIdx = 0;  // area and spot, from 0

  // Of the chosen place.
  static std::string GetMapFileName();  // the area alone
  static std::string GetPlaceName();
  static std::string GetMapHouseName() { return GetPlaceName(); }
  static std::string GetPlaceName2();  // the key of its name
  static std::string GetRaceName();
  static std::string ActHeroGetPlaceName();
  static std::string GetChallengePlaceName();
  static std::string GetGameEntryPlaceName();

  // Of the place with this number, from 0.
  static std::string GetMapName(int iPlaceId);
  static std::string GetSceneName(int iCurPlaceId);  // the key of its name
  static std::string GetRaceName(int iCurPlaceId);
  static std::string GetMapName2(int nMapIndex, int nChildIndex);  // the key of its name
};

}  // namespace game
