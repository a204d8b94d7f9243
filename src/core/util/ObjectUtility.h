#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

struct ObjectUtility {
  // "window/list/cell": from below an object above it, or "/window/list/cell" from the top of the scene.
  static std::string GetGameObjectPath(const Ref<Node>& obj, const Ref<Node>& relativeTo = nullptr) {
    std::string path = obj->name();
    for (Ref<Node> above = obj->parent(); above && above != relativeTo; above = above->parent()) {
      path.insert(0, above->name() + "/");
    }
    return relativeTo ? path : "/" + path;
  }
};

}  // namespace game
