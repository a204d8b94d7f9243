#include <benchmark/benchmark.h>

#include "data/zq_GameData.h"
#include "engine/camera.h"
#include "engine/model.h"
#include "engine/render.h"
#include "engine/resources.h"
#include "engine/testing.h"
#include "net/session/Netres.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "scene/day/SceneEnvCtrl.h"

namespace game {
using namespace engine;
namespace {

// With a player, for whom the parts of a place ask in each frame.
void Enter(const std::string& place) {
  zq_GameData::LoadData(Resources::Load<TextFile>("Config/dataIn")->text);
  zq_UserInfo::Instance().LoadWithNet(SaveData());
  zq_UserInfo::m_MainTen = Ptr<MainTain>::New();
  zq_UserInfo::m_MainTen->FightingStyle = 1;  // as everybody has it
  Scene::Load(place);
}

// A whole picture of a place while the camera moves.
void Draw(benchmark::State& state, const std::string& place, int width, int height, float blur = 0,
          bool isDusk = false) {
  Enter(place);
  drive::Run(4);  // until the sky has its clouds
  Canvas canvas;
  canvas.Resize(width, height);
  const Ref<Camera> camera = Camera::Main();
  camera->blur = blur;
  float turn = 0;
  if (isDusk) SceneEnvCtrl::Instance->Notify(DayState::bangwan);
  for (auto _ : state) {
    camera->node()->localEuler({9, turn += 0.01F, 0});
    if (isDusk) drive::Frames(1);
    WorldPicture::behind(canvas);
  }
}

// At the size of a phone's screen.
void DrawPlace(benchmark::State& state) { Draw(state, "Place_" + std::to_string(state.range(0)), 640, 1136); }
BENCHMARK(DrawPlace)->DenseRange(1, 9)->Unit(benchmark::kMillisecond);

// While dusk falls, with all that moves.
void DrawDusk(benchmark::State& state) { Draw(state, "Place_" + std::to_string(state.range(0)), 640, 1136, 0, true); }
BENCHMARK(DrawDusk)->DenseRange(1, 9)->Iterations(180)->Unit(benchmark::kMillisecond);

// Twenty fish swim in it. The aim is less than 8 ms.
void DrawTank(benchmark::State& state) {
  Enter("Aquarium");
  for (int i = 0; i < 20; ++i) {
    const Ref<SkinnedRenderer> fish = Node::New("fish")->Add<SkinnedRenderer>();
    fish->mesh = Mesh::Ready("fish " + std::to_string(i % 5));
    fish->shared = Material::New("Lit");
    fish->swing = 0.1F;
    fish->node()->position({-9 + 2.4F * static_cast<float>(i % 5), -13 + 3.6F * static_cast<float>(i / 5), i % 7 - 5});
    fish->node()->localEuler({0, i * 47, 0});
    fish->node()->localScale(Vec3(2.2F));
  }
  Canvas canvas;
  canvas.Resize(640, 1136);
  for (auto _ : state) {
    drive::Frames(1);
    WorldPicture::behind(canvas);
  }
}
BENCHMARK(DrawTank)->Iterations(180)->Unit(benchmark::kMillisecond);

// Drawn smaller and enlarged.
void DrawPlaceInALargeWindow(benchmark::State& state) { Draw(state, "Place_1", 1920, 1080); }
BENCHMARK(DrawPlaceInALargeWindow)->Unit(benchmark::kMillisecond);

// As behind a window.
void DrawBlurredPlace(benchmark::State& state) { Draw(state, "Place_5", 640, 1136, 9); }
BENCHMARK(DrawBlurredPlace)->Unit(benchmark::kMillisecond);

void DrawPlaceThatRests(benchmark::State& state) {
  Enter("Place_1");
  drive::Frames(2);
  Canvas canvas;
  canvas.Resize(640, 1136);
  for (auto _ : state) WorldPicture::behind(canvas);
}
BENCHMARK(DrawPlaceThatRests)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
