// The same things in another order. The first one always comes last, whatever chance does with the others.
#pragma once

#include <vector>

#include "engine/math.h"

namespace game {

template <class T>
std::vector<T> RandomSortList(const std::vector<T>& list) {
  std::vector<T> result;
  for (const T& thing : list) {
    result.insert(result.begin() + engine::Random::Range(0, static_cast<int>(result.size())), thing);
  }
  return result;
}

}  // namespace game
