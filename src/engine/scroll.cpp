/*
 * Scrolls content by moving a node and shifting its panel's clip window the opposite way, so that
 * the window seems to stand still. Press, SpringTo and a momentum put a view on one shared list;
 * ScrollStep then calls Advance on those with an active node and drops the ones at rest. Drag
 * moves the content at once and leaves a speed behind, on which it runs on after the release until
 * it fades or a spring pulls it back.
 */
#include <algorithm>
#include <cmath>

#include "engine/frame.h"
#include "engine/log.h"
#include "engine/motion/bounds.h"
#include "engine/time.h"
#include "engine/widgets.h"

namespace engine {

REGISTER(ScrollView, Component)
REGISTER(QueueFollower, Component)

// Moves the views that are held, run on or spring. A disabled one still springs.
struct ScrollStep {
  // Not freed on purpose of order: the list stays usable while other static objects are destroyed.
  static std::vector<Ref<ScrollView>>& Moving() {
    static std::vector<Ref<ScrollView>>& moving = *new std::vector<Ref<ScrollView>>;
    return moving;
  }
  static void Step(float) {
    // A copy, because callbacks within Advance can wake further views, and a growing vector would
    // break the loop.
    const std::vector<Ref<ScrollView>> moving = Moving();
    for (const Ref<ScrollView>& view : moving) {
      if (view && view->node()->active()) Log::Guard("scroll view", [&] { view->Advance(Time::unscaledDelta()); });
    }
    // Views whose node is inactive are not advanced but stay listed while something is left to do,
    // and go on later.
    std::erase_if(Moving(), [](const Ref<ScrollView>& view) {
      return !view || !(view->m_pressed || view->m_springing || view->m_momentum != Vec3(0));
    });
  }
};
static const JoinFrame joined(Phase::Animation, &ScrollStep::Step);

namespace {

// What brings content back where it fills the view, or lies inside it when it is smaller.
float WayInto(float low, float high, float viewLow, float viewHigh) {
  // For a view from 0 to 200: larger content from 20 to 320 leaves a gap and gives -20, from -50
  // to 250 it gives 0. Smaller content from -30 to 20 sticks out and gives 30.
  const bool isLarger = high - low > viewHigh - viewLow;
  const float toLow = viewLow - low, toHigh = viewHigh - high;
  if (isLarger) return toLow < 0 ? toLow : toHigh > 0 ? toHigh : 0;
  return toLow > 0 ? toLow : toHigh < 0 ? toHigh : 0;
}

struct Views {
  Vec2 low, high;
  explicit Views(const Panel& panel)
      : low(panel.visibleCenter() - panel.clipSize() * 0.5F), high(panel.visibleCenter() + panel.clipSize() * 0.5F) {}
};

}  // namespace

Ref<Panel> ScrollView::panel() const { return Get<Panel>(); }

void ScrollView::Wake() {
  std::vector<Ref<ScrollView>>& moving = ScrollStep::Moving();
  if (std::ranges::find(moving, Ref<ScrollView>(this)) == moving.end()) moving.push_back(this);
}

void ScrollView::momentum(Vec3 momentum) {
  m_momentum = momentum;
  if (momentum != Vec3(0)) Wake();
}

// --- Moving

// Place and clip offset keep their sum to the last bit, however often it moves.
void ScrollView::MoveTo(Vec3 place) {
  const Ref<Panel> panel = this->panel();
  const Vec3 before = node()->localPosition();
  const bool isAsLeft = m_place == Vec2(before.x, before.y) && m_offset == panel->clipOffset();
  // A new sum is taken only when something else has moved the node or the window since. Otherwise
  // the offset comes from the stored sum, so rounding does not add up: with a sum of 100, place 30
  // gives offset 70.
  if (!isAsLeft) m_sum = Vec2(before.x, before.y) + panel->clipOffset();
  m_place = {place.x, place.y};
  m_offset = m_sum - m_place;
  node()->localPosition(place);
  panel->clipOffset(m_offset);
}

void ScrollView::MoveBy(Vec2 units) { MoveTo(node()->localPosition() + Vec3(units.x, units.y, 0)); }

Vec2 ScrollView::Along(Vec2 move) const {
  return {movement == Movement::Vertical ? 0 : move.x, movement == Movement::Horizontal ? 0 : move.y};
}

Vec4 ScrollView::ContentBounds() const {
  const Bounds bounds = Bounds::Below(*node());
  return {bounds.low.x, bounds.low.y, bounds.high.x, bounds.high.y};
}

bool ScrollView::Fits() const {
  const Vec4 content = ContentBounds();
  const Vec2 size = panel()->clipSize(), over = Along({content.z - content.x - size.x, content.w - content.y - size.y});
  constexpr float hair = 0.01F;
  return size == Vec2(0) || (over.x <= hair && over.y <= hair);
}

Vec2 ScrollView::WayBack() const {
  const Ref<Panel> panel = this->panel();
  const Bounds content = Bounds::Below(*node());
  if (panel->clipSize() == Vec2(0) || content.isEmpty) return Vec2(0);
  const Views view(*panel);
  return Along({WayInto(content.low.x, content.high.x, view.low.x, view.high.x),
                WayInto(content.low.y, content.high.y, view.low.y, view.high.y)});
}

void ScrollView::Reset() {
  StopSpring();
  m_momentum = Vec3(0);
  const Bounds content = Bounds::Below(*node());
  const Views view(*panel());
  // With nothing to align, moving by the clip offset brings that offset to 0.
  if (content.isEmpty || panel()->clipSize() == Vec2(0)) return MoveBy(panel()->clipOffset());
  MoveBy(Along({view.low.x - content.low.x, view.high.y - content.high.y}));
}

void ScrollView::SpringTo(Vec3 localPosition, float strength, Callback<void()> finished) {
  m_springEnd = localPosition;
  m_springStrength = strength;
  m_springFinished = std::move(finished);
  m_springing = true;
  m_momentum = Vec3(0);
  Wake();
}

void ScrollView::StopSpring() {
  m_springing = false;
  // The callback is dropped without being called, so a spring that is interrupted does not report
  // an end.
  m_springFinished = nullptr;
}

void ScrollView::Advance(float seconds) {
  if (m_pressed) {  // a finger that stands still gives no speed
    if (m_dragFrame != Time::frame()) m_momentum *= 0.5F;
    return;
  }
  if (m_springing) {
    const Vec3 place = node()->localPosition();
    // The exponent makes the way independent of the frame rate: strength 10 covers about 63% in
    // 0.1 seconds, in one step or in ten.
    const Vec3 next = Math::Lerp(place, m_springEnd, 1 - std::exp(-m_springStrength * seconds));
    constexpr float near = 0.25F;
    if (Math::Distance(next, m_springEnd) > near) return MoveTo(next);
    // Cleared before the move, so that a spring started in answer to it shows in the flag, and its
    // callback is not run too early.
    m_springing = false;
    MoveTo(m_springEnd);
    if (!m_springing) RunOnce(m_springFinished);
    return;
  }
  if (m_momentum == Vec3(0)) return;
  const float lasts = momentumAmount * 0.01F;
  constexpr float slowest = 5;
  MoveBy({m_momentum.x * seconds, m_momentum.y * seconds});
  m_momentum *= lasts > 0 ? std::exp(-seconds / lasts) : 0;
  if (Math::Length(m_momentum) < slowest) m_momentum = Vec3(0);
  onMomentum();
  // onMomentum may have started a spring of its own, which is then left alone.
  const Vec2 back = restrictToContent && !m_springing ? WayBack() : Vec2(0);
  if (back != Vec2(0)) SpringTo(node()->localPosition() + Vec3(back.x, back.y, 0), 10);
}

// --- Touch

void ScrollView::Press(bool pressed) {
  // Only a press is refused; a release still gets through after the view was turned off.
  if (pressed && !isOn()) return;
  m_pressed = pressed;
  if (pressed) {
    StopSpring();
    m_momentum = Vec3(0);
    return Wake();
  }
  if (!std::exchange(m_dragged, false)) return;
  const Vec2 back = restrictToContent ? WayBack() : Vec2(0);
  if (back != Vec2(0)) SpringTo(node()->localPosition() + Vec3(back.x, back.y, 0), 10);
  onDragEnded();
}

void ScrollView::Drag(Vec2 delta) {
  if (!isOn() || (stillWhenItFits && Fits())) return;
  StopSpring();
  m_dragged = true;
  m_dragFrame = Time::frame();
  const Ref<Node> parent = node()->parent();
  // The drag comes in world units and is turned into the parent's, in which the node's place is
  // counted.
  const Vec3 turned =
      parent ? parent->ToLocal(parent->position() + Vec3(delta.x, delta.y, 0)) : Vec3(delta.x, delta.y, 0);
  Vec2 move = Along({turned.x, turned.y});
  if (restrictToContent) {  // the further out, the harder
    const Vec2 back = WayBack();
    // Opposite signs mean moving further out: with -20 as the way back, a move of 10 becomes 5.
    if (move.x * back.x < 0) move.x /= 2;
    if (move.y * back.y < 0) move.y /= 2;
  }
  const float seconds = Time::unscaledDelta() > 0 ? Time::unscaledDelta() : Time::StandardFrame;
  m_momentum = Math::Lerp(m_momentum, Vec3(move.x, move.y, 0) / seconds, 0.6F);
  MoveBy(move);
}

void ScrollView::OnHidden() {
  m_pressed = m_dragged = false;
  m_momentum = Vec3(0);
}

// --- The bar

float ScrollView::value() const {
  const Vec4 content = ContentBounds();
  const Views view(*panel());
  const bool isFlat = movement == Movement::Horizontal;
  const float room =
      isFlat ? content.z - content.x - panel()->clipSize().x : content.w - content.y - panel()->clipSize().y;
  if (!(room > 0)) return 0;
  return Math::Clamp01((isFlat ? view.low.x - content.x : content.w - view.high.y) / room);
}

void ScrollView::value(float value) {
  if (Fits()) return Reset();
  StopSpring();
  m_momentum = Vec3(0);
  const Vec4 content = ContentBounds();
  const Views view(*panel());
  const Vec2 size = panel()->clipSize();
  value = Math::Clamp01(value);
  if (movement == Movement::Horizontal) {
    MoveBy({view.low.x - value * (content.z - content.x - size.x) - content.x, 0});
  } else {
    // The reverse of value(): content 500 high in a view of 200 has 300 to spare, so 0.5 puts its
    // top 150 above the view's.
    MoveBy({0, view.high.y + value * (content.w - content.y - size.y) - content.w});
  }
}

// Whoever moves the bar, a finger or code, moves the content; else the bar follows.
void ScrollView::LateTick() {
  if (!bar) return;
  // A difference from the value last left there means that someone moved the bar. A negative
  // m_barValue stands for none left yet, so the bar's value is not taken.
  if (bar->value() != m_barValue && m_barValue >= 0) value(bar->value());
  bar->SetSilently(value());
  m_barValue = bar->value();
}

}  // namespace engine
