// Layout files: a window, cell or scene as XML. An element is a node.
//
//   id         fills the member of that name in the nearest component above that declares it; a list takes several
//   name       what look-ups see;  component="Class" adds a component;  class="Class" on the root does the same
//   at, size, scale, turn, active, depth, alpha, click, change, finish, template …   listed members and the node's place
//   <row>, <column>   arrange their content once, at load
//
// A listed Ref that the file does not fill fails at load, unless the root says without="m_btnGo".
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/object.h"

namespace engine {

struct Layouts {
  // The template in a file; throws with the file's name, the element and the member.
  static Ref<Node> ReadTemplate(const std::string& file);
  // The nodes of a scene file, living at once, all OnCreated before any OnShown.
  static void ReadScene(const std::string& file);

  // Element names for classes of the game: `<button>` becomes a Sprite with a ClickDad and a collider. `make` adds the
  // components to the new node; attributes are set afterwards.
  static bool AddElement(std::string_view name, std::function<void(Ref<Node>)> make);
};

}  // namespace engine
