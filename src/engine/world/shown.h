// Inside the engine only: the components of one kind that are on, in the order in which they came on.
#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

namespace engine {

template <class T>
struct Shown {
  std::vector<T*> items;
  std::uint32_t version = 0;  // counts changes of the list

  static Shown& Get() {
    static Shown& shown = *new Shown;
    return shown;
  }
  static std::vector<T*>& All() { return Get().items; }
  static void Add(T* item) {
    All().push_back(item);
    ++Get().version;
  }
  static void Remove(T* item) {
    std::erase(All(), item);
    ++Get().version;
  }
};

}  // namespace engine
