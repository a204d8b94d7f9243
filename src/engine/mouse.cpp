/*
 * Gathers mouse input in `coming` and hands it over once a frame: Step copies it to `present`,
 * which the getters read, so input that arrives later in a frame waits for the next one.
 */
#include "engine/mouse.h"

#include <array>

#include "engine/frame.h"

namespace engine {

namespace {

constexpr float kUnit = 0.1F;

struct State {
  std::array<bool, 3> held{};
  bool zoomKeys = false;
  Vec2 position{0}, movement{0};
  float wheel = 0;
};
State coming, present;

void Step(float) {
  present = coming;
  // Only the sums start again; buttons, keys and position hold until they change.
  coming.movement = Vec2(0);
  coming.wheel = 0;
}
const JoinFrame steps(Phase::Input, &Step);

}  // namespace

bool Mouse::isHeld(Button button) { return present.held[button]; }
Vec2 Mouse::position() { return present.position; }
Vec2 Mouse::movement() { return present.movement; }
float Mouse::wheel() { return present.wheel; }
bool Mouse::hasZoomKeys() { return present.zoomKeys; }

void Mouse::Hold(Button button, bool held) { coming.held[button] = held; }
void Mouse::Move(Vec2 pixels) {
  // Moves within one frame add up. From 100 to 130 pixels gives 3.
  coming.movement += (pixels - coming.position) * kUnit;
  coming.position = pixels;
}
void Mouse::Wheel(float steps) { coming.wheel += steps * kUnit; }
void Mouse::HoldZoomKeys(bool held) { coming.zoomKeys = held; }

}  // namespace engine
