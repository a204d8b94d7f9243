// The round: ready, cast, wait for the bite, hook, fight, and landing or defeat.
#pragma once

#include <string_view>

#include "fishing/round/CtrlManager.h"

namespace game {

class GameMainCtrl : public Only<GameMainCtrl, CtrlManager> {
 public:
  void ChangeRule(FSMRule R) override;  // nothing while the lesson on jumps has taken the round over
  FSMRule GetCtrl_R() const override;   // of that lesson then
  // Tells the data service how the fight went.
  void FightingResult(bool bWin, bool isTut, std::string_view strTut);

  // --- The bite comes after a random number of frames, and never before the server's answer has been taken in.
  bool bChange1 = false, bChange2 = false, bChange3 = false;
  int iRandomWaitTime = 0, iWaitingTime = 0;
  void RandomWaitTimeCtrl();
  void WaitToChangeCtrl();
  static Routine PlaySharkAnim();

  // --- Each frame of the fight
  float fFightingBenginTime = 0;  // in real time; 0 when no fight is being timed
  float num_Run = 0, fCircle = 0, reelRotAngle = 0, fRotAngle = 0, num2 = 0, fRotAngWeight = 0;
  int firstCombo = 1;
  void ProcessReeling();
  void UpdateReeling(float fRotAng, float fRotAngWeight);
  bool CheckFightingFail();  // lost, or paused for a beginner
  void CheckGroggyMessage();
  void CheckOverTensionMessage() { TensionAngerCtrl(); }
  void TensionAngerCtrl();
  void CheckLongRunMessage() { LongRunCtrl(); }
  void LongRunCtrl();
  void CheckRotationMessage() { ComboCtrl(); }
  void ComboCtrl();
  void LineBreakTimeCtrl();

 protected:
  void MakeFSM() override;
};

}  // namespace game
