/*
 * Runs a table of named states that show clips of the ClipPlayer on the same object. Each step,
 * Advance takes the first change that applies, moves the state's time, poses the clip and then
 * runs the clip's calls. Enter alone switches states: it tells the end of the old one, then resets
 * the time. Listeners and calls may enter another state or destroy the object, so names are copied
 * beforehand and the object is checked afterwards.
 */
#include <algorithm>

#include "engine/animator.h"
#include "engine/log.h"
#include "engine/motion/clip_pose.h"
#include "engine/motion/clip_step.h"
#include "engine/motion/first_pose.h"

namespace engine {

REGISTER(StateAnimator, Component)

StateAnimator::StateAnimator() : m_pose(std::make_unique<ClipPose>()) {}
StateAnimator::~StateAnimator() = default;

const StateAnimator::State* StateAnimator::Present() const {
  const auto found = std::ranges::find(states, m_state, &State::name);
  return found == states.end() ? nullptr : &*found;
}

Ptr<Clip> StateAnimator::PresentClip() const {
  const State* state = Present();
  const Ref<ClipPlayer> player = Get<ClipPlayer>();
  // Find takes an empty name for the default clip, so a state without a clip has to be sorted out
  // first.
  return state && player && !state->clip.empty() ? player->Find(state->clip) : nullptr;
}

void StateAnimator::OnShown() {
  m_triggers.clear();
  m_pose->Forget();
  m_ended = true;  // what was hidden has nothing more to tell
  if (!states.empty()) Enter(states.front().name);
  ClipStep::Add(this);
}

void StateAnimator::Play(std::string_view state) { Enter(state); }

void StateAnimator::Enter(std::string_view name) {
  if (std::ranges::find(states, name, &State::name) == states.end()) return;
  const std::string next(name);
  End();
  m_state = next;
  m_time = m_shown = 0;
  m_isFresh = true;
  m_ended = false;
  soft > 0 ? m_pose->Begin() : m_pose->Forget();
  FirstPose::Ask([self = Ref<StateAnimator>(this)] {
    // Once Advance has posed this state m_isFresh is false, and a late first pose would throw it
    // back to time 0.
    const Ptr<Clip> clip = self && self->isOn() && self->m_isFresh ? self->PresentClip() : nullptr;
    if (!clip) return;
    self->m_pose->Add(*self->node(), *clip, 0, 1);
    self->m_pose->Apply(self->soft > 0 ? 0 : 1);
  });
}

void StateAnimator::End() {
  // Marked before the listeners run, so that a Play from within them does not tell the same end
  // twice.
  if (std::exchange(m_ended, true)) return;
  const std::string state = m_state;
  Log::Guard("end of a state", [&] { onStateEnd(state); });
}

void StateAnimator::Set(std::string_view name, float value) { m_parameters[name] = value; }

void StateAnimator::SetTrigger(std::string_view name) {
  const auto isFor = [name](const Change& change) { return change.parameter == name; };
  if (std::ranges::any_of(changes, isFor)) m_triggers.emplace_back(name);
}

float StateAnimator::GetFloat(std::string_view name) const {
  if (const Ptr<Clip> clip = PresentClip()) {
    for (const ClipTrack& track : clip->tracks) {
      if (track.isCurve && track.property == name) return track.At(ClipTime(m_time, clip->length, WrapOf(*clip)));
    }
  }
  return m_parameters.value(name);
}

float StateAnimator::normalTime() const {
  const Ptr<Clip> clip = PresentClip();
  // Rounds count on: 3 s into a looping clip of 2 s gives 1.5. Without a clip or a length it is 1,
  // so a change without a parameter applies at once.
  return clip && clip->length > 0 ? m_time / clip->length : 1;
}

bool StateAnimator::Applies(const Change& change) const {
  if (!change.from.empty() && change.from != m_state) return false;
  if (change.parameter.empty()) return normalTime() >= 1;
  if (std::ranges::find(m_triggers, change.parameter) != m_triggers.end()) return true;
  // Comes after the triggers: a trigger may restart the present state, but a value beyond its
  // limit would restart it at every step.
  if (change.to == m_state) return false;
  const float value = GetFloat(change.parameter);
  return change.below ? value < change.above : value > change.above;
}

void StateAnimator::Advance(float seconds) {
  for (const Change& change : changes) {
    if (!Applies(change)) continue;
    const auto trigger = std::ranges::find(m_triggers, change.parameter);
    if (trigger != m_triggers.end()) m_triggers.erase(trigger);
    Enter(std::string(change.to));
    break;
  }
  const State* state = Present();
  const Ptr<Clip> clip = PresentClip();
  if (!clip) return End();
  const Wrap wrap = WrapOf(*clip);
  // Shortened before from is taken, because RunClipCalls needs both times on one scale.
  if (Repeats(wrap)) m_time = WithoutManyRounds(m_time, clip->length);
  const float from = m_time;
  m_time += seconds * speed * state->speed;
  const bool isAtEnd = !Repeats(wrap) && m_time >= clip->length - kClipHair;
  // The exact length makes a call at the very end due.
  if (isAtEnd) m_time = clip->length;
  const bool isFresh = std::exchange(m_isFresh, false);
  m_pose->Add(*node(), *clip, ClipTime(m_time, clip->length, wrap), 1);
  m_shown += seconds;
  // The blend ignores speed: with soft at 0.2, 0.05 s after entering gives a share of 0.25.
  m_pose->Apply(m_shown < soft ? m_shown / soft : 1);
  const Ref<StateAnimator> self = this;
  const std::string name = m_state;
  RunClipCalls(self, *clip, from, m_time, isFresh, wrap);
  if (isAtEnd && self && m_state == name) End();
}

}  // namespace engine
