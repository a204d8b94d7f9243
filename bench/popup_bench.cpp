// A popup of 100 widgets as a player meets it: it opens with its effect, stands for a moment and closes. Beside the
// time for all its frames, that of the first, in which it is made, tells whether the game hitches. The same frames
// without a popup are the limit.
#include <benchmark/benchmark.h>

#include "engine/clock.h"
#include "engine/frame.h"
#include "engine/layout.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

constexpr int Frames = 30;  // for opening, and again for closing

Ref<Node> MakePopup() {
  std::string text =
      R"(<window class="IView_Tiny" bDestroyOnClose="true"><panel name="Panel"><column size="600 1000">)";
  for (int i = 0; i < 25; ++i) {
    text += R"(<row><sprite sprite="fish" size="40 40"/><label text="A name"/><sprite sprite="frame" size="9 9"/>)"
            R"(<button sprite="button" size="90 40"/></row>)";
  }
  const std::string folder = Files::NewTemporaryFolder(), file = folder + "/Popup.xml";
  Files::Write(file, text + "</column></panel></window>");
  const Ref<Node> made = Layouts::ReadTemplate(file);
  Files::Delete(folder);
  return made;
}

void Play(benchmark::State& state, const Ref<Node>& popup) {
  static const bool hasStage = [] {
    const Ref<Node> stage = Layouts::ReadTemplate("tests/ui/assets/Stage.xml");
    for (const Ref<Node>& part : stage->children()) part->Copy();
    return static_cast<bool>(Resources::Make("View/View_Masks"));
  }();
  benchmark::DoNotOptimize(hasStage);
  double first = 0;
  for (auto _ : state) {
    const double begin = Clock::Elapsed();
    Ref<IView_Tiny> window;
    if (popup) {
      window = popup->Copy()->Get<IView_Tiny>();
      window->SetParent();
      window->Open();
    }
    for (int i = 0; i < 2 * Frames; ++i) {
      if (window && i == Frames) window->Close();
      Frame::Step(Time::StandardFrame);
      if (i == 0) first += Clock::Elapsed() - begin;
    }
    if (window) state.SkipWithError("the popup stays open");
  }
  state.counters["first_frame_us"] = benchmark::Counter(first * 1e6, benchmark::Counter::kAvgIterations);
}

void OpenAndClosePopup(benchmark::State& state) { Play(state, MakePopup()); }
void SameFramesWithoutPopup(benchmark::State& state) { Play(state, nullptr); }
BENCHMARK(OpenAndClosePopup)->Unit(benchmark::kMicrosecond);
BENCHMARK(SameFramesWithoutPopup)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace game
