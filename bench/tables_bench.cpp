// The whole data text of 30,000 rows, from its characters to the rows that the features read.
#include <benchmark/benchmark.h>

#include "data/zq_GameData.h"

namespace game {
namespace {

void LoadTables(benchmark::State& state) {
  std::string rows;
  for (int i = 1; i <= 30000; ++i) {
    rows += i == 1 ? "{" : ",{";
    for (int column = 1; column <= 17; ++column) {
      rows += (column == 1 ? "\"t" : ",\"t") + std::to_string(column) + "\":\"" + std::to_string(i + column) + "\"";
    }
    rows += "}";
  }
  const std::string text = "{\"MapFishData\":[" + rows + "]}";
  for (auto _ : state) zq_GameData::LoadData(text);
}
BENCHMARK(LoadTables)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
