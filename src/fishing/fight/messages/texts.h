// The texts of a fight: how often the player has reeled in one go, how long the fight has lasted, and its end. Their
// clips call them back.
#pragma once

#include <vector>

#include "engine/object.h"
#include "fishing/fight/FIGHTING_MSG.h"

namespace game {
using namespace engine;

class SubCtrl_ComSbo;

class SubCtrl_ComboAnim : public Component {
 public:
  void Show(FIGHTING_MSG message);
  void StartComboAnim_Ctrl();
  void ComboAnim_Ctrl();
  void EndComboAnim_Ctrl();
  void RestoreAnim();

  Ref<SubCtrl_ComSbo> subCtrlCombo;
  Ref<ClipPlayer> animCombo;

 private:
  Ref<Node> tmMainBG, tmComboNum;
  Ref<Sprite> sComboNum;
  FIELDS(SubCtrl_ComboAnim, subCtrlCombo, animCombo, tmMainBG, tmComboNum, sComboNum)
  OPERATIONS(SubCtrl_ComboAnim, StartComboAnim_Ctrl, ComboAnim_Ctrl, EndComboAnim_Ctrl)
};

class SubCtrl_TensionAngerAnim : public Component {
 public:
  void RestoreAnim();

 private:
  Ref<Node> tmMainBG, tmAnger;
  Ref<ClipPlayer> animAnger;
  FIELDS(SubCtrl_TensionAngerAnim, tmMainBG, tmAnger, animAnger)
};

class SubCtrl_LongRunAnim : public Component {
 public:
  void LongRun(int number);  // 1 to 4
  void LongRunEnd();
  void RestoreAnim();

 private:
  std::vector<Ref<Node>> tfLong;
  Ref<ClipPlayer> animLongRun;
  FIELDS(SubCtrl_LongRunAnim, tfLong, animLongRun)
  OPERATIONS(SubCtrl_LongRunAnim, LongRunEnd)
};

class SubCtrl_DeadAnim : public Component {
 public:
  void DeadAnimCtrl();
  void DeadEnd();
  void RestoreAnim();

 private:
  Ref<Node> tmDead;
  Ref<ClipPlayer> animDead;
  FIELDS(SubCtrl_DeadAnim, tmDead, animDead)
  OPERATIONS(SubCtrl_DeadAnim, DeadEnd)
};

}  // namespace game
