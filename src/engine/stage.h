// Inside the engine only: all living objects, and when their hooks run.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/object.h"

namespace engine {

class Stage {
 public:
  static Stage& Get();

  // Works out anew who below is effectively active, and runs the hooks that follow.
  void Refresh(Node* node);
  // The enabled flag has changed.
  void Refresh(Component* component);
  void Destroy(Node* node, bool now);
  void Destroy(Component* component, bool now);
  // Runs what waits for the frame's last step, and frees the memory.
  void Bury();
  // Destroys everything that is not persistent, hooks included, at once.
  void ClearScene();
  // Copies what stands below a template to the top of the scene, all OnCreated before any OnShown.
  void Enter(const Node& scene);

  void RunStarts();
  void RunTicks();
  void RunLateTicks();
  void RunFixedTicks();
  void RunCalls();
  // To every created component on an active node.
  void Tell(const char* what, const std::function<void(Component&)>& call);

  void AddCall(Component* owner, float first, float period, Callback<void()> call, std::string_view name);
  void CancelCalls(const Component* owner, std::string_view name);
  bool HasCall(const Component* owner, std::string_view name) const;

  // Counts changes of who is there, where in the tree, and active.
  std::uint32_t treeVersion = 1;
  std::vector<Node*> roots;
  std::vector<Node*> templates;

  // Protected hooks, for the engine's modules.
  static void ImageRendered(Component& component) { component.OnImageRendered(); }
  static void ContactStarted(Component& component, Ref<Node> other) { component.OnContactStarted(other); }
  static void VolumeEntered(Component& component, Ref<Node> other) { component.OnVolumeEntered(other); }
  static void Paused(Component& component, bool paused) { component.OnPaused(paused); }
  static void FocusChanged(Component& component, bool focused) { component.OnFocusChanged(focused); }
  static void Quit(Component& component) { component.OnQuit(); }

  // Runs an action for a component; an exception ends it and is logged with the class and what was done.
  template <class F>
  static bool Guarded(const Component& component, const char* what, F&& action) {
    try {
      action();
      return true;
    } catch (...) {
      LogFailure(component, what);
      return false;
    }
  }

 private:
  using Hook = void (Component::*)();
  struct TimedCall {
    explicit TimedCall(Life* life) : owner(life) { owner->Hold(); }
    TimedCall(const TimedCall&) = delete;
    ~TimedCall() { owner->Release(); }
    Life* owner;
    double due = 0;
    float period = -1;
    Callback<void()> call;
    std::string name;
    std::int64_t asked = 0;
  };
  // Components with a hook of their own, in the order in which they came on.
  struct Ticking {
    std::vector<Component*> items;
    bool gaps = false;
    void Add(Component* component) { items.push_back(component); }
    void Remove(Component* component);
    void Close();
  };

  static void LogFailure(const Component& component, const char* what);
  static bool Overrides(const Component& component, Hook hook);
  void Recompute(Node* node, bool parentActive, std::vector<Component*>& woken, std::vector<Component*>& hidden);
  void Wake(const std::vector<Component*>& components);
  void Show(Component* component);
  void Hide(Component* component);
  void Run(Ticking& list, Hook hook, const char* name);
  void Finish(Node* node);
  void RunLastHooks(Node* node);
  void MarkDead(Node* node);
  void Finish(Component* component);

  Ticking m_starting, m_ticking, m_lateTicking, m_fixedTicking;
  std::vector<Node*> m_dying, m_dead;
  std::vector<Component*> m_dyingComponents, m_deadComponents;
  std::vector<std::shared_ptr<TimedCall>> m_calls;
};

// Steps of the frame that belong to the routines.
struct Routines {
  static void Run();
  static void RunAtStep();
  static void RunAtEndOfFrame();
};

}  // namespace engine
