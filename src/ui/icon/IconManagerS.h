// Finds the textures of items and keeps those that it has found.
#pragma once

#include <string>
#include <string_view>

#include "engine/object.h"
#include "engine/values.h"

namespace game {
using namespace engine;

class IconItem;

class IconManagerS : public Component {
 public:
  static constexpr const char* ICONPATH_ITEM = "Portrait/matter/";

  void SetIt(const Ref<IconItem>& icon, std::string_view name);
  void SetIt(const Ref<Node>& object, std::string_view name);
  // None when there is no such picture; it is looked for again the next time.
  Ptr<Texture> TryIconFromResources(std::string_view name);
  void ClearCache();

 protected:
  void OnCreated() override;

 private:
  Map<std::string, Ptr<Texture>> _dicIconResources;
};

}  // namespace game
