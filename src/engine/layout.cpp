/*
 * Reading a template or a scene only reaches NOT_BUILT(); AddElement drops its arguments and
 * returns true.
 */
#include "engine/layout.h"

#include "engine/log.h"

namespace engine {

Ref<Node> Layouts::ReadTemplate(const std::string&) { return NOT_BUILT(); }
void Layouts::ReadScene(const std::string&) { NOT_BUILT(); }
bool Layouts::AddElement(std::string_view, std::function<void(Ref<Node>)>) { return true; }

}  // namespace engine
