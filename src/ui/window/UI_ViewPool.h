// Windows are made on demand from their templates and kept for reuse, one of each class.
//
//   SingleView<ViewTiny_Set>::Instance()->Show();
//
// A class's name decides its folder and its place: UI_… is a full screen from View/VUI, ViewTiny_… a popup from
// View/VTiny, ViewInner_… a docked panel from View/VInner, ViewInGame_… a part of the fishing screen from View/VInGame,
// which may be any component.
#pragma once

#include <string>
#include <string_view>

#include "engine/resources.h"
#include "ui/window/IView.h"

namespace game {

ENUM(CustomPrefix, Nil, Aquarium, InAquarium, Charge, Friends, RankList, MailBox)

ENUM(SCENEType, UI_Main, UI_InGame, UI_Chest, View_AquariumTop)

// A class's name without namespaces, by which its template is found.
std::string ClassNameOf(const std::type_info& type);
inline std::string ClassNameOf(const Tracked& object) { return ClassNameOf(typeid(object)); }

struct UI_ViewPool {
  // The living window of that name, else a new one from its template; none when the template is missing or holds
  // another kind.
  static Ref<IView_UI> GiveSceneUI(std::string_view name);
  static Ref<IView_Tiny> GiveTinyUI(std::string_view name, CustomPrefix folder = CustomPrefix::Nil);
  static Ref<IViewInner> GiveInnerUI(std::string_view name);
  static Ref<Component> GivePart(std::string_view name);  // of the fishing screen
  // By the first part of the class's name; none for any other.
  static Ref<Component> Give(std::string_view name);
  static std::string GetCustomPath(std::string_view name, CustomPrefix folder);

  // The living window or part of that name, or none. Nothing is loaded.
  static Ref<Component> Living(std::string_view name);
  static Ref<IView> Find(std::string_view name) { return Living(name).As<IView>(); }
  static void Keep(std::string_view name, Ref<Component> window);
  static void Forget(std::string_view name);
  static bool IsLifeOn(std::string_view name, bool needRunning);
  template <class T>
  static bool IsLifeOn(bool needRunning) {
    return IsLifeOn(ClassNameOf(typeid(T)), needRunning);
  }

  // A shared widget, a new one at each call.
  template <class T>
  static Ref<T> GetCommonUI(std::string_view name, Ref<Node> parent = nullptr) {
    const Ref<Node> made = Resources::Make("View/Collaborative/" + std::string(name), parent);
    return made ? made->Get<T>() : nullptr;
  }
};

template <class T>
struct SingleView {
  static Ref<T> Instance() { return UI_ViewPool::Give(ClassNameOf(typeid(T))).template As<T>(); }
  static bool IsLifeOn(bool needRunning = false) { return UI_ViewPool::IsLifeOn<T>(needRunning); }
  // The living one, or none; does not load it.
  static Ref<T> Living() { return UI_ViewPool::Living(ClassNameOf(typeid(T))).template As<T>(); }
  static bool TryKill() {
    const Ref<T> living = Living();
    if (!living) return false;
    Destroy(living->node());
    return true;
  }
};

}  // namespace game
