#include "ui/widgets/splashEffect.h"

#include "engine/widgets.h"

namespace game {

Ref<splashEffect> splashEffect::Instance;
REGISTER(splashEffect, Component)

namespace {

// Holds the touch blocker up, also when the change ends early.
class Blocked {
 public:
  explicit Blocked(const Ref<Node>& effect) : m_blocker(effect->Below<BoxCollider>(Node::Inactive)) {
    m_blocker->enabled(true);
  }
  Blocked(const Blocked&) = delete;
  Blocked& operator=(const Blocked&) = delete;
  ~Blocked() {
    if (m_blocker) m_blocker->enabled(false);
  }

 private:
  Ref<BoxCollider> m_blocker;
};

}  // namespace

void splashEffect::OnStarted() { Instance = this; }

void splashEffect::PlayAnima(ActionDefault actOver, float, ActionDefault actNextOver) {
  mSprWrite->alpha(0);
  actOver();
  start(EndNextFrame(std::move(actNextOver)));
}

Routine splashEffect::EndNextFrame(ActionDefault actNextOver) {
  const Blocked blocked(node());
  co_await NextFrame();
  actNextOver();
}

void splashEffect::PlayAnima(float startAlpha, float, float) { mSprWrite->alpha(startAlpha); }

}  // namespace game
