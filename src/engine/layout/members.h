// Inside the engine only: the members of components and records, as layout files fill them.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/object.h"

namespace engine {

// An object whose members can be set: a component, or a record on its way into one.
struct Target {
  const ClassType* type;
  void* object;
};
using Targets = std::vector<Target>;

Target TargetOf(Component* component);
Targets TargetsOf(const Node& node);

// A Ref or a list of them.
bool IsReference(const ValueType& type);
// A Ptr to what is loaded by path.
bool IsResource(const ValueType& type);
// The member of this name that nested elements fill: a record, or a list or map of anything but references. Or null.
const Field* NestedField(const ClassType& type, std::string_view name);
// Whether a class of the engine first listed a member. Those leave their references to the code.
bool IsOfEngine(const ClassType& type, std::string_view member);

// "Sprite, BoxCollider"
std::string ClassesOf(const Node& node);

// The nearest node of that name or path, looking below the given one first, then further up; or null.
Node* FindNamed(Node* from, std::string_view name);
// The listed operation of the nearest component that has it, the node's own first; throws when none has.
Link FindOperation(Node& node, std::string_view name);
// Lets a reference, or a new entry of a list, point to the part; without one to the node or to the first of its
// components that fits. Throws when nothing does or the member is filled already.
void Refer(const ValueType& type, void* value, Node* node, Component* part);

}  // namespace engine
