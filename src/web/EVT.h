// Reports to the game server: how far new players come, adverts, casts. Nobody waits for their answers.
//
// Steps with a fish are counted for the first 21: the third fish's hook is "fish3Hook" with 305.
#pragma once

#include <string>
#include <string_view>

namespace game {

struct EVT {
  static void Tut(std::string_view k, std::string_view v);

  // Steps of the login by phone
  static constexpr int SMS_FIRST = 5, SMS_SUC = 6, SMS_FAIL = 7, SMS_CANCEL = 8;
  static void SMS(int v);

  // The player puts the game away and takes it up again.
  static void TutEvent_GoPause();
  static void TutEvent_GoRegain();
  static void TutEvent_GoScene();  // a fishing place is entered
  static void TutEvent_Wait();     // for a bite
  static void TutEvent_Hook();
  // `isNotAddOne`: the step belongs to the catch that has just been counted.
  static void TutEvent_Operate(std::string_view stage, int addNum, bool isNotAddOne = false);

  // Adverts, by their position
  static inline std::string AD_POS_CUR;  // of the last click
  static void ADShow(std::string_view pos);
  static void ADClick(std::string_view pos);
  static void ADFailClick(std::string_view pos);
  static void ADNotDone();
  static void ADDone();
  static void AD(std::string_view pos, std::string_view doit);

  static void CastRecord();
};

}  // namespace game
