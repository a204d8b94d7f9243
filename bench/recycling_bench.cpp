// A list of 10,000 entries in a view of eight rows, scrolled by one row.
#include <benchmark/benchmark.h>

#include <numeric>

#include "engine/frame.h"
#include "engine/time.h"
#include "ui/list/ZqTools.h"

namespace game {
namespace {

class BenchRow : public Component {
 public:
  // Shows the number at this index as the row's text; `at` throws if the list asks for an index
  // outside the data.
  void FillItem(int, const std::vector<int>& datas, int index) {
    Get<Label>()->text(std::to_string(datas.at(static_cast<std::size_t>(index))));
  }
};
REGISTER(BenchRow, Component)

void ScrollByOneRow(benchmark::State& state) {
  const Ref<Node> root = Node::New("interface");
  const Ref<Panel> panel = Node::New("list", root)->Add<Panel>();
  panel->clipSize({600, 800});
  const Ref<ScrollView> view = panel->node()->Add<ScrollView>();
  const Ref<Grid> grid = Node::New("grid", panel->node())->Add<Grid>();
  const Ref<Node> row = Node::NewTemplate("row");
  row->Add<Label>();
  row->Add<BenchRow>();
  std::vector<int> numbers(10'000);
  std::iota(numbers.begin(), numbers.end(), 0);
  ZqTools::CreateScrollView<BenchRow>(0, grid, row, numbers);
  int place = 0, step = 1;
  for (auto _ : state) {
    view->MoveBy({0, static_cast<float>(step) * grid->cell.y});
    Frame::Step(Time::StandardFrame);
    place += step;
    // `place` counts the rows scrolled so far. It changes before this test, so the start at 0
    // doesn't turn the direction. The list runs to row 9,000, back to 0 and so on, and stays clear
    // of its last entries.
    if (place == 9'000 || place == 0) step = -step;
  }
  DestroyNow(root);
}
BENCHMARK(ScrollByOneRow)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace game
