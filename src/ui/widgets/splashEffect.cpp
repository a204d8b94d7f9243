/*
 * Runs the two steps of a window change with touches blocked between them. PlayAnima makes the
 * white sprite transparent, runs the first action at once and starts a routine that waits one
 * frame before the second.
 */
#include "ui/widgets/splashEffect.h"

#include "engine/widgets.h"

namespace game {

Ref<splashEffect> splashEffect::Instance;
REGISTER(splashEffect, Component)

namespace {

// Holds the touch blocker up, also when the change ends early.
class Blocked {
 public:
  explicit Blocked(const Ref<splashEffect>& effect) : m_effect(effect) { m_effect->Block(true); }
  Blocked(const Blocked&) = delete;
  Blocked& operator=(const Blocked&) = delete;
  // The component may be gone when a routine is dropped, hence the test.
  ~Blocked() {
    if (m_effect) m_effect->Block(false);
  }

 private:
  Ref<splashEffect> m_effect;
};

}  // namespace

void splashEffect::OnStarted() { Instance = this; }

void splashEffect::PlayAnima(ActionDefault actOver, float, ActionDefault actNextOver) {
  mSprWrite->alpha(0);
  actOver();
  start(EndNextFrame(std::move(actNextOver)));
}

Routine splashEffect::EndNextFrame(ActionDefault actNextOver) {
  // Lives as long as the routine, so touches return only after actNextOver has finished.
  const Blocked blocked(this);
  co_await NextFrame();
  actNextOver();
}

void splashEffect::PlayAnima(float startAlpha, float, float) { mSprWrite->alpha(startAlpha); }

void splashEffect::Block(bool isBlocked) { node()->Below<BoxCollider>(Node::Inactive)->enabled(isBlocked); }

}  // namespace game
