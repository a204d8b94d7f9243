// At the start, when the login by phone was closed: play as a guest, or bind an account after all. There is no way past
// the choice.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_TouristLogin : public IView_Tiny {
 public:
  static Ref<ViewTiny_TouristLogin> Instance();

  // `act`: as a guest. Set ActBind right after.
  void Open(ActionDefault act);
  ActionDefault ActBind;
};

}  // namespace game
