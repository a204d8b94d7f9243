// Writes the table of the robot that plays for testers: a row for each species, which is also the row of the player's
// level with that number:
//
//   tools/build fight-robot && build/fight-robot
#include <algorithm>
#include <cstdio>

#include "data/tables/EquipmentTables.h"
#include "data/tables/WorldTables.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "server/Tables.h"

using namespace game;
using engine::Ptr;

namespace {

constexpr const char* kSheet = "assets/Config/sheets/player/FightRobot.tsv";
// The last two lines name the eleven columns in the order in which main() writes the cells; a
// change to one needs a change to the other.
constexpr const char* kHead =
    "# What the testers' robot wears and hooks, by player level and by round. Written by tools/fight_robot.cpp.\n"
    "@Times=1\tMinTentionMin=0.78\tMinTentionMax=0.84\tMaxTentionMin=0.86\tMaxTentionMax=0.94\tMaxTentionMiss=0.1\t"
    "AngerUse=1\tDragUse=0.95\n"
    "no:ID\tlevel:Lv\tplace:Map\tfish:FishID\tgrade:FishGrade\trod:RodID\trod level:RodLv\treel:SrID\treel level:SrLv\t"
    "line:LineID\tlure:BaitID\n";

struct Bite {
  std::string place, fish;
  int group = 0;
  static constexpr const char* Row = "t2 t3 TypeGroup";
  FIELDS(Bite, place, fish, group)
};

// What a player of this level mostly has.
int Stars(int level) {
  // The levels at which the next star begins. For level 20 the first greater entry is 22 at index
  // 3, which gives 3 stars; from 33 on it is 5.
  constexpr int from[] = {1, 6, 12, 22, 33};
  return static_cast<int>(std::ranges::upper_bound(from, level) - std::begin(from));
}

template <class Row>
std::string Gear(const server::Tables& tables, const char* table, const std::string& water, int level) {
  // Rows with Lv 1 stand for the whole piece of gear, so each is looked at once. The last row in
  // the sheet with few enough stars wins; the first one for this water is the fallback if none
  // has.
  std::string best;
  for (const Ptr<Row>& row : tables.Rows<Row>(table)) {
    if (row->Lv != 1 || row->m_strWaterType != water) continue;
    if (best.empty() || row->m_nStar <= Stars(level)) best = row->m_strID;
  }
  return best;
}

template <class Row>
std::string Tackle(const server::Tables& tables, const char* table, int level) {
  const Row* best = nullptr;
  for (const Ptr<Row>& row : tables.Rows<Row>(table)) {
    // The first row is taken without conditions, so that there is something to wear at any level.
    // Later ones must be on sale, within the level and have no fewer stars, so the later of two
    // equals wins.
    const bool isFirst = !best, isOnSale = row->m_nShopOrder >= 0;
    if (isFirst || (isOnSale && row->m_nLv <= level && row->m_nStar >= best->m_nStar)) best = row.get();
  }
  return best ? best->m_strID : "";
}

}  // namespace

int main() {
  constexpr int highest = 45, grades = 5, ofEvents = 100;
  const server::Tables tables = server::Tables::Load("assets/Config/dataIn.json");
  std::string sheet = kHead;
  std::vector<std::string> known;
  for (const Ptr<Bite>& bite : tables.Rows<Bite>("MapFishData")) {
    if (bite->group > ofEvents || std::ranges::count(known, bite->fish) > 0) continue;
    // Counts the species before this one, from 0, so the first two rows share level 1 and those
    // past 45 share level 45.
    const int number = static_cast<int>(known.size());
    const int level = std::clamp(number, 1, highest);
    const Ptr<zq_MapData> place = tables.Find("MapData", &zq_MapData::m_strID, bite->place);
    // The species isn't marked as known yet, so a later row with a place that exists can still
    // bring it in.
    if (!place) continue;
    known.push_back(bite->fish);
    const std::string& water = place->m_strWaterType;
    for (const std::string& cell :
         {std::to_string(number + 1), std::to_string(number), std::to_string(place->m_iNO), bite->fish,
          std::to_string(number % grades), Gear<zq_PropData_Rod>(tables, "ItemRodData", water, level),
          std::to_string(level), Gear<zq_PropData_Reel>(tables, "ItemReelData", water, level), std::to_string(level),
          Tackle<zq_PropData_Line>(tables, "ItemLineData", level)}) {
      sheet += cell + "\t";
    }
    // The last column stands apart because it ends the line instead of being followed by a tab.
    sheet += Tackle<zq_PropData_Lure>(tables, "ItemBaitData", level) + "\n";
  }
  // Without a single species the old sheet is left alone.
  if (known.empty() || !engine::Files::Write(kSheet, sheet)) {
    std::fprintf(stderr, "%s can't be written\n", kSheet);
    return 1;
  }
}
