#include "data/tables/OtherTables.h"

namespace game {

void zq_PropAwardData::Finish(const JSONObject& row) {
  int column = 3;
  for (zq_stPropInfo& item : Propinfo) {
    const auto cell = [&row](int number) { return Cell(row, number); };
    item = {cell(column).str(), cell(column + 1).i(), cell(column + 2).i(), cell(10 * (column + 2)).i()};
    column += 3;
  }
}

}  // namespace game
