// The game's names for callbacks. `ActionGeneric<int, bool>` takes an int and a bool; `FuncGeneric<bool>` takes nothing
// and answers a bool; `FuncGeneric<T, R>` takes a T and answers an R.
#pragma once

#include "engine/callback.h"

namespace game {
using namespace engine;

using ActionDefault = Callback<void()>;

template <class... T>
using ActionGeneric = Callback<void(T...)>;

namespace detail {
template <class T, class R = void>
struct Func {
  using Type = Callback<R(T)>;
};
template <class R>
struct Func<R, void> {
  using Type = Callback<R()>;
};
}  // namespace detail
template <class T, class R = void>
using FuncGeneric = typename detail::Func<T, R>::Type;

}  // namespace game
