// Drives the game in tests: frames of a chosen length, touches, the device, and what was logged.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/clock.h"
#include "engine/frame.h"
#include "engine/log.h"
#include "engine/math.h"
#include "engine/object.h"
#include "engine/time.h"

namespace engine::drive {

// One stands in the test program, made before anything else: it listens to the log and to what leaves the layer, gives
// the run an empty data folder of its own, which goes with it, and a device with fixed answers.
class Session {
 public:
  Session();
  ~Session();

 private:
  std::string m_folder;
};

// Steps frames. The first call puts all clocks under the test's control, at 2024-03-07 12:00:00 UTC.
void Frames(int count = 1, float seconds = Time::StandardFrame);
// As many standard frames as fill this much real time.
void Run(float seconds);
// Steps frames until the condition holds, for what other threads and processes do. False when nothing came of it within
// a generous time. While other threads are at work no frame, here or above, is quicker than real time.
bool Until(const std::function<bool()>& condition);

// Lines logged since the test began or since the last Forget.
std::vector<std::string> Lines(LogKind kind);
bool Logged(std::string_view part);
void ForgetLines();

// The player puts the game away and takes it up again; the device tells a node something by name. The text arrives in
// the next frame. All other answers of the device are given to engine/device.h.
void Pause(bool paused = true);
void Focus(bool focused = true);
void Answer(std::string_view node, std::string_view operation, std::string_view text = "");

// The picture of the present frame as a PNG file, without a display. False when it cannot be written.
bool SavePicture(const std::string& path);
// The same as NAME.png in the folder that the environment's PICTURES names; without it nothing happens.
//   PICTURES=/tmp/pictures ./test House
void Picture(const std::string& name);
// Steps frames and saves so many pictures on the way, ten for a second: cast_00.png, cast_01.png …
void Film(const std::string& name, int pictures);

// What left the layer since the test began or since the last ForgetLeft: "sound click 0.3", "vibrate 200",
// "open https://…", "get https://…", "post https://…", "quit".
std::vector<std::string> Left();
void ForgetLeft();

// --- The player's finger. Each of these steps the frames in which it takes effect.

// Somewhere on the screen in units, or the middle of a node's collider.
struct Place {
  Place(Vec2 units) : units(units) {}
  Place(float x, float y) : units(x, y) {}
  Place(const Ref<Node>& node);
  template <class T>
    requires std::is_base_of_v<Component, T>
  Place(const Ref<T>& component) : Place(component->node()) {}
  Vec2 units;
  Ref<Node> node;
};

void Press(const Place& place, int finger = 0);
void Move(const Place& place, int finger = 0);
void Release(int finger = 0);  // where it is
// Press and release in two frames. False when it did not meet the node; what was in the way is logged.
bool Tap(const Place& place);
// Press, move evenly in so many frames, release.
void Drag(const Place& from, const Place& to, int frames = 5);
void Back();
void Type(std::string_view text);  // to the selected input field
void ScreenSize(int pixelWidth, int pixelHeight);

}  // namespace engine::drive
