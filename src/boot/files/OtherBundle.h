// Art that comes in bundles of its own below assets/Android: models of rods, reels and lures, frames of the water, and
// backgrounds. The bundles of a scene are let go when the player leaves it.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace engine {
class Bundle;
class Template;
class Texture;
}  // namespace engine

namespace game {

class OtherBundle : public Component {
 public:
  using Textures = std::vector<Ptr<Texture>>;
  static Ref<OtherBundle> _instance;

  // The model of an item, of which the caller makes a copy; none when it is missing.
  static Ptr<Template> LoadItem(std::string_view fileName);
  // The frames in their order, up to the first one that is missing. The action gets them before the call returns.
  static void TryWater(int waterIdx, const ActionGeneric<Textures>& p);
  static void TryStageBg(int stageIdx, const ActionGeneric<std::vector<Ptr<Template>>, Textures>& p);
  // The action is not called when there is no such text.
  static void TryGameData(const ActionGeneric<std::string>& act);
  static void TryFontData(const ActionGeneric<std::string>& act);
  // From the data folder.
  static Ptr<Texture> LoadTexture(std::string_view fileName);
  static void ClearOnLeaveScene();

  void AddToCache(Ptr<Bundle> bundle) { _list.push_back(std::move(bundle)); }

 protected:
  void OnCreated() override { _instance = this; }

 private:
  std::vector<Ptr<Bundle>> _list;
};

}  // namespace game
