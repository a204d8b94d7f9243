// Inside the engine only: which elements layout files know.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/life.h"

namespace pugi {
class xml_node;
}

namespace engine {

class Node;

struct LayoutKind {
  std::vector<std::string> classes;
  std::function<void(Ref<Node>)> make;
  bool captioned = false;  // always has a label inside
};

struct LayoutKinds {
  std::map<std::string, LayoutKind, std::less<>> nodes;
  std::map<std::string, void (*)(Ref<Node>, const pugi::xml_node&), std::less<>> parts;
  std::map<std::string, const char*, std::less<>> frames;

  static LayoutKinds& Get();
};

}  // namespace engine
