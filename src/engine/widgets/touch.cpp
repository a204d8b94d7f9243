/*
 * Queues presses, moves, wheel turns and key input and works them off in the input phase. Step
 * hands each queued event to Run, which keeps the fingers in `down`, and afterwards tells nodes
 * and lists how far the fingers still down have moved. TouchPoll keeps a second record of the same
 * fingers, with phases, for code that polls. Nodes hear of anything through Tell, which drops a
 * node that is hidden or gone.
 */
#include "engine/touch.h"

#include <algorithm>
#include <optional>
#include <ranges>
#include <string>
#include <utility>
#include <vector>

#include "engine/frame.h"
#include "engine/log.h"
#include "engine/order.h"
#include "engine/showcase.h"
#include "engine/stage.h"
#include "engine/time.h"

namespace engine {

REGISTER(TouchListener, Component)

// What polling code sees.
struct TouchPoll {
  static std::vector<Touch::Finger>& Fingers() {
    // Allocated once and never freed, so it outlives other static objects at exit.
    static std::vector<Touch::Finger>& fingers = *new std::vector<Touch::Finger>;
    return fingers;
  }
  // An ended finger stays readable until the next frame and is removed here. Moves and a release
  // that came while a finger was in Began were only noted in m_now and m_released; they take
  // effect here, so a quick tap still shows Began and Ended in two different frames.
  static void NextFrame() {
    std::erase_if(Fingers(), [](const Touch::Finger& finger) { return finger.phase == TouchPhase::Ended; });
    for (Touch::Finger& finger : Fingers()) {
      finger.phase = TouchPhase::Resting;
      finger.movement = Vec2(0);
      Follow(finger);
      if (finger.m_released) finger.phase = TouchPhase::Ended;
    }
  }
  static void Press(std::int64_t id, Vec2 pixels, const Ref<Node>& pressed) {
    Touch::Finger finger;
    finger.id = id;
    finger.pressed = pressed;
    finger.start = finger.position = finger.m_now = pixels;
    Fingers().push_back(finger);
  }
  static void Move(std::int64_t id, Vec2 pixels, bool releases = false) {
    for (Touch::Finger& finger : Fingers()) {
      // A released finger can still be listed when its id is pressed again; passing over it leaves
      // the new entry to follow the moves.
      if (finger.id != id || finger.m_released) continue;
      finger.m_now = pixels;
      finger.m_released = releases;
      if (finger.phase == TouchPhase::Began) continue;  // the rest is for the next frame
      Follow(finger);
      if (releases) finger.phase = TouchPhase::Ended;
    }
  }

 private:
  static void Follow(Touch::Finger& finger) {
    if (finger.m_now == finger.position) return;
    finger.phase = TouchPhase::Moved;
    // Summed, since several moves can come in one frame: from 10 to 14 and on to 20 gives 10.
    finger.movement += finger.m_now - finger.position;
    finger.position = finger.m_now;
  }
};

namespace {

struct Event {
  enum Kind { Press, Move, Release, Cancel, Wheel, Back, Type, SelectAll, Erase, Submit };
  Kind kind;
  Vec2 pixels{0};
  std::int64_t finger = 0;
  std::string text;
  float steps = 0;
};

struct Finger {
  std::int64_t id = 0;
  Vec2 start{0}, now{0};
  Vec2 told{0};  // how far the pressed node has heard of the movement
  Ref<Node> pressed;
  Ref<ScrollView> list;  // that it drags by its gaps or cells
  bool isDrag = false, hasMoved = false;
};

std::vector<Event> events;
std::vector<Finger> down;  // the longest first
Vec2 lastPosition{0};
Ref<Node> lastUnder;
bool isBack = false;
Ref<Node> lastClicked;
double lastClickTime = 0;

// What is hidden or destroyed, itself or with something above it, is told nothing more.
bool Hears(const Ref<Node>& node) {
  if (!node || !node->active()) return false;
  // The climb ends where a reference has no life(); one that has it but tests false on the way
  // makes the node deaf.
  for (Ref<Node> at = node; at.life(); at = at->parent()) {
    if (!at) return false;
  }
  return true;
}

template <class... Args>
void Tell(Finger& finger, const char* what, void (Component::*operation)(Args...), std::type_identity_t<Args>... args) {
  if (!Hears(finger.pressed)) finger.pressed = nullptr;
  if (!finger.pressed) return;
  const std::vector<Component*>& own = finger.pressed->components();
  // A handler may add, remove or destroy components, so the loop runs over its own references and
  // tests each again before the call.
  const std::vector<Ref<Component>> components(own.begin(), own.end());
  // Touch::position() thus gives the finger whose handler is running, which is what a slider reads
  // in OnPress and OnDrag.
  lastPosition = finger.now;
  for (const Ref<Component>& component : components) {
    if (component) Stage::Guarded(*component, what, [&] { ((*component).*operation)(args...); });
  }
}

// Tells the way since the last telling, so several moves in a frame become one OnDrag. A finger
// that goes away and comes back within the frame tells nothing. OnDragStarted comes with the first
// movement, however small; the drag limit matters only for clicks and for letting a button go with
// its list.
void TellOfMovement(Finger& finger) {
  const Vec2 movement = finger.now - finger.told;
  finger.told = finger.now;
  if (movement == Vec2(0)) return;
  if (!std::exchange(finger.hasMoved, true)) Tell(finger, "OnDragStarted", &Component::OnDragStarted);
  if (finger.pressed) Tell(finger, "OnDrag", &Component::OnDrag, movement * Screen::UnitsPerPixel());
  if (finger.list) finger.list->Drag(movement * Screen::UnitsPerPixel());
}

void Put(Finger& finger, Vec2 pixels) {
  finger.now = pixels;
  // Once over the limit it stays a drag, even if the finger returns to its start, so the release
  // can't become a click.
  finger.isDrag = finger.isDrag || Math::Length(pixels - finger.start) * Screen::UnitsPerPixel() > Touch::DragLimit;
}

// The list there, in its gaps too, unless something lies above it.
Ref<ScrollView> ListAt(Vec2 units, const Ref<Node>& under) {
  if (const Ref<ScrollView> around = under ? under->Above<ScrollView>() : nullptr) return around;
  const Ref<Panel> touched = under ? under->Above<Panel>() : nullptr;
  for (const PanelDraw& drawn : std::views::reverse(DrawOrder())) {
    // The panels are visited from the last drawn to the first. Below the depth of the touched
    // panel a list would be covered by it, so the search ends.
    if (touched && drawn.panel->depth() < touched->depth()) break;
    const Ref<ScrollView> list = drawn.panel->Get<ScrollView>();
    const auto isThere = [units](const ClipArea& area) { return area.Contains(units); };
    if (list && std::ranges::all_of(drawn.clips, isThere)) return list;
  }
  return nullptr;
}

// What lies in a list and follows the finger itself.
bool KeepsDrags(const Ref<Node>& node) {
  if (!node || !node->Above<ScrollView>()) return false;
  const Ref<TouchListener> listener = node->Get<TouchListener>();
  const Ref<Showcase> model = node->Get<Showcase>();
  return node->Get<Slider>() || (model && model->turnable) || (listener && listener->onDrag);
}

// By any finger that is still down.
template <class T>
bool IsHeld(Ref<T> Finger::* what, const Ref<T>& one) {
  return std::ranges::find(down, one, what) != down.end();
}

// Without a place it is called off where it was last, and clicks nothing.
void Release(std::int64_t id, std::optional<Vec2> place = {}) {
  const auto found = std::ranges::find(down, id, &Finger::id);
  if (found == down.end()) return;
  const Vec2 pixels = place.value_or(found->now);
  TouchPoll::Move(id, pixels, true);
  // The finger leaves `down` before any handler runs, so IsHeld sees only the other fingers from
  // here on.
  Finger finger = std::move(*found);
  down.erase(found);
  Put(finger, pixels);
  TellOfMovement(finger);
  const bool goesAlong = finger.isDrag && finger.list && finger.list->isDragged();  // the button with its list
  if (finger.list && !IsHeld(&Finger::list, finger.list)) finger.list->Press(false);
  lastUnder = goesAlong || !place ? nullptr : Touch::Find(pixels);
  if (finger.hasMoved) Tell(finger, "OnDragEnded", &Component::OnDragEnded);
  // While another finger holds the same node, neither the end of the press nor a click is told;
  // that is left to the last finger.
  if (IsHeld(&Finger::pressed, finger.pressed)) return;
  // A click needs the release to be over the very node that was pressed.
  const bool isClick = lastUnder && lastUnder == finger.pressed && !finger.isDrag;
  Tell(finger, "OnPress", &Component::OnPress, false);
  if (!isClick) return;
  Tell(finger, "OnClick", &Component::OnClick);
  // A double click clears the memory, so three quick clicks give one double click and not two.
  const bool isSecond = lastClicked == finger.pressed && Time::real() - lastClickTime < double{Touch::DoubleClickTime};
  lastClicked = isSecond ? nullptr : finger.pressed;
  lastClickTime = Time::real();
  if (isSecond) Tell(finger, "OnDoubleClick", &Component::OnDoubleClick);
}

void Press(std::int64_t id, Vec2 pixels) {
  Release(id);  // should nobody have told its end
  Finger finger{.id = id, .start = pixels, .now = pixels, .told = pixels, .pressed = Touch::Find(pixels), .list = {}};
  const Ref<Node> under = lastUnder = finger.pressed;
  TouchPoll::Press(id, pixels, under);
  // A slider or another node that keeps its drags gets no list, so moving it doesn't scroll the
  // list around it.
  if (!KeepsDrags(under)) finger.list = ListAt(Screen::ToUnits(pixels), under);
  Log::Guard("touch", [&] { Touch::onTouch(under); });
  down.push_back(finger);
  Tell(down.back(), "OnPress", &Component::OnPress, true);
  if (finger.list) finger.list->Press(true);  // until then a cell sees whether it runs
}

void Turn(Vec2 pixels, float steps) {
  constexpr float speed = 350;  // units a second for each step
  const Ref<Node> under = Touch::Find(pixels);
  const Ref<ScrollView> list = ListAt(Screen::ToUnits(pixels), under);
  if (!list) return Touch::onWheel(under, steps);
  if (!list->isOn()) return;
  const Vec4 content = list->ContentBounds();
  // How far the content exceeds the visible part. A list that fits along its axis ignores the
  // wheel.
  const Vec2 room = Vec2(content.z - content.x, content.w - content.y) - list->panel()->clipSize();
  const bool isFlat = list->movement == Movement::Horizontal;
  if ((isFlat ? room.x : room.y) <= 0) return;
  list->StopSpring();
  // Added to the momentum there already is, so quick turns pile up: two steps from rest make 700
  // units a second.
  list->momentum(list->momentum() + (isFlat ? Vec3(steps, 0, 0) : Vec3(0, -steps, 0)) * speed);
}

void Run(const Event& event) {
  // Looked up for each event, so text goes to a field that an earlier event of the same frame has
  // selected.
  const Ref<InputField> field = InputField::Selected();
  switch (event.kind) {
    case Event::Press:
      return Press(event.finger, event.pixels);
    case Event::Release:
      return Release(event.finger, event.pixels);
    case Event::Move: {
      const auto finger = std::ranges::find(down, event.finger, &Finger::id);
      // Only noted; Step tells the node after all events of the frame, or Release does so before
      // it ends the press.
      if (finger != down.end()) Put(*finger, event.pixels);
      TouchPoll::Move(event.finger, event.pixels);
      return;
    }
    case Event::Cancel:
      // Runs over a copy, because Release takes fingers out of `down`. Finger 0 is the mouse; a
      // cancel with another number ends all fingers but that one.
      for (const Finger& finger : std::vector(down)) {
        if ((finger.id == 0) == (event.finger == 0)) Release(finger.id);
      }
      return;
    case Event::Wheel:
      return Turn(event.pixels, event.steps);
    case Event::Back:
      isBack = true;
      return;
    case Event::Type:
      if (field) field->Type(event.text);
      return;
    case Event::SelectAll:
      if (field) field->SelectAll();
      return;
    case Event::Erase:
      if (field) field->Erase();
      return;
    case Event::Submit:
      if (field) field->Submit();
      return;
  }
}

void Step(float) {
  isBack = false;
  TouchPoll::NextFrame();
  // The queue is emptied before the first event runs, so what a handler adds waits for the next
  // frame and doesn't disturb the loop.
  for (const Event& event : std::exchange(events, {})) Log::Guard("touch", [&] { Run(event); });
  for (Finger& finger : down) TellOfMovement(finger);
  for (Finger& finger : down) {
    // This lasts: a node hidden during a press hears nothing more of that finger, even if it is
    // shown again.
    if (!Hears(finger.pressed)) finger.pressed = nullptr;
  }
}

const JoinFrame touches(Phase::Input, &Step);

}  // namespace

const std::vector<Touch::Finger>& Touch::fingers() { return TouchPoll::Fingers(); }
bool Touch::isDown() {
  return std::ranges::any_of(fingers(), [](const Touch::Finger& finger) { return finger.phase != TouchPhase::Ended; });
}
Vec2 Touch::position() { return lastPosition; }
Ref<Node> Touch::under() { return lastUnder; }
Ref<Node> Touch::Find(Vec2 pixels) { return TouchedAt(Screen::ToUnits(pixels)); }
bool Touch::backPressed() { return isBack; }

// This and the calls below only add to the queue; nodes hear of it in the next input step, in the
// order of the calls.
void Touch::Press(Vec2 pixels, std::int64_t finger) { events.push_back({Event::Press, pixels, finger, {}, 0}); }
void Touch::Move(Vec2 pixels, std::int64_t finger) { events.push_back({Event::Move, pixels, finger, {}, 0}); }
void Touch::Release(Vec2 pixels, std::int64_t finger) { events.push_back({Event::Release, pixels, finger, {}, 0}); }
void Touch::CancelMouse() { events.push_back({Event::Cancel, {}, 0, {}, 0}); }
void Touch::CancelFingers() { events.push_back({Event::Cancel, {}, 1, {}, 0}); }
void Touch::Wheel(Vec2 pixels, float steps) { events.push_back({Event::Wheel, pixels, 0, {}, steps}); }
void Touch::PressBack() { events.push_back({Event::Back, {}, 0, {}, 0}); }
void Touch::Type(std::string_view text) { events.push_back({Event::Type, {}, 0, std::string(text), 0}); }
void Touch::SelectTyped() { events.push_back({Event::SelectAll, {}, 0, {}, 0}); }
void Touch::EraseTyped() { events.push_back({Event::Erase, {}, 0, {}, 0}); }
void Touch::SubmitTyped() { events.push_back({Event::Submit, {}, 0, {}, 0}); }

}  // namespace engine
