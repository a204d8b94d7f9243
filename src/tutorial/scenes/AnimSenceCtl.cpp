/*
 * Sends a fish straight ahead at a steady speed while the camera turns after it. The fish is
 * fetched by a routine from OnCreated on, so Act and LateTick both check that it has come. The
 * water node hangs on the fish from then on and moves with it.
 */
#include "tutorial/scenes/AnimSenceCtl.h"

#include "engine/time.h"
#include "scene/CameraEffects.h"

namespace game {

REGISTER(AnimSenceCtl, IntroScene)

void AnimSenceCtl::OnCreated() {
  IntroScene::OnCreated();
  m_camera->enabled(false);
  constexpr int layer = 14;
  start(BringFish("Unlit/Texture", layer, {this, [this](const Ref<Node>& fish) {
                                             fish->tag("Player");
                                             fish->parent(m_ocean);
                                             // Starts 10 further along z than this node's own
                                             // local z: with 5 there, the fish gets 15.
                                             fish->localPosition({27.3F, -1.3F, node()->localPosition().z + 10});
                                             fish->localScale(10);
                                             fish->localEuler({0, -90, 0});
                                             m_water->parent(fish);
                                             m_water->localPosition(Vec3(0));
                                           }}));
}

// The fish goes on without it.
void AnimSenceCtl::OnDestroyed() {
  Destroy(m_water);
  IntroScene::OnDestroyed();
}

void AnimSenceCtl::Sustain() {
  if (time_ <= 1.3F) m_ColorEffect->brightness += Time::delta();
}

void AnimSenceCtl::Act() {
  constexpr float speed = 18;
  if (m_fish) m_fish->position(m_fish->position() + m_fish->forward() * (speed * Time::delta()));
}

void AnimSenceCtl::LateTick() {
  if (!isPlay || !m_fish) return;
  const Quat turn = Math::LookRotation(m_fish->position() - node()->position());
  // The share of the turn grows with the frame: at camerFoll 3, a frame of 0.02 seconds takes 6
  // percent of the angle that is left, so the camera trails the fish.
  node()->rotation(Math::Slerp(node()->rotation(), turn, Time::delta() * camerFoll));
}

}  // namespace game
