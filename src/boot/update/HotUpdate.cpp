#include "boot/update/HotUpdate.h"

#include "boot/BuildManagerS.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/script/script.h"
#include "engine/system/files.h"

namespace game {

Ref<HotUpdate> HotUpdate::Instance;

REGISTER(HotUpdate, Component)

HotUpdate::HotUpdate() = default;
HotUpdate::~HotUpdate() = default;

void HotUpdate::OnCreated() { Instance = this; }

std::string HotUpdate::Path() {
  std::string path = Resources::dataFolder() + "/res/" + std::to_string(BuildManagerS::GetInnerVersion());
  Files::MakeFolder(path);
  return path;
}

void HotUpdate::Check(ActionDefault act) {
  NOT_BUILT();
  act();
}

}  // namespace game
