/*
 * Runs a value from `from` to `to` and back, one step a frame. m_factor is the progress before
 * easing and m_direction the way it goes: 1, -1, or 0 at rest. Begin sets both, Tick moves the
 * factor on and gives its eased form to Apply, which the PART macro writes for each kind together
 * with EndsChanged. EndsChanged remembers the ends as it compares them, so a change is reported
 * once and the caller has to act on it.
 */
#include "engine/log.h"
#include "engine/motion/first_pose.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace engine {

REGISTER(TweenPart, Component)

void TweenPart::OnCreated() {
  // Takes note of the first ends, so that a later Begin does not count them as new. If Begin or
  // Reset came first they are noted already, and a change since then must still count.
  if (!m_created) EndsChanged();
  m_created = true;
}

void TweenPart::OnShown() {
  if (!playsOnShow || m_direction != 0) return;
  if (EndsChanged())
    m_factor = m_waited = 0;
  else if (m_rests)
    return;
  Begin(1);
}

void TweenPart::Begin(int direction) {
  // EndsChanged stands before the `&&` so that it runs, and notes the ends, even on a part not yet
  // created.
  const bool hasNewEnds = EndsChanged() && m_created;
  m_created = true;
  if (hasNewEnds) {
    m_factor = direction > 0 ? 0.0F : 1.0F;
    m_waited = 0;
  }
  // Already at the goal: the part stays at rest, so Tick returns at once and onEnd is not called.
  const bool isThere = !loops && !yoyo && m_factor == (direction > 0 ? 1.0F : 0.0F);
  m_direction = isThere ? 0 : direction;
  FirstPose::Ask([self = Ref<TweenPart>(this), begun = m_factor] {
    // Writes the starting pose only if the part still exists, still runs and no Tick has moved the
    // factor since.
    if (self && self->m_direction != 0 && self->m_factor == begun) self->Apply(Eased(self->ease, begun));
  });
}

void TweenPart::Play() { Begin(1); }
void TweenPart::PlayBack() { Begin(-1); }

void TweenPart::Reset() {
  EndsChanged();
  m_created = true;
  m_factor = m_waited = 0;
  m_direction = 0;
  Apply(0);
}

void TweenPart::Restart() {
  Reset();
  m_direction = 1;
}

void TweenPart::Stop() {
  m_direction = 0;
  m_rests = true;
}

void TweenPart::Tick() {
  constexpr float hair = 1e-5F;  // sums of frame times fall a little short
  if (m_direction == 0) return;
  float seconds = Time::delta();
  if (m_waited < delay) {
    m_waited += seconds;
    if (m_waited < delay - hair) return;
    // What is left over goes into the motion: with a delay of 0.5, 0.48 waited and a frame of
    // 0.05, it moves on by 0.03.
    seconds = m_waited > delay ? m_waited - delay : 0;
    m_waited = delay;
  }
  const int direction = m_direction;
  m_factor += static_cast<float>(direction) * (duration > 0 ? seconds / duration : 1);
  const bool isOver = direction > 0 ? m_factor >= 1 - hair : m_factor <= hair;
  if (isOver && yoyo) {
    // Mirrors the overshoot: 1.1 going up becomes 0.9 going down. Since yoyo is asked before
    // loops, it turns round without ending even when loops is off.
    m_factor = Math::Clamp01(direction > 0 ? 2 - m_factor : -m_factor);
    m_direction = -direction;
  } else if (isOver && loops) {
    m_factor = Math::Clamp01(m_factor - static_cast<float>(direction));
  } else if (isOver) {
    m_factor = direction > 0 ? 1 : 0;
    m_direction = 0;
    m_rests = true;
  }
  Apply(Eased(ease, m_factor));
  if (m_direction != 0) return;
  // Copies, because onEnd may change or destroy this part; no member is touched after it.
  const Link link = finish;
  const Callback<void()> end = onEnd;
  Log::Guard("end of a tween", [&end] { end(); });
  link();
}

// --- Kinds

namespace {

template <class T>
T Between(T a, T b, float t) {
  // Float rounding can miss b: from 1e8 to 1 the sum would end at 0.
  return t == 1 ? b : a + (b - a) * t;
}
Color Between(Color a, Color b, float t) {
  return {Between(a.r, b.r, t), Between(a.g, b.g, t), Between(a.b, b.b, t), Between(a.a, b.a, t)};
}

template <class T>
bool Take(T& known, const T& now) {
  const bool isNew = known != now;
  known = now;
  return isNew;
}

}  // namespace

// In EndsChanged both calls of Take must run, so neither may stand where `||` could skip it.
// TweenAlpha prefers a Widget and falls back on the Panel.
#define PART(Name, Value, read, write)           \
  REGISTER(Name, TweenPart)                      \
  Value Name::value() const { return read; }     \
  void Name::Apply(float factor) {               \
    const Value now = Between(from, to, factor); \
    write;                                       \
  }                                              \
  bool Name::EndsChanged() {                     \
    const bool isFromNew = Take(m_from, from);   \
    return Take(m_to, to) || isFromNew;          \
  }

PART(TweenPosition, Vec3, node()->localPosition(), node()->localPosition(now))
PART(TweenScale, Vec3, node()->localScale(), node()->localScale(now))
PART(TweenRotation, Vec3, node()->localEuler(), node()->localEuler(now))
PART(TweenAlpha, float, Get<Widget>() ? Get<Widget>()->alpha() : Get<Panel>()->alpha(),
     if (const Ref<Widget> widget = Get<Widget>()) widget->alpha(now);
     else Get<Panel>()->alpha(now))
PART(TweenColor, Color, Get<Widget>()->color(), Get<Widget>()->color(now))
PART(TweenFill, float, Get<Sprite>()->fill(), Get<Sprite>()->fill(now))
PART(TweenSize, Vec2, Get<Widget>()->size(), Get<Widget>()->size(now))
#undef PART

}  // namespace engine
