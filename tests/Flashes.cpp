/*
 * Paints each frame into a canvas of its own, reduces it to the average colors of coarse parts and
 * compares these with the frames before. Up to 12 frames that lie outside of both their neighbours
 * are a flash: the living Flashes notes it, and with a folder set it is printed and saved as a
 * strip. `shots` and `watching` are shared by the whole process, so one Flashes at a time can
 * listen.
 */
#include "Flashes.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <deque>

#include "engine/draw/painter.h"
#include "engine/frame.h"
#include "engine/resources.h"
#include "engine/scene_events.h"
#include "engine/system/files.h"
#include "engine/texture.h"
#include "engine/time.h"

namespace game {
using namespace engine;

namespace {

constexpr int kColumns = 20, kRows = 36;  // so coarse that what merely moves counts little
constexpr std::size_t kLongest = 12;      // frames
constexpr float kLeast = 9;               // of 255, on average over the picture

struct Shot {
  std::vector<float> parts;
  Pixels pixels;  // smaller, only where they are saved
  std::int64_t frame = 0;
};

Flashes* watching = nullptr;
std::deque<Shot> shots;

// Read once; a later change of the variable has no effect. Null when it isn't set.
const char* Folder() {
  static const char* const folder = std::getenv("FLASHES");
  return folder;
}

std::vector<float> PartsOf(const Canvas& canvas) {
  std::vector<float> parts;
  for (int part = 0; part < kColumns * kRows; ++part) {
    // Edges are multiplied before they are divided, so the parts spread over the whole picture: at
    // a width of 64, part 7 begins at 64 * 7 / 20 = 22 and is 3 wide. The canvas must have at
    // least 20 by 36 pixels, or a part would have no area to divide by.
    const int left = canvas.width * (part % kColumns) / kColumns, top = canvas.height * (part / kColumns) / kRows;
    const int width = canvas.width / kColumns, height = canvas.height / kRows;
    int sums[3] = {};
    for (int y = top; y < top + height; ++y) {
      for (int x = left; x < left + width; ++x) {
        const std::uint32_t pixel = canvas.pixels[static_cast<std::size_t>(y * canvas.width + x)];
        for (int color = 0; color < 3; ++color) sums[color] += static_cast<int>(pixel >> (8 * color) & 255);
      }
    }
    for (const int sum : sums) parts.push_back(static_cast<float>(sum) / static_cast<float>(width * height));
  }
  return parts;
}

float Average(const std::vector<float>& parts, const std::function<float(std::size_t)>& of) {
  float sum = 0;
  for (std::size_t i = 0; i < parts.size(); ++i) sum += of(i);
  return sum / static_cast<float>(parts.size());
}

// How far the frames between two others lie outside of both.
float Leap(std::size_t before, std::size_t after) {
  const std::vector<float>&a = shots[before].parts, &b = shots[after].parts;
  return Average(a, [&](std::size_t i) {
    // Each frame between must leave to the same side. From 50 to 60 with 200 and 180 between,
    // `above` is min(140, 120) = 120. With 200 and 20 it is -40 and `below` is -150, so the part
    // counts 0.
    float above = 255, below = 255;
    for (std::size_t k = before + 1; k < after; ++k) {
      above = std::min(above, shots[k].parts[i] - std::max(a[i], b[i]));
      below = std::min(below, std::min(a[i], b[i]) - shots[k].parts[i]);
    }
    return std::max({above, below, 0.0F});
  });
}

// Puts the frames side by side, the oldest at the left. Each must have as many pixels as the
// first, which Look ensures. At a width of 160, column 170 is column 10 of the second frame.
void SaveStrip(const std::string& name, int width) {
  const int height = static_cast<int>(shots.front().pixels.size()) / width, count = static_cast<int>(shots.size());
  const Ptr<Texture> strip = Texture::New(width * count, height);
  for (int i = 0; i < width * count * height; ++i) {
    const int x = i % (width * count), y = i / (width * count);
    strip->pixels()[static_cast<std::size_t>(i)] =
        shots[static_cast<std::size_t>(x / width)].pixels[static_cast<std::size_t>(y * width + x % width)];
  }
  static_cast<void>(Files::Write(std::string(Folder()) + "/" + name + ".png", strip->ToPng()));
}

void Look(float) {
  if ((!watching && !Folder()) || SceneEvents::IsLeaving()) return;
  // Made with new and not deleted, so that no destructor runs when the process ends.
  static draw::Painter& painter = *new draw::Painter;
  painter.Paint();
  const Canvas& canvas = painter.canvas();
  Shot shot{PartsOf(canvas), {}, Time::frame()};
  constexpr int smaller = 4;
  // Takes every fourth pixel of every fourth row, whole steps only, so a row has canvas.width / 4
  // pixels, the width that SaveStrip is given.
  for (int y = 0; Folder() && y + smaller <= canvas.height; y += smaller) {
    for (int x = 0; x + smaller <= canvas.width; x += smaller) {
      shot.pixels.push_back(canvas.pixels[static_cast<std::size_t>(y * canvas.width + x)] | 0xFF000000U);
    }
  }
  // Frames of different sizes don't fit into one strip. Without a folder all have 0 pixels, and
  // the history goes on.
  if (!shots.empty() && shots.back().pixels.size() != shot.pixels.size()) shots.clear();
  shots.push_back(std::move(shot));
  if (shots.size() > 2 * kLongest + 2) shots.pop_front();

  const std::size_t last = shots.size() - 1;
  // Tries the shortest flash first and stops at the first hit, so a frame ends one flash at most.
  // `length < last` keeps the unsigned index from falling below 0: with three shots only a length
  // of 1 is tried.
  for (std::size_t length = 1; length <= kLongest && length < last; ++length) {
    const float leap = Leap(last - length - 1, last);
    if (leap < kLeast) continue;
    const std::string what = std::to_string(shots[last - length].frame) + " in " + Scene::active();
    if (watching) watching->seen.push_back(what);
    if (!Folder()) break;
    std::printf("A flash of %zu frames by %.0f: %s\n", length, static_cast<double>(leap), what.c_str());
    SaveStrip(what, canvas.width / smaller);
    break;
  }
}

// Last of all that draws.
const JoinFrame joining(Phase::Input, [](float) {
  // Joins at the first Input phase and not at the start of the process, so that Look comes after
  // what has joined Drawing until then. The static lets it join once, though this runs in each
  // frame.
  static const bool joined = [] {
    Frame::Join(Phase::Drawing, &Look);
    return true;
  }();
  static_cast<void>(joined);
});

}  // namespace

// Frames from before don't count, so the first flash can be found at the third frame from here.
Flashes::Flashes() {
  shots.clear();
  watching = this;
}

Flashes::~Flashes() { watching = nullptr; }

}  // namespace game
