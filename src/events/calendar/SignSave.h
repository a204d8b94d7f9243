// How far a player is in a sign-in calendar, as the server tells it.
#pragma once

#include <string>

#include "engine/fields.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct SignDayData {
  static constexpr int kSigned = 1, kMadeUp = -1;
  int Day = 0;
  int State = 0;
  std::string SignTime;
  bool isSigned() const { return State == kSigned || State == kMadeUp; }
  FIELDS(SignDayData, Day, State, SignTime)
};

struct SQLSignData {
  int SignId = 0;
  int Day = 0;  // today's
  Map<int, Ptr<SignDayData>> SignDayDatas;
  std::string StartTime, EndTime;
  FIELDS(SQLSignData, SignId, Day, SignDayDatas, StartTime, EndTime)
};

}  // namespace game
