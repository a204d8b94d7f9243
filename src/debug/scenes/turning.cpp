/*
 * Turns a thing by 120 degrees around its upright axis after a drag to the side. Both classes fix
 * the goal when the turn begins and ignore drags until it has ended. TestAroundUpdate moves in
 * Tick while isOnRot is set; TestCubeAround does it in a routine guarded by `run`.
 */
#include "debug/scenes/turning.h"

#include <cmath>

#include "engine/time.h"

namespace game {

REGISTER(TestAroundUpdate, Component)
REGISTER(TestCubeAround, Component)

namespace {

constexpr float kThird = 120;
constexpr float kLeast = 3;  // of a drag

Quat Turned(const Ref<Node>& thing, float degrees) {
  return Math::FromEuler(thing->localEuler() + Vec3(0, degrees, 0));
}

// Whether it has come as far, whichever way the angles are counted.
bool HasArrived(const Quat& turn, const Quat& goal, float difference) {
  // The angles may be counted from different turns: 359 and 1 are 2 apart here, not 358.
  return std::abs(Math::DeltaAngle(Math::ToEuler(turn).y, Math::ToEuler(goal).y)) < difference;
}

}  // namespace

Quat TestAroundUpdate::GetRightQ(const Ref<Node>& thing) { return Turned(thing, -kThird); }
Quat TestAroundUpdate::GetLeftQ(const Ref<Node>& thing) { return Turned(thing, kThird); }

void TestAroundUpdate::OnDrag(Vec2 delta) {
  if (isOnRot || std::abs(delta.x) < kLeast) return;
  // Worked out once, from where the thing stands now; taken anew each tick, the goal would run
  // ahead of it.
  m_targetQ = delta.x > 0 ? GetRightQ(m_tmAround) : GetLeftQ(m_tmAround);
  isOnRot = true;
}

void TestAroundUpdate::Tick() {
  if (!isOnRot) return;
  m_tmAround->localRotation(Math::Slerp(m_tmAround->localRotation(), m_targetQ, Time::delta() * m_rotSpeed));
  if (!HasArrived(m_tmAround->localRotation(), m_targetQ, 0.0001F)) return;
  // Slerp leaves a small remainder. Setting the goal itself keeps it from adding up over many
  // turns, as the next goal is measured from here.
  m_tmAround->localRotation(m_targetQ);
  isOnRot = false;
}

void TestCubeAround::OnDrag(Vec2 delta) {
  if (run) return;
  // Compares with the last movement, not with 0: 9 after 5 gives 4, which is enough to start a
  // turn by -120.
  const float more = delta.x - m_curretPos.x;
  if (std::abs(more) > kLeast) {
    run = true;
    start(Around(more < 0));
  }
  m_curretPos = delta;
}

Routine TestCubeAround::Around(bool isLeft) {
  const Quat goal = Turned(TmAround, isLeft ? kThird : -kThird);
  for (bool isThere = false; !isThere;) {
    TmAround->rotation(Math::Slerp(TmAround->rotation(), goal, Time::delta() * 10));
    isThere = HasArrived(TmAround->rotation(), goal, 0.001F);
    // Also waits after arriving, so `run` is cleared one frame later.
    co_await NextFrame();
  }
  run = false;
}

}  // namespace game
