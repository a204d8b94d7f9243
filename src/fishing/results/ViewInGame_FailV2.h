// After a lost fish: why it was lost, and the ways to try again.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewInGame_FailV2 : public IView_Tiny {
 public:
  static Ref<ViewInGame_FailV2> Instance();
  void Shit();         // an ordinary loss
  void ActHeroShit();  // to a boss
  void EqpChaShit();   // in an equipment challenge
  void Quit();
  void JudgeRefreshEquipInfo();
};

}  // namespace game
