/*
 * Both routines spread their work over frames: one sets off tweens and waits between them, the
 * other waits for a clip or samples it by hand against the real clock.
 */
#include "core/util/animations.h"

#include "core/Debugger.h"
#include "engine/animator.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace game {

Routine ZqUtil::ShowAnim(Ref<Panel> panel) {
  const Ref<Node> node = panel->node();
  // Read before the node shrinks to 0, as it is the size to return to.
  const Vec3 scale = node->localScale();
  node->localPosition(Vec3(0));
  node->localScale(0);
  co_await NextFrame();
  Tween::Move(node, Vec3(0), 0.2F);
  // Grows 3% too large, so that the next tween can settle back to the true size.
  Tween::Scale(node, {scale.x * 1.03F, scale.y * 1.03F, scale.z}, 0.2F);
  Tween::Alpha(panel, 0.9F, 0.2F);
  co_await Seconds(0.2F);
  Tween::Scale(node, scale, 0.2F);
  Tween::Alpha(panel, 1, 0.1F);
  co_await Seconds(0.1F);
}

Routine ZqUtil::PlayDragAnim(Ref<ClipPlayer> animation, std::string clipName, bool ignoreTimeScale, ActionDefault act) {
  animation->Start(clipName);
  if (!ignoreTimeScale) {
    co_await animation->ending();
    act();
    co_return;
  }
  float progress = 0;
  bool isReversed = false;
  for (double last = Time::real(); animation; co_await EndOfFrame()) {
    ClipPlayer::Play& play = (*animation)[clipName];
    const float length = play.clip->length;
    const Wrap wrap = play.wrap == Wrap::Default ? play.clip->wrap : play.wrap;
    // The exchange returns the last moment and stores the present one, which gives the real time
    // since the last pass.
    progress += static_cast<float>(Time::real() - std::exchange(last, Time::real()));
    const float time = std::min(progress, length);
    // Backwards the clip is read from its end: 0.5 into a clip of 2 samples 1.5.
    play.time = isReversed ? length - time : time;
    animation->Sample();
    // A clamped clip holds its last pose here and doesn't get to the callback.
    if (progress < length || wrap == Wrap::Clamp) continue;
    if (wrap == Wrap::Default) {
      Debugger::LogWarning("A Default Anim Finished. Animation should be played with wrap mode specified.");
    }
    if (wrap != Wrap::Loop && wrap != Wrap::PingPong) break;
    progress = 0;
    isReversed = wrap == Wrap::PingPong && !isReversed;
  }
  // The loop also ends when the player is gone, and then nothing is called.
  if (!animation) co_return;
  co_await NextFrame();
  act();
}

}  // namespace game
