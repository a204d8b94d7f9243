// Which build this is.
#pragma once

#include "engine/fields.h"

namespace game {

ENUM(SDKModes, C_IOS, C_Android, C_Editor)

struct BetaModes {
  static inline SDKModes SDKMode = SDKModes::C_Editor;
  // Builds for testers, with everything open.
  static inline bool sm_bBeta = false;
  static bool IsBeta() { return sm_bBeta; }
};

}  // namespace game
