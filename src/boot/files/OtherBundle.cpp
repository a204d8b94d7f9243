#include "boot/files/OtherBundle.h"

#include "engine/log.h"
#include "engine/resources.h"
#include "engine/world.h"

namespace game {

Ref<OtherBundle> OtherBundle::_instance;

REGISTER(OtherBundle, Component)

Ptr<Template> OtherBundle::LoadItem(std::string_view) { return NOT_BUILT(); }
void OtherBundle::TryWater(int, const ActionGeneric<Textures>& p) {
  NOT_BUILT();
  p({});
}
void OtherBundle::ClearOnLeaveScene() { NOT_BUILT(); }

}  // namespace game
