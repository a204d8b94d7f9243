/*
 * Keeps a fish under the water ahead of the launch while the camera drifts and rises beside it.
 * Act places the fish and LateTick the camera. A time_ of 4 divides the work on the camera's
 * rotation: above it LateTick turns to the launch, and from there down Sustain tilts it.
 */
#include "tutorial/scenes/AnimSenceStartGame.h"

#include "engine/sound.h"
#include "engine/time.h"
#include "scene/CameraEffects.h"

namespace game {

REGISTER(AnimSenceStartGame, StartScene)

void AnimSenceStartGame::OnStarted() {
  StartScene::OnStarted();
  constexpr int layer = 13;
  start(BringFish("Unlit/Texture", layer, {this, [this](const Ref<Node>& fish) {
                                             fish->parent(m_ocean);
                                             fish->localScale(30);
                                             fish->localEuler({0, -90, 0});
                                           }}));
}

void AnimSenceStartGame::Act() {
  StartScene::Act();
  constexpr float depth = -4;
  const Vec3 place = m_Player->position() + m_Player->forward() * fishVec.z;
  // Takes x and z from the launch but not the height, so the fish keeps its depth when the launch
  // goes up and down.
  if (m_fish) m_fish->position({place.x, depth, place.z});
  if (time_ <= 8 && !m_sounds.empty()) m_sounds.front()->enabled(true);
}

void AnimSenceStartGame::Sustain() {
  if (time_ > 4) return;
  // The tilt slows as time_ falls: 20 degrees a second at 4, 5 at 1.
  node()->Rotate({-Time::delta() * 5 * time_, 0, 0});
  Dazzle(0.25F, 0.1F);
}

void AnimSenceStartGame::LateTick() {
  if (!isPlay) return;
  const Vec3 here = node()->position(), launch = m_Player->position();
  if (time_ > 4) {
    const Quat turn = Math::LookRotation(launch - here);
    node()->rotation(Math::Slerp(node()->rotation(), turn, Time::delta() * camerFoll));
  }
  Vec3 place = Math::Lerp(here, launch + Dis, Time::delta() * 0.2F);
  // Replaces the height from the line above. c_sheep * v is the rise in one standard frame; a
  // frame twice as long rises twice as much.
  place.y = here.y + c_sheep * v * Time::delta() / Time::StandardFrame;
  node()->position(place);
}

}  // namespace game
