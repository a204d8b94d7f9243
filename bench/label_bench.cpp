/*
 * Measures how long 300 labels take to get a new text and tell its printed size, with four
 * overflow values spread evenly among them.
 */
#include <benchmark/benchmark.h>

#include "engine/widgets.h"

namespace game {
using namespace engine;
namespace {

void ThreeHundredLabelsChange(benchmark::State& state) {
  std::vector<Ref<Label>> labels;
  for (int i = 0; i < 300; ++i) {
    labels.push_back(Node::New("label")->Add<Label>());
    labels.back()->overflow(static_cast<Overflow>(i % 4));
    labels.back()->size({180, 30});
  }
  int count = 0;
  for (auto _ : state) {
    ++count;
    for (const Ref<Label>& label : labels) {
      // The count grows with each pass, so no label gets the text it already has.
      label->text("[FFEE00]金币[-] x " + std::to_string(count) + " Big fish");
      benchmark::DoNotOptimize(label->printedSize());
    }
  }
}
BENCHMARK(ThreeHundredLabelsChange)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace game
