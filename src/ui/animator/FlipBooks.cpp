/*
 * Changes the picture or the size of objects over time. SpriteAnima and FlipBook count their
 * pictures themselves, the first in unscaled time and the second at a rate in frame time; AutoPlay
 * derives its picture from the game clock, and AutoBoom passes one common scale to a list of
 * nodes.
 */
#include "ui/animator/FlipBooks.h"

#include <algorithm>

#include "engine/atlas.h"
#include "engine/time.h"
#include "engine/widgets.h"

namespace game {

REGISTER(SpriteAnima, Component)
REGISTER(FlipBook, Component)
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
  // At the end of a pass nothing new is shown, so the last picture stays through the pause.
  // Without m_bLoop, mActive is false from then on and that picture remains.
  if (mActive && !bCanUp) ShowFrame();
  _fTimer = m_fFrameTimer;
}

void FlipBook::OnShown() {
  if (!playsOnShow) return;
  Rewind();
  Play();
}

void FlipBook::Rewind() {
  m_names.clear();  // the prefix or the atlas may be another
  m_at = 0;
  m_time = 0;
  Show();
}

void FlipBook::Play() {
  if (!m_names.empty() && m_at + 1 == m_names.size() && !loops) m_at = 0;
  m_playing = true;
  Show();
}

void FlipBook::Show() {
  const Ref<Sprite> sprite = Get<Sprite>();
  if (m_names.empty() || m_listed != prefix) {
    m_listed = prefix;
    m_at = 0;
    m_names = Atlas::Names(sprite->atlas.empty() ? "common" : sprite->atlas);
    std::erase_if(m_names, [this](const std::string& name) { return !name.starts_with(prefix); });
    std::ranges::stable_sort(m_names, {}, &std::string::size);  // 10 after 9
  }
  if (m_at < m_names.size()) sprite->sprite = m_names[m_at];
}

void FlipBook::Tick() {
  if (!m_playing || m_names.empty() || rate <= 0) return;
  m_time += Time::delta() * static_cast<float>(rate);
  // Whole pictures are taken out and the rest is kept: at rate 30 a frame of 0.05 s gives 1.5, so
  // one step and 0.5 left over. The 0.001 lets 0.9995 count as 1.
  const auto passed = static_cast<std::size_t>(m_time + 0.001F);
  m_time -= static_cast<float>(passed);
  const bool isOver = !loops && m_at + passed >= m_names.size();
  // With 5 pictures, 3 steps on from index 3 lead to 1 in a loop and otherwise stop at 4.
  m_at = isOver ? m_names.size() - 1 : (m_at + passed) % m_names.size();
  Show();
  if (!isOver) return;
  // Cleared before onEnd, so that the handler can call Play again.
  m_playing = false;
  onEnd();
}

void AutoPlay::OnStarted() {
  if (!m_spPlay) m_spPlay = Get<Sprite>();
  // "boat_0" gives "boat_"; a name without an underscore is kept whole and gets one.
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
  // At 0.5 a second the way from 1 to 1.05 takes 0.1 s, so the size goes up and down several times
  // in the half second before the next rest.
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
