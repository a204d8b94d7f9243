/*
 * Moves a fish towards the boat while the camera travels and turns after it, then plays the leap.
 * Prepare hangs the model on m_FishTF, and Act moves that node. Leap runs in the frames in which
 * the node is nearer to the boat than `distance`, and its progress x sets off splashes, sounds and
 * changes of pace.
 */
#include "tutorial/scenes/AnimScence2.h"

#include "engine/sound.h"
#include "engine/time.h"
#include "scene/CameraEffects.h"

namespace game {

REGISTER(AnimScence2, IntroScene)

Routine AnimScence2::Prepare() {
  co_await Seconds(0.5F);
  FindPlace();
  constexpr int layer = 16;
  co_await BringFish("Mobile/Diffuse", layer, {this, [this](const Ref<Node>& fish) {
                                                 fish->parent(m_FishTF);
                                                 fish->localScale(15);
                                                 fish->localRotation(Quat(1, 0, 0, 0));
                                                 fish->localPosition(Vec3(0));
                                               }});
}

void AnimScence2::Sustain() {
  if (time_ < 1.2F) m_ColorEffect->brightness += Time::delta();
}

void AnimScence2::Act() {
  const float step = Time::delta();
  // b is 1 until the first Leap and 3 from then on, which triples the speed.
  m_FishTF->position(m_FishTF->position() + m_FishTF->forward() * (step * fishSpeed * b));
  const Quat turn = Math::LookRotation(m_FishTF->position() - node()->position());
  node()->rotation(Math::Slerp(node()->rotation(), turn, step * camerFoll));
  x2 += step * duration2;
  node()->localPosition(Math::LerpUnclamped(m_start, path1, curve2.At(x2)));
  if (Math::Distance(m_FishTF->position(), m_PlayerTF->position()) < distance) Leap();
}

// A frame can be so long that it skips a moment; what belongs to it then comes with the next one.
void AnimScence2::Leap() {
  const float before = x;
  x += Time::delta() * duration;
  if (x >= 0.2F && !waterFloow->activeSelf()) {
    waterFloow->active(true);
    Play(0);
  }
  // Tests the value from the frame before. If x jumps from 0.44 to 0.62, this frame changes no
  // pace; the next sets 0.3 and at once 1.5.
  if (before >= 0.45F && !m_isFalling) Time::scale(0.3F);
  if (before >= 0.6F && !std::exchange(m_isFalling, true)) {
    Play(2);
    Time::scale(1.5F);
  }
  if (x >= 0.75F) waterFloow2->active(true);
  // The pitch goes from -89 at curve value 0 through level at 0.5 to 89 at 1.
  m_FishTF->localEuler(Math::LerpUnclamped(Vec3(-89, 90, 0), Vec3(89, 90, 0), curve.At(x)));
  b = 3;
}

// Leap asks for sounds 0 and 2, so the list needs three entries; at() throws beyond its end.
void AnimScence2::Play(std::size_t sound) { m_Audio->PlayOnce(m_AudioClips.at(sound)); }

}  // namespace game
