/*
 * Puts a copied cloud near the player again and again while player and wind are there, and
 * destroys each after `lasts` seconds.
 */
#include "scene/decor/MistController.h"

#include "engine/tween.h"

namespace game {

REGISTER(MistController, Component)

void MistController::OnShown() {
  player = Node::FindTagged("Player");
  wind = Get<Wind>();
  start(AddMist());
}

Routine MistController::AddMist() {
  constexpr float damp = 0.7F, dry = 0.4F;
  while (player && wind) {
    const auto aside = [] { return static_cast<float>(Random::Range(-10, 10)); };
    const float x = aside(), z = aside(), humidity = wind->humidity;
    const Ref<Node> cloud =
        (humidity > dry ? mist : mistLow)->CopyTo(player->position() + Vec3(x, 5, z), Quat{1, 0, 0, 0}, player);
    Tween::Delay(lasts).OnEnd([cloud] { Destroy(cloud); });
    // The gaps are 0.5 seconds from a humidity of 0.7 up, 1.5 at 0.4 or below, and 1 in between.
    co_await Seconds(humidity > dry ? 0.5F : 1);
    if (humidity < damp) co_await Seconds(0.5F);
  }
}

}  // namespace game
