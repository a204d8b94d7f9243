// Which requests are on their way, and the last fishing request, to send it again after a reconnect.
#pragma once

#include "net/transport/messages/SPBase.h"

namespace game {

// What the last failure of the connection left to be looked after.
ENUM(ProtoState, None, Error, OK)

struct ProtocolCtrl {
  static inline ProtoState State = ProtoState::None;

  static void SafeAdd(DATA_TYPE code);
  static void SafeRemove(DATA_TYPE code);

  // Keeps this request in place of the one before.
  static void CacheIt(DATA_TYPE code, const ActionGeneric<std::vector<Any>>& act, const Arguments& dic,
                      const ActionDefault& failed = {});
  static void SendIt();    // what is kept
  static void FreeIt();    // sends it again, unless its reply is still awaited
  static void ClearDic();  // forgets it
};

}  // namespace game
