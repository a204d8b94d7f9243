/*
 * Fills a list with copies of one template row and empties it again; whoever adds rows repositions
 * the grid after the last one.
 */
#include "debug/rows.h"

#include "engine/widgets.h"
#include "ui/button/ClickDad.h"

namespace game {

void AddRow(const Ref<Node>& row, const Ref<Grid>& list, const std::string& text, ActionDefault chosen) {
  const Ref<Node> copy = row->CopyInto(list->node());
  // Only the copy is switched on, so the template can stay hidden.
  copy->active(true);
  copy->Child(0)->Get<Label>()->text(text);
  OnclickOriginal::Get(copy)->onClick = [chosen = std::move(chosen)] { chosen(); };
}

void ClearRows(const Ref<Grid>& list) {
  for (const Ref<Node>& row : list->node()->children()) Destroy(row);
}

}  // namespace game
