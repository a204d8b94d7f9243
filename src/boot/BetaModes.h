// Switches of the build.
#pragma once

#include "engine/fields.h"

namespace game {

ENUM(zq_eSDKMode, C_IOS, C_One, A_MergeOne, A_MergeAll, A_MergeOnly3, A_Only4, A_MergeOnly4)

struct BetaModes {
  static inline bool IsBeta = false;    // for testers, with everything open
  static inline bool IsLogin = true;    // off: the start skips the login
  static inline bool IsHaveSDK = true;  // the package has a channel's SDK
  static inline zq_eSDKMode SDKMode = zq_eSDKMode::C_One;
};

}  // namespace game
