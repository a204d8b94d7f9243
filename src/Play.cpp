#include "Play.h"

#include <atomic>
#include <cstdio>
#include <string_view>

#include "engine/frame.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/time.h"
#include "engine/window.h"

namespace game {

namespace {

using namespace engine;

std::atomic<int> faults = 0;

// Without a window: every scene has to load and run for some frames without a fault.
int Check() {
  Log::Listen([](LogKind kind, const std::string& line) {
    std::fprintf(stderr, "%s\n", line.c_str());
    if (kind == LogKind::Error) ++faults;
  });
  int loaded = 0;
  for (const std::string& name : Scene::names()) {
    Scene::Load(name);
    for (int frame = 0; frame < 10; ++frame) Frame::Step(Time::StandardFrame);
    if (Scene::active() == name) ++loaded;
  }
  const int failed = static_cast<int>(Scene::names().size()) - loaded;
  std::printf("%d scenes ran, %d did not, %d faults\n", loaded, failed, faults.load());
  Frame::Quit();
  return loaded > 0 && failed == 0 && faults == 0 ? 0 : 1;
}

}  // namespace

int Play(int count, char** words) {
  if (count > 1 && std::string_view(words[1]) == "--check") return Check();
  if (!Window::Open("Fishing")) return 1;
  Scene::Load("UIMain");
  Window::Run();
  Window::Close();
  return 0;
}

}  // namespace game
