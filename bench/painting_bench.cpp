/*
 * Measures painting a sample window under four loads: everything changed, one bar and its count
 * changed, nothing changed, and the whole window scaled. Each benchmark has its own window and
 * painter. What it changes before a call of Paint decides what is measured, and both happen inside
 * the timed loop.
 */
#include <benchmark/benchmark.h>

#include "../tests/engine/draw/sample_window.h"
#include "engine/draw/painter.h"

namespace game {
using namespace engine;
namespace {

// All of it, as when a window opens over a moving world.
void PaintWholeWindow(benchmark::State& state) {
  const SampleWindow window;
  draw::Painter painter;
  painter.Paint(true);
  bool isOn = false;
  for (auto _ : state) {
    // Every pixel differs from the frame before.
    Screen::brightness(isOn ? 1 : 0.999F);
    isOn = !isOn;
    painter.Paint(true);
  }
}
BENCHMARK(PaintWholeWindow)->Unit(benchmark::kMillisecond);

void PaintWindowWhereOneBarMoves(benchmark::State& state) {
  const SampleWindow window;
  draw::Painter painter;
  int step = 0;
  for (auto _ : state) {
    // Runs from 0.01 to 0.99, then drops to 0, so the bar differs from the pass before.
    window.bar->fill(static_cast<float>(++step % 100) / 100);
    window.count->text(std::to_string(step % 100) + " / 100");
    painter.Paint(true);
  }
}
BENCHMARK(PaintWindowWhereOneBarMoves)->Unit(benchmark::kMillisecond);

void PaintWindowThatRests(benchmark::State& state) {
  const SampleWindow window;
  draw::Painter painter;
  for (auto _ : state) painter.Paint(true);
}
BENCHMARK(PaintWindowThatRests)->Unit(benchmark::kMillisecond);

void PaintWindowThatGrows(benchmark::State& state) {
  const SampleWindow window;
  draw::Painter painter;
  int step = 0;
  for (auto _ : state) {
    // Grows from 0.505 to 0.995, falls to 0.5 and grows again.
    window.root->localScale(0.5F + static_cast<float>(++step % 100) / 200);
    painter.Paint(false);
  }
}
BENCHMARK(PaintWindowThatGrows)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
