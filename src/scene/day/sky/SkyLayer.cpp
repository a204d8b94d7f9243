/*
 * Gives the sky's layers two ways to change their picture: Prepare and Run blend between two slots
 * of the material, while ChangeTo fades the layer out, calls Appear and fades it in. All of them
 * need the material that OnCreated fetches, so the SpriteMeshInstance must have its own by then.
 */
#include "scene/day/sky/SkyLayer.h"

#include "engine/time.h"
#include "events/framework/activities.h"

namespace game {

REGISTER(SkyLayer, Component)

float RunOn(float offset, float way) {
  offset -= way / 150;
  // Back to 1 after one whole width, which doesn't show on a picture that repeats. With a `way` of
  // 0.02 that takes 7500 calls.
  return offset <= 0 || offset >= 2 ? 1 : offset;
}

void SkyLayer::OnCreated() {
  m_SpriteMeshInstance = Get<SpriteMeshInstance>();
  if (m_SpriteMeshInstance) m_Material = m_SpriteMeshInstance->sharedMaterial();
}

bool SkyLayer::IsNeeded(DayState state) const {
  return state == DayState::bangwan ? isNeedBangwan : state == DayState::wanshang ? isNeedWanshang : isNeedBaitian;
}

void SkyLayer::SortIntoStyle() {
  constexpr int between = 3800, apart = 1000;
  const bool isClose = ZqUtil::IsShowFightingStyle();
  // 3000 becomes 4000 and back; the bound keeps a second call from adding again. This works for
  // queues from 2801 to 3799.
  if (isClose && m_Material->queue < between) m_Material->queue += apart;
  if (!isClose && m_Material->queue > between) m_Material->queue -= apart;
}

void SkyLayer::Prepare(const Ptr<Texture>& picture) {
  if (m_Material->number("_Blend") < 0.2F) {
    m_Material->texture(picture, "_Texture2");
  } else {
    m_SpriteMeshInstance->spriteMesh(picture);
  }
}

Routine SkyLayer::Run(std::string share, float step) {
  // The step must not be 0, or this wouldn't end. From 1 with a step of -2 it reaches -1 and then
  // rests at 0.
  while (m_Material->number(share) >= 0 && m_Material->number(share) <= 1) {
    m_Material->number(share, m_Material->number(share) + step);
    co_await NextStep();
  }
  m_Material->number(share, m_Material->number(share) > 0 ? 1 : 0);
}

void SkyLayer::ChangeTo(DayState state, float until) {
  Stop("Change");
  start(Change(state, until), "Change");
}

Routine SkyLayer::Change(DayState state, float until) {
  for (bool isSeen = true; isSeen;) {
    const float alpha = m_Material->color().a;
    m_Material->color({1, 1, 1, alpha - Time::delta()});
    // Judged by the alpha before this frame's loss, so it ends below `until`, perhaps under 0.
    isSeen = alpha > until;
    if (isSeen) co_await NextFrame();
  }
  if (!IsNeeded(state)) {
    node()->active(false);
    co_return;
  }
  // The alpha is at its lowest here, so the swap isn't seen. Coming back takes about two seconds,
  // twice as long as going.
  Appear(state);
  while (m_Material->color().a <= 0.99F) {
    m_Material->color({1, 1, 1, m_Material->color().a + Time::delta() * 0.5F});
    co_await NextFrame();
  }
}

void SkyLayer::Appear(DayState state) {
  m_SpriteMeshInstance->spriteMesh(m_SpriteMeshInstance->Painted(IndexOf(state)));
}

}  // namespace game
