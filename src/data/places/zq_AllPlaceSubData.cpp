/*
 * Builds the keys of places from area and spot numbers that count from 0, while the keys count
 * from 1. All of them come from one builder, fed either with the choice kept in the static members
 * or with numbers from the caller. The pattern and the ending tell the kinds of key apart.
 */
#include "data/places/zq_AllPlaceSubData.h"

#include "engine/text.h"

namespace game {

namespace {

// `area` is a pattern of four characters, in which only 0 is a digit's place: area 2 in "0100" is 0102.
std::string Key(std::string_view area, int map, int spot, std::string_view ending = "") {
  std::string digits(area);
  int rest = map + 1;
  // Fills the zeros from the right and steps over other digits: map 11 makes rest 12, which gives
  // 0012 in "0000" and 0172 in "0070". Digits that find no place are dropped.
  for (std::size_t i = digits.size(); i-- > 0 && rest > 0;) {
    if (area[i] != '0') continue;
    digits[i] = static_cast<char>('0' + rest % 10);
    rest /= 10;
  }
  return "Map_" + digits + engine::Text::Format("_{0:00}", {spot + 1}) + std::string(ending);
}

std::string Chosen(std::string_view area, std::string_view ending = "") {
  return Key(area, zq_AllPlaceSubData::nSelGPlaceIdx, zq_AllPlaceSubData::nSelLPlaceIdx, ending);
}

// Place 7 is area 7 / 3 = 2 and spot 7 % 3 = 1, so "Map_0003_02".
std::string Numbered(int place, std::string_view ending = "") { return Key("0000", place / 3, place % 3, ending); }

}  // namespace

// "Map_" and the four digits make 8 characters.
std::string zq_AllPlaceSubData::GetMapFileName() { return Chosen("0000").substr(0, 8); }
std::string zq_AllPlaceSubData::GetPlaceName() { return Chosen("0000"); }
std::string zq_AllPlaceSubData::GetPlaceName2() { return Chosen("0000", "_Name"); }
std::string zq_AllPlaceSubData::GetRaceName() { return Chosen("0000", "_Race"); }
std::string zq_AllPlaceSubData::ActHeroGetPlaceName() { return Chosen("0100"); }
std::string zq_AllPlaceSubData::GetChallengePlaceName() { return Chosen("0070"); }
std::string zq_AllPlaceSubData::GetGameEntryPlaceName() { return Chosen("0080"); }

std::string zq_AllPlaceSubData::GetMapName(int iPlaceId) { return Numbered(iPlaceId); }
std::string zq_AllPlaceSubData::GetSceneName(int iCurPlaceId) { return Numbered(iCurPlaceId, "_Name"); }
std::string zq_AllPlaceSubData::GetRaceName(int iCurPlaceId) { return Numbered(iCurPlaceId, "_Race"); }
std::string zq_AllPlaceSubData::GetMapName2(int nMapIndex, int nChildIndex) {
  return Key("0000", nMapIndex, nChildIndex, "_Name");
}

}  // namespace game
