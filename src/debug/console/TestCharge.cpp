/*
 * Makes the named template under the current view scene, centred, at full scale and active; if
 * none can be made, nothing happens.
 */
#include "debug/console/TestCharge.h"

#include "engine/resources.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(TestCharge, Component)
REGISTER(TestSample, Component)

void TestCharge::ShowUI(const std::string& name) {
  const Ref<Node> sample = Resources::Make("UI/Charge/" + name, UISceneManager::IViewScene());
  if (!sample) return;
  sample->localPosition(Vec3(0));
  sample->localScale(1);
  sample->active(true);
}

}  // namespace game
