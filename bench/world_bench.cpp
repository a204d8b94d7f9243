#include <benchmark/benchmark.h>

#include "engine/render.h"
#include "engine/testing.h"
#include "engine/waves.h"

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

// The same with the water in motion, at a size that is drawn smaller and enlarged.
void DrawPlaceInALargeWindow(benchmark::State& state) {
  Scene::Load("Place_1");
  drive::Frames(2);
  Canvas canvas;
  canvas.Resize(1920, 1080);
  const Ref<Camera> camera = Camera::Main();
  float turn = 0;
  for (auto _ : state) {
    if (static_cast<int>(turn * 100) % 20 == 0) Waves::Dent({0, 0, 9}, 0.3F, 0.1F);
    camera->node()->localEuler({9, turn += 0.01F, 0});
    WorldPicture::behind(canvas);
  }
}
BENCHMARK(DrawPlaceInALargeWindow)->Unit(benchmark::kMillisecond);

// What a window over the scene costs beside it.
void DrawBlurredPlace(benchmark::State& state) {
  Scene::Load("Place_5");
  drive::Frames(2);
  Canvas canvas;
  canvas.Resize(640, 1136);
  const Ref<Camera> camera = Camera::Main();
  camera->blur = 9;
  float turn = 0;
  for (auto _ : state) {
    camera->node()->localEuler({9, turn += 0.01F, 0});
    WorldPicture::behind(canvas);
  }
}
BENCHMARK(DrawBlurredPlace)->Unit(benchmark::kMillisecond);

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
