// A notice after which the game can only be left.
#pragma once

#include <string_view>

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_CommonNonage : public IView_Tiny {
 public:
  // A new one at each call, above everything that masks the screen.
  static void NonageTip(std::string_view text);

 protected:
  void OnCreated() override;

 private:
  Ref<Label> lblTitle, lblContent;
  Ref<ClickDad> btnYes, btnExit;
  FIELDS(ViewTiny_CommonNonage, lblTitle, lblContent, btnYes, btnExit)
};

}  // namespace game
