/*
 * Keeps the trees of nodes and runs the hooks of their components as these wake, hide, start, tick
 * and die. Changes of activity are first worked out for a whole subtree and collected, and only
 * then do hooks run, since a hook may change the tree; what was collected is therefore checked
 * again before use. Showing a component enters it in the lists that the frame's steps walk, hiding
 * takes it out. Destroyed objects count as absent at once, but their memory stays until Bury, so
 * pointers held by a running loop remain valid.
 */
#include "engine/stage.h"

#include <algorithm>
#include <cstring>

#include "engine/log.h"
#include "engine/time.h"

namespace engine {

Stage& Stage::Get() {
  static Stage& stage = *new Stage;  // outlives every static object that still refers to the scene
  return stage;
}

void Stage::LogFailure(const Component& component, const char* what) {
  Log::Error(TypeNameOf(typeid(component)) + "." + what + ": " + Log::Failure());
}

// Whether the class has a hook of its own. A pointer to a virtual method holds its place in the table of methods (plus
// one), and so both entries can be compared without calling them.
bool Stage::Overrides(const Component& component, Hook hook) {
  static const Component plain;
  // Byte offset plus one: with entries of 8 bytes the third method lies at 16 and is held as 17,
  // hence the minus one below.
  std::ptrdiff_t place = 0;
  std::memcpy(&place, &hook, sizeof place);
  const auto entry = [place](const Component& object) {
    const char* table = nullptr;
    std::memcpy(&table, static_cast<const void*>(&object), sizeof table);
    const void* method = nullptr;
    std::memcpy(&method, table + place - 1, sizeof method);
    return method;
  };
  return entry(component) != entry(plain);
}

void Stage::Ticking::Remove(Component* component) {
  for (Component*& item : items) {
    if (item == component) {
      // Erasing would shift the items under a loop that is walking this list by index. The gap is
      // skipped there and closed by Close when no loop runs.
      item = nullptr;
      gaps = true;
    }
  }
}

void Stage::Ticking::Close() {
  if (gaps) std::erase(items, nullptr);
  gaps = false;
}

// --- Being active

void Stage::Recompute(Node* node, bool parentActive, std::vector<Component*>& woken, std::vector<Component*>& hidden) {
  // A hold keeps an inactive node from becoming active, but does not switch off one that is active
  // already.
  const bool active = parentActive && node->m_activeSelf && (node->m_active || node->m_held == 0);
  // An unchanged node ends the descent, which relies on everything below it being already in step
  // with it.
  if (active == node->m_active) return;
  ++treeVersion;
  node->m_active = active;
  for (Component* component : node->m_components) (active ? woken : hidden).push_back(component);
  for (Node* child : node->m_children) Recompute(child, active, woken, hidden);
}

void Stage::Refresh(Node* node) {
  std::vector<Component*> woken, hidden;
  // A root has no parent to ask: it counts as below an active one, unless it is a template.
  const bool parentActive = node->m_parent ? node->m_parent->m_active : !node->m_isTemplate;
  Recompute(node, parentActive, woken, hidden);
  // The node was active before, so Recompute reported nothing, yet it may carry components that
  // were never created, such as one just added.
  if (node->m_active && woken.empty() && !node->m_held) {
    for (Component* component : node->m_components) {
      if (!component->m_created) woken.push_back(component);
    }
  }
  for (Component* component : hidden) {
    // An earlier hook in this loop may have made the node active again or detached the component.
    if (component->m_node && !component->m_node->m_active) {
      Hide(component);
      component->StopAll();
    }
  }
  Wake(woken);
}

void Stage::Refresh(Component* component) {
  if (component->isOn()) {
    Wake({component});
  } else if (component->m_node->m_active && !component->m_created) {
    Wake({component});  // created, though not shown
  } else {
    Hide(component);
  }
}

// Every OnCreated comes before any OnShown. A hook may change everything, so each one is looked at anew.
void Stage::Wake(const std::vector<Component*>& components) {
  for (Component* component : components) {
    if (component->m_created || !component->m_node->m_active) continue;
    // Set before the hook, so that a Refresh from within OnCreated does not create it a second
    // time. It stays set even if the hook throws.
    component->m_created = true;
    Guarded(*component, "OnCreated", [&] { component->OnCreated(); });
  }
  for (Component* component : components) {
    if (component->isOn()) Show(component);
  }
}

void Stage::Show(Component* component) {
  if (component->m_shown || !component->m_created) return;
  // The flag and the lists come before the hook: if OnShown hides its own component, Hide finds it
  // shown and can take it out again.
  component->m_shown = true;
  if (!component->m_started) m_starting.Add(component);
  if (Overrides(*component, &Component::Tick)) m_ticking.Add(component);
  if (Overrides(*component, &Component::LateTick)) m_lateTicking.Add(component);
  if (Overrides(*component, &Component::FixedTick)) m_fixedTicking.Add(component);
  Guarded(*component, "OnShown", [&] { component->OnShown(); });
}

void Stage::Hide(Component* component) {
  if (!component->m_shown) return;
  // Cleared first, so that a hook which leads back here ends at the check above.
  component->m_shown = false;
  if (!component->m_started) m_starting.Remove(component);
  if (Overrides(*component, &Component::Tick)) m_ticking.Remove(component);
  if (Overrides(*component, &Component::LateTick)) m_lateTicking.Remove(component);
  if (Overrides(*component, &Component::FixedTick)) m_fixedTicking.Remove(component);
  Guarded(*component, "OnHidden", [&] { component->OnHidden(); });
}

// --- Destruction

void Stage::Destroy(Node* node, bool now) {
  if (node->absent()) return;
  ++treeVersion;
  node->life()->absent = true;
  for (Component* component : node->m_components) component->life()->absent = true;
  // Out of its parent's list, the templates or the roots, so walks down the tree no longer meet
  // it. The node keeps its own parent pointer.
  std::erase(node->m_parent ? node->m_parent->m_children : node->m_isTemplate ? templates : roots, node);
  if (now) {
    Finish(node);
  } else {
    m_dying.push_back(node);
  }
}

void Stage::Destroy(Component* component, bool now) {
  if (component->absent()) return;
  ++treeVersion;
  component->life()->absent = true;
  if (!component->m_node) return;
  if (now) {
    Finish(component);
  } else {
    m_dyingComponents.push_back(component);
  }
}

void Stage::Finish(Component* component) {
  // A component that is finished already must not be entered twice, or Bury would delete it twice.
  if (std::ranges::find(m_deadComponents, component) != m_deadComponents.end()) return;
  Hide(component);
  component->StopAll();
  if (component->m_created) Guarded(*component, "OnDestroyed", [&] { component->OnDestroyed(); });
  std::erase(component->m_node->m_components, component);
  CancelCalls(component, "");
  m_deadComponents.push_back(component);
}

void Stage::Finish(Node* node) {
  RunLastHooks(node);
  MarkDead(node);
}

void Stage::RunLastHooks(Node* node) {
  // All of it becomes inactive, then every hook runs where the component still belongs here.
  std::vector<Component*> woken, hidden;
  // Just those that were active come back in `hidden`; components on nodes that were inactive
  // before have no OnHidden to run.
  Recompute(node, false, woken, hidden);
  for (Component* component : hidden) {
    if (!component->m_node->IsBelow(node)) continue;
    Hide(component);
    component->StopAll();
  }
  std::vector<Component*> all;
  const std::function<void(Node*)> gather = [&](Node* at) {
    all.insert(all.end(), at->m_components.begin(), at->m_components.end());
    for (Node* child : at->m_children) gather(child);
  };
  // Gathered after the OnHidden hooks, so that what they added or moved away is taken into
  // account.
  gather(node);
  for (Component* component : all) {
    if (!component->m_created || !component->m_node->IsBelow(node)) continue;
    // Cleared before the hook, so OnDestroyed runs once even if its action leads back to this
    // component.
    component->m_created = false;
    Guarded(*component, "OnDestroyed", [&] { component->OnDestroyed(); });
  }
}

void Stage::MarkDead(Node* node) {
  node->life()->absent = true;
  for (Component* component : node->m_components) {
    component->life()->absent = true;
    CancelCalls(component, "");
  }
  // Each node of the subtree is entered by itself, because Bury deletes them one by one. No hooks
  // run here; RunLastHooks has to come before.
  m_dead.push_back(node);
  for (Node* child : node->m_children) MarkDead(child);
}

void Stage::Bury() {
  // Last hooks may destroy more, which lands in the emptied lists and is taken in the next round.
  // Nothing is deleted until no round is left.
  while (!m_dying.empty() || !m_dyingComponents.empty()) {
    const std::vector<Component*> components = std::exchange(m_dyingComponents, {});
    for (Component* component : components) {
      // The last hooks of its node's whole subtree have run already, this component's among them.
      const bool withItsNode = std::ranges::find(m_dead, component->m_node) != m_dead.end();
      if (!withItsNode) Finish(component);
    }
    const std::vector<Node*> nodes = std::exchange(m_dying, {});
    for (Node* node : nodes) Finish(node);
  }
  const std::vector<Component*> components = std::exchange(m_deadComponents, {});
  for (Component* component : components) delete component;
  const std::vector<Node*> nodes = std::exchange(m_dead, {});
  for (Node* node : nodes) delete node;
}

void Stage::ClearScene() {
  // A copy, because the hooks below may add, move or destroy roots.
  std::vector<Node*> old;
  for (Node* root : roots) {
    if (!root->m_persistent) old.push_back(root);
  }
  // What a hook has moved under another parent or made persistent by then lives on; what it has destroyed is buried
  // with the rest. All of the scene is there until the last hook has run.
  const auto leaves = [](const Node* root) { return !root->m_parent && !root->m_persistent && !root->absent(); };
  for (Node* root : old) {
    if (leaves(root)) RunLastHooks(root);
  }
  for (Node* root : old) {
    if (!leaves(root)) continue;
    ++treeVersion;
    std::erase(roots, root);
    MarkDead(root);
  }
}

void Stage::Enter(const Node& scene) {
  Node* copy = scene.MakeCopy(nullptr);
  std::erase(roots, copy);
  // The copied top is only a wrapper. Its children are taken out before it is deleted and become
  // roots themselves.
  std::vector<Node*> tops = std::exchange(copy->m_children, {});
  delete copy;
  for (Node* top : tops) {
    top->m_parent = nullptr;
    roots.push_back(top);
  }
  std::vector<Component*> woken, hidden;
  // Collected over all roots before Wake, so that hooks in one tree find the others in place, and
  // created before any is shown.
  for (Node* top : tops) Recompute(top, true, woken, hidden);
  Wake(woken);
}

// --- The frame

void Stage::RunStarts() {
  // What starts may bring more that starts; a hidden one leaves a gap.
  for (std::size_t i = 0; i < m_starting.items.size(); ++i) {
    Component* component = m_starting.items[i];
    if (!component) continue;
    // Emptied before the hook: once m_started is set, Hide no longer looks for the component in
    // this list. Walking by index also survives growth of the list while OnStarted shows others.
    m_starting.items[i] = nullptr;
    m_starting.gaps = true;
    component->m_started = true;
    Guarded(*component, "OnStarted", [&] { component->OnStarted(); });
  }
  m_starting.Close();
}

void Stage::Run(Ticking& list, Hook hook, const char* name) {
  list.Close();
  // Fixed before the first hook: with three items and a fourth shown by one of them, the fourth
  // waits for the next run.
  const std::size_t count = list.items.size();
  for (std::size_t i = 0; i < count; ++i) {
    Component* component = list.items[i];
    // A component shown since the last RunStarts is listed but not started, and must not tick
    // before its OnStarted.
    if (component && component->m_started) Guarded(*component, name, [&] { (component->*hook)(); });
  }
}

void Stage::RunTicks() { Run(m_ticking, &Component::Tick, "Tick"); }
void Stage::RunLateTicks() { Run(m_lateTicking, &Component::LateTick, "LateTick"); }
void Stage::RunFixedTicks() { Run(m_fixedTicking, &Component::FixedTick, "FixedTick"); }

void Stage::Tell(const char* what, const std::function<void(Component&)>& call) {
  for (const Ref<Component>& component : Node::FindTypes<Component>()) {
    if (component && component->m_created) Guarded(*component, what, [&] { call(*component); });
  }
}

// --- Timed calls

void Stage::AddCall(Component* owner, float first, float period, Callback<void()> call, std::string_view name) {
  // Holds the owner's Life, which can thus still be asked for absence after the owner is deleted.
  // A negative period means a single call, and -2 one that is over. The frame is noted because a
  // call never runs in the frame in which it was asked for.
  const auto added = std::make_shared<TimedCall>(owner->life());
  added->due = Time::game() + static_cast<double>(first);
  added->period = period;
  added->call = std::move(call);
  added->name = name;
  added->asked = Time::frame();
  m_calls.push_back(added);
}

void Stage::CancelCalls(const Component* owner, std::string_view name) {
  for (auto& call : m_calls) {
    // Only marked, since this may happen inside a running call; RunCalls erases it later. An empty
    // name cancels all calls of the owner.
    if (call->owner == owner->life() && (name.empty() || call->name == name)) call->period = -2;
  }
}

bool Stage::HasCall(const Component* owner, std::string_view name) const {
  return std::ranges::any_of(m_calls, [&](const auto& call) {
    return call->owner == owner->life() && call->name == name && call->period != -2;
  });
}

void Stage::RunCalls() {
  constexpr double hair = 1e-6;  // sums of frame times fall a little short
  const double now = Time::game() + hair;
  const auto over = [](const TimedCall& call) { return call.period == -2 || call.owner->absent; };
  // A copy, as a call may add others to m_calls. The shared pointers keep each entry alive while
  // it runs.
  const std::vector<std::shared_ptr<TimedCall>> calls = m_calls;
  for (const auto& call : calls) {
    // Catches up after a long frame: due at 10 with a period of 0.5, at 11.2 it runs for 10, 10.5
    // and 11 and is next due at 11.5. Cancelling it or destroying its owner ends this at the next
    // check.
    while (!over(*call) && call->asked < Time::frame() && call->due <= now) {
      const bool once = call->period < 0;
      // At least a millisecond, or a period of zero would never leave the loop.
      call->due += once ? 0 : std::max(static_cast<double>(call->period), 1e-3);
      // Over before it runs, so HasCall says no from within, and the same name can be asked for
      // again.
      if (once) call->period = -2;
      Log::Guard("timed call of " + call->call.name(), [&] { call->call(); });
    }
  }
  std::erase_if(m_calls, [&](const auto& call) { return over(*call); });
}

}  // namespace engine
