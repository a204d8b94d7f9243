// The lessons of the third and fourth fight: how tight the line may be, and what anger is for.
#pragma once

#include "tutorial/FightLesson.h"

namespace game {

class TutNew_Tension : public FightLesson {
 public:
  static constexpr float Tight = 0.93F;  // beyond it the lesson on tension says that the line will break

  Ref<Widget> m_wTensionWidget;  // the bubble, which the bar moves along
  Ref<Node> m_goAngerPoint;

 protected:
  void Begin() override;
  void Tick() override;
  void Teach(bool isHeld) override;

 private:
  void TeachTension(float rate, bool isHeld);
  void TeachAnger(float rate);

  bool newTutUpdate = false;  // the power zone has been reached since the reel was last held
  FIELDS(TutNew_Tension, m_wTensionWidget, m_goAngerPoint)
};

}  // namespace game
