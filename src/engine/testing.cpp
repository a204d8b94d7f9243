#include "engine/testing.h"

#include <sys/resource.h>
#include <time.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <mutex>
#include <set>

#include "engine/camera.h"
#include "engine/device.h"
#include "engine/draw/painter.h"
#include "engine/object.h"
#include "engine/order.h"
#include "engine/resources.h"
#include "engine/sound.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "engine/texture.h"

namespace engine::drive {

namespace {

struct Heard {
  std::mutex lock;
  std::vector<std::pair<LogKind, std::string>> lines;
};

Heard& Listen() {
  static Heard& heard = *[] {
    Heard* made = new Heard;
    Log::Listen([made](LogKind kind, const std::string& line) {
      const std::scoped_lock lock(made->lock);
      made->lines.emplace_back(kind, line);
    });
    return made;
  }();
  return heard;
}

std::vector<std::string>& WhatLeft() {
  static std::vector<std::string>& left = *new std::vector<std::string>;
  return left;
}

}  // namespace

Session::Session() : m_folder(Files::NewTemporaryFolder()) {
  Listen();
  Device::onLeave += [](std::string what) { WhatLeft().push_back(std::move(what)); };
  Sound::onPlay +=
      [](std::string name, float volume) { WhatLeft().push_back("sound " + name + " " + Text::Of(volume)); };
  Device::model("Test");
  Device::language("English");
  Resources::dataFolder(m_folder);
}

Session::~Session() { Files::Delete(m_folder); }

bool SavePicture(const std::string& path) {
  static draw::Painter& painter = *new draw::Painter;
  painter.Paint(true);
  const Canvas& canvas = painter.canvas();
  const Ptr<Texture> texture = Texture::New(canvas.width, canvas.height);
  std::ranges::transform(canvas.pixels, texture->pixels().begin(),
                         [](std::uint32_t pixel) { return pixel | 0xFF000000U; });
  const Bytes png = texture->ToPng();
  return !png.empty() && Files::Write(path, png);
}

void Picture(const std::string& name) {
  const char* folder = std::getenv("PICTURES");
  if (folder && !SavePicture(std::string(folder) + "/" + name + ".png")) Log::Error("No picture of " + name);
}

void Film(const std::string& name, int pictures) {
  constexpr int kFramesBetween = 6;
  for (int i = 0; i < pictures; ++i) {
    Picture(name + (i < 10 ? "_0" : "_") + std::to_string(i));
    Frames(kFramesBetween);
  }
}

void Pause(bool paused) { Frame::Pause(paused); }
void Focus(bool focused) { Frame::Focus(focused); }
void Answer(std::string_view node, std::string_view operation, std::string_view text) {
  Node::Send(node, operation, text);
}

std::vector<std::string> Left() { return WhatLeft(); }
void ForgetLeft() { WhatLeft().clear(); }

namespace {

// Whether another thread of this program runs or is about to: an answer may be on its way. None comes from this one's
// helpers.
bool OthersAreAtWork() {
  static std::set<std::string>& helpers = *new std::set<std::string>;
  const std::string own = std::to_string(::getpid());
  for (const auto& thread : std::filesystem::directory_iterator("/proc/self/task")) {
    const std::string number = thread.path().filename();
    if (number == own || helpers.contains(number)) continue;
    std::ifstream file(thread.path() / "stat");  // "123 (name) S …"; none if it has just ended
    std::string text;
    std::getline(file, text);  // unlike an iterator it doesn't throw when the thread ends meanwhile
    if (text.find("(helper)") != std::string::npos) {
      helpers.insert(number);
      continue;
    }
    const std::size_t name = text.rfind(") ");
    if (name == std::string::npos || text.compare(name + 2, 1, "S") != 0) return true;
  }
  return false;
}

// A player's server isn't seconds late, as it would be where frames pass faster than real time: while others are at
// work the game's clock is no quicker than theirs.
void LetOthersWork() {
  using std::chrono::steady_clock;
  const auto limit = steady_clock::now() + std::chrono::duration<float>(Time::StandardFrame);
  while (steady_clock::now() < limit && OthersAreAtWork()) Frame::AwaitDelivery(0.0005F);
}

// Tells in the end how much memory the run took at most.
struct Peak {
  ~Peak() {
    rusage usage{};
    ::getrusage(RUSAGE_SELF, &usage);
    std::printf("%6ld MB at most\n", usage.ru_maxrss / 1024);
  }
};

// A frame with its picture, as a window would show it, and a line when that took more than so many milliseconds.
void StepAndMeasure(float seconds, double most) {
  static const Peak peak;
  static draw::Painter& painter = *new draw::Painter;
  const auto milliseconds = [](clockid_t clock) {
    timespec time{};
    ::clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
  };
  const double began = milliseconds(CLOCK_MONOTONIC), worked = milliseconds(CLOCK_PROCESS_CPUTIME_ID);
  Frame::Step(seconds);
  const double stepped = milliseconds(CLOCK_PROCESS_CPUTIME_ID);
  painter.Paint();
  const double took = milliseconds(CLOCK_MONOTONIC) - began, done = milliseconds(CLOCK_PROCESS_CPUTIME_ID);
  if (took < most) return;
  std::string middle;  // the way down to what a finger would meet there
  for (Ref<Node> node = TouchedAt({0, 0}); node; node = node->parent()) {
    middle = node->name() + (middle.empty() ? "" : "/") + middle;
  }
  std::printf("%6.0f ms, %4.0f of work on all cores, %4.0f for the picture: %s, %s\n", took, done - worked,
              done - stepped, Scene::active().c_str(), middle.c_str());
}

}  // namespace

void Frames(int count, float seconds) {
  static const char* const slow = std::getenv("SLOW");
  if (!Clock::held()) Clock::Hold(DateTime(2024, 3, 7, 12));
  for (int i = 0; i < count; ++i) {
    LetOthersWork();
    slow ? StepAndMeasure(seconds, std::atof(slow)) : Frame::Step(seconds);
  }
}

void Run(float seconds) { Frames(static_cast<int>(seconds / Time::StandardFrame + 0.999F)); }

bool Until(const std::function<bool()>& condition) {
  const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(90);
  while (!condition()) {
    if (std::chrono::steady_clock::now() > limit) return false;
    Frames();
  }
  return true;
}

std::vector<std::string> Lines(LogKind kind) {
  Heard& heard = Listen();
  const std::scoped_lock lock(heard.lock);
  std::vector<std::string> result;
  for (const auto& [its, line] : heard.lines) {
    if (its == kind) result.push_back(line);
  }
  return result;
}

bool Logged(std::string_view part) {
  Heard& heard = Listen();
  const std::scoped_lock lock(heard.lock);
  for (const auto& [kind, line] : heard.lines) {
    if (line.find(part) != std::string::npos) return true;
  }
  return false;
}

void ForgetLines() {
  Heard& heard = Listen();
  const std::scoped_lock lock(heard.lock);
  heard.lines.clear();
}

}  // namespace engine::drive
