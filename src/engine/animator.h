// What plays clips: by name, or by states and conditions. They have real lengths and end without a window too.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/clip.h"
#include "engine/object.h"
#include "engine/routine.h"

namespace engine {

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
  float soft = 0;  // seconds in which a new state's clip takes over from the pose before it

  // Unknown names are ignored.
  void SetBool(std::string_view name, bool value) { Set(name, value ? 1.0F : 0.0F); }
  void SetFloat(std::string_view name, float value) { Set(name, value); }
  void SetTrigger(std::string_view name);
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
  float m_time = 0, m_shown = 0;  // in the clip, and since the state began
  bool m_isFresh = false, m_ended = true;
  std::unique_ptr<ClipPose> m_pose;
  FIELDS(StateAnimator, states, changes, speed, soft)
};

}  // namespace engine
