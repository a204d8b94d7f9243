// Inside the engine only: what stands behind the handles of tweens.
#pragma once

#include <cstdint>

#include "engine/tween.h"

namespace engine {

// How a value is changed.
struct Motion {
  virtual ~Motion() = default;
  virtual void From(float) {}
  virtual void From(Vec3) {}
  virtual void Begin() {}  // reads the start value
  // At 0 it writes exactly the start, at 1 exactly the end; eases may go beyond. Each round adds the whole way once
  // more.
  virtual void Apply(float t, int rounds) = 0;
};

struct Tween::State : std::enable_shared_from_this<State> {
  struct Step {
    double at;
    std::shared_ptr<State> tween;
  };
  enum class Place { Start, Between, End };

  static Tween New(Ref<Tracked> target, std::unique_ptr<Motion> motion, float seconds);

  double length() const;       // all rounds together
  double roundLength() const;  // one of them
  void Add(double at, const std::shared_ptr<State>& step);
  void Start(int way);
  void Interrupt();
  void Advance(double seconds);
  // Moves on or back (`way` 1 or -1) to a time, with everything that lies between; silently without reports.
  void Go(double to, int way, bool silent);
  void Kill();

  std::unique_ptr<Motion> motion;  // none for a mere length of time
  std::vector<Step> steps;         // of a sequence, by their start
  double lastStep = 0;
  Ref<Tracked> target;
  double seconds = 0, delay = 0;
  int rounds = 1;  // -1: for ever
  Loop loop = Loop::Restart;
  engine::Ease ease = engine::Ease::OutQuad;
  bool unscaled = false, kept = false, isStep = false;
  Callback<void()> onStart, onStep, onEnd, onRewound;

  Place place = Place::Start;
  double position = 0, waited = 0;
  int round = 0, way = 1;
  bool begun = false, playing = false, alive = true;
  std::uint64_t turn = 0;  // counts what handles do to it, so that a step on its way notices
  Ending ending;

 private:
  template <class F>
  void Try(F&& action);
  int RoundAt(double to, int way, double& part) const;
  void Write(double to, int way, bool silent);
  void WriteSteps(double to, int way, bool silent);
  void RunSteps(double to, int way, bool silent);
  void Arrive();
  bool IsSpent() const;
};

}  // namespace engine
