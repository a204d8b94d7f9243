#pragma once

#include <string_view>

#include "engine/resources.h"

namespace game::ZqUtil {

// An asset of a loaded bundle, or none.
template <class T>
engine::Ptr<T> LoadAsset(const engine::Ptr<engine::Bundle>& b, std::string_view name) {
  return b->Load<T>(name);
}

}  // namespace game::ZqUtil
