// Whom the top bar serves follows from the order in which the popups stand: the uppermost window that fills the screen,
// else the scene. What the bar shows, where its way back leads and whether the water shows follow from that. A new
// window needs its row in screens.cpp, and nothing else.
#pragma once

#include "hub/topbar/ViewInner_CommTops.h"

namespace game {

struct OpenScreen {
  Ref<IView_Tiny> window;  // none: the scene
  CurrUIView kind = CurrUIView::Main;

  static OpenScreen Find();
  // Whether one lies over this window.
  static bool Covers(const IView& window);
  // The scene goes, and the next one knows no way back from its windows. To the water some come along.
  static void CloseAll(bool isToWater = false);

  // One that has been opened may still have to ask the server. Touches are free until it comes, and back gives it up.
  static void Expect(const Ref<IView_Tiny>& window);
  static Ref<IView_Tiny> Expected(CurrUIView served);

  // Whether another one has gone just now, in whose place this one comes: nothing is to be seen between them.
  static bool Follows(const IView_Tiny& window);

  // Told by all popups, once they stand and before they go.
  static void Came(const Ref<IView_Tiny>& window);
  static ActionDefault Leaves(const Ref<IView_Tiny>& window);  // runs when it has gone
  // At the water: it rests as long as a window hides it.
  static void CoverWater();

  // Windows and their parts that list an operation Renew show how the player stands now. By itself this runs when one
  // that fills the screen has closed, on a new day, and when the server has told his save again. What a finger holds
  // isn't made anew under it: that waits until none is down.
  static void Renew();
};

}  // namespace game
