// Writes into the sheet of the chests what their content comes to in per cent, as the players are told it:
//
//   tools/build chest-rates && build/chest-rates
#include <cstdio>

#include "engine/system/files.h"
#include "engine/text.h"
#include "server/features/shop/ChestPool.h"
#include "shop/chests/ChestOffer.h"

using namespace game;
using server::ChestPool;

namespace {

constexpr const char* kSheet = "assets/Config/sheets/shops/GachaData.tsv";
// Columns count from 0: the kind is the second, and the two cells with rates are the ninth and
// tenth.
constexpr std::size_t kKind = 1, kRates = 8;

// Each rate gets at least two digits, so 5 and 95 become "a0595".
std::string AsCell(const ChestPool::Percents& rates) {
  std::string cell = "a";
  for (const int rate : rates) cell += engine::Text::Format("{0:00}", {rate});
  return cell;
}

}  // namespace

int main() {
  const server::Tables tables = server::Tables::Load("assets/Config/dataIn.json");
  std::string sheet;
  for (const std::string& line : engine::Text::Split(engine::Files::ReadText(kSheet).value_or(""), "\n")) {
    std::vector<std::string> cells = engine::Text::Split(line, "\t");
    const ChestPool pool(tables, cells[0]);
    const ChestOffer pack{cells.size() > kKind ? engine::Text::Int(cells[kKind]) : 0, 10};
    if (pack.isThere() && !pool.entries.empty()) {
      // Cuts off the rates of an earlier run, or fills a short row up with empty cells, so that
      // the new ones land in the same columns each time. Other lines pass through as they are.
      cells.resize(kRates);
      cells.push_back(AsCell(pool.Rates()));
      cells.push_back(AsCell(pool.Rates(pack.bonusGrade())));
    }
    for (std::size_t i = 0; i < cells.size(); ++i) sheet += (i == 0 ? "" : "\t") + cells[i];
    sheet += "\n";
  }
  while (sheet.ends_with("\n\n")) sheet.pop_back();
  // A sheet that couldn't be read leaves at most one line break, and then nothing is written.
  if (sheet.size() < 2 || !engine::Files::Write(kSheet, sheet)) {
    std::fprintf(stderr, "%s can't be written\n", kSheet);
    return 1;
  }
}
