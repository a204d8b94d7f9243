/*
 * Connects the names in layout files with the field tables of components. A Target pairs a class
 * with the address of its object; from there the functions tell which members nested elements may
 * fill and which node or operation a name means, and Refer points a reference at what was found.
 * Refer and FindOperation throw when nothing fits, and the reader turns that into a fault with its
 * line.
 */
#include "engine/layout/members.h"

#include "engine/resources.h"

namespace engine {

using std::string;
using std::string_view;

namespace {

// A Link is a record too, but it is written as the name of an operation, so no element fills it.
// An Optional counts as what it holds.
bool IsNested(const ValueType& type) {
  switch (type.kind) {
    case ValueKind::Record:
      return *type.type != typeid(Link);
    case ValueKind::Pointer:
      return !IsResource(type);
    case ValueKind::List:
      return !IsReference(type);
    case ValueKind::Map:
      return true;
    case ValueKind::Optional:
      return IsNested(type.inner());
    default:
      return false;
  }
}

const Operation* OperationOf(const Component& component, string_view name) {
  for (const ClassType* type = ClassType::Of(typeid(component)); type; type = type->base) {
    if (const Operation* operation = type->operation(name)) return operation;
  }
  return nullptr;
}

}  // namespace

// The cast to void* gives the address of the whole object, which belongs to the class that typeid
// names, even where Component is not its first base.
Target TargetOf(Component* component) { return {ClassType::Of(typeid(*component)), dynamic_cast<void*>(component)}; }

Targets TargetsOf(const Node& node) {
  Targets targets;
  for (Component* component : node.components()) {
    if (const Target target = TargetOf(component); target.type) targets.push_back(target);
  }
  return targets;
}

bool IsReference(const ValueType& type) {
  return type.kind == ValueKind::Reference || (type.kind == ValueKind::List && IsReference(type.inner()));
}

bool IsResource(const ValueType& type) {
  return type.kind == ValueKind::Pointer && Resources::Reads(*type.record().type);
}

const Field* NestedField(const ClassType& type, string_view name) {
  const Field* field = type.field(name);
  return field && IsNested(*field->type) ? field : nullptr;
}

bool IsOfEngine(const ClassType& type, string_view member) {
  const ClassType* first = &type;
  // Goes on to the end of the chain, so the farthest base that has the member decides, not the
  // class at hand.
  for (const ClassType* at = &type; at; at = at->base) {
    if (at->field(member)) first = at;
  }
  return first->fullName.starts_with("engine::");
}

string ClassesOf(const Node& node) {
  string text;
  for (const Component* component : node.components()) {
    const string name = TypeNameOf(typeid(*component));
    text += (text.empty() ? "" : ", ") + name.substr(name.rfind(':') + 1);
  }
  return text.empty() ? "nothing" : text;
}

Node* FindNamed(Node* from, string_view name) {
  // Each level is searched below before its own name counts and before the next one up, so of two
  // equal names the one nearer to `from` wins.
  for (Node* at = from; at; at = at->parent().get()) {
    if (const Ref<Node> found = at->Find(name)) return found.get();
    if (const Ref<Node> found = at->FindDeep(name)) return found.get();
    if (at->name() == name) return at;
  }
  return nullptr;
}

void Refer(const ValueType& type, void* value, Node* node, Component* part) {
  // Each call adds a fresh entry, so the check for a second filling concerns single references
  // only.
  if (type.kind == ValueKind::List) return Refer(type.inner(), type.add(value), node, part);
  if (type.refersTo(value)) throw std::runtime_error("is filled twice");
  if (part && type.refer(value, part)) return;
  if (type.refer(value, node)) return;
  // With a part given its neighbours are not tried: the reference gets that part, the node, or an
  // error.
  for (Component* component : node->components()) {
    if (!part && type.refer(value, component)) return;
  }
  const string wanted = TypeNameOf(*type.target);
  throw std::runtime_error("wants a " + wanted.substr(wanted.rfind(':') + 1) + ", but \"" + node->name() + "\" has " +
                           ClassesOf(*node));
}

Link FindOperation(Node& node, string_view name) {
  for (Node* at = &node; at; at = at->parent().get()) {
    for (Component* component : at->components()) {
      if (OperationOf(*component, name)) return {component, string(name)};
    }
  }
  throw std::runtime_error("no component here or above lists an operation \"" + string(name) + "\"");
}

}  // namespace engine
