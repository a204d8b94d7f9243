/*
 * Keeps the tree of nodes with their components: building, moving, searching, calling by name and
 * copying. Changes that can switch something on or off go to Stage::Refresh, and Stage also holds
 * the lists of roots and templates, so a node without a parent stands in one of those. World
 * places are worked out when read: a setter calls Moved to mark the branch, and World fills it in
 * again. A copy is built with its hooks held, placed by the caller and then released, so nothing
 * of it is refreshed at a wrong place.
 */
#include "engine/object.h"

#include <algorithm>

#include "engine/frame.h"
#include "engine/log.h"
#include "engine/stage.h"
#include "engine/text.h"

namespace engine {

Component::Component(Face face) : m_face(face) {}
Component::~Component() = default;

bool Component::isOn() const { return m_enabled && m_node && m_node->active(); }

void Component::enabled(bool enabled) {
  if (m_enabled == enabled) return;
  m_enabled = enabled;
  // Without a node there is nothing to refresh yet; Adopt does it once the component has one.
  if (m_node) Stage::Get().Refresh(this);
}

void Component::After(float seconds, Callback<void()> call, std::string_view name) {
  // The period of -1 marks a call that comes once; Every passes a real period.
  Stage::Get().AddCall(this, seconds, -1, std::move(call), name);
}

void Component::Every(float period, Callback<void()> call, std::string_view name, float first) {
  // A negative `first` means that the first call waits one whole period; 0 asks for it without a
  // wait.
  Stage::Get().AddCall(this, first < 0 ? period : first, period, std::move(call), name);
}

void Component::CancelCalls(std::string_view name) { Stage::Get().CancelCalls(this, name); }
bool Component::HasCall(std::string_view name) const { return Stage::Get().HasCall(this, name); }

bool Component::Call(std::string_view name, const Any& argument) {
  const ClassType* type = ClassType::Of(typeid(*this));
  // Climbs from the real class to its bases, so an operation of a derived class hides one of the
  // same name further up.
  for (; type; type = type->base) {
    if (const Operation* operation = type->operation(name)) {
      // The cast gives the start of the whole object, which may differ from `this` when a class
      // has several bases.
      operation->call(dynamic_cast<void*>(this), argument);
      return true;
    }
  }
  return false;
}

Node::Node(std::string_view name) : m_name(name) {}

Node::~Node() {
  // A node owns its components, but its children are not deleted here; whoever deletes a node has
  // to see to them.
  for (Component* component : m_components) delete component;
}

Ref<Node> Node::New(std::string_view name, Ref<Node> parent) {
  Node* node = new Node(name);
  Stage& stage = Stage::Get();
  if (parent) {
    node->m_parent = parent.get();
    node->m_isTemplate = parent->m_isTemplate;
    node->m_layer = parent->m_layer;
    parent->m_children.push_back(node);
  } else {
    stage.roots.push_back(node);
  }
  stage.Refresh(node);
  return node;
}

Ref<Node> Node::NewTemplate(std::string_view name, Ref<Node> parent) {
  // Below a parent the flag is inherited, so the node becomes a template only if the parent is
  // one.
  if (parent) return New(name, parent);
  Node* node = new Node(name);
  node->m_isTemplate = true;
  Stage::Get().templates.push_back(node);
  return node;
}

// Changes the whole branch. New children take over the layer of their parent, but Attach leaves
// the layer as it is.
void Node::LayerBelow(int layer) {
  m_layer = layer;
  for (Node* child : m_children) child->LayerBelow(layer);
}

void Node::active(bool active) {
  if (m_activeSelf == active) return;
  // Only the node's own switch. The searches below go by m_active, which this file reads but does
  // not write.
  m_activeSelf = active;
  Stage::Get().Refresh(this);
}

// Holds are counted: each needs its own ReleaseHooks, and only the last one refreshes the node.
void Node::HoldHooks() { ++m_held; }

void Node::ReleaseHooks() {
  if (--m_held == 0) Stage::Get().Refresh(this);
}

void Node::Persist() {
  // Only a node without a parent is marked, so it leaves its parent first and keeps its place in
  // the world.
  if (m_parent) Attach(nullptr, true);
  m_persistent = true;
}

void Node::Attach(Ref<Node> to, bool keepWorldPlace) {
  Node* parent = to.get();
  if (parent == m_parent || absent()) return;
  // IsBelow counts the node itself, so this also refuses a node as its own parent. A ring would
  // make World and the walks run without end.
  if (parent && parent->IsBelow(this)) {
    Log::Error("\"" + m_name + "\" cannot be put below itself");
    return;
  }
  // Read before the parent changes, since afterwards the same calls would answer for the new one.
  const Vec3 place = position(), scale = worldScale();
  const Quat turn = rotation();
  std::vector<Node*>& siblings = m_parent       ? m_parent->m_children
                                 : m_isTemplate ? Stage::Get().templates
                                                : Stage::Get().roots;
  std::erase(siblings, this);
  m_parent = parent;
  // A node that loses its parent keeps the flag, and so goes to the templates or to the roots
  // accordingly.
  if (parent) m_isTemplate = parent->m_isTemplate;
  (parent ? parent->m_children : m_isTemplate ? Stage::Get().templates : Stage::Get().roots).push_back(this);
  ++Stage::Get().treeVersion;
  // The local values are the same but now mean another place. The setters below cannot be relied
  // on for this, as they return early when a local value does not change.
  Moved();
  if (keepWorldPlace) {
    position(place);
    rotation(turn);
    const Vec3 above = parent ? parent->worldScale() : Vec3(1);
    // A world scale of 2 below a parent of 4 needs a local 0.5. A parent scaled to 0 allows no
    // answer, so 0 is taken instead of dividing.
    const auto ratio = [](float a, float b) { return b == 0 ? 0 : a / b; };
    localScale({ratio(scale.x, above.x), ratio(scale.y, above.y), ratio(scale.z, above.z)});
  }
  Stage::Get().Refresh(this);
}

Ref<Node> Node::Child(std::size_t index) const {
  return index < m_children.size() ? Ref<Node>(m_children[index]) : nullptr;
}

std::vector<Ref<Node>> Node::children() const { return {m_children.begin(), m_children.end()}; }

std::size_t Node::index() const {
  const std::vector<Node*>& siblings = m_parent ? m_parent->m_children : Stage::Get().roots;
  return static_cast<std::size_t>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void Node::index(std::size_t index) {
  std::vector<Node*>& siblings = m_parent ? m_parent->m_children : Stage::Get().roots;
  // Does nothing if the node is not in that list. Since it is taken out first, the index counts
  // among the others, and one that is too large puts it last.
  if (std::erase(siblings, this) == 0) return;
  siblings.insert(siblings.begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings.size())), this);
  ++Stage::Get().treeVersion;
}

bool Node::IsBelow(const Node* other) const {
  // Starts at the node itself, so a node counts as below itself; Attach relies on that.
  for (const Node* node = this; node; node = node->m_parent) {
    if (node == other) return true;
  }
  return false;
}

Ref<Node> Node::Find(std::string_view path) const {
  const Node* node = this;
  // Takes one name per round: "a/b/c" looks for "a" among the children and goes on with "b/c". Of
  // children with the same name only the first is followed. An empty path gives the node itself,
  // and inactive nodes are found too.
  while (node && !path.empty()) {
    const std::size_t slash = path.find('/');
    const std::string_view name = path.substr(0, slash);
    path = slash == std::string_view::npos ? std::string_view() : path.substr(slash + 1);
    const auto found = std::find_if(node->m_children.begin(), node->m_children.end(),
                                    [name](const Node* child) { return child->m_name == name; });
    node = found == node->m_children.end() ? nullptr : *found;
  }
  return const_cast<Node*>(node);
}

Ref<Node> Node::FindDeep(std::string_view name) const {
  // Direct children come first, so they win over deeper nodes of that name. After that it goes
  // branch by branch, not level by level.
  for (Node* child : m_children) {
    if (child->m_name == name) return child;
  }
  for (Node* child : m_children) {
    if (Ref<Node> found = child->FindDeep(name)) return found;
  }
  return nullptr;
}

void Node::Walk(int search, const std::function<bool(const Node&)>& visit) const {
  // An inactive start ends the walk even with WithoutSelf, unless Inactive is asked for. A visitor
  // returns true to stop.
  if (!(search & Inactive) && !m_active) return;
  if (!(search & WithoutSelf) && visit(*this)) return;
  WalkBelow(search, visit);
}

bool Node::WalkBelow(int search, const std::function<bool(const Node&)>& visit) const {
  // Goes by index and reads the size anew, so a visitor may append children without breaking the
  // loop. An inactive child hides its whole branch.
  for (std::size_t i = 0; i < m_children.size(); ++i) {
    const Node* child = m_children[i];
    if (!(search & Inactive) && !child->m_active) continue;
    if (visit(*child) || child->WalkBelow(search, visit)) return true;
  }
  return false;
}

Ref<Node> Node::FindActive(std::string_view path) {
  // The first name may stand at any depth; the rest is followed from there. For "shop/buy", a
  // "shop" without an active "buy" is passed over and the search goes on to the next one.
  const std::string_view top = path.substr(0, path.find('/'));
  Ref<Node> found;
  for (Node* root : Roots()) {
    if (found || !root->m_active) continue;
    root->Walk(Active, [&](const Node& node) {
      if (node.m_name != top) return false;
      const Ref<Node> end =
          top.size() == path.size() ? const_cast<Node*>(&node) : node.Find(path.substr(top.size() + 1));
      if (end && end->m_active) found = end;
      return static_cast<bool>(found);
    });
  }
  return found;
}

Ref<Node> Node::FindTagged(std::string_view tag) {
  Ref<Node> found;
  for (Node* root : Roots()) {
    if (found || !root->m_active) continue;
    root->Walk(Active, [&](const Node& node) {
      if (node.m_tag == tag) found = const_cast<Node*>(&node);
      return static_cast<bool>(found);
    });
  }
  return found;
}

// Returns a copy of the list, so a loop over it survives changes to the roots.
std::vector<Node*> Node::Roots() { return Stage::Get().roots; }

Ref<Component> Node::Add(std::string_view className) {
  const ClassType* type = ClassType::Find(className);
  // Null for an unknown name and for a class that has no way to make a component.
  if (!type || !type->makeComponent) return nullptr;
  Component* component = type->makeComponent();
  Adopt(component);
  return component;
}

void Node::Adopt(Component* component) {
  component->m_node = this;
  m_components.push_back(component);
  ++Stage::Get().treeVersion;
  // On an inactive or held node the component is not refreshed here; that is left to a later
  // refresh of the node.
  if (m_active && !m_held) Stage::Get().Refresh(component);
}

bool Node::Call(std::string_view operation, const Any& argument) {
  // The first component that takes the operation ends the search. The index keeps the loop valid
  // if an operation adds components.
  for (std::size_t i = 0; i < m_components.size(); ++i) {
    if (!m_components[i]->absent() && m_components[i]->Call(operation, argument)) return true;
  }
  return false;
}

void Node::Send(std::string_view node, std::string_view operation, std::string_view text) {
  // Owns copies of the texts, because the views may be gone when the call runs. The node, too, is
  // looked up only then.
  Frame::OnMain([name = std::string(node), operation = std::string(operation), text = std::string(text)] {
    const Ref<Node> target = FindActive(name);
    if (!target || !target->Call(operation, text)) {
      Log::Warning("Nobody takes \"" + operation + "\" at \"" + name + "\"");
    }
  });
}

// --- Transform

void Node::Moved() {
  if (!m_placeKnown) return;  // then nobody below has worked out its place either
  m_placeKnown = false;
  for (Node* child : m_children) child->Moved();
}

// Works out the place on first reading and keeps it. It asks the parent first, so a known place
// means that all places above are known; the early return in Moved depends on this. The version
// counts these calculations, so two moves without a reading between them raise it once.
const Node& Node::World() const {
  if (m_placeKnown) return *this;
  m_placeKnown = true;
  ++m_placeVersion;
  if (!m_parent) {
    m_worldPosition = m_position;
    m_worldRotation = m_rotation;
    m_worldScale = m_scale;
  } else {
    const Node& above = m_parent->World();
    // Scale, then turn, then shift: below an unturned parent at x = 10 with scale 2, a local x of
    // 1 lies at 12.
    m_worldPosition = above.m_worldPosition + above.m_worldRotation * (above.m_worldScale * m_position);
    m_worldRotation = above.m_worldRotation * m_rotation;
    m_worldScale = above.m_worldScale * m_scale;
  }
  return *this;
}

std::uint32_t Node::placeVersion() const { return World().m_placeVersion; }
Vec3 Node::position() const { return World().m_worldPosition; }
Quat Node::rotation() const { return World().m_worldRotation; }
Vec3 Node::worldScale() const { return World().m_worldScale; }

void Node::localPosition(Vec3 position) {
  // An unchanged value returns early and spares the branch from being worked out again.
  if (position == m_position) return;
  m_position = position;
  Moved();
}

void Node::localRotation(const Quat& rotation) {
  const Quat sound = Math::Sound(rotation);
  if (sound == m_rotation) return;
  m_rotation = sound;
  Moved();
}

void Node::localScale(Vec3 scale) {
  if (scale == m_scale) return;
  m_scale = scale;
  Moved();
}

void Node::position(Vec3 position) { localPosition(m_parent ? m_parent->ToLocal(position) : position); }

void Node::rotation(const Quat& rotation) {
  const Quat sound = Math::Sound(rotation);
  // World rotation is the parent's times the local one, so the parent's is undone on the left.
  localRotation(m_parent ? Math::Back(m_parent->rotation()) * sound : sound);
}

Vec3 Node::ToWorld(Vec3 point) const {
  const Node& here = World();
  return here.m_worldPosition + here.m_worldRotation * (here.m_worldScale * point);
}

Vec3 Node::ToLocal(Vec3 point) const {
  const Node& here = World();
  // Undoes ToWorld in reverse order: shift, turn, scale. Along an axis scaled to 0 the place
  // cannot be recovered, and 0 is given.
  const Vec3 turned = Math::Back(here.m_worldRotation) * (point - here.m_worldPosition);
  const auto part = [](float value, float scale) { return scale == 0 ? 0 : value / scale; };
  return {part(turned.x, here.m_worldScale.x), part(turned.y, here.m_worldScale.y),
          part(turned.z, here.m_worldScale.z)};
}

void Node::LookAt(Vec3 worldPoint, Vec3 up) {
  const Vec3 direction = worldPoint - position();
  // A point at the node's own place gives no direction, so the rotation stays.
  if (direction != Vec3(0)) rotation(Math::LookRotation(direction, up));
}

// --- Copies

namespace {

using Twins = std::unordered_map<const Life*, Tracked*>;

// Whether values of this type can lead to objects of the scene.
bool Refers(const ValueType& type, int depth = 0) {
  // Stops types that contain themselves from recursing without end. References nested deeper than
  // this are not seen.
  if (depth > 6) return false;
  switch (type.kind) {
    case ValueKind::Reference:
      return true;
    case ValueKind::List:
    case ValueKind::Map:
    case ValueKind::Optional:
      return Refers(type.inner(), depth + 1);
    case ValueKind::Record:
    case ValueKind::Pointer:
      return std::ranges::any_of(type.record().fields, [depth](const Field& f) { return Refers(*f.type, depth + 1); });
    default:
      return false;
  }
}

bool RefersCached(const ValueType& type) {
  static std::unordered_map<const ValueType*, bool> known;
  const auto found = known.find(&type);
  // Types are told apart by their address, and each answer is kept for the rest of the run.
  return found != known.end() ? found->second : known[&type] = Refers(type);
}

// Turns references into the template to references into the copy.
void Lead(const ValueType& type, void* value, const Twins& twins) {
  if (!RefersCached(type)) return;
  switch (type.kind) {
    case ValueKind::Reference:
      if (const Tracked* old = type.refersTo(value)) {
        const auto twin = twins.find(old->life());
        // A reference to something outside the copied branch has no twin and goes on pointing to
        // the original.
        if (twin != twins.end()) type.refer(value, twin->second);
      }
      break;
    case ValueKind::List:
    case ValueKind::Optional:
      for (std::size_t i = 0; i < type.count(value); ++i) Lead(type.inner(), type.entry(value, i), twins);
      break;
    case ValueKind::Map:
      type.each(value, [&](const void*, void* entry) { Lead(type.inner(), entry, twins); });
      break;
    case ValueKind::Pointer: {  // the copy needs a record of its own
      if (type.count(value) == 0 || !type.add) break;
      // The copied pointer still leads to the template's record, and changing that would change
      // the template. So `old` keeps hold of it while `add` gives `value` a record of its own, and
      // the fields are then copied across and led to their twins. An empty pointer has left
      // already.
      const std::unique_ptr<void, void (*)(void*)> old(type.make(), type.free);
      type.copy(old.get(), value);
      void* from = type.entry(old.get(), 0);
      void* to = type.add(value);
      for (const Field& field : type.record().fields) {
        field.Read(from, [&](const void* read) {
          field.Change(to, [&](void* into) {
            field.type->copy(into, read);
            Lead(*field.type, into, twins);
          });
        });
      }
      break;
    }
    case ValueKind::Record:
      for (const Field& field : type.record().fields) {
        field.Change(value, [&](void* part) { Lead(*field.type, part, twins); });
      }
      break;
    default:
      break;
  }
}

struct Pair {
  const ClassType* type;
  const Component* from;
  Component* to;
};

void CopyFields(const Pair& pair, const Twins& twins) {
  // The offsets of fields count from the start of the whole object, which need not be where its
  // Component part lies.
  const void* from = dynamic_cast<const void*>(pair.from);
  void* to = dynamic_cast<void*>(pair.to);
  for (const Field& field : pair.type->fields) {
    if (!field.type->copy) continue;
    // A member is copied in place and then led to the twins. Any other field goes through its
    // setter, so its references are turned in a separate value first and the setter sees only the
    // final one.
    if (field.isMember()) {
      void* into = field.in(to);
      field.type->copy(into, static_cast<const char*>(from) + field.offset);
      Lead(*field.type, into, twins);
    } else {
      field.Read(from, [&](const void* value) {
        if (!RefersCached(*field.type)) return field.set(to, value);
        const std::unique_ptr<void, void (*)(void*)> own(field.type->make(), field.type->free);
        field.type->copy(own.get(), value);
        Lead(*field.type, own.get(), twins);
        field.set(to, own.get());
      });
    }
  }
}

}  // namespace

// The copy with its hooks held, so that it can be placed before anything of it runs.
Node* Node::MakeCopy(Node* parent) const {
  Twins twins;
  std::vector<Pair> pairs;
  const std::function<Node*(const Node&)> copy = [&](const Node& from) {
    Node* to = new Node(from.m_name);
    to->m_tag = from.m_tag;
    to->m_layer = from.m_layer;
    to->m_activeSelf = from.m_activeSelf;
    to->m_position = from.m_position;
    to->m_rotation = from.m_rotation;
    to->m_scale = from.m_scale;
    // Depends on where the copy goes, not on the original: a template copied to the roots is no
    // longer one.
    to->m_isTemplate = parent && parent->m_isTemplate;
    twins[from.life()] = to;
    for (const Component* component : from.m_components) {
      if (component->absent()) continue;
      const ClassType* type = ClassType::Of(typeid(*component));
      if (!type || !type->makeComponent) {
        Log::Error("A copy of \"" + m_name + "\" lacks its " + TypeNameOf(typeid(*component)) +
                   ", which is not registered");
        continue;
      }
      Component* twin = type->makeComponent();
      twin->m_node = to;
      twin->m_enabled = component->m_enabled;
      to->m_components.push_back(twin);
      twins[component->life()] = twin;
      // Fields wait until the whole tree stands, because one may refer to a node or component that
      // comes later.
      pairs.push_back({type, component, twin});
    }
    for (const Node* child : from.m_children) {
      Node* twin = copy(*child);
      twin->m_parent = to;
      to->m_children.push_back(twin);
    }
    return to;
  };
  Node* root = copy(*this);
  // Added once only, so a copy of a copy does not collect endings.
  if (!root->m_name.ends_with("(Clone)")) root->m_name += "(Clone)";
  for (const Pair& pair : pairs) CopyFields(pair, twins);
  root->HoldHooks();
  root->m_parent = parent;
  (parent ? parent->m_children : Stage::Get().roots).push_back(root);
  return root;
}

Ref<Node> Node::Copy(Ref<Node> parent) const {
  // Keeps the local place, turn and scale of the original, which now count from the new parent.
  Node* copy = MakeCopy(parent.get());
  copy->ReleaseHooks();
  return copy;
}

Ref<Node> Node::CopyInto(Ref<Node> parent) const {
  Node* copy = MakeCopy(parent.get());
  // Lies exactly on its parent: no shift, no turn, scale 1.
  copy->localPosition(Vec3(0));
  copy->localRotation({1, 0, 0, 0});
  copy->localScale(1);
  copy->ReleaseHooks();
  return copy;
}

Ref<Node> Node::CopyTo(Vec3 position, const Quat& rotation, Ref<Node> parent) const {
  Node* copy = MakeCopy(parent.get());
  // Both are world values and are turned into local ones through the parent; the local scale of
  // the original stays.
  copy->position(position);
  copy->rotation(rotation);
  copy->ReleaseHooks();
  return copy;
}

void Destroy(Ref<Node> node) {
  // An empty reference is ignored. The flag is what tells this from DestroyNow, which passes true.
  if (node) Stage::Get().Destroy(node.get(), false);
}
void Destroy(Ref<Component> component) {
  if (component) Stage::Get().Destroy(component.get(), false);
}
void DestroyNow(Ref<Node> node) {
  if (node) Stage::Get().Destroy(node.get(), true);
}
void DestroyNow(Ref<Component> component) {
  if (component) Stage::Get().Destroy(component.get(), true);
}

template const ClassType& ClassOf<Component>();

}  // namespace engine
