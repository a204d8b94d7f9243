/*
 * Carries clip values to the objects they move and works out the times and calls of clips. For
 * each step a player calls Add once per clip, which sums weighted values in one Part per property,
 * then Apply, which writes the weighted mean through the setter bound to that Part. RunClipCalls
 * follows when the pose stands. The lists of a pose point into one another: m_clips into m_parts,
 * and the rotation setters into m_turns. Entries must therefore stay where they are until Forget
 * clears all three.
 */
#include "engine/motion/clip_pose.h"

#include <algorithm>
#include <cmath>

#include "engine/log.h"
#include "engine/widgets.h"

namespace engine {

namespace {

int AxisOf(std::string_view part) {
  const std::size_t x = std::string_view("xyzw").find(part), r = std::string_view("rgba").find(part);
  // An empty part would be found at 0 and "yz" at 1, so only single letters count.
  if (part.size() != 1) return -1;
  return x != std::string_view::npos ? static_cast<int>(x) : r != std::string_view::npos ? static_cast<int>(r) : -1;
}

// A listed number of a component: "Sprite.fill", or a part of one: "Panel.clipOffset.y".
std::function<void(float)> MemberSetter(Node& node, std::string_view className, std::string_view name) {
  const std::size_t dot = name.find('.');
  const int axis = dot == std::string_view::npos ? -1 : AxisOf(name.substr(dot + 1));
  for (Component* component : node.components()) {
    const ClassType* type = ClassType::Of(typeid(*component));
    const Field* field = type ? type->field(name.substr(0, dot)) : nullptr;
    const ClassType* named = type;
    while (named && named->name != className) named = named->base;
    // Passes on to the next component unless this one has the field and is of the named class or
    // derived from it.
    if (!field || !named) continue;
    const Ref<Component> owner = component;
    return [owner, field, axis](float number) {
      // The cast gives the start of the whole object, whichever base the component is held by.
      field->Change(dynamic_cast<void*>(&*owner), [&](void* value) {
        const ValueType& kind = *field->type;
        switch (kind.kind) {
          case ValueKind::Bool:
            *static_cast<bool*>(value) = number > 0.5F;
            break;
          case ValueKind::Int:
          case ValueKind::Enum:
            // A blend may fall between two whole numbers, so it is rounded.
            kind.fromInt(value, Math::Round(static_cast<double>(number)));
            break;
          case ValueKind::Float:
            *static_cast<float*>(value) = number;
            break;
          case ValueKind::Double:
            *static_cast<double*>(value) = static_cast<double>(number);
            break;
          case ValueKind::Floats:
            // A field of two floats takes x and y; z, or no part at all, writes nothing.
            if (axis >= 0 && static_cast<std::size_t>(axis) < kind.size / sizeof(float)) {
              static_cast<float*>(value)[axis] = number;
            }
            break;
          default:
            break;
        }
      });
    };
  }
  return nullptr;
}

}  // namespace

void ClipPose::Forget() {
  // Clearing in the middle of Apply would destroy the setter that is running, so it is only noted
  // and Apply catches up on it.
  m_isStale = m_isApplying;  // what it moves may start a clip
  if (m_isStale) return;
  m_clips.clear();
  m_parts.clear();
  m_turns.clear();
}

std::function<void(float)> ClipPose::Setter(Node& owner, std::string_view property) {
  const Ref<Node> node = &owner;
  const std::size_t dot = property.find('.');
  const std::string_view name = property.substr(0, dot);
  const std::string_view part = dot == std::string_view::npos ? std::string_view() : property.substr(dot + 1);
  const int axis = AxisOf(part);
  if (name == "position" && axis >= 0 && axis < 3) {
    return [node, axis](float value) {
      Vec3 place = node->localPosition();
      place[axis] = value;
      node->localPosition(place);
    };
  }
  // Here -1 is allowed: a plain "scale" sets all three axes alike.
  if (name == "scale" && axis < 3) {
    return [node, axis](float value) {
      Vec3 scale = axis < 0 ? Vec3(value) : node->localScale();
      if (axis >= 0) scale[axis] = value;
      node->localScale(scale);
    };
  }
  if (name == "rotation" && axis >= 0 && axis < 3) {
    // The node's address is the key, so its x, y and z tracks share one Turn. It begins with the
    // present angles, which an axis without a track keeps.
    const std::string key = std::to_string(reinterpret_cast<std::uintptr_t>(&owner));
    Turn* turn = m_turns.get(key);
    if (!turn) turn = &m_turns.Add(key, {node, node->localEuler(), false});
    return [turn, axis](float value) {
      turn->degrees[axis] = value;
      turn->isMoved = true;
    };
  }
  if (name == "active") return [node](float value) { node->active(value > 0.5F); };
  if (name == "alpha") {
    // A widget goes before a panel on the same object.
    if (const Ref<Widget> widget = owner.Get<Widget>()) return [widget](float value) { widget->alpha(value); };
    if (const Ref<Panel> panel = owner.Get<Panel>()) return [panel](float value) { panel->alpha(value); };
    return nullptr;
  }
  if (name == "color" && axis >= 0) {
    const Ref<Widget> widget = owner.Get<Widget>();
    if (!widget) return nullptr;
    return [widget, axis](float value) {
      Color color = widget->color();
      (axis == 0 ? color.r : axis == 1 ? color.g : axis == 2 ? color.b : color.a) = value;
      widget->color(color);
    };
  }
  return MemberSetter(owner, name, part);
}

ClipPose::Part* ClipPose::Bind(Node& root, const ClipTrack& track) {
  // Clips that move the same property share this Part, and that is what blends them.
  const std::string key = track.path + ":" + track.property;
  if (Part* part = m_parts.get(key)) return part;
  Part& part = m_parts.Add(key, Part());
  const Ref<Node> node = track.path.empty() ? Ref<Node>(&root) : root.Find(track.path);
  // If nothing fits, the Part stays without a setter and is not searched for again until Forget.
  if (node && !track.isCurve) part.set = Setter(*node, track.property);
  return &part;
}

void ClipPose::Add(Node& root, const Clip& clip, float time, float weight) {
  if (m_isApplying) return;  // what it moves asks for another pose
  std::vector<Part*>& parts = m_clips[&clip];
  // The bindings of a clip are kept between steps and made anew only when its number of tracks
  // changes.
  if (parts.size() != clip.tracks.size()) {
    parts.clear();
    for (const ClipTrack& track : clip.tracks) parts.push_back(Bind(root, track));
  }
  for (std::size_t i = 0; i < parts.size(); ++i) {
    if (!parts[i]->set) continue;
    parts[i]->sum += clip.tracks[i].At(time) * weight;
    parts[i]->weight += weight;
  }
}

void ClipPose::Begin() {
  // A Part that has not been written yet has no last value, so Apply takes it to its new value
  // without a blend.
  for (auto& [key, part] : m_parts) part.from = part.last;
}

void ClipPose::Apply(float share) {
  if (std::exchange(m_isApplying, true)) return;
  for (auto& [key, part] : m_parts) {
    // Reading also resets both, so the next step begins from nothing.
    const float weight = std::exchange(part.weight, 0.0F), sum = std::exchange(part.sum, 0.0F);
    if (weight <= 0) continue;
    try {
      // Weights need not add up to 1: 10 at 0.5 and 40 at 0.25 sum to 15, and divided by 0.75 give
      // 20.
      const float value = weight == 1 ? sum : sum / weight;
      part.last = share < 1 ? Math::Lerp(part.from.value_or(value), value, share) : value;
      part.set(*part.last);
    } catch (const Missing&) {  // that object has been destroyed
      part.set = nullptr;
    }
  }
  // Angles are written only after all parts have run, when every axis of a node has its new value.
  for (auto& [key, turn] : m_turns) {
    if (std::exchange(turn.isMoved, false) && turn.node) turn.node->localEuler(turn.degrees);
  }
  // Has to come before Forget, which would otherwise just note itself once more.
  m_isApplying = false;
  if (m_isStale) Forget();
}

// How steeply a smooth track runs through a key: level at turning points and ends, unless it begins again where it
// ended.
static float SlopeAt(const std::vector<ClipKey>& keys, std::size_t index) {
  const std::size_t last = keys.size() - 1;
  const bool isEnd = index == 0 || index == last;
  if (isEnd && keys.front().value != keys.back().value) return 0;
  const auto slope = [&keys](std::size_t from) {
    // Two keys at the same time would divide by zero.
    return (keys[from + 1].value - keys[from].value) / std::max(keys[from + 1].at - keys[from].at, 1e-6F);
  };
  // At the ends of a track that closes on itself, the last stretch meets the first one.
  const float before = slope(isEnd ? last - 1 : index - 1), behind = slope(isEnd ? 0 : index);
  // The harmonic mean stays near the flatter side: slopes 1 and 3 give 1.5. Opposite or level
  // slopes give 0, which keeps the curve from running past a key.
  return before * behind > 0 ? 2 * before * behind / (before + behind) : 0;
}

float ClipTrack::At(float time) const {
  if (keys.empty()) return 0;
  const auto next = std::ranges::upper_bound(keys, time, {}, &ClipKey::at);
  if (next == keys.begin()) return next->value;
  const ClipKey& before = *std::prev(next);
  // Past the last key its value holds. From here on next lies after time, so the length below is
  // above zero.
  if (next == keys.end() || steps || before.at == time) return before.value;
  const float length = next->at - before.at, t = (time - before.at) / length;
  if (!smooth) return Math::LerpUnclamped(before.value, next->value, t);
  const auto index = static_cast<std::size_t>(next - keys.begin());
  const float leaves = SlopeAt(keys, index - 1) * length, arrives = SlopeAt(keys, index) * length;
  const float rise = next->value - before.value;
  // A cubic that leaves and arrives with the two slopes. With both at 0 and a rise of 10, a
  // quarter of the way adds about 1.56 and half of it 5.
  return before.value + t * (leaves + t * (3 * rise - 2 * leaves - arrives + t * (leaves + arrives - 2 * rise)));
}

float ClipTime(float time, float length, Wrap wrap) {
  if (length <= 0) return 0;
  if (!Repeats(wrap)) return Math::Clamp(time, 0.0F, length);
  // To and fro is one period: in a clip of 2 s, 3 s of playing is 1 s on the way back.
  const float period = wrap == Wrap::Loop ? length : 2 * length;
  float inside = std::fmod(time, period);
  // The sign of fmod follows the time, so playing backwards needs this: -0.5 in a loop of 2 s
  // becomes 1.5.
  if (inside < 0) inside += period;
  return inside > length ? period - inside : inside;
}

void RunClipCalls(Ref<Component> player, const Clip& clip, float from, float to, bool isFresh, Wrap wrap) {
  if (clip.calls.empty() || (from == to && !isFresh)) return;
  const float low = std::min(from, to), high = std::max(from, to), shortest = 0.001F;
  // The start is left out and the end counts, so stretches that follow each other run a call on
  // their border once. A fresh stretch takes in its start too.
  const auto isDue = [&](float at) { return (at > low && at < high) || at == to || (isFresh && at == from); };
  std::vector<std::pair<float, ClipCall>> due;
  for (const ClipCall& call : clip.calls) {
    // A call set beyond the length still runs, at the end.
    const float at = Math::Clamp(call.at, 0.0F, clip.length);
    if (!Repeats(wrap)) {
      if (isDue(at)) due.emplace_back(at, call);
      continue;
    }
    // A clip without length would have a period of 0, and the loop below would not end.
    const float period = std::max(wrap == Wrap::Loop ? clip.length : 2 * clip.length, shortest);
    // Begins one round early, because a call at the end of a loop falls on the start of the next
    // round.
    for (float round = std::floor(low / period) - 1; round * period <= high; ++round) {
      if (isDue(round * period + at)) due.emplace_back(round * period + at, call);
      // Going to and fro passes a call twice, at 0.5 and 3.5 s for a clip of 2 s. At either end
      // both passes are the same moment and count once.
      const bool comesBack = wrap == Wrap::PingPong && at > 0 && at < clip.length;
      if (comesBack && isDue((round + 1) * period - at)) due.emplace_back((round + 1) * period - at, call);
    }
  }
  const float way = to < from ? -1.0F : 1.0F;
  // Playing backwards turns the order round; calls at the same time keep the order of the clip.
  std::ranges::stable_sort(due, {}, [way](const auto& one) { return one.first * way; });
  for (const auto& [at, call] : due) {
    // Asked before each call, since the one before may have hidden or destroyed the player.
    if (!player || !player->isOn()) return;
    Log::Guard("clip " + clip.name, [&, &what = call] {
      // The first object on the way up that knows the operation takes it, and those above are not
      // asked.
      for (Ref<Node> at = player->node(); at; at = at->parent()) {
        if (at->Call(what.operation, what.argument)) return;
      }
      Log::Warning("\"" + player->node()->name() + "\" and what is above it have no operation " + what.operation +
                   " for the clip " + clip.name);
    });
  }
}

}  // namespace engine
