// A frame of a busy game: 3,000 nodes of which a third tick, 500 sleeping routines, 200 running tweens.
#include <benchmark/benchmark.h>

#include "engine/frame.h"
#include "engine/object.h"
#include "engine/routine.h"
#include "engine/time.h"
#include "engine/tween.h"

namespace engine {
namespace {

class Ticking : public Component {
 public:
  int ticks = 0;

 protected:
  void Tick() override { ++ticks; }
};

// Its routine sleeps for a million seconds, more than eleven days, so it stays asleep through the
// measured frames and costs just what a waiting routine costs.
class Sleeper : public Component {
 public:
  void Begin() { start(Sleep()); }

 private:
  Routine Sleep() { co_await Seconds(1e6F); }
};

void BusyFrame(benchmark::State& state) {
  const Ref<Node> root = Node::New("busy");
  std::vector<Ref<Ticking>> ticking;
  for (int i = 0; i < 3000; ++i) {
    // Node 10 hangs on the root and nodes 11 to 19 on node 10, which makes 300 groups of ten.
    const Ref<Node> node = Node::New("node", i % 10 ? root->Child(root->childCount() - 1) : root);
    if (i % 3 == 0) ticking.push_back(node->Add<Ticking>());
    // Divided by 3, ticking nodes leave 0, sleeping ones 1 and tweened ones 2, so no node has two
    // of these jobs.
    if (i % 6 == 1) node->Add<Sleeper>()->Begin();
    if (i % 15 == 2) Tween::Move(node, {100, 0, 0}, 1).Loops(-1, Loop::Yoyo);
  }
  for (auto _ : state) Frame::Step(Time::StandardFrame);
  if (ticking.front()->ticks == 0) state.SkipWithError("nothing ticked");
  DestroyNow(root);
}
BENCHMARK(BusyFrame)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
