/*
 * After each scene load sets the test flag on PreStart, if it exists, and adds the House view to
 * UIMain.
 */
#include "debug/Tools.h"

#include "boot/PreStart.h"
#include "engine/resources.h"
#include "engine/scene_events.h"

namespace game {

void Tools::Open() {
  SceneEvents::onLoaded += [](const std::string& scene) {
    if (PreStart::Instance) PreStart::Instance->isOpenTestInfo = true;
    if (scene == "UIMain") Resources::Make("View/Tools/House");
  };
}

}  // namespace game
