// Which package this is: its SDK type, channel and version, set once before the start-up chain.
#pragma once

#include <string>
#include <string_view>

#include "engine/fields.h"

namespace game {

ENUM(PlayPlatform, Android, IOS, Editor)

struct BuildManagerS {
  static void InitConfig(std::string_view sdkType, std::string_view channel, std::string_view version);

  static const std::string& GetSDKTypeNew();
  static const std::string& GetChannelNew();
  static const std::string& GetVersion();  // "1.2.3"
  static int GetInnerVersion();            // 10203
  static int GetChannelId();               // 100 for an unknown channel

  static PlayPlatform OnPlatform() { return platform; }
  static inline PlayPlatform platform = PlayPlatform::Android;
  static bool IsEditor() { return false; }
};

}  // namespace game
