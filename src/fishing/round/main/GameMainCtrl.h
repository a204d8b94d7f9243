// The round: ready, cast, wait for the bite, hook, fight, and landing or defeat.
#pragma once

#include <string_view>

#include "fishing/round/main/RoundCtrl.h"

namespace game {

class GameMainCtrl : public Only<GameMainCtrl, RoundCtrl> {
 public:
  // While the lesson on jumps has taken the round over, nothing can be asked here, and the answer is that lesson's.
  void ChangeRule(FSMRule R) override;
  FSMRule GetCtrl_R() const override;
  // Tells the data service how the fight went.
  void FightingResult(bool bWin, bool isTut, std::string_view strTut);

  static Routine PlaySharkAnim();

  // --- Each frame of the fight
  void ProcessReeling();
  static void UpdateReeling(float fRotAng, float fRotAngWeight);
  bool CheckFightingFail();  // lost, or paused for a beginner
  void CheckGroggyMessage();
  void TensionAngerCtrl();
  void LongRunCtrl();
  void ComboCtrl();
  static void LineBreakTimeCtrl();

  float fFightingBenginTime = 0;  // in real time; 0 when no fight is being timed
  float reelRotAngle = 0;         // by how much the reel has turned in this frame

 protected:
  void MakeFSM() override;
};

}  // namespace game
