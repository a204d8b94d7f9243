#include "ui/animator/FlipBooks.h"

#include "engine/time.h"
#include "engine/widgets.h"

namespace game {

REGISTER(SpriteAnima, Component)
REGISTER(AutoPlay, Component)
REGISTER(AutoBoom, Component)

void SpriteAnima::OnCreated() {
  if (!mSprAnima) mSprAnima = Get<Sprite>();
  _frameIndex = m_fStartValue;
  _fUpdateTimer = m_fUpdateTime;
  ShowFrame();
}

void SpriteAnima::ShowFrame() {
  if (mSprAnima) mSprAnima->sprite = m_strPrefix + std::to_string(_frameIndex);
}

void SpriteAnima::Tick() {
  const float passed = Time::unscaledDelta();
  if (bCanUp) {
    _fUpdateTimer -= passed;
    if (_fUpdateTimer > 0) return;
    _fUpdateTimer = m_fUpdateTime;
    bCanUp = false;
  }
  _fTimer -= passed;
  if (_fTimer > 0) return;
  if (++_frameIndex >= m_fMaxValue) {
    _frameIndex = 0;
    mActive = m_bLoop;
    bCanUp = true;
  }
  if (mActive && !bCanUp) ShowFrame();
  _fTimer = m_fFrameTimer;
}

void AutoPlay::OnStarted() {
  if (!m_spPlay) m_spPlay = Get<Sprite>();
  if (m_spPlay) m_name = m_spPlay->sprite.substr(0, m_spPlay->sprite.find('_')) + "_";
}

void AutoPlay::Tick() {
  if (!m_spPlay || m_SpriteNum < 2) return;
  const auto change = static_cast<long long>(Time::game() * frameCount);
  m_spPlay->sprite = m_name + std::to_string(change % 2);
}

void AutoBoom::Pulse() {
  constexpr float period = 0.5F, speed = 0.5F, largest = 1.05F;
  m_fElapsedTime += Time::delta();
  if (m_fElapsedTime > period) {
    m_fElapsedTime = 0;
    m_bScaleAni = !m_bScaleAni;
  }
  if (!m_bScaleAni) return;
  m_vAutoBoomScale += Vec3(Time::delta() * speed * (m_bScaleUp ? 1.0F : -1.0F));
  if (m_vAutoBoomScale.x > largest) {
    m_vAutoBoomScale = {largest, largest, 1};
    m_bScaleUp = false;
  } else if (m_vAutoBoomScale.x < 1) {
    m_vAutoBoomScale = Vec3(1);
    m_bScaleUp = true;
  }
}

void AutoBoom::Tick() {
  Pulse();
  for (std::vector<Ref<Node>>* joining : {&m_toAdd, &m_toAddAll}) {
    ListTarget.insert(ListTarget.end(), joining->begin(), joining->end());
    joining->clear();
  }
  std::erase(ListTarget, nullptr);  // those that were destroyed
  for (const Ref<Node>& target : ListTarget) target->localScale(m_vAutoBoomScale);
  if (m_toRemove) std::erase(ListTarget, std::exchange(m_toRemove, nullptr));
}

}  // namespace game
