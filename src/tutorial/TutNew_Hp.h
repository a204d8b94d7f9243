// The lesson of the second fight: reeling wears the fish down.
#pragma once

#include "tutorial/FightLesson.h"

namespace game {

class TutNew_Hp : public FightLesson {
 protected:
  void Begin() override;
  void Teach(bool isHeld) override;

 private:
  float m_judged = 0;  // seconds until it draws the eye again
  int m_rested = 0;    // frames without reeling
};

}  // namespace game
