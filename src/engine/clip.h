// Animation clips, state animators and particles. All of them have real lengths and end without a window too.
//
//   <clip name="open" length="0.3">
//     <key at="0" scale="0"/> <key at="0.3" scale="1"/>        "path" says which node below; "steps" holds the values
//                                                              "smooth" lets them run evenly through all keys
//     <key path="light" at="0" position="0 50" color="FFCC00"/>
//     <call at="0.3" name="Opened"/>                           an operation that a component of the player's node lists
//     <curve name="Height"><key at="0" value="2"/></curve>     only read back, by a StateAnimator
//   </clip>
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/object.h"
#include "engine/resources.h"
#include "engine/routine.h"

namespace engine {

ENUM(Wrap, Default = 0, Once = 1, Loop = 2, PingPong = 4, Clamp = 8)

struct ClipKey {
  float at = 0;
  float value = 0;
  FIELDS(ClipKey, at, value)
};
// One number of one object over time: "position.y", "scale", "rotation.z", "alpha", "active", "color.r", or any listed
// number of a component: "Sprite.fill", "Panel.clipOffset.y".
struct ClipTrack {
  std::string path;  // of the node below the player's; the node itself when empty
  std::string property;
  std::vector<ClipKey> keys;  // by their time
  bool steps = false;         // holds each value instead of moving on to the next
  bool smooth = false;        // runs evenly through the keys, without going beyond them
  bool isCurve = false;       // moves nothing
  float At(float time) const;
  FIELDS(ClipTrack, path, property, keys, steps, smooth, isCurve)
};
struct ClipCall {
  float at = 0;
  std::string operation;
  std::string argument;
  FIELDS(ClipCall, at, operation, argument)
};

class Clip : public Resource {
 public:
  std::string name;
  float length = 0;
  Wrap wrap = Wrap::Once;
  std::vector<ClipTrack> tracks;
  std::vector<ClipCall> calls;
  void AddCall(float at, std::string operation, std::string argument = "");
  static Ptr<Clip> FromText(std::string_view xml);  // throws with what is wrong
  FIELDS(Clip, name, length, wrap, tracks, calls)
};

// What of an object its clips move. Inside the engine only.
class ClipPose;

class ClipPlayer : public Component {
 public:
  // How one of its clips is played.
  struct Play {
    Ptr<Clip> clip;
    float speed = 1;
    float time = 0;  // in seconds; may be written, also after a stop
    float weight = 0;
    bool playing = false;
    Wrap wrap = Wrap::Default;  // the clip's own
    float normalTime() const { return clip->length > 0 ? time / clip->length : 0; }
    void normalTime(float t) { time = t * clip->length; }

   private:
    friend class ClipPlayer;
    float fading = 0;  // weight a second
    bool isFresh = false;
  };

  ClipPlayer();
  ~ClipPlayer() override;

  std::vector<Ptr<Clip>> clips;
  std::string defaultClip;  // the first when empty
  bool playsOnShow = false;

  bool Has(std::string_view name) const { return static_cast<bool>(Find(name)); }
  Ptr<Clip> Find(std::string_view name) const;     // the default one when empty
  Play& operator[](std::string_view name);         // throws when there is no such clip
  float Length(std::string_view name = "") const;  // 0 for a missing clip, which is logged once
  // Plays it alone, from its time: the beginning, unless that was written. One that plays already goes on. False when
  // there is no such clip or the object is hidden.
  bool Start(std::string_view name = "");
  bool CrossFade(std::string_view name, float seconds = 0.3F);
  void Stop(std::string_view name = "");  // all when empty; keeps the pose, and the time is 0 again
  void Rewind(std::string_view name = "");
  void Sample();  // applies the pose at once: of what plays, else of the clip that did so last
  bool isPlaying(std::string_view name = "") const;
  void Add(Ptr<Clip> clip, std::string_view name = "");
  Ending ending() const;              // of what plays now
  Callback<void(std::string)> onEnd;  // a clip has ended by itself

 protected:
  void OnShown() override;
  void OnHidden() override;

 private:
  friend struct ClipStep;
  Play* FindPlay(std::string_view name);
  bool Begin(std::string_view name, float fadeSeconds);
  void Advance(float seconds);
  Map<std::string, Play> m_plays;
  std::string m_last;
  Ending m_ending;
  std::unique_ptr<ClipPose> m_pose;
  FIELDS(ClipPlayer, clips, defaultClip, playsOnShow)
};

// States with clips of the ClipPlayer beside it, and conditions between them. It begins in the first one on every show.
class StateAnimator : public Component {
 public:
  struct Change {
    std::string from, to;   // from any state when empty
    std::string parameter;  // a value or trigger; at the end of the clip when empty
    float above = 0.5F;     // the parameter's value, or below it when `below` is set
    bool below = false;
    FIELDS(Change, from, to, parameter, above, below)
  };
  struct State {
    std::string name, clip;
    float speed = 1;
    FIELDS(State, name, clip, speed)
  };
  StateAnimator();
  ~StateAnimator() override;

  std::vector<State> states;
  std::vector<Change> changes;
  float speed = 1;

  // Unknown names are ignored.
  void SetBool(std::string_view name, bool value) { Set(name, value ? 1.0F : 0.0F); }
  void SetFloat(std::string_view name, float value) { Set(name, value); }
  void SetTrigger(std::string_view name);
  bool GetBool(std::string_view name) const { return GetFloat(name) > 0.5F; }
  float GetFloat(std::string_view name) const;  // a curve of the present clip, else what was set
  void Play(std::string_view state);
  const std::string& state() const { return m_state; }
  float normalTime() const;                // 1 and more: it has reached its end, or has none
  Callback<void(std::string)> onStateEnd;  // once a visit: when its clip has ended, or it is left before

 protected:
  void OnShown() override;

 private:
  friend struct ClipStep;
  void Set(std::string_view name, float value);
  void Advance(float seconds);
  void Enter(std::string_view state);
  void End();
  bool Applies(const Change& change) const;
  const State* Present() const;
  Ptr<Clip> PresentClip() const;
  Map<std::string, float> m_parameters;
  std::vector<std::string> m_triggers;
  std::string m_state;
  float m_time = 0;
  bool m_isFresh = false, m_ended = true;
  std::unique_ptr<ClipPose> m_pose;
  FIELDS(StateAnimator, states, changes, speed)
};

// A burst or stream of small pictures. It ends by itself after its length; the last grains may still be seen.
class Particles : public Component {
 public:
  float length = 1;
  bool loops = false;
  bool playsOnShow = true;
  float rate = 20;
  int burst = 0;
  float life = 1;
  Vec2 speed{50, 100};  // least and most
  float spread = 360;   // degrees around up
  float gravity = 0;
  Vec2 size{8, 16};  // at the start and end of a life
  Color startColor = White, endColor{1, 1, 1, 0};
  std::string sprite = "spark";
  Ptr<Material> material;

  void Play();
  void Stop(bool clear = false);  // lets those that live go on
  bool isPlaying() const { return m_running; }
  int count() const { return static_cast<int>(m_grains.size()); }

  struct Grain {
    Vec3 place, speed;
    float age = 0, life = 1;
  };
  const std::vector<Grain>& grains() const { return m_grains; }  // in the node's own space

 protected:
  void OnShown() override;
  void OnHidden() override;

 private:
  friend struct ClipStep;
  void Advance(float seconds);
  void Emit();
  bool m_running = false;
  float m_time = 0, m_due = 0;
  std::vector<Grain> m_grains;
  FIELDS(Particles, length, loops, playsOnShow, rate, burst, life, speed, spread, gravity, size, startColor, endColor,
         sprite)
};

}  // namespace engine
