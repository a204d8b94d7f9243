// Plays the game's first rounds as a patient beginner does, with one finger and by what he sees: he listens, taps what
// a hand points at and what a window offers unless it costs money, casts, and fights. To be stepped before each frame.
#pragma once

#include <functional>
#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class Beginner {
 public:
  void Step();
  // The same, but all he does is to fight the fish; false when there is none to fight.
  bool StepFight();
  void Hold(bool isHeld);  // the reel

  int patience = 30;  // frames for which he looks before he acts

  // What he has set his mind on: a button that he taps once no hand insists on another one, or none.
  std::function<Ref<Node>()> wish;

  // Whether a finger that taps there meets it.
  static bool CanReach(const Ref<Node>& node);
  // The cross that closes this window, if he can reach it.
  static Ref<Node> CrossOf(const Ref<Node>& window);

 private:
  void Look();
  void Fight();
  void Tap(Vec2 pixels);
  void Flick(Vec2 way);  // from the reel on
  void Swipe(Vec2 from, Vec2 to);
  void Play(std::vector<Vec2> way);

  std::vector<Vec2> m_way;  // where the finger goes, a step each frame; it lifts after the last one
  std::size_t m_at = 0;
  bool m_isHeld = false;
  int m_held = 0;
  int m_pause = 0;  // frames until he acts again
  Ref<Node> m_window;
  int m_seen = 0;  // for so many frames he has had this window before him
};

}  // namespace game
