// The lesson of the first fight: who holds the reel brings the fish in.
#pragma once

#include "tutorial/FightLesson.h"

namespace game {

class TutNew_LineLength : public FightLesson {
 protected:
  void Begin() override;
  void Teach(bool isHeld) override;

 private:
  void AskToPress();

  Ref<Sprite> m_FlickerYellow;      // around the line's length
  float m_judged = 0, m_asked = 0;  // seconds until the next judgement, and until the next way to ask
  std::size_t m_ask = 0;
  bool m_hasPressed = false;
  FIELDS(TutNew_LineLength, m_FlickerYellow)
};

}  // namespace game
