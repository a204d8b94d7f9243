// Inside the engine only: the components of one kind that are on, in the order in which they came on.
#pragma once

#include <algorithm>
#include <vector>

namespace engine {

template <class T>
struct Shown {
  std::vector<T*> items;

  static std::vector<T*>& All() {
    static Shown& shown = *new Shown;
    return shown.items;
  }
  static void Add(T* item) { All().push_back(item); }
  static void Remove(T* item) { std::erase(All(), item); }
};

}  // namespace engine
