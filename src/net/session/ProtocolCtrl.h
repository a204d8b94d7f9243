// Keeps the last fishing request, to send it again after a reconnect.
#pragma once

namespace game {

struct ProtocolCtrl {
  static void FreeIt();    // sends it again
  static void ClearDic();  // forgets it
};

}  // namespace game
