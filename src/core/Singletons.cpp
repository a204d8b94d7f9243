/*
 * Cuts a leading "game::", six characters, and turns the remaining "::" into dots.
 */
#include "core/Singletons.h"

#include "engine/text.h"

namespace game {

std::string FullTypeName(const std::type_info& type) {
  std::string name = TypeNameOf(type);
  if (name.starts_with("game::")) name.erase(0, 6);
  return Text::Replace(name, "::", ".");
}

}  // namespace game
