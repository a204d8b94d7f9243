// The lists from which testers pick something.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

// A copy of `row`, a button whose first child is its label.
void AddRow(const Ref<Node>& row, const Ref<Grid>& list, const std::string& text, ActionDefault chosen);
void ClearRows(const Ref<Grid>& list);

}  // namespace game
