// The fish's values in a fight, with copies from which buffs are taken back.
#pragma once

#include "core/Singletons.h"

namespace game {

ENUM(NewCtrlFishState, Null, Green, Yellow, Red)

class NewFishData : public Only<NewFishData> {
 public:
  void Init();

  float ROfI_Fish_Original = 0, ROfI_Fish = 0;
  float Defense_Fish_Original = 0, Defense_Fish = 0;
  float ByCRL_Fish_Original = 0.03F, ByCRL_Fish = 0.03F;
  float ByCRLMultiple_Fish_Original = 0, ByCRLMultiple_Fish = 0;
  float EscapeSpeed_Fish_Original = 1, EscapeSpeed_Fish = 1;
  float EscapeSpeed_FishRatio_Original = 1, EscapeSpeed_FishRatio = 1;
  float LoosenTensionSpeed_Fish_Original = 0, LoosenTensionSpeed_Fish = 0;
  float PullTensionSpeed_Fish_Original = 0, PullTensionSpeed_Fish = 0;
  float VSAngerSpeed_Fish_Original = 0, VSAngerSpeed_Fish = 0;
  float VSAngerDamage_Fish_Original = 0, VSAngerDamage_Fish = 0;
  float VSAngerPostion_Fish_Original = 0, VSAngerPostion_Fish = 0;
  float VSDragDamage_Fish_Original = 0, VSDragDamage_Fish = 0;
  NewCtrlFishState newCtrlFishState = NewCtrlFishState::Null;  // the cycle that a lesson asks for
};

}  // namespace game
