// A player who taps whatever a finger can reach while the line to the server is as bad as can be. All that he does are
// lines of text, so that a failure tells its story and can be played again (README.md).
#pragma once

#include <deque>
#include <random>

#include "fishing/Angler.h"
#include "monkey/Host.h"
#include "monkey/sight.h"

namespace game {

struct Journey;  // what a new program has to know to go on where the last one ended

class Monkey : public ::testing::Test {
 protected:
  explicit Monkey(unsigned seed);

  // Into the game, with this save to begin with.
  void Begin(const std::string& save, const char* moment = "2024-03-07 12:00:00");
  // The game is closed, and started again.
  static void Close();
  void Open();
  // One step; false when it didn't work.
  bool Do(const std::string& step);
  // Whatever comes to his mind, and what happens to the line meanwhile.
  std::string AnyStep();
  std::string AnyTrouble();
  void GoAnywhere();
  // With the line in order again there is always a way home, from there to the water, and a cast, and both sides agree
  // on what the player has.
  bool AllIsWell();

  double seconds() const { return m_seconds; }
  std::string Story() const;  // the last steps

 private:
  struct Verb;
  static const Verb kVerbs[];

  int Any(int count) { return static_cast<int>(m_random() % static_cast<unsigned>(count)); }
  void Frames(int count);
  // The program ends, as if it were killed, and a new one goes on with the same player.
  void StartAnew();
  void FillDisk(bool isFull);
  void Play(double seconds);  // fights the fish if there is one
  bool PlayUntil(const std::function<bool()>& condition, double seconds);
  bool AnswerUntil(const std::function<bool()>& condition, double seconds);  // does what the game asks for
  void Touch(Vec2 pixels);
  bool Hooks();  // a fish, within three casts
  bool EndFight(bool isWon);
  Ref<Node> AnyButton();
  std::string AnyMishap();

  bool GoHome();
  void StepBack(bool isKeyFirst = true);
  bool GoToWater();
  bool Casts();
  bool Agrees(bool isLastTry = false);
  bool Fails(const std::string& what);

  const Ptr<Journey> m_journey;  // of the program before, if there was one
  std::mt19937 m_random;
  server::Host m_host;
  Beginner m_player;
  bool m_isSkilled = true;
  double m_seconds = 0;
  float m_frame = Time::StandardFrame;
  std::deque<std::string> m_story;
  Map<std::string, int> m_taps;  // of each button
};

}  // namespace game
