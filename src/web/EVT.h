// Reports to the game server: how far new players come, adverts, casts.
#pragma once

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
};

}  // namespace game
