#include "net/session/ProtocolCtrl.h"

#include "engine/log.h"

namespace game {

void ProtocolCtrl::FreeIt() { NOT_BUILT(); }
void ProtocolCtrl::ClearDic() { NOT_BUILT(); }

}  // namespace game
