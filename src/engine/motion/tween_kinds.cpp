// What tweens can change.
#include <algorithm>
#include <cmath>

#include "engine/motion/scatter.h"
#include "engine/motion/tween_state.h"
#include "engine/widgets.h"

namespace engine {

namespace {

// Unclamped, because Loop::Add mixes by whole rounds: from 0 to 10, round 2 begins at 20.
float Mix(float a, float b, float t) { return Math::LerpUnclamped(a, b, t); }
Vec3 Mix(Vec3 a, Vec3 b, float t) { return Math::LerpUnclamped(a, b, t); }
Color Mix(Color a, Color b, float t) {
  return {Mix(a.r, b.r, t), Mix(a.g, b.g, t), Mix(a.b, b.b, t), Mix(a.a, b.a, t)};
}

// Moves a value from start to end through a getter and a setter. A start given through From wins
// over the one Begin would read.
template <class T>
struct ValueMotion : Motion {
  ValueMotion(std::function<T()> get, std::function<void(T)> set, T end)
      : get(std::move(get)), set(std::move(set)), end(end) {}

  void From(float value) override {
    // A color cannot be made from one number, so the call leaves it unchanged.
    if constexpr (!std::is_same_v<T, Color>) Give(T(value));
  }
  void From(Vec3 value) override {
    if constexpr (std::is_same_v<T, Vec3>) Give(value);
  }
  void Give(T value) {
    start = value;
    isGiven = true;
  }
  void Begin() override {
    // Read when the tween begins, not when it is made, so a delayed tween or a later step starts
    // from where the target is by then.
    if (!isGiven) start = get();
  }
  void Apply(float t, int rounds) override {
    // For Loop::Add each round begins where the last one ended: 0 to 10 in round 1 goes from 10 to
    // 20. At t 0 and 1 the ends are set as they are, without rounding from the mix.
    const T from = rounds == 0 ? start : Mix(start, end, static_cast<float>(rounds));
    const T to = rounds == 0 ? end : Mix(start, end, static_cast<float>(rounds + 1));
    set(t == 0 ? from : t == 1 ? to : Mix(from, to, t));
  }

  std::function<T()> get;
  std::function<void(T)> set;
  T start{}, end;
  bool isGiven = false;
};

// Turns about each axis the shorter way; half a turn goes the way of its sign.
struct TurnMotion : ValueMotion<Vec3> {
  using ValueMotion::ValueMotion;
  // Replaces the end by the same angle nearest to the start: from 350 to 10 the difference is 20,
  // so it turns up to 370 and not back through 340 degrees.
  void Begin() override {
    ValueMotion::Begin();
    wanted = end;
    for (int i = 0; i < 3; ++i) end[i] = start[i] + Math::DeltaAngle(start[i], wanted[i]);
  }
  void Apply(float t, int rounds) override {
    // The first round finishes on the numbers that were asked for, 10 and not 370. Later rounds of
    // Loop::Add go on from the shifted end.
    if (t == 1 && rounds == 0) return set(wanted);
    ValueMotion::Apply(t, rounds);
  }
  Vec3 wanted{0};
};

using Get = std::function<Vec3()>;
using Set = std::function<void(Vec3)>;

// Moves about the start value and ends there.
struct SwingMotion : Motion {
  SwingMotion(Get get, Set set) : get(std::move(get)), set(std::move(set)) {}
  void Begin() override { start = get(); }
  // At gives an offset from the start value. Both ends write the start itself, so nothing is left
  // over after the swing.
  void Apply(float t, int) override { set(t <= 0 || t >= 1 ? start : start + At(t)); }
  // Called only for t between 0 and 1, both excluded.
  virtual Vec3 At(float t) const = 0;

  Get get;
  Set set;
  Vec3 start{0};
};

// From one side to the other, each time in a somewhat different direction and less far.
struct ShakeMotion : SwingMotion {
  // Fixes the turning points in advance. The first and last stay zero and those between shrink: a
  // count of 4 gives five points with strengths 0, 0.8, 0.6, 0.4 and 0. A count below 2 is raised,
  // so at least one point lies off centre.
  ShakeMotion(Get get, Set set, Vec3 strength, int count, float randomness)
      : SwingMotion(std::move(get), std::move(set)), ends(static_cast<std::size_t>(std::max(count, 2)) + 1, Vec3(0)) {
    float angle = Scatter::Range(0, 360);
    for (std::size_t i = 1; i + 1 < ends.size(); ++i) {
      const float left = 1 - static_cast<float>(i) / static_cast<float>(ends.size());
      const float radians = angle * Math::ToRadians;
      ends[i] = strength * left * Vec3(std::cos(radians), std::sin(radians), Scatter::Range(-1, 1));
      // Half a turn leads to the opposite side, and randomness, in degrees, bends it to either
      // side.
      angle += 180 + Scatter::Range(-randomness, randomness);
    }
  }
  Vec3 At(float t) const override {
    const float at = t * static_cast<float>(ends.size() - 1);
    // The limit keeps i + 1 inside the list. With five points, t 0.3 lies at 1.2, a fifth of the
    // way from point 1 to point 2.
    const std::size_t i = std::min(static_cast<std::size_t>(at), ends.size() - 2);
    return Math::Lerp(ends[i], ends[i + 1], at - static_cast<float>(i));
  }
  std::vector<Vec3> ends;
};

// Swings out and back, less and less; elasticity says how far it goes to the other side.
struct PunchMotion : SwingMotion {
  PunchMotion(Get get, Set set, Vec3 by, int count, float elasticity)
      : SwingMotion(std::move(get), std::move(set)), by(by), count(std::max(count, 1)), elasticity(elasticity) {}
  Vec3 At(float t) const override {
    // The count is in half waves, and 1 - t makes them fade. With count 2 and elasticity 0.5, t
    // 0.75 gives -1 times 0.25, and the other side halves it to -0.125 of the full offset.
    const float swing = std::sin(t * Math::Pi * static_cast<float>(count)) * (1 - t);
    return by * (swing < 0 ? swing * elasticity : swing);
  }
  Vec3 by;
  int count;
  float elasticity;
};

// At even speed through points, in straight lines or in a smooth curve.
struct PathMotion : Motion {
  PathMotion(Ref<Node> node, std::vector<Vec3> points, bool isCurved, float lookAhead)
      : node(std::move(node)), points(std::move(points)), isCurved(isCurved), lookAhead(lookAhead) {}

  void Begin() override {
    // The path starts where the node is when the tween begins, so the caller gives only the points
    // to go to. Without any, the node stays where it is.
    points.insert(points.begin(), node->localPosition());
    for (std::size_t i = 0; i + 1 < points.size(); ++i) {
      for (int part = 1; part <= kParts; ++part) {
        const float to = static_cast<float>(part) / kParts;
        // Running sums, not single lengths: Along searches them, which needs them in rising order,
        // and the last one is the whole length.
        lengths.push_back(Length() + Math::Distance(At(i, to - 1.0F / kParts), At(i, to)));
      }
    }
  }
  void Apply(float t, int) override {
    const Vec3 place = PlaceAt(t);
    node->localPosition(place);
    // Near the end the point ahead is held at the last one, so the way shrinks to zero there, and
    // the node then keeps its last rotation because zero has no direction.
    const Vec3 way = lookAhead > 0 ? PlaceAt(t + lookAhead) - place : Vec3(0);
    if (way != Vec3(0)) node->localRotation(Math::LookRotation(way));
  }
  // The ends are returned exactly, and an easing that overshoots stays on the first or last point.
  Vec3 PlaceAt(float t) const { return t >= 1 ? points.back() : t <= 0 ? points.front() : Along(t); }

  float Length() const { return lengths.empty() ? 0 : lengths.back(); }
  // Turns a share of the whole length into a place, which keeps the speed even over stretches of
  // unequal length. For points at 0, 1 and 4 on a line, t 0.5 wants length 2, which comes out a
  // third of the way through the second stretch.
  Vec3 Along(float t) const {
    if (lengths.empty()) return points.front();
    const float wanted = t * Length();
    const auto found = std::ranges::upper_bound(lengths, wanted);
    // Rounding can put the wanted length at or past the last sum, where the search finds nothing.
    const std::size_t i = std::min(static_cast<std::size_t>(found - lengths.begin()), lengths.size() - 1);
    const float before = i == 0 ? 0 : lengths[i - 1], length = lengths[i] - before;
    // Two equal points make pieces of no length, which must not be divided by.
    const float part = length > 0 ? (wanted - before) / length : 0;
    return At(i / kParts, (static_cast<float>(i % kParts) + part) / kParts);
  }
  // Between a point and the next one.
  Vec3 At(std::size_t i, float t) const {
    const Vec3 a = points[i], b = points[i + 1];
    if (!isCurved) return Math::Lerp(a, b, t);
    // The curve leaves a point along half the way between its neighbours, and the stretch before
    // arrives there with the same value, so there is no kink. For 0, 1 and 4 that is 2 at the
    // middle point. The outermost points have one neighbour and use themselves for the other.
    const Vec3 leave = (b - (i == 0 ? a : points[i - 1])) * 0.5F;
    const Vec3 arrive = ((i + 2 < points.size() ? points[i + 2] : b) - a) * 0.5F;
    const float t2 = t * t, t3 = t2 * t;
    // The weights give exactly a at t 0 and b at t 1, so the curve goes through the given points.
    return a * (2 * t3 - 3 * t2 + 1) + leave * (t3 - 2 * t2 + t) + b * (3 * t2 - 2 * t3) + arrive * (t3 - t2);
  }

  // More parts keep the speed on a curve more even, at the cost of more measuring in Begin.
  static constexpr int kParts = 12;  // of each stretch, to measure it
  Ref<Node> node;
  std::vector<Vec3> points;
  std::vector<float> lengths;
  bool isCurved;
  float lookAhead;
};

// T follows from the end value unless it is named, so the getter and setter may be any callables
// that fit it.
template <class T, class G, class S>
Tween Change(Ref<Tracked> target, G get, S set, T end, float seconds) {
  return Tween::State::New(std::move(target), std::make_unique<ValueMotion<T>>(std::move(get), std::move(set), end),
                           seconds);
}

Get PlaceOf(const Ref<Node>& node) {
  // The lambda holds its own Ref, since the caller's may be gone by the time the tween runs.
  return [node] { return node->localPosition(); };
}
Set PlaceTo(const Ref<Node>& node) {
  return [node](Vec3 place) { node->localPosition(place); };
}
Get ScaleOf(const Ref<Node>& node) {
  return [node] { return node->localScale(); };
}
Set ScaleTo(const Ref<Node>& node) {
  return [node](Vec3 scale) { node->localScale(scale); };
}

// One axis alone, so that tweens of several axes go together.
Tween MoveAxis(const Ref<Node>& node, int axis, float end, float seconds) {
  return Change<float>(
      node, [node, axis] { return node->localPosition()[axis]; },
      [node, axis](float value) {
        // Read anew at each write, so that what other tweens did to the other two axes is kept.
        Vec3 place = node->localPosition();
        place[axis] = value;
        node->localPosition(place);
      },
      end, seconds);
}

// Turns a rate into a count, rounded up: 0.25 seconds at 10 a second gives 3. A result of zero is
// raised by the motions themselves.
int Swings(float seconds, int aSecond) { return static_cast<int>(std::ceil(seconds * static_cast<float>(aSecond))); }

Tween Swing(const Ref<Node>& node, std::unique_ptr<Motion> motion, float seconds) {
  // The motions fade on their own, and another easing would squeeze their swings together
  // unevenly.
  return Tween::State::New(node, std::move(motion), seconds).Ease(Ease::Linear);
}

}  // namespace

// The value goes through get and set alone. The target says how long the tween may live: once it
// is gone, the tween is killed before it writes again.
Tween Tween::To(Ref<Tracked> target, std::function<float()> get, std::function<void(float)> set, float end,
                float seconds) {
  return Change(std::move(target), std::move(get), std::move(set), end, seconds);
}
Tween Tween::To(Ref<Tracked> target, std::function<Vec3()> get, std::function<void(Vec3)> set, Vec3 end,
                float seconds) {
  return Change(std::move(target), std::move(get), std::move(set), end, seconds);
}
Tween Tween::To(Ref<Tracked> target, std::function<Color()> get, std::function<void(Color)> set, Color end,
                float seconds) {
  return Change(std::move(target), std::move(get), std::move(set), end, seconds);
}

Tween Tween::Move(Ref<Node> node, Vec3 end, float seconds) {
  return Change(node, PlaceOf(node), PlaceTo(node), end, seconds);
}
Tween Tween::MoveX(Ref<Node> node, float end, float seconds) { return MoveAxis(node, 0, end, seconds); }
Tween Tween::MoveY(Ref<Node> node, float end, float seconds) { return MoveAxis(node, 1, end, seconds); }
Tween Tween::MoveZ(Ref<Node> node, float end, float seconds) { return MoveAxis(node, 2, end, seconds); }
Tween Tween::MoveWorld(Ref<Node> node, Vec3 end, float seconds) {
  return Change(node, [node] { return node->position(); }, [node](Vec3 place) { node->position(place); }, end, seconds);
}

// Takes the shorter way about each axis, so an end of 720 from 0 does not turn at all;
// RotateNumbers is for that.
Tween Tween::Rotate(Ref<Node> node, Vec3 end, float seconds) {
  const Get get = [node] { return node->localEuler(); };
  const Set set = [node](Vec3 degrees) { node->localEuler(degrees); };
  return State::New(node, std::make_unique<TurnMotion>(get, set, end), seconds);
}
// Mixes the plain numbers, so from 0 to 720 makes two full turns, and from 350 to 10 goes back
// through 180.
Tween Tween::RotateNumbers(Ref<Node> node, Vec3 end, float seconds) {
  return Change(
      node, [node] { return node->localEuler(); }, [node](Vec3 degrees) { node->localEuler(degrees); }, end, seconds);
}

Tween Tween::Scale(Ref<Node> node, Vec3 end, float seconds) {
  return Change(node, ScaleOf(node), ScaleTo(node), end, seconds);
}
Tween Tween::ScaleY(Ref<Node> node, float end, float seconds) {
  return Change<float>(
      node, [node] { return node->localScale().y; },
      [node](float value) {
        // The whole scale is read again, so x and z keep what others set meanwhile.
        Vec3 scale = node->localScale();
        scale.y = value;
        node->localScale(scale);
      },
      end, seconds);
}

Tween Tween::Alpha(Ref<Panel> panel, float end, float seconds) {
  return Change(panel, [panel] { return panel->alpha(); }, [panel](float alpha) { panel->alpha(alpha); }, end, seconds);
}
Tween Tween::Alpha(Ref<Widget> widget, float end, float seconds) {
  return Change(
      widget, [widget] { return widget->alpha(); }, [widget](float alpha) { widget->alpha(alpha); }, end, seconds);
}
Tween Tween::Colored(Ref<Widget> widget, Color end, float seconds) {
  return Change(
      widget, [widget] { return widget->color(); }, [widget](Color color) { widget->color(color); }, end, seconds);
}
Tween Tween::Fill(Ref<Sprite> sprite, float end, float seconds) {
  return Change(
      sprite, [sprite] { return sprite->fill(); }, [sprite](float fill) { sprite->fill(fill); }, end, seconds);
}

// Vibrations count per second, not per shake: 0.5 seconds at 10 make 5.
Tween Tween::Shake(Ref<Node> node, Vec3 strength, float seconds, int vibrations, float randomness) {
  return Swing(
      node,
      std::make_unique<ShakeMotion>(PlaceOf(node), PlaceTo(node), strength, Swings(seconds, vibrations), randomness),
      seconds);
}
// One strength serves the three axes, yet they do not scale alike, since the motion gives each its
// own share.
Tween Tween::ShakeScale(Ref<Node> node, float strength, float seconds, int vibrations, float randomness) {
  return Swing(node,
               std::make_unique<ShakeMotion>(ScaleOf(node), ScaleTo(node), Vec3(strength), Swings(seconds, vibrations),
                                             randomness),
               seconds);
}
// The offset is where the swing reaches towards, not where it ends; the node comes back to its
// start.
Tween Tween::Punch(Ref<Node> node, Vec3 by, float seconds, int vibrations, float elasticity) {
  return Swing(node,
               std::make_unique<PunchMotion>(PlaceOf(node), PlaceTo(node), by, Swings(seconds, vibrations), elasticity),
               seconds);
}
Tween Tween::PunchScale(Ref<Node> node, Vec3 by, float seconds, int vibrations, float elasticity) {
  return Swing(node,
               std::make_unique<PunchMotion>(ScaleOf(node), ScaleTo(node), by, Swings(seconds, vibrations), elasticity),
               seconds);
}

Tween Tween::PunchRotation(Ref<Node> node, Vec3 degrees, float seconds, int vibrations, float elasticity) {
  // Adds the offset to the Euler numbers as they are, without seeking a shorter way as Rotate
  // does.
  const Get get = [node] { return node->localEuler(); };
  const Set set = [node](Vec3 angles) { node->localEuler(angles); };
  return Swing(node, std::make_unique<PunchMotion>(get, set, degrees, Swings(seconds, vibrations), elasticity),
               seconds);
}

// Look-ahead is a share of the whole path, not a length: 0.1 faces the place a tenth of the path
// further on, and zero leaves the rotation alone.
Tween Tween::Path(Ref<Node> node, std::vector<Vec3> points, float seconds, bool curved, float lookAhead) {
  return State::New(node, std::make_unique<PathMotion>(node, std::move(points), curved, lookAhead), seconds);
}

// With neither target nor motion, only time passes and callbacks are told. Sequence::Call relies
// on this with zero seconds.
Tween Tween::Delay(float seconds) { return State::New(nullptr, nullptr, seconds); }

}  // namespace engine
