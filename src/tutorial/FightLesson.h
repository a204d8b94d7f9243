// A bubble that teaches a beginner while a fight goes on: green while he does as he should, red when he must change
// something. It goes with the fight's display.
#pragma once

#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

class FightLesson : public Component {
 public:
  Ref<Label> text;  // stands on its box

 protected:
  enum class Look { Green, Near, Gold, Red };  // well done, nearly there, a chance to take, change something

  void OnShown() override;
  void OnHidden() override;
  void Tick() override;  // rests while the fight is paused, and when it is over
  virtual void Begin() = 0;
  virtual void Teach(bool isHeld) = 0;  // each frame, by whether the reel is held

  void Say(std::string_view key, Look look);
  void Pop();  // draws the eye to it

  Ref<Sprite> box, arrow;

 private:
  void CountPresses(bool isHeld);
  void TeachHolding(bool isHeld);

  // Whose first two presses are both too short is shown how to hold the reel.
  int m_presses = 0, m_shortPresses = 0;
  float m_press = 0;
  bool m_isHoldingTaught = false;
  float m_held = 0;
  int m_blink = 0;
  FIELDS(FightLesson, text, box, arrow)
};

}  // namespace game
