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

  void SetPanelDepth(int depth) { iDepth = depth; }
  void Show();
  void In() override;

 protected:
  void OnCreated() override;

 private:
  Ref<Label> lblTitle, lblContent;
  Ref<ClickDad> btnYes, btnExit;
  int iDepth = 0;  // 0: as any popup
  FIELDS(ViewTiny_CommonNonage, lblTitle, lblContent, btnYes, btnExit)
};

}  // namespace game
