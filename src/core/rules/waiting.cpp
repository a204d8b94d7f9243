// Rules whose features are still to come.
#include "boot/GlobeBundle.h"
#include "core/ZqUtil.h"
#include "engine/log.h"
#include "engine/resources.h"

namespace game {

void ZqUtil::GoFishing(int, bool, bool, std::string_view) {
  NOT_BUILT();
  // Until then nobody is left on the way: the house is open.
  GlobeBundle::ETargetScene = ESceneType::UIMain;
  Scene::Load(GlobeBundle::LOADING);
}

}  // namespace game
