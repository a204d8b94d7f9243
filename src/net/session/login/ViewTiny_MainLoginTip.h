// Reminds a guest to bind an account. It is a step of the popup queue and ends it.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_MainLoginTip : public IView_Tiny {
 public:
  static Ref<ViewTiny_MainLoginTip> Instance();
  void Out() override;

 protected:
  void OnCreated() override;

 private:
  void Bind();
  Ref<ClickDad> btn_Bind, btn_NoBind;
  FIELDS(ViewTiny_MainLoginTip, btn_Bind, btn_NoBind)
};

}  // namespace game
