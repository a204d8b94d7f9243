// The interface's own share of a frame with 300 widgets on 20 panels.
#include <benchmark/benchmark.h>

#include "engine/frame.h"
#include "engine/order.h"

namespace engine {
namespace {

Node& Interface() {
  // Built at the first call and shared by the benchmarks below, so a position or a hidden panel
  // that one leaves behind is there for the next.
  static const Ref<Node> root = [] {
    const Ref<Node> made = Node::New("interface");
    for (int i = 0; i < 20; ++i) {
      const Ref<Panel> panel = Node::New("panel", made)->Add<Panel>();
      // As 7 and 20 have no common factor, the panels get the depths 0 to 19 once each but out of
      // order: 0, 7, 14, 1. The widgets' 4 and 15 work alike.
      panel->depth(i * 7 % 20);
      panel->clipSize({600, 1000});
      for (int j = 0; j < 15; ++j) {
        const Ref<Node> node = Node::New("widget", panel->node());
        node->Add<Widget>()->depth(j * 4 % 15);
        node->Add<BoxCollider>();
      }
    }
    Frame::Step(0);
    return made;
  }();
  return *root;
}

void Unchanged(benchmark::State& state) {
  // Called before the loop so that building the nodes isn't timed.
  Interface();
  for (auto _ : state) benchmark::DoNotOptimize(DrawOrder().size());
}
BENCHMARK(Unchanged);

void AllMoved(benchmark::State& state) {
  float x = 0;
  for (auto _ : state) {
    Interface().localPosition({++x, 0, 0});
    benchmark::DoNotOptimize(DrawOrder().size());
  }
}
BENCHMARK(AllMoved);

void OneShownOrHidden(benchmark::State& state) {
  const Ref<Node> node = Interface().Child(7);
  for (auto _ : state) {
    // After an odd number of passes the panel stays hidden.
    node->active(!node->active());
    benchmark::DoNotOptimize(DrawOrder().size());
  }
}
BENCHMARK(OneShownOrHidden);

void FindTouched(benchmark::State& state) {
  Interface();
  for (auto _ : state) benchmark::DoNotOptimize(TouchedAt({10, 10}));
}
BENCHMARK(FindTouched);

}  // namespace
}  // namespace engine
