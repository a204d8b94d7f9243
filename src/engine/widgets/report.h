// Inside the engine only: how the controls tell of a new value.
#pragma once

#include "engine/object.h"

namespace engine {

// To the change handler, then to the operation that the layout names. A handler may set another value, which is told of
// inside it; then the old one is over. Templates tell nobody.
template <class C, class T>
void Report(C& control, const T value) {
  if (control.node() && control.node()->isTemplate()) return;
  control.onChange(value);
  if (control.value() == value) control.change(value);
}

}  // namespace engine
