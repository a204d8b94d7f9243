// Look-ups below a scene object that may be absent, and paths of files.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

struct zq_TCommonFunc {
  // By name at any depth, direct children first, inactive ones included.
  static Ref<Node> FindChildInObject(Ref<Node> parent, std::string_view name) {
    return parent ? parent->FindDeep(name) : nullptr;
  }
  template <class T>
  static Ref<T> FindChildInObject(Ref<Node> parent, bool bCheckSelf) {
    return parent ? parent->Below<T>(Node::Inactive | (bCheckSelf ? 0 : Node::WithoutSelf)) : nullptr;
  }

  // Makes a path ready for writing: an old file is deleted, a missing folder made.
  static void CheckFileExist(const std::string& strFile);
};

}  // namespace game
