// Leaves the choice to play as a guest or to log in with a phone number. It stays until one is made.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_TouristLogin : public IView_Tiny {
 public:
  static Ref<ViewTiny_TouristLogin> Instance();

  // `act` begins as a guest. Set ActBind right after.
  void Open(ActionDefault act);
  ActionDefault ActBind;

  void Out() override;

 protected:
  void OnCreated() override;

 private:
  void Choose(ActionDefault act);
  Ref<ClickDad> btn_Tourist, btn_Bind;
  ActionDefault m_actGuest;
  bool isExit = false;  // a choice was made
  FIELDS(ViewTiny_TouristLogin, btn_Tourist, btn_Bind)
};

}  // namespace game
