// Opening and closing a window of 100 widgets: 20 rows of a button with its caption, a picture, a label and a toggle.
#include <benchmark/benchmark.h>

#include "engine/frame.h"
#include "engine/layout.h"
#include "engine/object.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "engine/widgets.h"

namespace engine {
namespace {

// The rows of the template below name this class, and their ids and the attribute m_strKey are
// spelled like its fields; rename both together.
class BenchCell : public Component {
 public:
  Ref<Label> m_lblName;
  Ref<Sprite> m_sprIcon;
  std::string m_strKey;
  FIELDS(BenchCell, m_lblName, m_sprIcon, m_strKey)
};
REGISTER(BenchCell, Component)

Ref<Node> MakeTemplate() {
  std::string text = "<window><panel name=\"Panel\"><column size=\"600 1000\">";
  for (int i = 0; i < 20; ++i) {
    text += R"(<row component="BenchCell" m_strKey="row"><sprite id="m_sprIcon" sprite="fish" size="40 40"/>)"
            R"(<label id="m_lblName" text="A name"/><sprite sprite="button" size="90 40" collider="true" text="Buy"/>)"
            R"(<toggle sprite="on" size="40 40"/></row>)";
  }
  // ReadTemplate takes a file, so the text goes through a temporary folder, which can be deleted
  // once the nodes are made.
  const std::string folder = Files::NewTemporaryFolder(), file = folder + "/Window.xml";
  Files::Write(file, text + "</column></panel></window>");
  const Ref<Node> made = Layouts::ReadTemplate(file);
  Files::Delete(folder);
  return made;
}

void OpenAndCloseWindow(benchmark::State& state) {
  const Ref<Node> original = MakeTemplate();
  for (auto _ : state) {
    // The template is read once, outside the loop; a pass pays for copying it, destroying the copy
    // and the frame after that.
    DestroyNow(original->Copy());
    Frame::Step(Time::StandardFrame);
  }
}
BENCHMARK(OpenAndCloseWindow)->Unit(benchmark::kMicrosecond);

void OpenWindow(benchmark::State& state) {
  const Ref<Node> original = MakeTemplate();
  for (auto _ : state) {
    const Ref<Node> copy = original->Copy();
    // Destroying the copy is needed, or windows would pile up from pass to pass, but it isn't part
    // of opening one, so the timer rests meanwhile.
    state.PauseTiming();
    DestroyNow(copy);
    Frame::Step(Time::StandardFrame);
    state.ResumeTiming();
  }
}
BENCHMARK(OpenWindow)->Unit(benchmark::kMicrosecond);

void ReadWindow(benchmark::State& state) {
  for (auto _ : state) {
    // Here the reading itself is timed, together with putting the text together and writing and
    // deleting its file.
    DestroyNow(MakeTemplate());
    Frame::Step(Time::StandardFrame);
  }
}
BENCHMARK(ReadWindow)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
