/*
 * A texture is looked for in the cache, then in the resources, then in the atlases, and goes to
 * the icon that asked for it.
 */
#include "ui/icon/IconManagerS.h"

#include "core/Singletons.h"
#include "engine/atlas.h"
#include "engine/resources.h"
#include "engine/texture.h"
#include "ui/icon/IconItem.h"

namespace game {

REGISTER(IconManagerS, Component)

void IconManagerS::OnCreated() { SingleMono<IconManagerS>::Register(this); }

void IconManagerS::SetIt(const Ref<IconItem>& icon, std::string_view name) {
  // A failed search hands over null, which empties the icon's texture and does not leave the
  // former item on show.
  icon->SetIcon(TryIconFromResources(name));
}

void IconManagerS::SetIt(const Ref<Node>& object, std::string_view name) { SetIt(object->GetOrAdd<IconItem>(), name); }

Ptr<Texture> IconManagerS::TryIconFromResources(std::string_view name) {
  const std::string key(name);
  if (const Ptr<Texture>* known = _dicIconResources.get(key)) return *known;
  Ptr<Texture> found = Resources::Load<Texture>(ICONPATH_ITEM + key);
  if (!found) found = Atlas::Find("", name);  // most items have one picture for sprites and textures
  if (found) _dicIconResources[key] = found;
  return found;
}

void IconManagerS::ClearCache() {
  // The cache has to let go first, or its own references would keep the textures in use.
  _dicIconResources.clear();
  Resources::DropUnused();
}

}  // namespace game
