/*
 * Runs tweens and sequences. StepTweens, joined to the Tweens phase of the frame, calls Advance on
 * what plays; Advance waits out the delay and hands the new position to Go, which snaps it to the
 * ends, tells the callbacks and writes the value. A plain tween writes through its motion, a
 * sequence by sending its steps through their own Go. Start and Interrupt draw a new turn number,
 * and work in progress compares it to notice that a callback has changed the course. A killed
 * tween keeps its motion and steps until a pass of StepTweens has gone through its list.
 */
#include "engine/tween.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/frame.h"
#include "engine/log.h"
#include "engine/motion/tween_state.h"
#include "engine/time.h"

namespace engine {

namespace {

using State = Tween::State;
using StatePtr = std::shared_ptr<State>;

constexpr double kHair = 1e-5;            // sums of frame times fall a little short
constexpr double kShortestRound = 0.001;  // of an endless tween, so that each frame ends

struct Players {
  // A tween paused and started again within a frame has two entries here. Only the one whose turn
  // equals the tween's own is valid, so it is not advanced twice.
  struct Entry {
    StatePtr tween;
    std::uint64_t turn;
  };
  std::vector<Entry> running;  // in the order in which they were started
  // Weak, so that being listed keeps no tween alive; KillAll and Count also find paused tweens
  // here.
  std::vector<std::weak_ptr<State>> all;
  std::vector<StatePtr> dead;  // perhaps still at work, so they are emptied after the step
  std::size_t checkedAt = 64;
  std::uint64_t turns = 0;

  static Players& Get() {
    // Never deleted, so it can still be used while other static objects are being destroyed.
    static Players& players = *new Players;
    return players;
  }
  // Forgets what is gone, and kills what waits for a target that is.
  void Check() {
    // The limit moves with what survives, so the sweep stays cheap on average: with 100 left, the
    // next one comes at 264.
    if (all.size() < checkedAt) return;
    std::erase_if(all, [](const std::weak_ptr<State>& each) {
      const StatePtr tween = each.lock();
      // A life without a living target means the target is gone; a tween that never had a target
      // has no life and is left alone.
      if (tween && tween->target.life() && !tween->target) tween->Kill();
      return !tween || !tween->alive;
    });
    checkedAt = all.size() * 2 + 64;
  }
};

void Tell(const Callback<void()>& action) {
  if (!action) return;
  const Callback<void()> now = action;  // it may change or kill its tween
  Log::Guard("tween", [&now] { now(); });
}

void StepTweens(float seconds) {
  Players& players = Players::Get();
  const std::size_t count = players.running.size();  // what these start runs from the next frame on
  for (std::size_t i = 0; i < count; ++i) {
    // A copy of the pointer, since a callback may start tweens and so move the vector's contents.
    const StatePtr tween = players.running[i].tween;
    if (!tween->playing || tween->turn != players.running[i].turn) continue;
    tween->Advance(static_cast<double>(tween->unscaled ? Time::unscaledDelta() : seconds));
  }
  // Removed only after the loop, which goes by index.
  std::erase_if(players.running,
                [](const Players::Entry& entry) { return !entry.tween->playing || entry.tween->turn != entry.turn; });
  players.Check();
  // The list is taken out first, so a kill set off by freeing a motion goes into a fresh list and
  // not into the one being walked.
  for (const StatePtr& tween : std::exchange(players.dead, {})) {
    tween->motion = nullptr;
    tween->steps.clear();
  }
}

const JoinFrame joined(Phase::Tweens, &StepTweens);

}  // namespace

// --- One tween

Tween State::New(Ref<Tracked> target, std::unique_ptr<Motion> motion, float seconds) {
  const StatePtr state = std::make_shared<State>();
  state->target = std::move(target);
  state->motion = std::move(motion);
  state->seconds = seconds > 0 ? static_cast<double>(seconds) : 0;
  Players::Get().all.push_back(state);
  // It plays from here on, but its first step comes with a later pass, so options chained to the
  // returned handle still take effect.
  state->Start(1);
  return Tween(state);
}

// An endless tween of zero seconds would never get past its first round and would divide by zero
// in RoundAt.
double State::roundLength() const { return rounds < 0 ? std::max(seconds, kShortestRound) : seconds; }

double State::length() const { return rounds < 0 ? std::numeric_limits<double>::infinity() : seconds * rounds; }

void State::Start(int newWay) {
  // Steps are driven by their sequence alone. Turning round while playing is let through and gets
  // a new turn, which outdates the old entry.
  if (!alive || isStep || (playing && way == newWay)) return;
  way = newWay;
  playing = true;
  // An ending that is over stays so for those who hold it; a new run needs a new one.
  if (ending.over()) ending = Ending();
  Players& players = Players::Get();
  turn = ++players.turns;
  players.running.push_back({shared_from_this(), turn});
}

// A step on its way ends with what it is doing.
void State::Interrupt() {
  playing = false;
  turn = ++Players::Get().turns;
}

void State::Kill() {
  if (!alive) return;
  // Cleared before anything else, so that a Kill reached from within this one returns at once.
  alive = playing = false;
  // The motion may be in the middle of Apply, so it is freed later, by StepTweens.
  Players::Get().dead.push_back(shared_from_this());
  onStart = onStep = onEnd = onRewound = nullptr;
  ending.End();
  const std::vector<Step> parts = steps;
  for (const Step& step : parts) step.tween->Kill();
}

// Whether nothing of it can do anything any more.
bool State::IsSpent() const {
  if (!alive || (target.life() && !target)) return true;
  return !motion && !onEnd && !onRewound &&
         std::ranges::all_of(steps, [](const Step& s) { return s.tween->IsSpent(); });
}

void State::Advance(double by) {
  const auto isSpent = [](const Step& step) { return step.tween->IsSpent(); };
  // An endless sequence whose steps can do nothing more would otherwise run for ever.
  const bool isIdle = rounds < 0 && !steps.empty() && std::ranges::all_of(steps, isSpent);
  if ((target.life() && !target) || isIdle) return Kill();
  // The delay counts on the way forward only. With a delay of 0.5 and 0.45 waited, a step of 0.1
  // leaves 0.05 to move by, so no time is lost.
  if (way > 0 && waited < delay) {
    waited += by;
    if (waited < delay - kHair) return;
    by = std::max(waited - delay, 0.0);
    waited = delay;
  }
  Go(position + by * way, way, false);
}

// What fails once would fail in every frame.
template <class F>
void State::Try(F&& action) {
  try {
    action();
  } catch (...) {
    Log::Error("A tween ends: " + Log::Failure());
    Kill();
  }
}

// Brings the tween to a time in the given direction. When silent it writes values but tells no
// callback and does not arrive, which is how rewinding works.
void State::Go(double to, int toward, bool silent) {
  const double end = length();
  // A time within a hair of an end counts as the end, so the last value is written exactly and no
  // extra frame is needed.
  if (to >= end - kHair && toward > 0) to = end;
  if (to <= kHair && toward < 0) to = 0;
  const Place next = toward > 0 ? (to >= end ? Place::End : Place::Between) : (to <= 0 ? Place::Start : Place::Between);
  const std::uint64_t now = turn;
  // A tween that already stands at this end writes nothing again, yet still arrives below, which
  // stops it.
  const bool stands = place == next && next != Place::Between;
  place = next;
  position = to;
  // Asked after each callback and write, since any of them may kill, pause or restart this tween.
  const auto goesOn = [&] { return alive && turn == now; };
  if (!stands) {
    // Happens once in a tween's life: going back or restarting keeps the start value that was read
    // first.
    if (!begun) {
      begun = true;
      if (!silent) Tell(onStart);
      if (goesOn() && motion) Try([this] { motion->Begin(); });
    }
    if (goesOn()) Write(to, toward, silent);
    if (goesOn() && !silent) Tell(onStep);
  }
  if (goesOn() && !silent && next != Place::Between) Arrive();
}

void State::Arrive() {
  const bool atEnd = place == Place::End;
  // Copied before Kill clears the callbacks, and told last, so the callback finds the tween
  // settled and may start it again if it is kept.
  const Callback<void()> report = atEnd ? onEnd : onRewound;
  playing = false;
  // A step is not killed at its end, because its sequence may run it back or round again.
  if (atEnd && !kept && !isStep) {
    Kill();
  } else {
    ending.End();
  }
  Tell(report);
}

void State::Write(double to, int toward, bool silent) {
  if (!steps.empty()) return WriteSteps(to, toward, silent);
  if (!motion) return;
  double t = 0;
  const int at = RoundAt(to, toward, t);
  // Odd rounds run backwards: a quarter into round 1 is written as 0.75.
  if (loop == Loop::Yoyo && at % 2 != 0) t = 1 - t;
  Try([&] { motion->Apply(Eased(ease, static_cast<float>(t)), loop == Loop::Add ? at : 0); });
}

// The round in which a time lies, and how much of it is over, 0 to 1.
int State::RoundAt(double to, int toward, double& part) const {
  part = 0;
  // The very end belongs to the last round, not to the start of another. With 3 rounds of 2
  // seconds, time 5 is round 2 at 0.5, and time 6 is round 2 at 1. Zero-length tweens going
  // forward also leave here, before the division.
  if (to >= length() && toward > 0) {
    part = 1;
    return rounds - 1;
  }
  if (to <= 0) return 0;
  const int last = rounds < 0 ? std::numeric_limits<int>::max() : rounds - 1;
  const int at = static_cast<int>(std::min(to / roundLength(), static_cast<double>(last)));
  part = std::min(to / roundLength() - at, 1.0);
  return at;
}

// --- Sequences

void State::WriteSteps(double to, int toward, bool silent) {
  const std::uint64_t now = turn;
  double part = 0;
  const int wanted = RoundAt(to, toward, part);
  const auto isBack = [this] { return loop == Loop::Yoyo && round % 2 != 0; };
  // A long frame may cross several rounds; each is run to its end first, so that no step or
  // callback in between is left out.
  while (round != wanted) {
    const int by = round < wanted ? 1 : -1;
    // In a yoyo's way back, time going forward means that the steps go backward.
    const int inside = isBack() ? -by : by;
    RunSteps(inside > 0 ? seconds : 0, inside, silent);
    if (!alive || turn != now) return;
    round += by;
    // Puts the steps back to the other end without callbacks, ready for the next round.
    if (loop != Loop::Yoyo) RunSteps(inside > 0 ? 0 : seconds, -inside, true);
  }
  if (isBack()) part = 1 - part;
  const float eased = Eased(ease, static_cast<float>(part));
  // Steps have no time outside the sequence, so an easing that overshoots is cut to 0 to 1. Linear
  // keeps the double's precision.
  const double at = ease == engine::Ease::Linear ? part : static_cast<double>(Math::Clamp01(eased));
  RunSteps(part >= 1 ? seconds : at * seconds, isBack() ? -toward : toward, silent);
}

// Each step goes to where it stands at this time of a round. On the way back the last one comes first.
void State::RunSteps(double to, int toward, bool silent) {
  const std::uint64_t now = turn;
  for (std::size_t i = 0; i < steps.size() && alive && turn == now; ++i) {
    // A copy, so the step stays alive even if a callback changes the list.
    const Step step = steps[toward > 0 ? i : steps.size() - 1 - i];
    State& tween = *step.tween;
    if (tween.target.life() && !tween.target) tween.Kill();
    const double length = tween.length();
    // Forward, a step is due once its time has come and it is not yet at its end, so one that was
    // jumped over is still finished. A step at 1 that lasts 2 goes to 0.5 at time 1.5, and to its
    // end at time 5.
    const bool isDue = toward > 0 ? tween.place != Place::End && to >= step.at - kHair
                                  : tween.place != Place::Start && to <= step.at + length + kHair;
    if (tween.alive && isDue) tween.Go(std::clamp(to - step.at, 0.0, length), toward, silent);
  }
}

void State::Add(double at, const std::shared_ptr<State>& step) {
  // A tween belongs to one sequence at most, and a killed one cannot be added.
  if (!step || step->isStep || !step->alive) return;
  step->isStep = true;
  step->playing = false;
  // An endless step would give the sequence no end.
  if (step->rounds < 0) step->rounds = 1;
  lastStep = std::max(at, 0.0);
  // The delay becomes part of the step's place. Appending 2 seconds delayed by 0.5 to a sequence
  // of 3 puts the step at 3.5 and makes the whole 5.5; lastStep stays 3, so a Join begins at 3
  // plus its own delay.
  const Step added{lastStep + std::exchange(step->delay, 0), step};
  // The list stays sorted by time, and steps of equal time keep the order in which they were
  // added.
  steps.insert(std::ranges::upper_bound(steps, added.at, {}, &Step::at), added);
  seconds = std::max(seconds, added.at + step->length());
}

Sequence::Sequence() : Tween(State::New(nullptr, nullptr, 0)) { m_state->ease = engine::Ease::Linear; }

Sequence& Sequence::Append(const Tween& step) {
  m_state->Add(m_state->seconds, step.m_state);
  return *this;
}
Sequence& Sequence::Join(const Tween& step) {
  m_state->Add(m_state->lastStep, step.m_state);
  return *this;
}
Sequence& Sequence::Insert(float at, const Tween& step) {
  m_state->Add(static_cast<double>(at), step.m_state);
  return *this;
}
Sequence& Sequence::Wait(float seconds) {
  // Marks where the wait begins, so a Join after it runs alongside the wait.
  m_state->lastStep = m_state->seconds;
  m_state->seconds += std::max(static_cast<double>(seconds), 0.0);
  return *this;
}
Sequence& Sequence::Call(Callback<void()> action) {
  Tween call = Delay(0);
  // Both ends carry the action, so it is called whichever way the sequence passes it.
  call.OnEnd(action).OnRewound(action);
  return Append(call);
}
Sequence& Sequence::Owner(Ref<Tracked> target) {
  m_state->target = std::move(target);
  return *this;
}

// --- Handles

Tween& Tween::Ease(engine::Ease ease) {
  state().ease = ease;
  return *this;
}
Tween& Tween::Delayed(float seconds) {
  state().delay = std::max(static_cast<double>(seconds), 0.0);
  return *this;
}
Tween& Tween::Loops(int times, Loop loop) {
  // Any negative number means endless, and zero still plays once.
  state().rounds = times < 0 ? -1 : std::max(times, 1);
  state().loop = loop;
  return *this;
}
Tween& Tween::From(float start) {
  if (state().motion) state().motion->From(start);
  return *this;
}
Tween& Tween::From(Vec3 start) {
  if (state().motion) state().motion->From(start);
  return *this;
}
Tween& Tween::Unscaled() {
  state().unscaled = true;
  return *this;
}
Tween& Tween::OnStart(Callback<void()> action) {
  state().onStart = std::move(action);
  return *this;
}
Tween& Tween::OnStep(Callback<void()> action) {
  state().onStep = std::move(action);
  return *this;
}
Tween& Tween::OnEnd(Callback<void()> action) {
  state().onEnd = std::move(action);
  return *this;
}
Tween& Tween::OnRewound(Callback<void()> action) {
  state().onRewound = std::move(action);
  return *this;
}
Tween& Tween::Paused() {
  Pause();
  return *this;
}
Tween& Tween::Kept() {
  state().kept = true;
  return *this;
}

Tween::State& Tween::state() const {
  // Setters that come through here need a tween, while Play, Pause and Kill do nothing on an empty
  // handle.
  if (!m_state) ThrowMissing("There is no", typeid(Tween).name());
  return *m_state;
}

void Tween::Play() const {
  if (m_state) m_state->Start(1);
}
void Tween::PlayBack() const {
  if (m_state) m_state->Start(-1);
}
void Tween::Pause() const {
  if (m_state) m_state->Interrupt();
}
void Tween::Restart() const {
  if (!m_state || !m_state->alive || m_state->isStep) return;
  // Needed even for a tween that plays forward, since Start would otherwise see nothing to do and
  // add no new entry.
  m_state->Interrupt();
  m_state->Go(0, -1, true);
  m_state->waited = 0;
  m_state->Start(1);
}
void Tween::Complete() const {
  // An endless tween has no end to go to. Otherwise the jump skips any delay left and tells onStep
  // and onEnd as usual.
  if (!m_state || !m_state->alive || m_state->isStep || m_state->rounds < 0) return;
  if (m_state->target.life() && !m_state->target) return m_state->Kill();
  m_state->Interrupt();
  m_state->Go(m_state->length(), 1, false);
}
void Tween::Kill() const {
  if (m_state) m_state->Kill();
}
bool Tween::isPlaying() const { return m_state && m_state->playing; }
bool Tween::isAlive() const { return m_state && m_state->alive; }
float Tween::elapsed() const { return m_state ? static_cast<float>(m_state->position) : 0; }

Ending Tween::ending() const {
  if (m_state) return m_state->ending;
  // An empty handle gives an ending that is already over, so nobody waits on it for ever.
  const Ending over;
  over.End();
  return over;
}

void Tween::KillAll(Ref<Tracked> target) {
  // Without a life the comparison below would match the tweens that have no target.
  if (!target.life()) return;
  // A copy, since killing may set off code that starts tweens and adds to the list.
  const std::vector<std::weak_ptr<State>> all = Players::Get().all;
  for (const std::weak_ptr<State>& each : all) {
    const StatePtr tween = each.lock();
    if (tween && tween->target.life() == target.life()) tween->Kill();
  }
}

int Tween::Count(Ref<Tracked> target) {
  return static_cast<int>(std::ranges::count_if(Players::Get().all, [&](const std::weak_ptr<State>& each) {
    const StatePtr tween = each.lock();
    return tween && tween->alive && tween->target && tween->target.life() == target.life();
  }));
}

}  // namespace engine
