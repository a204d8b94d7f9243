// What the player sees while the server doesn't know yet that he has paid: a dialog, and once he has put that away, or
// with a fish on the line, a small notice.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class View_FloatWaiting;
class ViewTiny_DialogWait;

ENUM(PayOnUI_State, Nil, NormalWait, DialogWait, FloatWait_Show, ResultReady, End)

class View_PayUICtrl : public Component {
 public:
  void Wait();   // the dialog, unless he sees already that he waits
  void Leave();  // nothing is awaited any more

  void DoState(PayOnUI_State eState) { _eDoState = eState; }
  void IsEnable(bool isEnable) { enabled(isEnable); }
  bool ShowWaiting = false;
  bool ShowDialogWaiting() const { return _bShowDialogWaiting; }
  void ShowDialogWaiting(bool shows);
  bool ShowFloatWaiting() const { return _bShowFloatWaiting; }
  void ShowFloatWaiting(bool shows);

 protected:
  void Tick() override;

 private:
  Routine FlyIntoNotice();  // the dialog
  Ref<ViewTiny_DialogWait> _viewDialogWait;
  Ref<View_FloatWaiting> _viewFloatWaiting;  // goes with its scene
  PayOnUI_State _eDoState = PayOnUI_State::Nil;
  bool _bShowDialogWaiting = false, _bShowFloatWaiting = false;
};

}  // namespace game
