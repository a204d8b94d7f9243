/*
 * Runs an action once the window has faded in fully, and keeps its lists above its own panel.
 */
#include "events/competitive/ContestWindow.h"

#include "engine/widgets.h"

namespace game {

REGISTER(ContestWindow, IView_Tiny)

void ContestWindow::Show(ActionDefault opened) {
  In();
  start(Arrive(std::move(opened)));
}

Routine ContestWindow::Arrive(ActionDefault opened) {
  do {
    co_await NextFrame();
  } while (mPanel->alpha() < 1);
  opened();
}

void ContestWindow::In() {
  IView_Tiny::In();
  // Inactive lists count too, as they may be shown later.
  for (const Ref<ScrollView>& list : node()->AllBelow<ScrollView>(Node::Inactive)) {
    list->panel()->depth(mPanel->depth() + 1);
  }
}

}  // namespace game
