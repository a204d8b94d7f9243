#include "ui/marks/MarkSMgr.h"

#include "engine/log.h"

namespace game {

Ref<MarkSMgr> MarkSMgr::Instance;

void MarkSMgr::ShowMarkNew_Yes(NumMarkType) { NOT_BUILT(); }
void MarkSMgr::RefreshMarkKeyInner() { NOT_BUILT(); }
void MarkSMgr::RefreshMarkChestKey() { NOT_BUILT(); }

}  // namespace game
