// What is said in a fight: each message has its text, its sound and a sparkle on the line, and stirs the anger.
#pragma once

#include "engine/object.h"
#include "fishing/fight/FIGHTING_MSG.h"

namespace game {
using namespace engine;

class SubCtrl_ComboAnim;
class SubCtrl_DeadAnim;
class SubCtrl_LongRunAnim;
class SubCtrl_TensionAngerAnim;

ENUM(Combo_STATE, Idle, StartCombo, Combo, EndCombo, Extend)

class SubCtrl_ComSbo : public Component {
 public:
  void ShowMsg(FIGHTING_MSG message);
  void Combo_MainCtrl(FIGHTING_MSG message);
  void RestoreAnim();  // all of its texts

  Combo_STATE comboState = Combo_STATE::Idle;
  Ref<SubCtrl_ComboAnim> subCtrlComboAnim;
  Ref<SubCtrl_TensionAngerAnim> subCtrlAngerAnim;
  Ref<SubCtrl_LongRunAnim> subCtrlLongRunAnim;
  Ref<SubCtrl_DeadAnim> subCtrlDeadAnim;

 protected:
  void Tick() override;

 private:
  void StirAnger(FIGHTING_MSG message);
  FIELDS(SubCtrl_ComSbo, subCtrlComboAnim, subCtrlAngerAnim, subCtrlLongRunAnim, subCtrlDeadAnim)
};

}  // namespace game
