/*
 * Reads the four prizes of an award from numbered cells that don't lie in one run.
 */
#include "data/tables/OtherTables.h"

namespace game {

void zq_PropAwardData::Finish(DataRow row) {
  int column = 3;
  for (zq_stPropInfo& item : Propinfo) {
    const auto cell = [row](int number) { return Cell(row, "t", number); };
    // The chance stands apart, at ten times the number of the third cell: the first prize takes
    // t3, t4, t5 and t50, the second t6, t7, t8 and t80, the last t12, t13, t14 and t140.
    item = {cell(column).asText(), cell(column + 1).asInt(), cell(column + 2).asInt(), cell(10 * (column + 2)).asInt()};
    column += 3;
  }
}

}  // namespace game
