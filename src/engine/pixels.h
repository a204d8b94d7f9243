// Many numbers that get their values from who makes the list: `Unset<T>(n)` has n without any. Filled with zeros first,
// a large picture would take twice as long.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

template <class T>
struct Untouched : std::allocator<T> {
  template <class Other>
  struct rebind {
    using other = Untouched<Other>;
  };
  void construct(T* at) noexcept { ::new (static_cast<void*>(at)) T; }
};
template <class T>
using Unset = std::vector<T, Untouched<T>>;

using Pixels = Unset<std::uint32_t>;  // 0xAABBGGRR, the top line first

}  // namespace engine
