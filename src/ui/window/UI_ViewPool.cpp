/*
 * Finds or makes windows by class name and keeps them in one map, a single entry for each name.
 * Give chooses the kind by the name's prefix; GiveKind or GivePart then returns the living one, or
 * makes it from its template and records it with Keep. Living and IsLifeOn only look into the map.
 */
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

Map<std::string, Ref<Component>>& Windows() {
  static Map<std::string, Ref<Component>> windows;
  return windows;
}

template <class Kind>
Ref<Kind> GiveKind(std::string_view name, const std::string& path) {
  // The path counts only when the window is first made; a living one is returned whatever folder
  // is asked for.
  if (const Ref<Component> living = UI_ViewPool::Living(name)) return living.As<Kind>();
  const Ref<Node> made = Resources::Make(path);
  const Ref<Kind> window = made ? made->Get<Kind>() : nullptr;
  if (!window) {
    // A template without the wanted kind is taken down again, or its node would stay behind with
    // nobody knowing it.
    Destroy(made);
    return nullptr;
  }
  // Kept before it is placed, so that a lookup during SetParent finds this window and doesn't make
  // a second.
  UI_ViewPool::Keep(name, window);
  window->SetParent();
  return window;
}

}  // namespace

std::string ClassNameOf(const std::type_info& type) {
  static Map<const std::type_info*, std::string> names;
  if (const std::string* known = names.get(&type)) return *known;
  const std::string full = TypeNameOf(type);
  const std::size_t colon = full.rfind(':');
  // For "game::ViewTiny_Set" the last colon is at 5, which leaves "ViewTiny_Set". A name without a
  // colon stays whole.
  return names[&type] = colon == std::string::npos ? full : full.substr(colon + 1);
}

std::string UI_ViewPool::GetCustomPath(std::string_view name, CustomPrefix folder) {
  static const Map<int, std::string> folders{{+CustomPrefix::Aquarium, "View/Aqua/"},
                                             {+CustomPrefix::InAquarium, "View/Aqua/InAquarium/"},
                                             {+CustomPrefix::Charge, "View/Charge/"},
                                             {+CustomPrefix::Friends, "View/Friends/"},
                                             {+CustomPrefix::RankList, "View/RankList/"}};
  return folders.value(+folder) + std::string(name);
}

Ref<IView_UI> UI_ViewPool::GiveSceneUI(std::string_view name) {
  return GiveKind<IView_UI>(name, "View/VUI/" + std::string(name));
}

Ref<IView_Tiny> UI_ViewPool::GiveTinyUI(std::string_view name, CustomPrefix folder) {
  return GiveKind<IView_Tiny>(
      name, folder == CustomPrefix::Nil ? "View/VTiny/" + std::string(name) : GetCustomPath(name, folder));
}

Ref<IViewInner> UI_ViewPool::GiveInnerUI(std::string_view name) {
  return GiveKind<IViewInner>(name, "View/VInner/" + std::string(name));
}

Ref<Component> UI_ViewPool::GivePart(std::string_view name) {
  if (const Ref<Component> living = Living(name)) return living;
  // A part hangs below ViewTF of the fishing screen, so asking for one makes the screen too if it
  // doesn't live.
  const Ref<IView_UI> screen = GiveSceneUI("UI_InGame");
  const Ref<Node> made =
      screen ? Resources::Make("View/VInGame/" + std::string(name), screen->node()->FindDeep("ViewTF")) : nullptr;
  if (!made) return nullptr;
  for (Component* component : made->components()) {
    // A part may be any component, so its class name tells it from the others on the node. If none
    // matches, Living below finds nothing.
    if (ClassNameOf(*component) == name) Keep(name, component);
  }
  return Living(name);
}

Ref<Component> UI_ViewPool::Give(std::string_view name) {
  // "ViewTiny_Set" gives "ViewTiny". Without an underscore the whole name is the kind;
  // "View_Loading" gives "View", which none of the cases takes.
  const std::string_view kind = name.substr(0, name.find('_'));
  if (kind == "UI") return GiveSceneUI(name);
  if (kind == "ViewTiny") return GiveTinyUI(name);
  if (kind == "ViewInner") return GiveInnerUI(name);
  if (kind == "ViewInGame") return GivePart(name);
  return nullptr;
}

Ref<Component> UI_ViewPool::Living(std::string_view name) { return Windows().value(name).get(); }
void UI_ViewPool::Keep(std::string_view name, Ref<Component> window) { Windows().Set(name, window); }
void UI_ViewPool::Forget(std::string_view name) { Windows().erase(name); }

bool UI_ViewPool::IsLifeOn(std::string_view name, bool needRunning) {
  const Ref<Component> living = Living(name);
  if (!living || !needRunning) return static_cast<bool>(living);
  const Ref<IView> window = living.As<IView>();
  // Parts that are no IView can't say whether they run; for them an active node counts.
  return window ? window->Running() : living->node()->active();
}

}  // namespace game
