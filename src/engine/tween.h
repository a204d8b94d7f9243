// Movements of values over time.
//
//   Tween::Move(node, {0, 100, 0}, 0.3F).Ease(Ease::OutBack).OnEnd({this, &ViewTiny_Set::Opened});
//   Sequence().Append(Tween::Scale(node, 1.2F, 0.1F)).Wait(0.5F).Append(Tween::Alpha(panel, 0, 0.2F)).Call(done);
//
// The start value is read when the tween or its step starts; the last step writes exactly the end value. The end action
// runs once, at that moment, and never after a kill. Tweens on one value run side by side, and the one started later
// writes last. They follow game time, go on while the target is hidden, and end silently when it is destroyed.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/object.h"
#include "engine/routine.h"

namespace engine {

ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart,
     OutQuart, InOutQuart, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack,
     InElastic, OutElastic, InOutElastic, InBounce, OutBounce, InOutBounce)
float Eased(Ease ease, float t);

ENUM(Loop, Restart, Yoyo, Add)

class Tween {
 public:
  Tween() = default;

  // Any value. The target is what the tween dies with, and by which it is found; none for values without an owner.
  static Tween To(Ref<Tracked> target, std::function<float()> get, std::function<void(float)> set, float end,
                  float seconds);
  static Tween To(Ref<Tracked> target, std::function<Vec3()> get, std::function<void(Vec3)> set, Vec3 end,
                  float seconds);
  static Tween To(Ref<Tracked> target, std::function<Color()> get, std::function<void(Color)> set, Color end,
                  float seconds);

  static Tween Move(Ref<Node> node, Vec3 localEnd, float seconds);
  static Tween MoveX(Ref<Node> node, float localEnd, float seconds);
  static Tween MoveY(Ref<Node> node, float localEnd, float seconds);
  static Tween MoveZ(Ref<Node> node, float localEnd, float seconds);
  static Tween MoveWorld(Ref<Node> node, Vec3 worldEnd, float seconds);
  static Tween Rotate(Ref<Node> node, Vec3 localDegrees, float seconds);         // the shortest way
  static Tween RotateNumbers(Ref<Node> node, Vec3 localDegrees, float seconds);  // through all the numbers between
  static Tween Scale(Ref<Node> node, Vec3 end, float seconds);
  static Tween Scale(Ref<Node> node, float end, float seconds) { return Scale(node, Vec3(end), seconds); }
  static Tween ScaleY(Ref<Node> node, float end, float seconds);
  static Tween Alpha(Ref<Panel> panel, float end, float seconds);
  static Tween Alpha(Ref<Widget> widget, float end, float seconds);
  static Tween Colored(Ref<Widget> widget, Color end, float seconds);
  static Tween Fill(Ref<Sprite> sprite, float end, float seconds);
  static Tween Shake(Ref<Node> node, Vec3 strength, float seconds, int vibrations = 10, float randomness = 90);
  static Tween ShakeScale(Ref<Node> node, float strength, float seconds, int vibrations = 10, float randomness = 90);
  static Tween Punch(Ref<Node> node, Vec3 by, float seconds, int vibrations = 10, float elasticity = 1);
  static Tween PunchScale(Ref<Node> node, Vec3 by, float seconds, int vibrations = 10, float elasticity = 1);
  static Tween PunchRotation(Ref<Node> node, Vec3 degrees, float seconds, int vibrations = 10, float elasticity = 1);
  // With `lookAhead`, a part of the whole way, the node turns to where it will be that much later.
  static Tween Path(Ref<Node> node, std::vector<Vec3> localPoints, float seconds, bool curved = true,
                    float lookAhead = 0);
  static Tween Delay(float seconds);

  Tween& Ease(engine::Ease ease);
  Tween& Delayed(float seconds);
  Tween& Loops(int times, Loop loop = Loop::Restart);  // -1: for ever
  Tween& From(float start);                            // instead of the value that is there
  Tween& From(Vec3 start);
  Tween& Unscaled();  // follows real time
  Tween& OnStart(Callback<void()> action);
  Tween& OnStep(Callback<void()> action);
  Tween& OnEnd(Callback<void()> action);
  Tween& OnRewound(Callback<void()> action);  // arrived back at the start
  Tween& Paused();                            // waits for Play
  Tween& Kept();                              // can be played again after its end

  // Forward or back from where it stands. Arriving is reported, in the next frame also when it stands there already.
  void Play() const;
  void PlayBack() const;
  void Pause() const;
  void Restart() const;
  void Complete() const;  // jumps to the end and reports it; an endless one goes on
  void Kill() const;
  bool isPlaying() const;
  bool isAlive() const;
  float elapsed() const;
  Ending ending() const;

  // All of a target, steps of sequences too, without their end actions; also from inside one.
  static void KillAll(Ref<Tracked> target);
  static int Count(Ref<Tracked> target);

  struct State;

 protected:
  explicit Tween(std::shared_ptr<State> state) : m_state(std::move(state)) {}
  State& state() const;
  std::shared_ptr<State> m_state;
  friend class Sequence;
};

// Tweens one after another; they no longer run by themselves. Its own end action runs even when a step's target has
// died. An endless step is played once.
class Sequence : public Tween {
 public:
  Sequence();
  Sequence& Append(const Tween& step);
  Sequence& Join(const Tween& step);  // starts with the step before; the next one waits for the longest
  Sequence& Insert(float at, const Tween& step);
  Sequence& Wait(float seconds);
  Sequence& Call(Callback<void()> action);
  // The sequence dies with this target, and KillAll finds it.
  Sequence& Owner(Ref<Tracked> target);
};

// Tweens that stand in a template. Playing goes on from where the tween stands; at that end it does nothing. Once new
// ends are set, the next play begins anew.
class TweenPart : public Component {
 public:
  float duration = 0.3F;
  float delay = 0;
  Ease ease = Ease::OutQuad;
  bool loops = false;       // from the beginning again and again
  bool yoyo = false;        // forward and back again and again
  bool playsOnShow = true;  // until it has been played to an end or stopped
  Callback<void()> onEnd;   // at either end; stays bound
  Link finish;

  void Play();  // forward
  void PlayBack();
  void Reset();    // to the beginning, standing still
  void Restart();  // from the beginning
  void Stop();
  bool isPlaying() const { return m_direction != 0; }  // goes on when it was hidden meanwhile
  float factor() const { return m_factor; }            // 0 at `from`, 1 at `to`

 protected:
  void OnCreated() override;
  void OnShown() override;
  void Tick() override;
  virtual void Apply(float factor) = 0;
  virtual bool EndsChanged() = 0;  // since it was asked last

 private:
  void Begin(int direction);
  float m_factor = 0, m_waited = 0;
  int m_direction = 0;
  bool m_created = false, m_rests = false;
  FIELDS(TweenPart, duration, delay, ease, loops, yoyo, playsOnShow, finish)
};

#define ENGINE_TWEEN_PART(Name, Value) \
  class Name : public TweenPart {      \
   public:                             \
    Value from{}, to{};                \
    Value value() const;               \
                                       \
   private:                            \
    void Apply(float factor) override; \
    bool EndsChanged() override;       \
    Value m_from{}, m_to{};            \
    FIELDS(Name, from, to)             \
  };
ENGINE_TWEEN_PART(TweenPosition, Vec3)
ENGINE_TWEEN_PART(TweenScale, Vec3)
ENGINE_TWEEN_PART(TweenRotation, Vec3)
ENGINE_TWEEN_PART(TweenAlpha, float)  // of a panel or widget
ENGINE_TWEEN_PART(TweenColor, Color)
ENGINE_TWEEN_PART(TweenFill, float)
ENGINE_TWEEN_PART(TweenSize, Vec2)
#undef ENGINE_TWEEN_PART

}  // namespace engine
