/*
 * Turns a finger's place along a track into a value from 0 to 1 and shows that value. Both setters
 * go through Put, which clamps and snaps, stores the result and redraws with Show; the loud setter
 * reports only if the stored number has changed. A press or a drag measures the finger against the
 * track and hands its share to the loud setter.
 */
#include <cmath>

#include "engine/order.h"
#include "engine/touch.h"
#include "engine/widgets.h"
#include "engine/widgets/report.h"

namespace engine {

REGISTER(Slider, Component)

namespace {

struct Track {
  Vec2 low{0}, high{0};
};

// The box along which the thumb goes, in the slider's own space.
Track TrackOf(const Slider& slider) {
  if (const Ref<Widget> widget = slider.Get<Widget>()) return {widget->boxMin(), widget->boxMax()};
  if (const Ref<BoxCollider> collider = slider.Get<BoxCollider>()) return {collider->boxMin(), collider->boxMax()};
  return {};
}

}  // namespace

void Slider::value(float value) {
  if (Put(value)) Report(*this, m_value);
}

void Slider::SetSilently(float value) { Put(value); }

bool Slider::Put(float value) {
  float fitting = Math::Clamp01(value);
  // With 5 steps `last` is 4, so 0.6 becomes round(2.4) / 4 = 0.5. A single step would divide by
  // zero and is left out here.
  if (steps > 1) {
    const float last = static_cast<float>(steps - 1);
    fitting = std::round(fitting * last) / last;
  }
  const bool changes = fitting != m_value;
  m_value = fitting;
  Show();
  return changes;
}

void Slider::Show() {
  if (!node() || node()->isTemplate()) return;
  if (const Ref<Sprite> sprite = bar.As<Sprite>()) {
    sprite->fill(m_value);
  } else if (const Ref<Picture> picture = bar.As<Picture>()) {
    picture->fill = m_value;
  } else if (bar) {
    // Taken once, before the first resize; afterwards the bar's own size is already the shortened
    // one.
    if (barLength == 0) barLength = vertical ? bar->height() : bar->width();
    const float length = barLength * m_value;
    bar->size(vertical ? Vec2(bar->width(), length) : Vec2(length, bar->height()));
  }
  if (!thumb) return;
  const Track track = TrackOf(*this);
  Vec2 place = (track.low + track.high) * 0.5F;
  const int along = vertical ? 1 : 0;
  place[along] = Math::Lerp(track.low[along], track.high[along], m_value);
  // The thumb keeps its own depth and moves only in the slider's plane.
  const float depth = node()->ToLocal(thumb->position()).z;
  thumb->position(node()->ToWorld(Vec3(place, depth)));
}

void Slider::FollowFinger() {
  if (!thumb || !node()) return;
  const std::optional<Vec2> point = PointOn(*node(), Screen::ToUnits(Touch::position()));
  const Track track = TrackOf(*this);
  const int along = vertical ? 1 : 0;
  const float length = track.high[along] - track.low[along];
  if (point && length > 0) value(((*point)[along] - track.low[along]) / length);
}

void Slider::OnPress(bool pressed) {
  if (pressed) FollowFinger();
}

void Slider::OnDrag(Vec2) { FollowFinger(); }

}  // namespace engine
