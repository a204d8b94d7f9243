/*
 * A strip of slots that runs in a ring and comes to rest with one slot in the middle. OnPress and
 * OnDragNew move it with the finger; after the release Tick draws it to v3AttractPoint, Rest
 * settles it there and onFinish gets the index of the middle slot. CenterOn starts the same glide
 * from code. The component is enabled only while there is something to move.
 */
#include "debug/console/TestSDrag.h"

#include <cmath>

#include "engine/time.h"
#include "shop/chests/ChestType.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(TestSDrag, Component)

void TestSDrag::OnCreated() {
  RePositionNew();
  enabled(false);
}

void TestSDrag::PutStrip(Vec3 position) {
  Target->localPosition(position);
  // The centre moves against the strip and so marks the place on it that is in the middle: with
  // the strip at -200 it stands at 200.
  m_tmCenter->localPosition(-position);
}

// A slot that is two away from the middle goes to the other end.
void TestSDrag::RePositionNew() {
  // During a glide started by code the slots stay put, so that the one aimed at does not change
  // its place.
  if (m_bNamedMode) return;
  const Vec3 middle = m_tmCenter->localPosition();
  for (const Ref<Node>& slot : TargetChild) {
    Vec3 place = slot->localPosition();
    // With a span of 200 and the centre at 0, a slot at 400 moves by 600 to -200. The small margin
    // absorbs rounding.
    if (std::round(Math::Distance(place, middle)) < 2 * AttractSpan - 0.01F) continue;
    if (place.x > middle.x) {
      place.x -= 3 * AttractSpan;
    } else if (place.x < middle.x) {
      place.x += 3 * AttractSpan;
    }
    slot->localPosition(place);
  }
}

void TestSDrag::OnPress(bool isPress) {
  m_isPressed = UISceneManager::EscapeLock = isPress;
  if (isPress) {
    enabled(true);
    m_bNamedMode = false;  // the finger stops the strip on its way
    onDragStart();
  } else {
    speed2 = 1;
    // One span on from the last target, not from where the finger let go, so a drag of any length
    // moves the target by one slot.
    v3AttractPoint.x += m_bRightDir ? AttractSpan : -AttractSpan;
    m_lock.emplace();
  }
  m_bAttract = !isPress;
}

void TestSDrag::OnDragNew(Vec2 delta) {
  m_bRightDir = delta.x > 0;
  PutStrip(Target->localPosition() + Vec3(delta.x * DragStrength, 0, 0));
}

void TestSDrag::Tick() {
  constexpr float near = 0.1F;
  RePositionNew();
  if (!m_bAttract) return;
  PutStrip(Math::Lerp(Target->localPosition(), v3AttractPoint, Time::delta() * AttractSpeed * speed2));
  // The pull grows each frame, so the glide does not crawl at its end.
  speed2 += 0.1F;
  if (Math::Distance(Target->localPosition(), v3AttractPoint) >= near) return;
  // Settles the strip exactly before Middle looks for a slot within 0.1 of the centre. The lock
  // goes only after onFinish has run.
  Rest();
  onFinish(Middle());
  m_lock.reset();
  enabled(false);
}

void TestSDrag::Rest() {
  PutStrip(v3AttractPoint);
  // Named mode must end before RePositionNew, which would otherwise return at once.
  m_bAttract = m_bNamedMode = false;
  speed2 = 1;
  RePositionNew();
}

int TestSDrag::Middle() const {
  constexpr float near = 0.1F;
  for (std::size_t i = 0; i < TargetChild.size(); ++i) {
    if (Math::Distance(TargetChild[i]->position(), m_tmCenter->position()) < near) return static_cast<int>(i);
  }
  return 0;
}

// Hidden on its way or under the finger, it holds up nobody.
void TestSDrag::OnHidden() {
  if (std::exchange(m_isPressed, false)) UISceneManager::EscapeLock = false;
  if (m_bAttract) Rest();
  m_lock.reset();
}

void TestSDrag::CenterOn(ChestType type) {
  enabled(true);
  start(Glide(type));
}

Routine TestSDrag::Glide(ChestType type) {
  // A glide under way is brought to its end first, and the new one begins a frame later.
  if (m_bAttract) {
    Rest();
    m_lock.reset();
    co_await NextFrame();
  }
  m_bAttract = m_bNamedMode = true;
  speed2 = 1;
  // The strip has to stand at the negative of a slot's place to bring it to the middle. For other
  // types the target stays as it was.
  if (type == ChestType::King && !TargetChild.empty()) v3AttractPoint = -TargetChild.front()->localPosition();
}

}  // namespace game
