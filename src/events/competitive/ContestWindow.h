// The windows of the challenges, which fill the screen below the top bar. At the water they hide the place, and bring
// it back when the last of them has gone.
#pragma once

#include "ui/window/IView.h"

namespace game {

enum class CurrUIView : int;

class ContestWindow : public IView_Tiny {
 public:
  void Show(ActionDefault opened);  // which runs when it has come in
  void In() override;
  void Out() override;
  void OnTinyEscape() override;

 protected:
  virtual CurrUIView Screen() const = 0;

 private:
  Routine Arrive(ActionDefault opened);
  OPERATIONS(ContestWindow, Show)
};

}  // namespace game
