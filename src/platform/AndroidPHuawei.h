// The SDK of one phone maker's store.
#pragma once

namespace game {

struct AndroidPHuawei {
  static void UploadInfo();  // the player's level and name
};

}  // namespace game
