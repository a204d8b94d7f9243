// The objects of a scene and the components that make them do something.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/fields.h"
#include "engine/fwd.h"
#include "engine/life.h"
#include "engine/math.h"
#include "engine/routine.h"

namespace engine {

class Stage;

// A part of a scene object. It is *on* while its node is effectively active and `enabled` is set. Made without a node,
// it is a plain object and none of its hooks runs.
class Component : public Tracked {
 public:
  // What the interface sees in it, so that its draw order is found without casts.
  enum class Face : std::uint8_t { None, Panel, Widget, Collider };

  Component() : Component(Face::None) {}
  explicit Component(Face face);
  ~Component() override;
  Face face() const { return m_face; }

  // Whoever has a component has its node; a plain object has none.
  Ref<Node> node() const { return m_node; }
  bool enabled() const { return m_enabled; }
  void enabled(bool enabled);
  bool isOn() const;

  // Of the same node: the first of this type.
  template <class T>
  Ref<T> Get() const;

  // Runs a routine at once up to its first wait. It ends for good when the node is deactivated or destroyed. A name
  // serves Stop only.
  RoutineHandle start(Routine routine, std::string_view name = "");
  void Stop(std::string_view routineName);
  void StopAll();

  // Calls after some seconds of game time, never in this frame; `Every` repeats, the first time after `first` seconds
  // (by default after one period). They depend on the component's life, not on its being active. A name serves to
  // cancel them.
  void After(float seconds, Callback<void()> call, std::string_view name = "");
  void Every(float period, Callback<void()> call, std::string_view name = "", float first = -1);
  void CancelCalls(std::string_view name = "");  // all of them without a name
  bool HasCall(std::string_view name) const;

  // Calls an operation that the class lists, with an argument if it takes one. False when there is none.
  bool Call(std::string_view operation, const Any& argument = {});

 protected:
  // Once: when the component is added to an active node, else at the node's first activation.
  virtual void OnCreated() {}
  // Whenever it becomes or stops being on.
  virtual void OnShown() {}
  virtual void OnHidden() {}
  // Once, before the first Tick and before anything of it is drawn; never inside the call that creates it.
  virtual void OnStarted() {}
  virtual void Tick() {}
  virtual void LateTick() {}
  virtual void FixedTick() {}
  virtual void OnDestroyed() {}
  virtual void OnPaused(bool) {}
  virtual void OnFocusChanged(bool) {}
  virtual void OnQuit() {}
  // On a camera's node, after it has drawn.
  virtual void OnImageRendered() {}
  // With bodies and volumes.
  virtual void OnContactStarted(Ref<Node>) {}
  virtual void OnVolumeEntered(Ref<Node>) {}

 public:
  // Touches of the node's collider; see engine/touch.h for their order.
  virtual void OnPress(bool) {}
  virtual void OnClick() {}
  virtual void OnDoubleClick() {}
  virtual void OnDragStarted() {}
  virtual void OnDrag(Vec2) {}
  virtual void OnDragEnded() {}

 private:
  friend class Node;
  friend class Stage;

  Node* m_node = nullptr;
  bool m_enabled = true;
  bool m_created = false;
  bool m_shown = false;
  bool m_started = false;
  const Face m_face;
  std::vector<RoutineHandle> m_routines;

  FIELDS(Component, enabled)
};

// A listed operation of a component, as a layout file names it. Copies of a template call the copy's component.
struct Link {
  Ref<Component> target;
  std::string operation;

  explicit operator bool() const { return static_cast<bool>(target) && !operation.empty(); }
  void operator()(const Any& argument = {}) const {
    if (*this) target->Call(operation, argument);
  }
  FIELDS(Link, target, operation)
};

// An object of the scene: a place in its tree, a transform and its components.
class Node : public Tracked {
 public:
  // A new one, active, at the top of the scene or below a parent.
  static Ref<Node> New(std::string_view name, Ref<Node> parent = nullptr);
  ~Node() override;

  const std::string& name() const { return m_name; }
  void name(std::string_view name) { m_name = name; }
  const std::string& tag() const { return m_tag; }
  void tag(std::string_view tag) { m_tag = tag; }
  int layer() const { return m_layer; }
  void layer(int layer) { m_layer = layer; }
  void LayerBelow(int layer);  // for itself and all below

  // Its own flag, and whether all its ancestors are active too.
  bool activeSelf() const { return m_activeSelf; }
  bool active() const { return m_active; }
  void active(bool active);
  // Survives scene loads, with all below and its routines.
  void Persist();

  // --- Tree
  Ref<Node> parent() const { return m_parent; }
  void parent(Ref<Node> parent) { Attach(parent, false); }
  void Attach(Ref<Node> parent, bool keepWorldPlace);
  std::size_t childCount() const { return m_children.size(); }
  Ref<Node> Child(std::size_t index) const;  // none when there is no such child
  std::vector<Ref<Node>> children() const;
  const std::vector<Node*>& childNodes() const { return m_children; }
  std::size_t index() const;  // among its siblings
  void index(std::size_t index);
  bool IsBelow(const Node* other) const;  // or that one itself

  // By name or path "a/b", inactive ones included.
  Ref<Node> Find(std::string_view path) const;
  // By name at any depth, direct children first.
  Ref<Node> FindDeep(std::string_view name) const;

  // --- Components
  template <class T>
  Ref<T> Add() {
    T* component = new T;
    Adopt(component);
    return component;
  }
  // By the name of a registered class; none when there is no such component.
  Ref<Component> Add(std::string_view className);
  template <class T>
  Ref<T> Get() const {
    for (Component* component : m_components) {
      if (T* wanted = As<T>(component)) return wanted;
    }
    return nullptr;
  }
  template <class T>
  Ref<T> GetOrAdd() {
    const Ref<T> there = Get<T>();
    return there ? there : Add<T>();
  }
  template <class T>
  std::vector<Ref<T>> GetAll() const {
    std::vector<Ref<T>> result;
    for (Component* component : m_components) {
      if (T* wanted = As<T>(component)) result.push_back(wanted);
    }
    return result;
  }
  const std::vector<Component*>& components() const { return m_components; }

  // Below this node, parents first; the node itself counts unless told otherwise, inactive ones only when asked for.
  enum Search { Active = 0, Inactive = 1, WithoutSelf = 2 };
  template <class T>
  Ref<T> Below(int search = Active) const {
    Ref<T> found;
    Walk(search, [&](const Node& node) { return static_cast<bool>(found = node.Get<T>()); });
    return found;
  }
  template <class T>
  std::vector<Ref<T>> AllBelow(int search = Active) const {
    std::vector<Ref<T>> result;
    Walk(search, [&](const Node& node) {
      for (const Ref<T>& one : node.GetAll<T>()) result.push_back(one);
      return false;
    });
    return result;
  }
  // The nearest one upwards, this node included.
  template <class T>
  Ref<T> Above() const {
    for (const Node* node = this; node; node = node->m_parent) {
      if (Ref<T> found = node->Get<T>()) return found;
    }
    return nullptr;
  }

  // --- The whole scene; effectively active nodes only
  static Ref<Node> FindActive(std::string_view nameOrPath);
  static Ref<Node> FindTagged(std::string_view tag);
  template <class T>
  static Ref<T> FindType() {
    Ref<T> found;
    for (Node* root : Roots()) {
      if (!found && root->m_active) found = root->Below<T>();
    }
    return found;
  }
  template <class T>
  static std::vector<Ref<T>> FindTypes() {
    std::vector<Ref<T>> result;
    for (Node* root : Roots()) {
      if (!root->m_active) continue;
      for (const Ref<T>& one : root->AllBelow<T>()) result.push_back(one);
    }
    return result;
  }
  // The top nodes of all loaded scenes, the persistent ones included.
  static std::vector<Node*> Roots();

  // --- Copies. A copy takes the listed members of all components with it; references inside point into the copy.
  // With the template's local place; the name gets "(Clone)".
  Ref<Node> Copy(Ref<Node> parent = nullptr) const;
  // As a child at local zero with scale 1.
  Ref<Node> CopyInto(Ref<Node> parent) const;
  // At a place of the world.
  Ref<Node> CopyTo(Vec3 position, const Quat& rotation, Ref<Node> parent = nullptr) const;
  // A template: no part of any scene, its components asleep for good. Only copies of it live.
  static Ref<Node> NewTemplate(std::string_view name, Ref<Node> parent = nullptr);
  bool isTemplate() const { return m_isTemplate; }
  // Between these the hooks of what is new at this node and below wait, so that the caller can set members first.
  void HoldHooks();
  void ReleaseHooks();

  // Calls the operation on the first component that lists it. False when none does.
  bool Call(std::string_view operation, const Any& argument = {});
  // The same to an active node by its name, on a later frame. Any thread may send.
  static void Send(std::string_view node, std::string_view operation, std::string_view text);

  // --- Transform
  Vec3 localPosition() const { return m_position; }
  void localPosition(Vec3 position);
  Quat localRotation() const { return m_rotation; }
  void localRotation(const Quat& rotation);
  Vec3 localEuler() const { return Math::ToEuler(m_rotation); }
  void localEuler(Vec3 degrees) { localRotation(Math::FromEuler(degrees)); }
  Vec3 localScale() const { return m_scale; }
  void localScale(Vec3 scale);
  void localScale(float scale) { localScale(Vec3(scale)); }

  Vec3 position() const;
  void position(Vec3 position);
  Quat rotation() const;
  void rotation(const Quat& rotation);
  Vec3 euler() const { return Math::ToEuler(rotation()); }
  void euler(Vec3 degrees) { rotation(Math::FromEuler(degrees)); }
  Vec3 worldScale() const;

  Vec3 forward() const { return rotation() * Vec3(0, 0, 1); }
  Vec3 up() const { return rotation() * Vec3(0, 1, 0); }
  Vec3 right() const { return rotation() * Vec3(1, 0, 0); }
  Vec3 ToWorld(Vec3 localPoint) const;
  Vec3 ToLocal(Vec3 worldPoint) const;
  void Rotate(Vec3 degrees) { localRotation(m_rotation * Math::FromEuler(degrees)); }  // about its own axes
  void LookAt(Vec3 worldPoint, Vec3 up = {0, 1, 0});
  // Counts changes of its place, its size or its ancestors', so that others can tell whether to work anew.
  std::uint32_t placeVersion() const;

 private:
  friend class Component;
  friend class Stage;

  explicit Node(std::string_view name);
  void Adopt(Component* component);
  Node* MakeCopy(Node* parent) const;
  template <class T>
  static T* As(Component* component) {
    return component->absent() ? nullptr : dynamic_cast<T*>(component);
  }
  void Walk(int search, const std::function<bool(const Node&)>& visit) const;
  bool WalkBelow(int search, const std::function<bool(const Node&)>& visit) const;
  void Moved();
  const Node& World() const;  // with the world place worked out

  std::string m_name, m_tag;
  int m_layer = 0;
  bool m_activeSelf = true;
  bool m_active = false;
  bool m_persistent = false;
  bool m_isTemplate = false;
  int m_held = 0;
  Node* m_parent = nullptr;
  std::vector<Node*> m_children;
  std::vector<Component*> m_components;

  Vec3 m_position{0};
  Quat m_rotation{1, 0, 0, 0};
  Vec3 m_scale{1};
  mutable bool m_placeKnown = false;
  mutable std::uint32_t m_placeVersion = 0;
  mutable Vec3 m_worldPosition{0}, m_worldScale{1};
  mutable Quat m_worldRotation{1, 0, 0, 0};
};

// Destroys a node with all below it, or one component. It tests as absent at once and has left its parent; its hooks
// run in the frame's last step, and until then it works on.
void Destroy(Ref<Node> node);
void Destroy(Ref<Component> component);
// The same with the hooks inside this call.
void DestroyNow(Ref<Node> node);
void DestroyNow(Ref<Component> component);

template <class T>
Ref<T> Component::Get() const {
  return m_node ? m_node->Get<T>() : Ref<T>();
}

extern template const ClassType& ClassOf<Component>();

}  // namespace engine
