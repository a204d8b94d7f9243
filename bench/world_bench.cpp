#include <benchmark/benchmark.h>

#include "engine/render.h"
#include "engine/testing.h"

namespace game {
using namespace engine;
namespace {

// A whole picture of a place while the camera moves, at the size of a phone's screen.
void DrawPlace(benchmark::State& state) {
  Scene::Load("Place_" + std::to_string(state.range(0)));
  drive::Frames(2);
  Canvas canvas;
  canvas.Resize(640, 1136);
  const Ref<Camera> camera = Camera::Main();
  float turn = 0;
  for (auto _ : state) {
    camera->node()->localEuler({9, turn += 0.01F, 0});
    WorldPicture::behind(canvas);
  }
}
BENCHMARK(DrawPlace)->DenseRange(1, 9)->Unit(benchmark::kMillisecond);

void DrawPlaceThatRests(benchmark::State& state) {
  Scene::Load("Place_1");
  drive::Frames(2);
  Canvas canvas;
  canvas.Resize(640, 1136);
  for (auto _ : state) WorldPicture::behind(canvas);
}
BENCHMARK(DrawPlaceThatRests)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
