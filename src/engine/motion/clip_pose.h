// Inside the engine only: how the values of clips reach their object.
#pragma once

#include <functional>
#include <optional>
#include <unordered_map>
#include <vector>

#include "engine/animator.h"

namespace engine {

class ClipPose {
 public:
  // Looks up anew what the clips move.
  void Forget();
  // Several clips add to one pose by their weights.
  void Add(Node& root, const Clip& clip, float time, float weight);
  void Apply(float share = 1);  // of the way from where it was at the last Begin
  void Begin();

 private:
  struct Part {
    std::function<void(float)> set;
    float sum = 0, weight = 0;
    std::optional<float> last, from;
  };
  // All three angles of a node go together, because one alone cannot be read back for sure.
  struct Turn {
    Ref<Node> node;
    Vec3 degrees;
    bool isMoved;
  };
  Part* Bind(Node& root, const ClipTrack& track);
  std::function<void(float)> Setter(Node& node, std::string_view property);

  bool m_isApplying = false, m_isStale = false;
  std::unordered_map<const Clip*, std::vector<Part*>> m_clips;
  Map<std::string, Part> m_parts;
  Map<std::string, Turn> m_turns;
};

constexpr float kClipHair = 1e-5F;  // sums of frame times fall a little short

inline bool Repeats(Wrap wrap) { return wrap == Wrap::Loop || wrap == Wrap::PingPong; }
// How it is played unless somebody wants it otherwise.
inline Wrap WrapOf(const Clip& clip, Wrap wanted = Wrap::Default) {
  const Wrap wrap = wanted == Wrap::Default ? clip.wrap : wanted;
  return wrap == Wrap::Default ? Wrap::Once : wrap;
}
// A float that only grows would lose the parts of a second.
inline float WithoutManyRounds(float time, float length) {
  const float many = 200 * length;  // even, for going to and fro
  return length > 0 && time > 2 * many ? time - many : time;
}
// The time inside a clip after this much playing.
float ClipTime(float time, float length, Wrap wrap);
// Calls, in their order, what a clip calls between two times; the first one counts only when it is fresh.
void RunClipCalls(Ref<Component> player, const Clip& clip, float from, float to, bool isFresh, Wrap wrap);

}  // namespace engine
