// The large timed events.
#pragma once

#include "engine/fields.h"
#include "engine/values.h"

namespace game {
using namespace engine;

ENUM(ActivityState, Default, WaitActivityOpen, Activiting, CloseActivity)

struct ActivityDate {
  DateTime StatrTime, EndTime, AdvanceInformTime;
};

struct ActivityBase {
  ActivityState MActiveState = ActivityState::Default;
  ActivityDate MActivityDate;

  static void InitActInfo();  // asks the server for them
};

}  // namespace game
